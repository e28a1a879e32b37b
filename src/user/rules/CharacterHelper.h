#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/EActorStatusType.h"
#include "user/records/UserCharacters.h"

#include <cstdint>
#include <vector>

namespace Tarnwick::CharacterHelper {

// The bonuses for owning these characters.
engine::OrderedMap<EActorStatusType, std::int32_t>
CalculateOwnStatusTotal(const std::vector<UserCharacterData>& characters);

// For the character screens: the selected one, then the owned ones, then the others, each by ID. The first form knows
// all characters of the game; the second takes the selected one out of the list that it is given.
std::vector<std::int32_t> SortCharacterData(std::int32_t selectID, const std::vector<UserCharacterData>& characters);
std::vector<UserCharacterData> SortUserCharacterData(std::int32_t selectID, std::vector<UserCharacterData>& characters);

}
