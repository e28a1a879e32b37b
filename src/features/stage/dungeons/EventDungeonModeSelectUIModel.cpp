/*
 * Fills the popup's model from the user cache: event, ad and buff data as values, key items and
 * stage records as shared pointers that can show later changes.
 */
#include "features/stage/dungeons/EventDungeonModeSelectUIModel.h"

#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void EventDungeonModeSelectUIModel::Read(const IUserHandler& player)
{
    const IUserCacheReader& user = *player.User();
    userEventDungeonModeData = user.GetEventDungeonModeData();
    userEventDungeonAdsDatas = user.GetEventDungeonAdsData();
    userItemKeyData = user.GetKeyItemList();
    goldRushStageData = user.GetGoldRushDungeonStates();
    defenseStageData = user.GetDefenceDungeonStates();
    candyDropStageData = user.GetCandyDropDungeonStates();
    entryBuffStates = user.GetEntryBuffState();
}

}
