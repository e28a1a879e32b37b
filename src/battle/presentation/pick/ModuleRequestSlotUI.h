#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "gamedesign/battle/flow/ModuleRecords.h"
#include "screens/core/fitters/LayoutBuilder.h"
#include "screens/widgets/modules/ModuleHolder.h"
#include "screens/widgets/modules/ModuleSimpleSlotUI.h"

#include <functional>
#include <span>
#include <vector>

namespace Tarnwick::UI {

// One offer of the pick screen: what the module is, the level that it would reach, and the modules with which it
// evolves. It reports one tap for each time that it is filled.
class ModuleRequestSlotUI : public engine::Component
{
public:
    using IndexMethod = std::function<void(std::int32_t index)>;
    using ModuleIDs = std::span<const std::int32_t>;

    // One entry of each list for every level; levels beyond them are not shown.
    struct LevelGroup
    {
        void Show(std::int32_t ownedLevels, std::int32_t lastLevel) const;

        engine::Ref<engine::SceneObject> m_goAbilityLevel;
        std::vector<engine::Ref<engine::SceneObject>> m_levelIconSlotArray;
        std::vector<engine::Ref<engine::SceneObject>> m_emptyLevelIconArray; // of the levels owned
        std::vector<engine::Ref<engine::SceneObject>> m_fullLevelIconArray;  // of the level that the pick gives
    };

    // The icon of a partner.
    struct EvolveCombiGroup
    {
        void SetOff() const;

        engine::Ref<engine::SceneObject> m_root;
        engine::Ref<ModuleSimpleSlotUI> m_combinationSlot;
    };

    // Once.
    void Init(std::int32_t index, IndexMethod onSelect, IndexMethod onChangeLock,
              ModuleSimpleSlotUI::ClickMethod onCombi);
    // Draws the eye to the lock.
    void Open() const;
    // The partners are the modules that one of the player's needs to evolve; a new one of them is recommended.
    void UpdateInfo(const RequestModuleInfo& offer, ModuleIDs partners, bool isPunch);
    void SetLockState(bool useAnim) const;
    void InitAnim() const { SetDimmed(false); }
    void PlayDimedAnim() const { SetDimmed(true); }
    void InitClickFlag() { m_isClicked = false; }

private:
    ENGINE_DESCRIBES_PRIVATE(ModuleRequestSlotUI);

    void OnClickSlot();
    void OnChangeLock() const;
    void SetDimmed(bool isDimmed) const;
    void UpdateIconPunch(bool isPunch);

    void InitClear();
    void ShowKind(bool isSupply) const;
    void ShowState();
    void ShowGrowth(const ModuleTable& module, ModuleIDs partners) const;
    void ProcessEvolveCombinationActive(const ModuleTable& module) const;
    void ProcessEvolveCombinationPassive(const ModuleTable& module) const;
    void SetCombiSlot(std::size_t group, const ModuleTable& partner, std::int32_t level, bool isOwned,
                      const ModuleTable* rootModule) const;

    engine::Ref<engine::Image> m_imgBG;
    engine::Ref<engine::SceneObject> m_moduleIconGO;
    engine::Ref<engine::Image> m_moduleIcon;
    engine::Ref<engine::Image> m_imgBox;
    engine::Ref<Script::UI::ModuleHolder> m_moduleMaskHolder;
    engine::Ref<Script::UI::ModuleHolder> m_moduleFrameHolder;
    engine::Ref<Script::UI::ModuleHolder> m_moduleBackgroundHolder;
    engine::Ref<engine::SceneObject> m_goNewNoti;
    engine::Ref<engine::SceneObject> m_evolveIcon;
    engine::Ref<engine::SceneObject> m_recommendGO;
    LevelGroup m_levelGroup;
    engine::Ref<engine::SceneObject> m_evolveConditionGO;
    std::vector<EvolveCombiGroup> m_evolveCombiGroups;
    engine::Ref<engine::Label> m_textAbilityName;
    engine::Ref<engine::Label> m_textAbilityDesc;
    engine::Color m_normalNameTextColor, m_normalDescTextColor, m_evolveNameTextColor, m_evolveDescTextColor;
    engine::Ref<engine::Button> m_buttonSelect;
    engine::Ref<engine::Button> m_buttonChangeLock;
    engine::Ref<engine::SceneObject> m_goLockOff; // covers the closed lock
    engine::Ref<engine::SceneObject> m_unSelectableDimedGO;
    engine::Ref<engine::Animator> m_animator;
    engine::Ref<engine::ClipPlayer> m_animLockEnable;
    engine::Ref<engine::ClipPlayer> m_animLockDisable;
    engine::Ref<LayoutBuilder> m_layoutBuilder;

    std::int32_t m_index = 0;
    IndexMethod OnClickMethod;
    IndexMethod OnChangeLockMethod;
    ModuleSimpleSlotUI::ClickMethod OnCombiMethod;
    RequestModuleInfo m_focusInfo;
    bool m_selectable = false;
    bool m_isClicked = false;
    engine::Tween m_punch;
    std::vector<engine::Subscription> m_bindings;
};
ENGINE_RECORD(ModuleRequestSlotUI);
ENGINE_RECORD(ModuleRequestSlotUI::LevelGroup);
ENGINE_RECORD(ModuleRequestSlotUI::EvolveCombiGroup);

}
