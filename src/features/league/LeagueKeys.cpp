/*
 * Works out how many keys the player can spend on a battle of the running round, and waits for the
 * next daily refill. No refill is written anywhere here: FindLeagueKeys derives it from the time
 * at which the held count was last updated. AwaitLeagueKeys counts down to midnight and then calls
 * back, so that the caller can ask for the count again.
 */
#include "features/league/LeagueKeys.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "user/convert/StringConvert.h"
#include "user/records/UserItems.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"

#include <algorithm>

namespace Tarnwick {

using EventDungeonRules::KeyState;

std::optional<KeyState> FindLeagueKeys(const BossChallengeModeTable& round,
                                       const HeldRecords<std::int32_t, UserItemKeyData>& keys)
{
    const auto price = EventDungeonRules::FindKeyPrice(round.roundByDungeonID);
    // Without a price there is neither a dungeon nor a key row to go on with.
    if (!price)
        return std::nullopt;
    // The cost must be exactly one row. An empty group or one with several rows is reported,
    // because a single key count could not express it.
    if (ConsumeTable::FindGroup(price->dungeon->consumeID).size() != 1) {
        EventDungeonRules::ReportMissing(price->dungeon->consumeID);
        return std::nullopt;
    }
    const std::int32_t full = price->key->resetKeyCount;
    const auto found = keys.find(price->key->ID);
    // A player with no record of this key has not used any, so he has the full count.
    if (found == keys.end())
        return KeyState{*price, full};
    // The day comparison below only fits keys that are reset daily.
    if (price->key->keyResetType != EResetPeriodType::Daily) {
        engine::Log::Error(
            engine::Format("{0}이 유효하지 않습니다.", engine::EnumerationText(price->key->keyResetType)));
        return std::nullopt;
    }
    const UserItemKeyData& held = *found->second;
    // Both tests are needed. With a round that starts at 10:00, a count updated at 09:00 the same
    // day is from before the round and is out of date.
    const bool isCurrent = DateTimeHelper::CheckSameDay(held.UpdateTime) && held.UpdateTime >= round.startTime;
    // With a full count of 5, a current count of 2 stays 2, an outdated 2 becomes 5, and an
    // outdated 7 stays 7. The refill tops up and does not take surplus keys away.
    return KeyState{*price, isCurrent ? held.Count : std::max(held.Count, full)};
}

engine::Task<> AwaitLeagueKeys(engine::Ref<engine::Label> label, std::function<void()> refill,
                               engine::CancellationToken token)
{
    // The label is captured by value, so the countdown has its own reference and does not depend
    // on the caller's.
    const auto show = [label](engine::TimeSpan left) {
        if (label)
            label->SetText(StringConvert::BuildTimeText(left));
    };
    // The start of the next day on the game clock: at 15:20 on the 3rd this is 00:00 on the 4th.
    co_await CountDown(DateTimeHelper::Now().Date().AddDays(1), show, token);
    // Called without a test, so the action must not be empty.
    refill();
}

}
