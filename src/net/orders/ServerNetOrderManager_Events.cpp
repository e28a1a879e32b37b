/*
 * Registers the handlers for timed events: lucky draw, roulette, billiards, relay quests and event
 * dungeons. Answers to an order become results with a response code and the rewards. The notices
 * that follow carry event state, which is converted once per destination and goes to
 * UserCacheInitData or to a result for listeners. Most notices need only a converter and two
 * member pointers; the roulette notice adds a check on its list first.
 */
#include "net/orders/EventResults.h"
#include "net/orders/PacketHandling.h"
#include "net/packets/EventPackets.h"
#include "net/packets/StagePackets.h"

namespace Tarnwick::Network {

using namespace OrderListen;
using PacketConvert::FromNotifyItemInfo;
using Shared::EErrorCode;

void ServerNetOrderManager::SubscribeEvents()
{
    // With an empty rule and no fill step, the receiver gets nothing beyond the default handling
    // of the error code.
    HandleAnswer<CNotiRefreshEndEventResponse>("OnNotiRefreshEndEvent", m_serverNet.CheckEventEndStateResponseHandler,
                                               {});
    // Two failures have a response of their own: too little currency becomes CONSUME_NOT_ENOUGH,
    // and an event that is not running keeps its name. The remaining draw count comes from the
    // server, so nothing is counted down here.
    HandleAnswer<CPlayLuckyDrawResponse>(
        "OnPlayLuckyDrawResponse", m_serverNet.PlayLuckyDrawResponseEventHandler,
        {.failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::CONSUME_NOT_ENOUGH},
                      {EErrorCode::EVENT_NOT_PROGRESS_STATE, EOrderResponse::EVENT_NOT_PROGRESS_STATE}}},
        [](const auto& answer, auto& result) {
            result.EventID = answer.EventID;
            result.RemainDrawCount = answer.RemainDrawCount;
            result.GamePerDrawCount = answer.GamePerDrawCount;
            result.GameCount = answer.GameCount;
            result.RewardItemInfoList = PacketConvert::FromLuckyDrawRewardInfo(answer.RewardItemInfoList);
        });
    Handle("OnSpinRouletteResponseEvent", m_serverNet.SpinRouletteResponseEventHandler, [this](const auto& answer) {
        // A default AnswerRule translates the error code, so no failure has a special response
        // here. The slot and both reward lists are copied whatever the code is, so a receiver has
        // to look at the response before using them.
        auto result = NewResult<CSpinRouletteResponse>(AnswerRule().ResponseTo(answer.ErrorCode));
        result->RewardSlot = answer.RewardSlot;
        result->SpinRewardList = FromNotifyItemInfo(answer.SpinRewardList);
        result->BonusRewardList = FromNotifyItemInfo(answer.BonusRewardList);
        ReceivePacket(result);
    });
    // Built in the same way as the roulette answer: the result goes straight to ReceivePacket,
    // without the ReceiveAnswer step.
    Handle("OnPlayBilliardsRewardResponseEvent", m_serverNet.ReceiveBilliardsRewardResponseEventHandler,
           [this](const auto& answer) {
               auto result = NewResult<CPlayBilliardsRewardResponse>(AnswerRule().ResponseTo(answer.ErrorCode));
               result->RewardList = FromNotifyItemInfo(answer.RewardList);
               ReceivePacket(result);
           });

    HandleSection(
        "OnOftenEventInfo", m_serverNet.NotifyUserEventInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromEventData(notice.EventList); },
        &UserCacheInitData::eventData, &CUserOftenEventInfo::DataList);
    HandleSection(
        "OnOftenStageEventAdViewInfoResponse", m_serverNet.NotifyStageEventAdViewInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromEventDungeonAds(notice.StageEventAdViewInfoList); },
        &UserCacheInitData::eventDungeonModeAds, &CUserOftenEventDungeonAds::Data);
    HandleSection(
        "OnOftenEventRelayQuest", m_serverNet.NotifyRelayQuestEventInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromEventRelayQuestData(notice.EventRelayQuestList); },
        &UserCacheInitData::eventRelayQuestData, &CUserOftenEventRelayQuest::DataList);
    HandleSection(
        "OnOftenEventLuckyDraw", m_serverNet.NotifyLuckyDrawEventInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromEventLuckyDrawData(notice.EventLuckyDrawInfoList); },
        &UserCacheInitData::eventLuckyDrawData, &CUserOftenEventLuckyDraw::DataList);
    // This notice has no list. Its three plain values are combined into one object, which is why
    // the converter takes them separately.
    HandleSection(
        "OnOftenStageEventDungeonCoinInfo", m_serverNet.NotifyStageEventDungeonCoinInfoEventHandler,
        [](const auto& notice) {
            return PacketConvert::FromEventDungeonMode(notice.Quantity, notice.DailyQuantity, notice.UpdateTime);
        },
        &UserCacheInitData::eventDungeonMode, &CUserOftenEventDungeonMode::Data);
    Handle("OnNotifyRouletteInfoEventResponse", m_serverNet.NotifyRouletteInfoEventHandler, [this](const auto& notice) {
        // When HasEntries turns the list down, the handler stops before either lambda runs, so
        // roulette data stored earlier stays as it was. The two names identify the packet and the
        // field for that check.
        if (!HasEntries("CNotifyRouletteInfo", "RouletteList", notice.RouletteList.size()))
            return;
        // Both lambdas call the same converter but write to different objects: the first to the
        // initial user cache, the second to a new result.
        ReceiveNotice<CNotifyRouletteInfo>(
            notice,
            [](const auto& news, UserCacheInitData& data) {
                data.RouletteInfoData = PacketConvert::FromRouletteInfo(news.RouletteList);
            },
            [](const auto& news, auto& result) {
                result.RouletteInfoData = PacketConvert::FromRouletteInfo(news.RouletteList);
            });
    });
}

}
