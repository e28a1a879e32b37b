#pragma once

#include "screens/widgets/modules/ModuleSimpleSlotUI.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick::UI {

// What a place for a module shows.
struct ModuleDetailFlags
{
    bool useFocus = false; // the pip of the present level stands out
    bool isShowDetailLv = false;
    ModuleSlotFlags icon;
};

// A place for a module, empty or with its icon and a pip for each level that it has and can have.
class ModuleDetailSlotUI : public engine::Component
{
public:
    struct ModuleDetailSlotUIModel
    {
        bool activateFrontBG = false; // the place is open to the player
        std::optional<OwnedModuleInfo> ownedModuleInfo;
    };

    // One object of each list for every level; levels beyond them are not shown.
    struct LevelGroup
    {
        // Hides all.
        void Init() const;
        // Nothing shows below level 1.
        void UpdateView(std::int32_t nowLv, std::int32_t maxLv, bool useFocus) const;

        engine::Ref<engine::SceneObject> m_root;
        std::vector<engine::Ref<engine::SceneObject>> m_goEmptyArr;
        std::vector<engine::Ref<engine::SceneObject>> m_goFullArr;
        std::vector<engine::Ref<engine::SceneObject>> m_goFocusedArr;
    };

    engine::LayoutRect& View() const { return *m_view; }

    void Init(ModuleTable::EModuleType type, ModuleSimpleSlotUI::ClickMethod onClick);
    void InitSimpleSlot(ModuleTable::EModuleType type, ModuleSimpleSlotUI::ClickMethod onClick);
    void InitLevelGroup() { m_levelGroup.Init(); }
    // Shows the slot.
    void UpdateView(const ModuleDetailSlotUIModel& model, ModuleDetailFlags flags);
    void UpdateLevel(std::int32_t nowLv, std::int32_t maxLv, bool useFocus, bool isShowDetailLv);
    void SetEmpty();
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(ModuleDetailSlotUI);

    engine::Ref<engine::LayoutRect> m_view;
    engine::Ref<ModuleSimpleSlotUI> m_simpleSlot;
    engine::Ref<engine::SceneObject> m_goBackBG;
    engine::Ref<engine::SceneObject> m_goFrontBG;
    engine::Ref<engine::SceneObject> m_goIconGroup;
    LevelGroup m_levelGroup;
};
ENGINE_RECORD(ModuleDetailSlotUI);
ENGINE_RECORD(ModuleDetailSlotUI::LevelGroup);

}
