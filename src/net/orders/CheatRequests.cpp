/*
 * Turns the cheat orders into one kind of packet, CCheatRequest, which holds a cheat type, a list
 * of numbers and a flag for delivery by mail. Simple cheats go through a table that gives the
 * server's type and says how much of the order is passed on; the other orders name their type
 * directly. The numbers carry no names in the packet, so their order in the list has to stay as it
 * is.
 */
#include "net/orders/CheatOrders.h"
#include "net/orders/SpecialRequests.h"
#include "net/packets/CheatPackets.h"

#include <algorithm>
#include <array>

namespace Tarnwick::Network {

using Packet::C2GSPacketData::CCheatRequest;
using Shared::ECheatType;

namespace {

// How one simple cheat is translated. The defaults suit a cheat that takes no values and cannot be
// mailed.
struct CheatRule
{
    ECheatCode code;
    ECheatType type;
    // Counted from Value0, and limited to 0 to 2: ProcessSimpleCheat has two values at hand and
    // would read past them with 3.
    int values = 0;           // that the server reads
    bool canBeMailed = false; // what it grants
};

// One row for each code, as the search stops at the first match and would not reach a second. The
// two enumerations differ in names as well as numbers: HotDealPackageNextDay becomes
// ShopProductSubDays, and PlusEventTimeOneDay becomes EventTimeChange.
constexpr CheatRule CheatRules[] = {
    {ECheatCode::ChargeStamina, ECheatType::ChargeStamina, 1, true},
    {ECheatCode::Stamina0, ECheatType::Stamina0},
    {ECheatCode::ChargeGold, ECheatType::ChargeGold, 1, true},
    {ECheatCode::ChargeGem, ECheatType::ChargeGem, 1, true},
    {ECheatCode::DeleteEquip, ECheatType::DeleteEquip},
    {ECheatCode::OpenStage, ECheatType::OpenStage},
    {ECheatCode::ChangeStageIdleTime, ECheatType::ChangeStageIdleTime},
    {ECheatCode::AttendanceNextDay, ECheatType::AttendanceNextDay},
    {ECheatCode::AccountExpUp, ECheatType::AccountExpUp, 1, true},
    {ECheatCode::QuestNextDay, ECheatType::QuestNextDay},
    {ECheatCode::UnlockContents, ECheatType::UnlockContents},
    {ECheatCode::HotDealPackageNextDay, ECheatType::ShopProductSubDays, 1},
    {ECheatCode::GuideQuestStepChange, ECheatType::GuideQuestStepChange, 1},
    {ECheatCode::GuideQuestFillCount, ECheatType::GuideQuestFillCount},
    {ECheatCode::ChangeUserState, ECheatType::UserStateChange, 1},
    {ECheatCode::ChangeUserCreateTime, ECheatType::UserCreateTimeChange, 1},
    {ECheatCode::PlusEventTimeOneDay, ECheatType::EventTimeChange, 1},
    {ECheatCode::ChargeEventCoin, ECheatType::ChargeEventDungeonCoin, 1},
    {ECheatCode::ZeroEventCoin, ECheatType::ZeroDailyEventDungeonCoin, 1},
    {ECheatCode::EventCoinSubDays, ECheatType::EventDungeonCoinSubDays, 1},
    {ECheatCode::ZeroItemKey, ECheatType::ZeroItemKey},
    {ECheatCode::ItemKeyUpdateTimeYesterday, ECheatType::ItemKeyUpdateTimeYesterday},
    {ECheatCode::EventDungeonAdViewCoolTimeReset, ECheatType::EventDungeonAdViewCoolTimeReset},
    {ECheatCode::RepeatPeriodProductExpireTimeChange, ECheatType::RepeatPeriodProductExpireTimeChange, 2},
    {ECheatCode::ChargeResetCurrency, ECheatType::ChargeResetCurrency, 2},
    {ECheatCode::CheatAllProfile, ECheatType::CheatAllProfile},
    {ECheatCode::PurchaseCharacter, ECheatType::PurchaseCharacter, 1},
    {ECheatCode::ChangeBossChallengeScore, ECheatType::ChangeBossChallengeScore, 1},
    {ECheatCode::MoveBossChallengeLeague, ECheatType::MoveBossChallengeLeague, 1},
    {ECheatCode::FillBossChallengeLeagueDummy, ECheatType::FillBossChallengeLeagueDummy},
    {ECheatCode::ChargeTrohpy, ECheatType::ChargeTrophy, 1},
    {ECheatCode::CreateBossChallengeLeague, ECheatType::CreateBossChallengeLeague, 1},
    {ECheatCode::ChargeMoney, ECheatType::ChargeMoney, 2, true},
    {ECheatCode::UpdateGuildExp, ECheatType::UpdateGuildExp, 2},
    {ECheatCode::UpdateGuildDailyExp, ECheatType::UpdateGuildDailyExp, 2},
    {ECheatCode::ResetGuildUpdateTime, ECheatType::ResetGuildUpdateTime, 1},
};

}

// Points of a pass have an order of their own.
RequestPacket ProcessSimpleCheat(const OrderSend::CSimpleCheatRequest& order)
{
    const auto* const rule = std::ranges::find(CheatRules, order.Cheat, &CheatRule::code);
    // ChargePassPoint has no row, so a simple order with that code ends here and yields no
    // CCheatRequest.
    if (rule == std::end(CheatRules))
        return {};
    const std::array values{order.Value0, order.Value1};
    // ChargeMoney with the values 5 and 100 and IsMail set gives the parameters 5 and 100 and
    // delivery by mail. HotDealPackageNextDay with 3 and 7 gives 3 alone, and no mail even if the
    // order asks for it. A rule with no values gives an empty list.
    return CCheatRequest{.CheatType = rule->type,
                         .CheatParams = {values.begin(), values.begin() + rule->values},
                         .IsReceivePost = rule->canBeMailed && order.IsMail};
}

RequestPacket ProcessCheatCountItem(const OrderSend::CCheatCountItemAllRequest& order)
{
    // The item type travels as its number, ahead of the amount. The order's wish for mail is
    // passed on without a rule to limit it.
    return CCheatRequest{.CheatType = ECheatType::CheatCountItem,
                         .CheatParams = {static_cast<std::int64_t>(order.ItemType), order.Amount},
                         .IsReceivePost = order.IsMail};
}

RequestPacket ProcessCheatEquip(const OrderSend::CCheatEquipRequest& order)
{
    return CCheatRequest{.CheatType = ECheatType::CheatEquip,
                         .CheatParams = {order.EquipId, order.Grade, order.Level},
                         .IsReceivePost = order.IsMail};
}

RequestPacket ProcessCheatCore(const OrderSend::CCheatCoreRequest& order)
{
    // The order has no mail flag, so IsReceivePost keeps the packet's default, as it does in the
    // two functions below.
    return CCheatRequest{.CheatType = ECheatType::CheatCore, .CheatParams = {order.CoreId, order.CoreLevel}};
}

RequestPacket ProcessCheatBattlePassPointUp(const OrderSend::CCheatBattlePassPointUpRequest& order)
{
    // The way to the server's ChargePassPoint, since the pass ID and the amount have named fields
    // here.
    return CCheatRequest{.CheatType = ECheatType::ChargePassPoint, .CheatParams = {order.BattlePassID, order.Amount}};
}

RequestPacket ProcessCheatSubscription(const OrderSend::CCheatSubscriptionElapseRequest& order)
{
    return CCheatRequest{.CheatType = ECheatType::SubscriptionTime,
                         .CheatParams = {order.SubscriptionID, order.ElapsedMinute}};
}

}
