#pragma once

#include "engine/Ref.h"
#include "gamedesign/battle/flow/ModuleRecords.h"
#include "screens/core/UIView.h"
#include "screens/widgets/modules/ModulePlaces.h"

#include <functional>

namespace engine {
class Button;
class Label;
}
namespace CorvexSDK::Legacy::UI {
class OxButton;
}

namespace Tarnwick::UI {

class DamageMeter;
struct TooltipPopupOrder;

// The battle as it stood when the player paused it.
struct PauseUIModel : IUIModelBase
{
    OwnedModuleData OwnedModuleListData;
    std::int32_t gold = 0;
    std::int32_t kill = 0;
    std::function<void()> activeOutGameMethod; // gives the battle up
    std::function<void(const TooltipPopupOrder&)> OnOpenTooltipPopup;
};

// The pause menu, which is part of the HUD: the modules owned and the damage dealt, the settings, and the way out. The
// battle stands still while it is open, and what it has opened closes with it.
class PauseUI : public UIView<PauseUIModel>
{
public:
    enum class EToggleType
    {
        Skill,
        DamageMeter,
    };

    UIManager::EUIType UIType() const override { return UIManager::EUIType::PauseUI; }
    // The selection popup asks whether to give up.
    bool IsAsking() const { return !m_question.expired(); }

private:
    ENGINE_DESCRIBES_PRIVATE(PauseUI);

    void Bind() override;
    void InitOpenState() override;
    void ReleaseModel() override;
    void OnToggleChange(EToggleType tab);
    void OnClickIcon(const ModuleSlotClick& click) const;
    void AskToGiveUp();
    void GiveUp();

    engine::Ref<engine::Label> m_goldText;
    engine::Ref<engine::Label> m_killText;
    engine::Ref<engine::Button> m_btnContinue;
    engine::Ref<engine::Button> m_btnHome;
    engine::Ref<engine::Button> m_btnDimmed;
    engine::Ref<engine::Button> m_btnClose;
    engine::Ref<engine::Button> m_btnSetting;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_skillTab;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_damageMeterTab;
    ModulePlaces m_skillPanel;
    engine::Ref<engine::SceneObject> m_damageMeterPanel;
    engine::Ref<DamageMeter> m_damageMeter;

    EToggleType m_tab = EToggleType::Skill; // stays from one opening to the next
    std::weak_ptr<void> m_question;         // lives while the selection popup asks whether to give up
};
ENGINE_RECORD(PauseUI);

}
