/*
 * Declares the view of the pick screen, which draws from ModuleRequestUIModel and turns taps and
 * keys into orders. Bind sets up the wiring, InitOpenState and ReleaseModel frame one opening, and
 * the Show methods redraw single parts, most of them through Refresh. The drawing methods are
 * const: they change the widgets, not the state of the view.
 */
#pragma once

#include "battle/presentation/pick/ModuleRequestSlotUI.h"
#include "battle/presentation/pick/ModuleRequestUIModel.h"
#include "engine/ui/InputActions.h"
#include "engine/ui/OpacityGroup.h"
#include "screens/core/UIView.h"
#include "screens/widgets/modules/ModuleSlotLists.h"

#include <vector>

namespace Tarnwick::UI {

// The pick of one of three modules, with those that the player owns. The module handler opens and closes it, and
// carries out its orders: pick, lock and reroll.
class ModuleRequestUI : public UIView<ModuleRequestUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::ModuleRequestUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(ModuleRequestUI);

    using Icons = std::vector<engine::Ref<ModuleSimpleSlotUI>>;

    void Bind() override;
    void BindKey(const std::string& action, std::function<void()> order);
    void InitOpenState() override;
    void ReleaseModel() override;
    void InstallActions();
    void PlayOpening() const;

    // Redraws the owned modules and the offers, but not the reroll count, which ShowRerolls
    // handles.
    void Refresh(bool isReroll) const;
    void ShowOwnedActives() const;
    void ShowOwnedPassives() const;
    void ShowOwnedCores() const;
    void ShowOffers(bool isReroll) const;
    void ShowRerolls() const;

    void Reroll();
    void Pick(std::int32_t slot);
    // Runs only for a pick that the handler accepts.
    void OnPicked();
    void TakeInput(bool takes) const;
    void ShowTooltip(const ModuleSlotClick& click) const;

    float m_fadeDelay = 0; // seconds, as the duration
    float m_fadeDuration = 0;
    engine::Ref<engine::OpacityGroup> m_canvasGroup;
    engine::Ref<engine::Animator> m_animator;
    engine::Ref<engine::InputActions> m_keys;
    Icons m_activeSlots;
    Icons m_passiveSlots;
    engine::Ref<ModuleSimpleSlotUIList> m_coreList;
    // Order matters: the position is the slot number used in orders, and the keys act on the
    // first.
    std::vector<engine::Ref<ModuleRequestSlotUI>> m_requestSlots;
    engine::Ref<engine::Button> m_btnReroll;
    engine::Ref<engine::Label> m_textReroll;
    engine::Ref<engine::SceneObject> m_goRerollDisabled;
    engine::Ref<engine::Label> m_textRerollDisabled;
    engine::Ref<engine::ClipPlayer> m_animReroll;
    engine::Ref<engine::SceneObject> m_goBlock;
    engine::Ref<engine::SceneObject> m_goSelectCount;
    engine::Ref<engine::Label> m_textSelectCount;

    // True from an opening until a pick is accepted; Pick and the keys test it.
    bool m_canSelect = false;
    engine::Tween m_fade;
};
ENGINE_RECORD(ModuleRequestUI);

}
