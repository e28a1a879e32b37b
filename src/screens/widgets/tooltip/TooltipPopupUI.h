#pragma once

#include "engine/Ref.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "screens/core/UIView.h"
#include "screens/popups/TooltipPopupUIModel.h"
#include "screens/widgets/tooltip/SkillTooltipParams.h"

#include <cstdint>
#include <vector>

namespace engine {

class Animator;
class Canvas;
class OpacityGroup;

}

namespace Tarnwick::UI {

class ModuleSimpleSlotUI;
class ProfilePortraitIconUI;
class ProfileTitleIconUI;

// Explains an item, a module or a decoration in a box above or below the cell that was touched, which stays marked
// meanwhile. The lobby and the battle both open it; a touch beside the box closes it.
class TooltipPopupUI : public UIView<TooltipPopupUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::TooltipPopupUI; }
    void Open(std::shared_ptr<IUIModelBase> model) override;

private:
    ENGINE_DESCRIBES_PRIVATE(TooltipPopupUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;
    void ReleaseModel() override { SwitchSelected(false); }

    void SwitchSelected(bool selected) const;
    void ShowTexts(const IModelParam& param);
    void ShowDecoration(const ItemProfileTable& row);
    void ShowSkill(const Param_Skill& skill);
    void ShowCombination(const Param_Skill& skill);
    // After a touch on a module of the combination, or beside them.
    void FocusSkill(const Param_Skill& skill);
    void OnClickEmpty();
    engine::Task<> PlaceLater(const Param_GuideTipSlot* tip);
    void Place(bool besideCell);

    engine::Ref<engine::Canvas> m_canvas;
    engine::Ref<engine::OpacityGroup> m_canvasGroup;
    engine::Ref<engine::LayoutRect> m_rect;
    engine::Ref<engine::LayoutRect> m_popupMoveablePos; // the box, anchored in the middle
    engine::Ref<engine::Button> m_buttonClose;
    engine::Ref<engine::SceneObject> m_tipArrow;
    std::int32_t m_margineY = 15; // between box and cell
    engine::Ref<engine::Animator> m_popupOpenAnim;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<ProfilePortraitIconUI> m_profilePortraitUI;
    engine::Ref<ProfileTitleIconUI> m_profileTitleUI;
    engine::Ref<engine::SceneObject> m_levelNoti;
    engine::Ref<engine::SceneObject> m_evolveNoti;
    std::vector<engine::Ref<engine::SceneObject>> m_levelIconSlotArray; // one for each level that can be shown
    std::vector<engine::Ref<engine::SceneObject>> m_levelIconArray;
    engine::Ref<engine::Button> m_btnEmpty;
    engine::Ref<engine::SceneObject> m_goCombiBox;
    engine::Ref<ModuleSimpleSlotUI> m_activeSlot, m_passiveSlot, m_evolveSlot;
    float m_originHeight = 214;
    float m_skillHeight = 315; // with the combination
};
ENGINE_RECORD(TooltipPopupUI);

}
