#pragma once

#include "gamedesign/battle/flow/ModuleRecords.h"
#include "resources/items/PureItemData.h"

#include <memory>
#include <vector>

namespace Tarnwick {

struct UserBossChallengeRankingData;

// What another player fights with comes from his game, as texts such as "101:2:10,102:1:5": numbers separated by
// colons, entries by commas. Nothing in them is taken for granted.
namespace Loadout {

// Up to the first piece that cannot be, which costs a line in the log.
std::vector<std::shared_ptr<PureItemEquipData>> EquipmentOf(const UserBossChallengeRankingData& player);
// Those that he had learnt in his best battle, and those that his cores have unlocked. One that does not exist costs a
// line in the log and all that would follow.
OwnedModuleData ModulesOf(const UserBossChallengeRankingData& player);

}

}
