#pragma once

#include "resources/items/PureItemData.h"
#include "user/records/UserCharacters.h"

#include <vector>

namespace Tarnwick {

class IUserCacheReader;

// The hero as the player's state has him, for the lobby's figure and for a resumed battle.

// In the order of the slots, without those that the player does not own.
std::vector<PureItemEquipData> WornEquipment(const IUserCacheReader& user);
// The first character when the selected one has no design row.
UserCharacterData SelectedCharacter(const IUserCacheReader& user);

}
