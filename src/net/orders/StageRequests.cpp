/*
 * Turns stage, idle reward and stamina orders into request packets. Orders that name a stage by
 * type, group and step first go through a dungeon lookup, and the packet gets the ID of the row
 * found; the idle and stamina orders are mapped by action alone. A failed lookup or an action that
 * is not covered gives an empty packet. Finishing and giving up share one packet type and differ
 * in the play result.
 */
#include "net/orders/SpecialRequests.h"
#include "net/orders/StageOrders.h"
#include "net/packets/StagePackets.h"
#include "user/rules/Design.h"

namespace Tarnwick::Network {

namespace Requests = Packet::C2GSPacketData;

namespace {

// A template because the orders share member names but no base that holds them.
// CStageStarRewardRequest spells DungeonType with a capital, so it does not fit here and has its
// own lookup below.
template <class StageOrder>
bool TryFindDungeon(const StageOrder& order, const DungeonTable*& row)
{
    return Design().TryFindDungeon(order.dungeonType, order.groupLv, order.stepLv, row);
}

// The division drops the started second: at 100 ns a tick, a second is 10,000,000 ticks, so
// 125,999,999 ticks give 12. The cast must come after the division, since the tick count itself
// passes the int32 limit after about 214 seconds.
std::int32_t WholeSeconds(std::int64_t ticks)
{
    return static_cast<std::int32_t>(ticks / engine::TimeSpan::TicksPerSecond);
}

// Only some kinds of stage have star missions.
bool TryFindStarDungeon(const OrderSend::CStageStarRewardRequest& order, const DungeonTable*& row)
{
    // Each kind has its own lookup, so group and step are enough. Another kind returns false and
    // leaves row untouched, which ends as an empty packet.
    switch (order.DungeonType) {
    case DungeonTable::DungeonType::MainStage:
        return Design().TryFindMainDungeon(order.groupLv, order.stepLv, row);
    case DungeonTable::DungeonType::HardStage:
        return Design().TryFindHardDungeon(order.groupLv, order.stepLv, row);
    case DungeonTable::DungeonType::EventStage:
        return Design().TryFindEventStageDungeon(order.groupLv, order.stepLv, row);
    default:
        return false;
    }
}

}

RequestPacket ProcessEnterStage(const OrderSend::CEnterStageRequest& order)
{
    const DungeonTable* row = nullptr;
    if (!TryFindDungeon(order, row))
        return {};
    return Requests::CStartStageRequest{.StageID = row->ID, .IsAd = order.isAds};
}

RequestPacket ProcessCompleteStage(const OrderSend::CCompleteStageRequest& order)
{
    using Shared::EStagePlayResultState;
    const DungeonTable* row = nullptr;
    if (!TryFindDungeon(order, row))
        return {};
    // Designated initialisers must follow the order in which the packet declares its fields, so
    // put a new one in its declared place. The casts keep the low byte: wave 20 stays 20, while
    // 256 would become 0, so the caller must keep both values within a byte.
    return Requests::CFinishStageRequest{.StageID = row->ID,
                                         .StagePlayResultState = order.result ? EStagePlayResultState::Victory
                                                                              : EStagePlayResultState::Defeat,
                                         .PlayTimeSec = WholeSeconds(order.playTimeTick),
                                         .ClearWave = static_cast<std::uint8_t>(order.waveStep),
                                         .ResultGold = order.resultGold,
                                         .CorePassiveInfoList = order.userOwendCoreModuleList,
                                         .ModuleInfoList = order.userOwnedModuleList,
                                         .StageUniqueKey = order.stageUniqueKey,
                                         .StageHashCode = order.stageHashCode,
                                         .MonsterKillInfoList = order.monsterKillInfoList,
                                         .CountRemainHPPercent = static_cast<std::uint8_t>(order.countRemainHPPercent),
                                         .MaxHitCount = order.maxHitCount,
                                         .InGameItemInfoList = order.consumedItemList,
                                         .MonsterGroggyInfoList = order.monsterGroggyInfoList,
                                         .BossChallengeDemaged = order.totalDamage};
}

RequestPacket ProcessGiveUpStageNotice(const OrderSend::CGiveUpStageNoticeRequest& order)
{
    const DungeonTable* row = nullptr;
    if (!TryFindDungeon(order, row))
        return {};
    // Sends stage, result and time; the other fields keep the packet's defaults, because the
    // give-up order has no kills, items or damage to report.
    return Requests::CFinishStageRequest{.StageID = row->ID,
                                         .StagePlayResultState = Shared::EStagePlayResultState::Surrender,
                                         .PlayTimeSec = WholeSeconds(order.playTimeTick)};
}

RequestPacket ProcessStageStarReward(const OrderSend::CStageStarRewardRequest& order)
{
    // Tested before the lookup, because an order for all rewards need not name a stage. Looking
    // first could turn it into an empty packet.
    if (order.isAll)
        return Requests::CRewardStageStarMissionRequest{.IsAll = true};
    const DungeonTable* row = nullptr;
    if (!TryFindStarDungeon(order, row))
        return {};
    return Requests::CRewardStageStarMissionRequest{.StageID = row->ID};
}

RequestPacket ProcessStageIdle(const OrderSend::CUserStageIdleRequest& order)
{
    switch (order.StageIdleAction) {
    case EStageIdleAction::OpenUI:
        // Opening and refreshing share one packet, and IsOpen tells them apart.
        return Requests::CRefreshStageAutoIdleRequest{.IsOpen = true};
    case EStageIdleAction::RefreshUI:
        return Requests::CRefreshStageAutoIdleRequest{.IsOpen = false};
    case EStageIdleAction::GetNormal:
        return Requests::CReceiveStageAutoIdleRequest{};
    case EStageIdleAction::GetRapidAdSuccess:
        // The rapid reward is one packet for both ways of getting it; the flag says whether an ad
        // was watched. The normal reward above has its own packet and needs no flag.
        return Requests::CReceiveStageFastIdleRequest{.IsAdView = true};
    case EStageIdleAction::GetRapidConsume:
        return Requests::CReceiveStageFastIdleRequest{.IsAdView = false};
    default:
        return {};
    }
}

RequestPacket ProcessStaminaRequest(const OrderSend::CChargeStaminaRequest& order)
{
    // Both charges use the same packet and differ in the ad flag. Another action gives no packet,
    // so nothing is charged by default.
    switch (order.ChargeAction) {
    case EStaminaCharge::BuyGem:
        return Requests::CChargeStaminaRequest{.IsAdView = false};
    case EStaminaCharge::BuyAdSuccess:
        return Requests::CChargeStaminaRequest{.IsAdView = true};
    default:
        return {};
    }
}

}
