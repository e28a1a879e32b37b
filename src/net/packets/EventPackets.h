/*
 * Declares the messages for timed events, where a player action goes out as a request and its
 * result comes back as a response holding rewards and updated counts. The CNotify structs carry
 * the same kind of event state as lists, built from the records in EventRecords.h. Fields start at
 * zero, empty or absent, so an unfilled struct has a defined content.
 */
#pragma once

#include "engine/Record.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/EventRecords.h"
#include "net/packets/ItemRecords.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct CCheckEventEndStateRequest
{
};
ENGINE_RECORD(CCheckEventEndStateRequest);

struct CPurchaseEventCurrencyRequest
{
    std::int32_t EventID = 0;
    Shared::EEventCurrencyPurchaseType PurchaseType{};
};
ENGINE_RECORD(CPurchaseEventCurrencyRequest);

struct CPlayLuckyDrawRequest
{
    std::int32_t EventID = 0;
    std::int32_t DrawCount = 0;
};
ENGINE_RECORD(CPlayLuckyDrawRequest);

struct CSpinRouletteRequest
{
    std::int32_t EventID = 0;
    Shared::ERouletteSpinType RouletteSpinType{};
};
ENGINE_RECORD(CSpinRouletteRequest);

struct CReceiveBilliardsRewardRequest
{
    std::int32_t EventID = 0;
    std::int32_t RewardCount = 0;
};
ENGINE_RECORD(CReceiveBilliardsRewardRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CNotifyUserEventInfo
{
    std::vector<Shared::CEventInfo> EventList;
};
ENGINE_RECORD(CNotifyUserEventInfo);

struct CCheckEventEndStateResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CCheckEventEndStateResponse);

struct CPurchaseEventCurrencyResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t EventID = 0;
    std::vector<Shared::CNotifyItemInfo> rewardList;
    /* Absent unless set, so test it before reading. CNotifyRelayQuestEventInfo sends the same
       record type as a list. */
    std::optional<Shared::CEventRelayQuestAdViewInfo> EventRelayQuest;
};
ENGINE_RECORD(CPurchaseEventCurrencyResponse);

struct CPlayLuckyDrawResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t EventID = 0;
    /* Rewards are nested two deep: each entry has its own IsLucky flag and its own RewardList, so
       collecting all items takes a loop within a loop. */
    std::vector<Shared::CEventLuckyDrawRweardInfo> RewardItemInfoList;
    std::int32_t RemainDrawCount = 0;
    std::int32_t GamePerDrawCount = 0;
    std::int32_t GameCount = 0;
};
ENGINE_RECORD(CPlayLuckyDrawResponse);

struct CNotifyLuckyDrawEventInfo
{
    std::vector<Shared::CEventLuckyDrawInfo> EventLuckyDrawInfoList;
};
ENGINE_RECORD(CNotifyLuckyDrawEventInfo);

struct CNotifyRelayQuestEventInfo
{
    std::vector<Shared::CEventRelayQuestAdViewInfo> EventRelayQuestList;
};
ENGINE_RECORD(CNotifyRelayQuestEventInfo);

struct CNotifyRouletteInfo
{
    std::vector<Shared::CRouletteInfo> RouletteList;
};
ENGINE_RECORD(CNotifyRouletteInfo);

struct CSpinRouletteResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t RewardSlot = 0;
    /* Spin and bonus rewards stay in separate lists, so a caller that wants everything gained must
       read both. */
    std::vector<Shared::CNotifyItemInfo> SpinRewardList;
    std::vector<Shared::CNotifyItemInfo> BonusRewardList;
};
ENGINE_RECORD(CSpinRouletteResponse);

struct CReceiveBilliardsRewardResponse
{
    Shared::EErrorCode ErrorCode{};
    /* The response does not name the event; only the request carries EventID. */
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CReceiveBilliardsRewardResponse);

}
