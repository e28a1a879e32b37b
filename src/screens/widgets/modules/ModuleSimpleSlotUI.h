#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Button.h"
#include "gamedesign/battle/flow/ModuleRecords.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/widgets/modules/ModuleHolder.h"
#include "screens/widgets/tooltip/SkillTooltipParams.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

namespace engine {
class ClipPlayer;
}

namespace Tarnwick::UI {

class LayoutBuilder;
class ModuleSimpleSlotUI;

// What the icon of a module shows, and what the tooltip that it opens is to show.
struct ModuleSlotFlags
{
    bool isShowLv = false; // pips on the icon
    bool isShowTooltipLv = false;
    bool isShowEvolve = false;
    bool isShowCombination = false;
    bool useOwnedFocus = false;
};

// With the module's name and description in the player's language.
Param_Skill BuildSkillTooltipParam(const ModuleTable& module, const ModuleSlotFlags& flags, std::int32_t order);

// A tap on the icon of a module.
struct ModuleSlotClick
{
    ModuleSimpleSlotUI& slot;
    const ModuleTable& module;
    const ModuleTable* rootModule; // of which it is shown as a partner; may be null
    ModuleSlotFlags flags;

    // The tooltip that explains the module at its slot, above a screen of that order; closing it unmarks the slot. A
    // supply has nothing to tell: its order has no parameter.
    TooltipPopupOrder TooltipOrder(std::int32_t requesterSortingOrder) const;
};

// The icon of a growth module in the frame of its kind, with pips for its level. A tap marks it and tells its owner.
class ModuleSimpleSlotUI : public engine::Component
{
public:
    using ClickMethod = std::function<void(const ModuleSlotClick&)>;

    std::optional<Tarnwick::OwnedModuleInfo> OwnedModuleInfo; // none for a bare row
    ClickMethod OnClickMethod0;                               // both may be empty
    std::function<void(const Param_Skill&)> OnClickMethod1;
    bool ActiveSelect = true; // whether a tap marks it

    // Of the icon.
    float Height() const;

    void Init(ModuleTable::EModuleType type, ClickMethod onClick);
    void Init(ModuleTable::EModuleType type, std::function<void(const Param_Skill&)> onClick, Param_Skill tooltipParam);
    // These show the slot, but a module that takes no slot changes nothing at all.
    void UpdateViewOwnedModule(const Tarnwick::OwnedModuleInfo& owned, ModuleSlotFlags flags,
                               const ModuleTable* rootModule = nullptr);
    void UpdateViewModule(const ModuleTable& module, ModuleSlotFlags flags, const ModuleTable* rootModule = nullptr);
    // Hides the slot.
    void SetEmpty();

    // At most as many pips as it has.
    void SetLevel(std::int32_t level);
    void ShowLevel(bool shown);
    // It pulses while the player owns the module.
    void PlayAnim(bool hasModule);
    void SetSelectImageOnSwitchSelected(bool selected);
    void OnClick();

private:
    ENGINE_DESCRIBES_PRIVATE(ModuleSimpleSlotUI);

    void OnCreated() override;
    void InitSelect(ModuleTable::EModuleType type);
    void SetSelectLook(ModuleTable::EModuleType type);

    engine::Ref<engine::Image> m_imgIcon;
    engine::Ref<Script::UI::ModuleHolder> m_moduleMaskHolder;
    engine::Ref<Script::UI::ModuleHolder> m_moduleFrameHolder;
    engine::Ref<engine::Image> m_imgSelect;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_selectImgHolder; // may be missing
    engine::Ref<engine::SceneObject> m_levelNoti;
    std::vector<engine::Ref<engine::SceneObject>> m_levelIcons;
    engine::Ref<engine::Button> m_btnIcon;
    engine::Ref<LayoutBuilder> m_layoutBuilder;
    engine::Ref<engine::ClipPlayer> m_anim;

    const ModuleTable* m_module = nullptr;
    const ModuleTable* m_rootModule = nullptr;
    Param_Skill m_tooltipParam;
    ModuleSlotFlags m_flags;
};
ENGINE_RECORD(ModuleSimpleSlotUI);

}
