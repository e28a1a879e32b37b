/*
 * Leads each result record to the listener operation made for its kind. Receive first shows the
 * record to EndOrder and then calls Dispatch, which walks a compile-time list of operations until
 * one matches the record's ID(). The kind and the type to cast to both come from the operation's
 * own parameter, so there is no separate table of ids to keep in step. That is why the results
 * headers are included: the listener's header only declares the types, while reading a kind and
 * casting need their full definitions.
 */
#include "net/orders/IOrderResponseListener.h"

#include "net/orders/AccountResults.h"
#include "net/orders/BossChallengeResults.h"
#include "net/orders/CharacterResults.h"
#include "net/orders/CheatResults.h"
#include "net/orders/EventResults.h"
#include "net/orders/GuildResults.h"
#include "net/orders/ItemResults.h"
#include "net/orders/LoginResults.h"
#include "net/orders/MailResults.h"
#include "net/orders/QuestResults.h"
#include "net/orders/ShopResults.h"
#include "net/orders/StageResults.h"

namespace Tarnwick::Network {
namespace {

using Listener = IOrderResponseListener;

// Reads the kind of a result type without an object. A pointer to the result converts to a pointer
// to its ResultRecord base, and the compiler deduces the arguments from that base:
// CPlayLuckyDrawResponse gives PlayLuckyDrawResponse as Kind, with PlayLuckyDrawRequest falling
// into Ended, while CUserOftenEventInfo leaves Ended empty. The pointer is not read, so null will
// do.
template <EOrderID Kind, EOrderID... Ended>
constexpr EOrderID KindOf(const ResultRecord<Kind, Ended...>*)
{
    return Kind;
}

// Calls the operation if the record is of its kind, and tells whether it did. Result is deduced
// from the operation's parameter. The cast pointer shares ownership with the record, so a listener
// can keep it. The cast gives null when the object is not a Result, so a record must report the
// ID() of its real type.
template <class Result>
bool TryDeliver(Listener& listener, void (Listener::*operation)(const std::shared_ptr<Result>&), EOrderID kind,
                const std::shared_ptr<IOrderData>& record)
{
    if (kind != KindOf(static_cast<const Result*>(nullptr)))
        return false;
    (listener.*operation)(std::dynamic_pointer_cast<Result>(record));
    return true;
}

// The fold runs from left to right and stops at the first true, so a record reaches one operation
// at most. If two operations had the same kind, only the earlier would be called. A record whose
// kind matches none is dropped without a sign.
template <auto... Operations>
void DeliverToOneOf(Listener& listener, const std::shared_ptr<IOrderData>& record)
{
    // Read once, so that the walk compares one value instead of making a virtual call for each
    // operation.
    const EOrderID kind = record->ID();
    (TryDeliver(listener, Operations, kind, record) || ...);
}

}

void IOrderResponseListener::Receive(const std::shared_ptr<IOrderData>& record)
{
    // The record must not be null, as it is dereferenced at once. EndOrder has returned before the
    // operation starts, so an operation already finds whatever the override has closed.
    EndOrder(*record);
    Dispatch(record);
}

void IOrderResponseListener::Dispatch(const std::shared_ptr<IOrderData>& record)
{
    // A new operation must be added here too: one left out still compiles, but Dispatch will not
    // call it. These point to virtual functions, so the listener's override is what runs.
    // OnReconnect, OnRejectUser and KeepStageTry are absent because they take no result record.
    DeliverToOneOf<
        &Listener::OftenPushConfig, &Listener::OftenAccountExp, &Listener::ResultDeltaAccountLevel,
        &Listener::OftenStamina, &Listener::OftenCurrency, &Listener::OftenResetCurrency, &Listener::OftenEquips,
        &Listener::OftenStackItems, &Listener::OftenKeyItems, &Listener::OftenAttendance, &Listener::OftenUpdateQuest,
        &Listener::OftenEntireQuest, &Listener::OftenPickRandomBox, &Listener::OftenShopCurrency,
        &Listener::OftenShopStage, &Listener::OftenShopEventDungeon, &Listener::OftenShopBossChallenge,
        &Listener::OftenShopGuild, &Listener::OftenShopHotDeal, &Listener::OftenShopEventRelay,
        &Listener::OftenEventCurrencyShop, &Listener::OftenShopDailyMarket, &Listener::OftenShopPackageMarket,
        &Listener::OftenPointStep, &Listener::OftenMail, &Listener::OftenStageInfo, &Listener::OftenFirstIAPRewardInfo,
        &Listener::OftenCharacterInfo, &Listener::OftenBattlePassInfo, &Listener::OftenEventInfo,
        &Listener::OftenEventRelayQuest, &Listener::OftenEventLuckyDraw, &Listener::OftenSubscriptionInfo,
        &Listener::OftenEventDungeonMode, &Listener::OftenEventDungeonAds, &Listener::OftenBossChallengeParticipation,
        &Listener::OftenBossChallengeRoundRecord, &Listener::NoticeUnlockContents, &Listener::AlertSubscriptionRewards,
        &Listener::AlertShopHotDeal, &Listener::AnotherDeviceConnectedResponse, &Listener::UserLoginResponse,
        &Listener::GetUserInfoResponse, &Listener::ChangePushResponse, &Listener::LinkAuthResponse,
        &Listener::UnLinkAuthResponse, &Listener::LogOutAuthResponse, &Listener::LinkAuthSuccessNotiResponse,
        &Listener::EnterStageResponse, &Listener::ResurrectionResponse, &Listener::CompleteStageResponse,
        &Listener::GiveUpStageNoticeResponse, &Listener::StageStarRewardResponse, &Listener::RefreshStageIdle,
        &Listener::StageIdleResponse, &Listener::ChargeStaminaResponse, &Listener::AppRateResponse,
        &Listener::EquipAutoInstallResponse, &Listener::EquipInstallResponse, &Listener::EquipLevelUpResponse,
        &Listener::EquipRecycleResponse, &Listener::EquipGradeUpByMergeResponse,
        &Listener::EquipGradeUpByMergeAutoResponse, &Listener::EquipLockResponse,
        &Listener::EquipGradeUpByUpgradeResponse, &Listener::CoreLevelUpResponse, &Listener::CoreRecycleResponse,
        &Listener::FirstIAPRewardResponse, &Listener::ShopBoxResponse, &Listener::PickRandomBoxResponse,
        &Listener::ShopProductIAPSafeCheckResponse, &Listener::ShopProductResponse,
        &Listener::ShopPackageProgressRewardResponse, &Listener::ShopDailyShopRefreshResponse,
        &Listener::UseItemPackResponse, &Listener::DailyAttendanceRewardResponse, &Listener::SimpleCheatResponse,
        &Listener::CheatEliminateEquipsResponse, &Listener::CheatFullOpenStageResponse,
        &Listener::CheatExpandStageIdleTimeResponse, &Listener::CheatCoreResponse,
        &Listener::CheckStageContinuableResponse, &Listener::QuestRewardResponse,
        &Listener::PurchaseResetCurrencyResponse, &Listener::CharacterSelectResponse,
        &Listener::CharacterLevelUpResponse, &Listener::CharacterBuyCheckIAPResponse, &Listener::CharacterBuyResponse,
        &Listener::MailReadResponse, &Listener::MailRewardResponse, &Listener::MailDeleteResponse,
        &Listener::MailRefreshResponse, &Listener::NotiRefreshEndEventResponse, &Listener::ContentsJoinResponse,
        &Listener::BattlePassAdviewResponse, &Listener::BattlePassStepJumpResponse, &Listener::BattlePassRewardResponse,
        &Listener::ContinueStageResponse, &Listener::NoticeAfterResetTimeResponse, &Listener::NotifyItemETCListInfo,
        &Listener::NotifyRouletteInfo, &Listener::SpinRouletteResponse, &Listener::PlayBilliardsRewardResponse,
        &Listener::NotifyUserProfileInfoResponse, &Listener::NotifyUserProfileRecordInfoResponse,
        &Listener::NotifyUserItemProfileListInfoResponse, &Listener::NotifyUserItemProfileAttachedResponse,
        &Listener::ChangeUserNicknameResponse, &Listener::AttachUserItemProfileResponse,
        &Listener::EventGameProgressRewardResponse, &Listener::PlayLuckyDrawResponse,
        &Listener::JoinBossChallengeResponse, &Listener::SweepBossChallengeResponse,
        &Listener::SearchBossChallengeRankingResponse, &Listener::GetBossChallengeRankerInfoResponse,
        &Listener::GuildBundleResponse, &Listener::GuildSendedJoinResponse, &Listener::GuildRecommendResponse,
        &Listener::GuildSearchResponse, &Listener::GuildCreateResponse, &Listener::GuildChangeNameResponse,
        &Listener::GuildChangeInfoResponse, &Listener::GuildJoinMemberResponse, &Listener::GuildDeleteMemberResponse,
        &Listener::GuildCancelMemberResponse, &Listener::GuildAcceptMemberResponse, &Listener::GuildHistoryResponse,
        &Listener::GuildReceivedJoinResponse, &Listener::GuildChangeClassResponse,
        &Listener::GuildCancelSendJoinAllResponse, &Listener::GuildAutoJoinResponse,
        &Listener::GuildInfoByGuildUIDResponse, &Listener::GuildPointResponse, &Listener::GuildInfoResponse,
        &Listener::GuildDeleteReceiveJoinAllResponse, &Listener::GuildAcceptMemberAllResponse,
        &Listener::GuildUserProfileResponse>(*this, record);
}

}
