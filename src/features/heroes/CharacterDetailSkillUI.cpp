/*
 * Shows a hero's skills one page at a time, with a button for each level of the skill in focus.
 * Opening collects the skills into m_groups, picks the page of FocusSkillID and calls Page, which
 * redraws the level buttons and then shows the lowest level. A click on a level button calls
 * ShowLevel alone, so the page and the buttons stay and only the details change. m_focusIndex
 * decides which skill the helper methods work on.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/heroes/CharacterDetailModels.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/characters/CharacterGradeGroupSlotUI.h"
#include "screens/widgets/characters/CharacterSkillSlotUI.h"
#include "screens/widgets/small/SkillLevelSlotUI.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// A hero's skills, one to a page, with a button for each level that he will have.
class CharacterDetailSkillUI : public ScreenView<CharacterDetailSkillUIModel>
{
public:
    struct ModuleTableGroup
    {
        std::int32_t ID = 0;
        std::vector<const ModuleTable*> ModuleTables; // by level
    };

private:
    ENGINE_DESCRIBES_PRIVATE(CharacterDetailSkillUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &CharacterDetailSkillUIModel::TryClose);
        On(m_btnDimmed->Clicked(), &CharacterDetailSkillUIModel::TryClose);
        On(m_btnPrev->Clicked(), [this] { Page(-1); });
        On(m_btnNext->Clicked(), [this] { Page(1); });
        // The buttons are wired once and pass on their own level, so ShowLevelButtons can give
        // them new levels without wiring them again.
        for (const auto& button : m_levelSlots)
            button->OnClickLevel = [this](std::int32_t level) { ShowLevel(level); };
    }

    void InitOpenState() override
    {
        CollectModules();
        // If the wanted skill is not among the hero's, the popup starts at his first one.
        const auto focused = std::ranges::find(m_groups, m_model->FocusSkillID, &ModuleTableGroup::ID);
        m_focusIndex = focused != m_groups.end() ? focused - m_groups.begin() : 0;
        // With a single skill there is nowhere to turn to.
        SetShown(m_btnPrev, m_groups.size() > 1);
        SetShown(m_btnNext, m_groups.size() > 1);
        // A step of 0 draws the chosen page without moving.
        Page(0);
    }

    // Rebuilds the list from nothing, so a second opening does not add to the first. An error at
    // one skill ends the collecting, and the skills gathered before it remain as pages.
    void CollectModules()
    {
        m_groups.clear();
        std::vector<std::int32_t> moduleIDs;
        if (!Design().TryFindPlayerStatusAllModuleID(m_model->CharacterID, moduleIDs))
            return engine::Log::Error(m_model->CharacterID + " has no skills");
        for (const std::int32_t moduleID : moduleIDs) {
            ModuleTableGroup group{.ID = moduleID};
            if (!Design().TryFindPlayerStatusAllModuleTable(m_model->CharacterID, moduleID, group.ModuleTables))
                return engine::Log::Error(
                    engine::Format("{0} never reaches a level of skill {1}", m_model->CharacterID, moduleID));
            m_groups.push_back(std::move(group));
        }
    }

    // Turns the pages in a ring. With 3 skills, a step of -1 from page 0 gives (0 - 1 + 3) % 3 =
    // 2, and a step of 1 from page 2 gives 0. Adding the count keeps the sum from going negative,
    // which % would carry into the index.
    void Page(std::ptrdiff_t step)
    {
        const std::ptrdiff_t count = std::ssize(m_groups);
        // Without skills there is nothing to focus on, and the remainder below would divide by
        // zero.
        if (count == 0)
            return;
        m_focusIndex = (m_focusIndex + step + count) % count;
        ShowLevel(ShowLevelButtons());
    }

    // Needs at least one group, since the index is not checked here.
    const ModuleTableGroup& Focused() const { return m_groups[static_cast<std::size_t>(m_focusIndex)]; }

    CharacterSkillSlotUI::CharacterSkillSlotModel SkillAt(std::int32_t moduleLevel, std::int32_t heroLevel) const
    {
        return {.ModuleID = Focused().ID,
                .ModuleLevel = moduleLevel,
                .PlayerStatusLevelID = m_model->CharacterID,
                .PlayerLevel = heroLevel};
    }
    // Asks a temporary slot model which skill level the hero level gives, so the popup and the
    // slots follow one rule.
    std::int32_t ModuleLevelAt(std::int32_t heroLevel) const { return SkillAt(0, heroLevel).GetUserModuleLv(); }
    // A hero at level 0 is not owned and has reached nothing, even a skill level that comes with
    // his first level.
    bool IsReached(std::int32_t moduleLevel) const
    {
        return m_model->CharacterUserLevel > 0 && ModuleLevelAt(m_model->CharacterUserLevel) >= moduleLevel;
    }

    // The lowest level.
    std::int32_t ShowLevelButtons()
    {
        // All buttons go off first, because the skill shown before may have had more levels than
        // this one.
        for (const auto& button : m_levelSlots)
            button->SetActive(false);
        const PlayerStatusLevelTable* first = nullptr;
        const PlayerStatusLevelTable* last = nullptr;
        if (!Design().TryFindPlayerStatusLevelModuleMinLevel(m_model->CharacterID, Focused().ID, first) ||
            !Design().TryFindPlayerStatusLevelModuleMaxLevel(m_model->CharacterID, Focused().ID, last)) {
            engine::Log::Error(engine::Format("{0} never has skill {1}", m_model->CharacterID, Focused().ID));
            // The buttons stay off, and ShowLevel goes on with level 1.
            return 1;
        }
        // The table gives the hero levels at which the skill is lowest and highest, and these are
        // turned into skill levels.
        const std::int32_t lowest = ModuleLevelAt(first->level);
        const std::int32_t highest = ModuleLevelAt(last->level);
        // Hands out the levels in order. With levels 1 to 3 and five buttons, the first three show
        // 1, 2 and 3 and the other two stay off. Levels beyond the number of buttons get none.
        for (std::int32_t level = lowest; const auto& button : m_levelSlots) {
            if (level > highest)
                break;
            button->SetActive(true);
            button->SetLevel(level);
            button->SetDimmed(!IsReached(level));
            ++level;
        }
        return lowest;
    }

    // Shows one level of the skill in focus: its texts, what it takes to reach it, and the slot.
    // The level buttons must already be set for this skill, as Page does, because the focus goes
    // by the level each button holds.
    void ShowLevel(std::int32_t level)
    {
        for (const auto& button : m_levelSlots)
            button->SetFocus(button->Level() == level);

        // Texts and unlocking are looked up from level 1 on, so a lower level borrows those of
        // level 1. The focus and the slot keep the level as given.
        const std::int32_t rowLevel = std::max(level, 1);
        const auto& rows = Focused().ModuleTables;
        if (const auto row = std::ranges::find(rows, rowLevel, &ModuleTable::level); row != rows.end()) {
            m_textName->SetText(Translated((*row)->name));
            m_textType->SetText(Translated(StringConvert::BuildModuleTypeText((*row)->moduleType)));
            m_textDesc->SetText(Translated((*row)->description));
        } else {
            engine::Log::Error(engine::Format("Skill {0} has no level {1}", Focused().ID, rowLevel));
        }

        // The stars are turned off for a reached level before the lookup below, so they are off
        // even if that lookup fails.
        const bool isReached = IsReached(rowLevel);
        if (isReached)
            m_gradeGroup->SetOff();
        std::int32_t heroLevel = 0;
        if (!Design().TryFindPlayerStatusUnlockModuleLevel(m_model->CharacterID, Focused().ID, rowLevel, heroLevel))
            return engine::Log::Error(engine::Format("{0} never reaches level {1} of skill {2}", m_model->CharacterID,
                                                     rowLevel, Focused().ID));
        // A hero level below 2 means that the skill level comes with the hero himself. If he is
        // not owned, the stars are shown empty. If instead it takes hero level 4 and he is at 2,
        // the stars are drawn for 4.
        const bool isFromStart = heroLevel < 2;
        SetShown(m_textUnlock, isFromStart);
        if (!isReached && isFromStart)
            m_gradeGroup->SetEmpty();
        else if (!isReached)
            m_gradeGroup->UpdateViews_DetailSkillSlot(heroLevel);
        // Uses the hero's real level, which may be 0, and not the one that unlocks the skill.
        auto skill = SkillAt(level, m_model->CharacterUserLevel);
        skill.IsHideGrade = isFromStart;
        m_skillSlot->UpdateViews(std::move(skill));
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnPrev;
    engine::Ref<OxButton> m_btnNext;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Label> m_textType;
    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<engine::Label> m_textUnlock; // the level comes with the hero
    engine::Ref<CharacterSkillSlotUI> m_skillSlot;
    engine::Ref<CharacterGradeGroupSlotUI> m_gradeGroup; // the stars that the level takes
    std::vector<engine::Ref<SkillLevelSlotUI>> m_levelSlots;

    std::vector<ModuleTableGroup> m_groups;
    // Signed, so that a step back from page 0 can pass through -1 before Page adds the count.
    std::ptrdiff_t m_focusIndex = 0;
};
ENGINE_RECORD(CharacterDetailSkillUI);

// Names the widgets only. m_groups and m_focusIndex are left out, since each opening works them
// out anew.
ENGINE_DESCRIBE(CharacterDetailSkillUI, "Tarnwick.UI.CharacterDetailSkillUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnDimmed, m_btnPrev, m_btnNext, m_textName, m_textType, m_textDesc, m_textUnlock,
                   m_skillSlot, m_gradeGroup, m_levelSlots);
}

}
