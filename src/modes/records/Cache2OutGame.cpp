/*
 * Fills the records that wait for the lobby, creating each one on its first update. Later updates
 * leave it alone until Clear, except for hot deals, which are appended.
 */
#include "modes/records/Cache2OutGame.h"

namespace Tarnwick {

namespace {

// After a level change from 4 to 5 is held, one from 5 to 6 is dropped.
template <class Record>
void KeepFirst(std::shared_ptr<Record>& held, Record record)
{
    if (!held)
        held = std::make_shared<Record>(std::move(record));
}

}

void Cache2OutGame::UpdateDungeonResult(bool victory, bool isFirstComplete, std::int32_t groupLevel,
                                        std::int32_t stepLevel)
{
    KeepFirst(dungeonResult,
              {.isFirstComplete = isFirstComplete, .dungeonLevel = {groupLevel, stepLevel}, .victory = victory});
}

void Cache2OutGame::UpdateDeltaAccountLevelResult(std::int32_t prevLevel, std::int32_t afterLevel, PureItemList rewards)
{
    KeepFirst(dAccountLvResult, {prevLevel, afterLevel, std::move(rewards)});
}

void Cache2OutGame::UpdateDeltaDungeonRewardResult(PureItemList rewards)
{
    KeepFirst(dDungeonRewardResult, {std::move(rewards)});
}

void Cache2OutGame::UpdateNewShopHotDeal(std::int32_t hotDealID)
{
    // Creates the empty list if there is none, so the pointer below is valid; IDs 7 and then 9
    // give {7, 9}.
    KeepFirst(newShopHotDeal, {});
    newShopHotDeal->focusIDs.push_back(hotDealID);
}

}
