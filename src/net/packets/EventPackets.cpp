/*
 * Lists the fields of the event packets for the engine: currency purchase, lucky draw, roulette,
 * billiards rewards and the check on event end state. Requests come first, then the responses with
 * their leading ErrorCode, and mixed among those the notices, which carry one list each. Apart
 * from the end state check, each request names its event by EventID.
 */
#include "net/packets/EventPackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

// The empty body still gives the type its text name; there are simply no fields to list.
ENGINE_DESCRIBE(CCheckEventEndStateRequest, "Tarnwick.Packet.C2GSPacketData+CCheckEventEndStateRequest") {}

ENGINE_DESCRIBE(CPurchaseEventCurrencyRequest, "Tarnwick.Packet.C2GSPacketData+CPurchaseEventCurrencyRequest")
{
    ENGINE_MEMBERS(EventID, PurchaseType);
}

ENGINE_DESCRIBE(CPlayLuckyDrawRequest, "Tarnwick.Packet.C2GSPacketData+CPlayLuckyDrawRequest")
{
    ENGINE_MEMBERS(EventID, DrawCount);
}

ENGINE_DESCRIBE(CSpinRouletteRequest, "Tarnwick.Packet.C2GSPacketData+CSpinRouletteRequest")
{
    ENGINE_MEMBERS(EventID, RouletteSpinType);
}

ENGINE_DESCRIBE(CReceiveBilliardsRewardRequest, "Tarnwick.Packet.C2GSPacketData+CReceiveBilliardsRewardRequest")
{
    ENGINE_MEMBERS(EventID, RewardCount);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CNotifyUserEventInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyUserEventInfo")
{
    ENGINE_MEMBERS(EventList);
}

ENGINE_DESCRIBE(CCheckEventEndStateResponse, "Tarnwick.Packet.GS2CPacketData+CCheckEventEndStateResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CPurchaseEventCurrencyResponse, "Tarnwick.Packet.GS2CPacketData+CPurchaseEventCurrencyResponse")
{
    // rewardList begins with a small r because the list uses the declared field name, unlike
    // RewardList in CReceiveBilliardsRewardResponse.
    ENGINE_MEMBERS(ErrorCode, EventID, rewardList, EventRelayQuest);
}

ENGINE_DESCRIBE(CPlayLuckyDrawResponse, "Tarnwick.Packet.GS2CPacketData+CPlayLuckyDrawResponse")
{
    ENGINE_MEMBERS(ErrorCode, EventID, RewardItemInfoList, RemainDrawCount, GamePerDrawCount, GameCount);
}

ENGINE_DESCRIBE(CNotifyLuckyDrawEventInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyLuckyDrawEventInfo")
{
    ENGINE_MEMBERS(EventLuckyDrawInfoList);
}

ENGINE_DESCRIBE(CNotifyRelayQuestEventInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyRelayQuestEventInfo")
{
    ENGINE_MEMBERS(EventRelayQuestList);
}

ENGINE_DESCRIBE(CNotifyRouletteInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyRouletteInfo")
{
    ENGINE_MEMBERS(RouletteList);
}

ENGINE_DESCRIBE(CSpinRouletteResponse, "Tarnwick.Packet.GS2CPacketData+CSpinRouletteResponse")
{
    // No EventID is listed, so the receiver must remember which event its CSpinRouletteRequest
    // named.
    ENGINE_MEMBERS(ErrorCode, RewardSlot, SpinRewardList, BonusRewardList);
}

ENGINE_DESCRIBE(CReceiveBilliardsRewardResponse, "Tarnwick.Packet.GS2CPacketData+CReceiveBilliardsRewardResponse")
{
    ENGINE_MEMBERS(ErrorCode, RewardList);
}

}
