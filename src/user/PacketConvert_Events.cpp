/*
 * Turns what the server sends about events into the user data that the game works with. Lists
 * become maps keyed by a member of the converted entry, through MapOf, or plain lists, through
 * ListOf. Roulettes need more than copied fields: their table rows supply the cooldown and the
 * reset rule, from which points in time are worked out here. The lookups go through
 * ResourceHandler, so its tables have to be there before roulettes are converted.
 */
#include "gamedesign/tables/RouletteTable.h"
#include "resources/ResourceHandler.h"
#include "user/PacketConvert.h"
#include "user/PacketLists.h"

namespace Tarnwick::PacketConvert {
namespace {

using engine::TimeSpan;

constexpr TimeSpan Days(int count)
{
    return TimeSpan(count * TimeSpan::TicksPerDay);
}

// When the counts of a roulette start anew; by calendar days.
engine::DateTime NextReset(engine::DateTime updated, ERouletteResetType type)
{
    switch (type) {
    case ERouletteResetType::Daily:
        return updated.Date() + Days(1);
    case ERouletteResetType::Weekly: { // on the next Monday
        // The shift needs day numbers that start with 0 on Sunday. Wednesday, 3, gives 2 days
        // since Monday and a reset 5 days later; Monday gives 0 and so a whole week, never the
        // same day.
        const int sinceMonday = (static_cast<int>(updated.DayOfWeek()) + 6) % 7;
        return updated.Date() + Days(7 - sinceMonday);
    }
    default:
        // Other types get the default time value instead of a computed reset.
        return {};
    }
}

}

ByID<UserEventData> FromEventData(const std::vector<Shared::CEventInfo>& infos)
{
    return MapOf(infos, &UserEventData::eventID, [](const Shared::CEventInfo& info) {
        return UserEventData{.eventID = info.EventID,
                             .startTime = info.StartTime,
                             .closeTime = info.CloseTime,
                             .endTime = info.EndTime,
                             .expireTime = info.ExpireTime,
                             .state = info.EventState};
    });
}

// The daily quantity ends up as harvestAmount.
UserEventDungeonModeData FromEventDungeonMode(std::int32_t quantity, std::int32_t dailyQuantity,
                                              engine::DateTime updateTime)
{
    return {.coinAmount = quantity, .updateTime = updateTime, .harvestAmount = dailyQuantity};
}

ByID<UserEventDungeonAdsData> FromEventDungeonAds(const std::vector<Shared::CStageEventAdViewInfo>& infos)
{
    return MapOf(infos, &UserEventDungeonAdsData::stageID, [](const Shared::CStageEventAdViewInfo& info) {
        return UserEventDungeonAdsData{
            .stageID = info.StageID, .adViewCount = info.AdViewCount, .adViewTime = info.AdViewTime};
    });
}

UserEventRelayQuestData FromEventRelayQuestAdData(const Shared::CEventRelayQuestAdViewInfo& info)
{
    return {.eventID = info.EventID, .adViewCount = info.AdViewCount, .adViewTime = info.LastAdViewTime};
}

ByID<UserEventRelayQuestData> FromEventRelayQuestData(const std::vector<Shared::CEventRelayQuestAdViewInfo>& infos)
{
    // Uses the single conversion for the entries, so one update and a full list fill the fields
    // alike.
    return MapOf(infos, &UserEventRelayQuestData::eventID, FromEventRelayQuestAdData);
}

ByID<UserEventLuckyDrawData> FromEventLuckyDrawData(const std::vector<Shared::CEventLuckyDrawInfo>& infos)
{
    return MapOf(infos, &UserEventLuckyDrawData::eventID, [](const Shared::CEventLuckyDrawInfo& info) {
        return UserEventLuckyDrawData{
            .eventID = info.EventID, .drawCount = info.DrawCount, .gameCount = info.GameCount};
    });
}

std::vector<CDrawResult> FromLuckyDrawRewardInfo(const std::vector<Shared::CEventLuckyDrawRweardInfo>& infos)
{
    // The rewards of a draw go through the same conversion as notified items.
    return ListOf(infos, [](const Shared::CEventLuckyDrawRweardInfo& info) {
        return CDrawResult{info.IsLucky, FromNotifyItemInfo(info.RewardList)};
    });
}

// The result is keyed by event type rather than by ID, so it has room for one roulette per type.
engine::OrderedMap<EEventType, UserRouletteInfoData> FromRouletteInfo(const std::vector<Shared::CRouletteInfo>& infos)
{
    const IUtilFunction& lookups = ResourceHandler::Instance()->UtilFunction();
    engine::OrderedMap<EEventType, UserRouletteInfoData> roulettes;
    for (const Shared::CRouletteInfo& info : infos) {
        const EventTable* event = nullptr;
        const RouletteTable* roulette = nullptr;
        // The event's row leads to the roulette's through eventValue, so the lookups cannot change
        // places. A roulette that misses either row is left out.
        if (!lookups.TryFindEventTable(info.EventID, event) ||
            !lookups.TryFindRouletteTable(event->eventValue, roulette))
            continue;
        // The table counts in seconds: with 300, FreeCoolTime and AdViewTime become the sent times
        // plus five minutes. UpdateTime becomes the next reset instead of the last update.
        const TimeSpan coolTime(roulette->coolTime * TimeSpan::TicksPerSecond);
        roulettes.try_emplace(event->eventType,
                              UserRouletteInfoData{.EventID = info.EventID,
                                                   .LimitSpinCount = info.LimitSpinCount,
                                                   .FreeSpinCount = info.FreeSpinCount,
                                                   .FreeCoolTime = info.FreeCoolTime + coolTime,
                                                   .AdSpinCount = info.AdSpinCount,
                                                   .AdViewTime = info.AdViewTime + coolTime,
                                                   .UpdateTime = NextReset(info.UpdateTime, roulette->resetType)});
    }
    return roulettes;
}

}
