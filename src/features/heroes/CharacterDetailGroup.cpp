/*
 * Fills a hero's name, attack, health, ownership bonus and skill slots from the design row of his
 * status ID and level. Show does the whole job and ends in SetCharacterSkillSlot, while the click
 * handler of the slots is set separately.
 */
#include "features/heroes/CharacterDetailGroup.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HeroFigures, "Tarnwick.UI.HeroFigures")
{
    ENGINE_MEMBERS(TextName, TextAtk, TextHp, TextStatus, CharacterSkillSlotUIList);
}

// Adds only the stars to what HeroFigures describes. The name given here places the type inside
// LobbyCharacterSelectUI, though the struct itself stands directly in the namespace.
ENGINE_DESCRIBE(CharacterDetailGroup, "Tarnwick.UI.LobbyCharacterSelectUI+CharacterDetailGroup")
{
    record.Base<HeroFigures>();
    ENGINE_MEMBERS(GradeGroup);
}

void HeroFigures::Show(const PlayerActorTable& hero, std::int32_t level, EFirstSkill firstSkill) const
{
    TextName->SetText(Translated(hero.name));
    // Level 0 looks up the row of level 1. The slots below still receive the level as it was
    // given, so they can tell that the hero is not owned.
    const std::int32_t shownLevel = std::max(level, 1);
    const PlayerStatusLevelTable* row = nullptr;
    if (!Design().TryFindPlayerStatusLevelTable(hero.statusID, shownLevel, row))
        return engine::Log::Error(engine::Format("{0} has no level {1}", hero.statusID, shownLevel));
    if (TextAtk)
        TextAtk->SetText(std::to_string(row->atkPower));
    if (TextHp)
        TextHp->SetText(std::to_string(row->maxHP));

    // Both lookups write to the same bonus, and the second runs only if the first succeeds. If
    // either fails, the text for no bonus is shown.
    CharacterOwnStatus bonus;
    const bool hasBonus = Design().TryGetCharacterOwnStatusBottom(hero.statusID, shownLevel, bonus) &&
                          Design().TryGetCharacterOwnStatusBottomCumulativeAll(hero.statusID, shownLevel, bonus);
    TextStatus->SetText(hasBonus ? StringConvert::BuildStatusText(bonus.type, bonus.value)
                                 : Translated("[UI_CHARACTER_NO_BONUS_TEXT]"));
    SetCharacterSkillSlot(*row, level, firstSkill);
}

void HeroFigures::SetMethodCharacterSkillSlot(const CharacterSkillSlotUI::ClickMethod& open) const
{
    for (const auto& slot : CharacterSkillSlotUIList)
        slot->OnClickSlot = open;
}

void HeroFigures::SetCharacterSkillSlot(const PlayerStatusLevelTable& row, std::int32_t level,
                                        EFirstSkill firstSkill) const
{
    // Slots follow the places in the row and do not close up: IDs 5, 0, 7 fill the first and third
    // slots and hide the second and fourth. A place past the end of the IDs is hidden too.
    for (std::size_t place = 0; place < CharacterSkillSlotUIList.size(); ++place) {
        const auto& slot = CharacterSkillSlotUIList[place];
        const bool hasSkill = place < row.moduleIDs().size() && row.moduleIDs()[place] > 0;
        SetShown(slot, hasSkill);
        if (!hasSkill)
            continue;
        // Read by the same index as the ID, so the row must give a level for every place that has
        // a skill.
        const std::int32_t skillLevel = row.moduleLvs()[place];
        const bool isFirst = skillLevel == 1;
        const bool isIconOnly = isFirst && firstSkill == EFirstSkill::IconOnly;
        // A level of -1 is passed on as 1 but does not count as first, so its stars stay. A true
        // level 1 loses its stars, and with IconOnly also its level, dimming and lock.
        slot->UpdateViews({.ModuleID = row.moduleIDs()[place],
                           .ModuleLevel = skillLevel == -1 ? 1 : skillLevel,
                           .PlayerStatusLevelID = row.ID,
                           .PlayerLevel = level,
                           .IsHideGrade = isFirst,
                           .IsHideLevel = isIconOnly,
                           .IsHideDimmed = isIconOnly,
                           .isHideLock = isIconOnly});
    }
}

}
