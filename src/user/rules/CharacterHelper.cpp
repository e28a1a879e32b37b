/*
 * Sums what owned characters give and puts characters in display order. Both sorts share one
 * ordering: SortCharacterData builds a list of every character in the table and has
 * SortUserCharacterData sort it.
 */
#include "user/rules/CharacterHelper.h"

#include "gamedesign/tables/PlayerActorTable.h"
#include "user/rules/Design.h"

#include <algorithm>
#include <tuple>

namespace Tarnwick::CharacterHelper {

engine::OrderedMap<EActorStatusType, std::int32_t>
CalculateOwnStatusTotal(const std::vector<UserCharacterData>& characters)
{
    engine::OrderedMap<EActorStatusType, std::int32_t> total;
    engine::OrderedMap<EActorStatusType, std::int32_t> ofCharacter;
    for (const UserCharacterData& character : characters) {
        const PlayerActorTable* row = nullptr;
        // A character without a row in the table adds nothing to the total.
        if (!Design().TryFindPlayerActorTable(character.CharacterID, row))
            continue;
        Design().TryGetCharacterValidOwnStatusList(row->statusID, character.Level, ofCharacter);
        for (const auto& [status, value] : ofCharacter)
            total[status] += value;
    }
    return total;
}

std::vector<std::int32_t> SortCharacterData(std::int32_t selectID, const std::vector<UserCharacterData>& characters)
{
    std::vector<UserCharacterData> all;
    for (const PlayerActorTable* row : PlayerActorTable::FindAll()) {
        // Level 0 marks a character as not owned, which the sort key relies on.
        const auto owned = std::ranges::find(characters, row->ID, &UserCharacterData::CharacterID);
        all.push_back({.CharacterID = row->ID, .Level = owned != characters.end() ? owned->Level : 0});
    }
    std::vector<std::int32_t> sorted;
    // The sort removes the selected character from the list it is given; here that is the local
    // one, so the caller's list stays whole.
    for (const UserCharacterData& character : SortUserCharacterData(selectID, all))
        sorted.push_back(character.CharacterID);
    return sorted;
}

std::vector<UserCharacterData> SortUserCharacterData(std::int32_t selectID, std::vector<UserCharacterData>& characters)
{
    std::vector<UserCharacterData> sorted = characters;
    std::ranges::stable_sort(sorted, {}, [selectID](const UserCharacterData& character) {
        // False sorts before true. With 3 selected and 1 and 3 owned out of 1 to 3, the order is
        // 3, 1, 2.
        return std::tuple(character.CharacterID != selectID, character.Level <= 0, character.CharacterID);
    });
    std::erase_if(characters,
                  [selectID](const UserCharacterData& character) { return character.CharacterID == selectID; });
    return sorted;
}

}
