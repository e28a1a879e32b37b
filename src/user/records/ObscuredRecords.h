#pragma once

#include "user/records/UserItems.h"
#include "user/records/UserQuests.h"
#include "user/records/UserStages.h"

// The names under which screens know records of the player's state.
namespace Tarnwick {

using ObscuredRawUserDungeonData = UserDungeonData;
using ObscuredRawUserItemKeyData = UserItemKeyData;
using ObscuredRawUserItemStackData = UserItemStackData;
using ObscuredRawUserStageIdleRapidState = UserStageIdleRapidState;
using ObscuredRawUserStageIdleSimpleState = UserStageIdleSimpleState;
using ObscuredUserCoreData = UserCoreData;
using ObscuredUserEachQuestData = UserEachQuestData;

}
