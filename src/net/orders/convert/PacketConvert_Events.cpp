/*
 * Converts event records: dates, dungeon coins, ad views, lucky draws and roulettes. Most are
 * copied field by field into a map keyed by event or stage, where a key that comes twice is an
 * error. Roulettes differ: they are keyed by event type, need two table rows each, and turn the
 * server's past times into the times at which something is due.
 */
#include "gamedesign/tables/RouletteTable.h"
#include "net/orders/convert/PacketConvert.h"
#include "net/orders/convert/PacketLists.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

#include <algorithm>
#include <functional>

namespace Tarnwick::PacketConvert {
namespace {

// When the counts of a roulette start anew; by calendar days.
engine::DateTime NextReset(engine::DateTime updated, ERouletteResetType type)
{
    switch (type) {
    case ERouletteResetType::Daily:
        // Date() drops the time of day first: an update on 14 May at 18:30 gives 15 May at 0:00,
        // not at 18:30.
        return updated.Date().AddDays(1);
    case ERouletteResetType::Weekly:
        // The helper's result is a point in time, not a span as its name suggests; the reset lies
        // seven days after it.
        return DateTimeHelper::CalculateRemainTimeWeek(updated).AddDays(7);
    default:
        // A default DateTime stands for a type without a daily or weekly reset.
        return {};
    }
}

}

ByID<UserEventData> FromEventData(const std::vector<Shared::CEventInfo>& infos)
{
    // MapOf converts each record, then takes the key from the result through the member pointer.
    // The lambda must therefore set eventID, or the entries would share a key.
    return MapOf(infos, &UserEventData::eventID, [](const Shared::CEventInfo& info) {
        return UserEventData{.eventID = info.EventID,
                             .startTime = info.StartTime,
                             .closeTime = info.CloseTime,
                             .endTime = info.EndTime,
                             .expireTime = info.ExpireTime,
                             .state = info.EventState};
    });
}

UserEventDungeonModeData FromEventDungeonMode(std::int32_t quantity, std::int32_t dailyQuantity,
                                              engine::DateTime updateTime)
{
    // The total goes to coinAmount and the day's quantity to harvestAmount; the time stands
    // between them in the target, unlike in the parameters.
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
    return ListOf(infos, [](const Shared::CEventLuckyDrawRweardInfo& info) {
        return CDrawResult{info.IsLucky, FromNotifyItemInfo(info.RewardList)};
    });
}

engine::OrderedMap<EEventType, UserRouletteInfoData> FromRouletteInfo(const std::vector<Shared::CRouletteInfo>& infos)
{
    // A copy, since the sort works in place and the argument is const.
    std::vector<Shared::CRouletteInfo> latestFirst = infos;
    // Newest first, so that the first entry of a type to reach the map is the one that counts. The
    // sort is stable: of two equal times, the one that the server sent first wins.
    std::ranges::stable_sort(latestFirst, std::greater(), &Shared::CRouletteInfo::UpdateTime);
    engine::OrderedMap<EEventType, UserRouletteInfoData> roulettes;
    for (const Shared::CRouletteInfo& info : latestFirst) {
        const EventTable* event = nullptr;
        const RouletteTable* roulette = nullptr;
        // The event's eventValue is the key of its roulette row. An entry that lacks either row is
        // left out before it takes the place of its type, so an older event of that type with both
        // rows still gets in.
        if (!Design().TryFindEventTable(info.EventID, event) ||
            !Design().TryFindRouletteTable(event->eventValue, roulette))
            continue;
        // The table gives seconds; both the free spin and the ad spin wait this long.
        const auto coolTime = engine::TimeSpan::FromSeconds(roulette->coolTime);
        // Leaves an entry that is already there untouched, so older events of the type drop out
        // without an error. The times become due times: a FreeCoolTime of 10:00 and a coolTime of
        // 600 give 10:10. UpdateTime holds the next reset here, no longer the server's last
        // update.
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
