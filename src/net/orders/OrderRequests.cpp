#include "net/orders/OrderRequests.h"

#include "engine/Log.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/BossChallengeOrders.h"
#include "net/orders/CharacterOrders.h"
#include "net/orders/CheatOrders.h"
#include "net/orders/EventOrders.h"
#include "net/orders/GuildOrders.h"
#include "net/orders/ItemOrders.h"
#include "net/orders/LoginOrders.h"
#include "net/orders/MailOrders.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/SpecialRequests.h"
#include "net/orders/StageOrders.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/BossChallengePackets.h"
#include "net/packets/CharacterPackets.h"
#include "net/packets/EventPackets.h"
#include "net/packets/GuildPackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/MailPackets.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/StagePackets.h"

#include <algorithm>

namespace Tarnwick::Network {

namespace Orders = OrderSend;
namespace Requests = Packet::C2GSPacketData;

namespace {

struct RequestRule
{
    EOrderID order;
    RequestPacket (*build)(const IOrderData& order);
};

template <EOrderID Kind>
constexpr EOrderID KindOf(const OrderRecord<Kind>*)
{
    return Kind;
}

template <class Order, class Request>
const Order* OrderOf(Request (*)(const Order&));

// For a function object that makes the request of an order.
template <class Build>
constexpr RequestRule Sends(Build)
{
    using Order = std::remove_pointer_t<decltype(OrderOf(+std::declval<Build>()))>;
    return {KindOf(static_cast<Order*>(nullptr)), [](const IOrderData& order) {
                const auto* typed = dynamic_cast<Order*>(&order);
                return typed != nullptr ? RequestPacket(Build()(*typed)) : RequestPacket();
            }};
}

// For an order that has nothing to tell.
template <class Order, class Request>
constexpr RequestRule Sends()
{
    return Sends([](const Order&) { return Request(); });
}

template <class Order>
constexpr RequestRule Builds()
{
    return Sends([](const Order& order) { return BuildRequest(order); });
}

constexpr RequestRule Rules[] = {
    // Login
    Sends([](const Orders::CUserLoginRequest& order) {
        return Requests::CLoginRequest{.LoginInfo = Shared::CLoginInfo{.LinkID = order.FirebaseUID,
                                                                       .AuthType = order.AuthType,
                                                                       .StoreType = order.StoreType,
                                                                       .BuildVersion = order.BuildVersion,
                                                                       .DeviceSyncID = order.DeviceSyncID,
                                                                       .LanguageCode = order.LanguageCode,
                                                                       .OSVersion = order.OSVersion,
                                                                       .DeviceModel = order.DeviceModel,
                                                                       .DeviceID = order.DeviceID,
                                                                       .PushToken = order.PushToken,
                                                                       .IsPushOn = order.IsPushOn,
                                                                       .IsNightPushOn = order.IsPushNightOn}};
    }),
    Sends(
        [](const Orders::CGetUserInfoRequest& order) { return Requests::CGetUserInfoRequest{.UserID = order.userID}; }),
    // Account
    Sends([](const Orders::CLinkAuthSuccessNotiRequest& order) {
        return Requests::CLinkAuthRequest{.AuthType = order.LinkedAuthState};
    }),
    Sends([](const Orders::CChangePushConfigRequest& order) {
        return Requests::CChangePushConfigRequest{.IsPushOn = order.IsPush, .IsNightPushOn = order.IsNightPush};
    }),
    Sends([](const Orders::CAppRateRequest& order) {
        return Requests::CSubmitReviewRequest{.DidReview = order.DidReview(),
                                              .StarRating = static_cast<std::uint8_t>(order.Count)};
    }),
    Sends([](const Orders::CContentsJoinRequest& order) {
        return Requests::CProgressContentJoinQuestRequst{.EContentsType = order.TargetType};
    }),
    Sends<Orders::CNoticeAfterResetTimeRequest, Requests::CRefreshDailyContentsRequest>(),
    Sends([](const Orders::CChangeUserNicknameRequest& order) {
        engine::Log::Information("ProcessChangeUserNicknameRequest : " + order.ChangeNickname);
        return Requests::CChangeUserNicknameRequest{.ChangeNickname = order.ChangeNickname};
    }),
    Sends([](const Orders::CAttachUserItemProfileRequest& order) {
        engine::Log::Information("ProcessAttachUserItemProfileRequest : " + std::to_string(order.DicChangeInfo.size()));
        return Requests::CAttachUserItemProfileRequest{.AttachProfileItemDictionary = order.DicChangeInfo};
    }),
    // Stages
    Builds<Orders::CEnterStageRequest>(),
    Sends([](const Orders::CResurrectionRequest& order) {
        return Requests::CResurrectRequest{.StageID = order.DungeonID};
    }),
    Builds<Orders::CCompleteStageRequest>(),
    Builds<Orders::CGiveUpStageNoticeRequest>(),
    Builds<Orders::CStageStarRewardRequest>(),
    Builds<Orders::CUserStageIdleRequest>(),
    Builds<Orders::CChargeStaminaRequest>(),
    Sends([](const Orders::CCheckStageContinuableRequest& order) {
        return Requests::CCheckStageContinuableRequest{.StageID = order.StageID, .UniqueToken = order.UniqueToken};
    }),
    Sends<Orders::CReleaseUserStageTryRecordRequest, Requests::CReleaseUserStageTryRecordRequest>(),
    Sends([](const Orders::CContinueStageRequest& order) {
        return Requests::CContinueStageRequest{.StageID = order.DungeonID, .ContinueCount = order.ContinueCount};
    }),
    // Items
    Sends([](const Orders::CEquipLevelUpRequest& order) {
        return Requests::CEnhanceEquipItemRequest{.ItemUID = order.EquipUID, .IsAll = order.ToMax};
    }),
    Sends([](const Orders::CEquipLockRequest& order) {
        return Requests::CChangeEquipItemLockRequest{.ItemUID = order.EquipUID, .IsLock = order.TargetLockState};
    }),
    Sends([](const Orders::CEquipRecycleRequest& order) {
        return Requests::CResetEnhanceEquipItemRequest{.ItemUID = order.EquipUID};
    }),
    Sends([](const Orders::CEquipGradeUpByMergeRequest& order) {
        return Requests::CMergeEquipItemRequest{.ItemUID = order.TargetEquipUID,
                                                .MaterialEquipIDList = {order.Mat01UID, order.Mat02UID, order.Mat03UID},
                                                .IsAll = false};
    }),
    Sends(
        [](const Orders::CEquiGradeUpByMergeAutoRequest&) { return Requests::CMergeEquipItemRequest{.IsAll = true}; }),
    Sends([](const Orders::CEquipGradeUpByUpgradeRequest& order) {
        return Requests::CUpgradeEquipItemRequest{.ItemUID = order.TargetEquipUID};
    }),
    Sends([](const Orders::CEquipAutoInstallRequest&) { return Requests::CAttachEquipItemRequest{.IsAuto = true}; }),
    Sends([](const Orders::CEquipInstallRequest& order) {
        return Requests::CAttachEquipItemRequest{
            .IsAuto = false, .ItemUID = order.EquipUID, .IsAttach = order.InstallIsTrue};
    }),
    Sends([](const Orders::CUseItemRandomPackageRequest& order) {
        return Requests::CUseItemPackageRequest{.ItemTableID = order.PacakgeID, .UseQuantity = order.UseCount};
    }),
    Sends([](const Orders::CUseItemSelectPackageRequest& order) {
        return Requests::CUseItemPackageRequest{.ItemTableID = order.PacakgeID,
                                                .SelectRewardGroupInfo = order.SelectValues};
    }),
    Sends([](const Orders::CUseItemAllPackageRequest& order) {
        return Requests::CUseItemPackageRequest{.ItemTableID = order.PacakgeID, .UseQuantity = order.UseCount};
    }),
    // Cores and characters
    Sends([](const Orders::CCoreLevelUpRequest& order) {
        return Requests::CCoreLevelUpRequest{.CoreTableID = order.CoreID,
                                             .LevelUpCount = static_cast<std::int16_t>(order.UpLevel)};
    }),
    Sends([](const Orders::CCoreRecycleRequest& order) {
        return Requests::CCoreResetRequest{.CoreTableID = order.CoreID};
    }),
    Sends([](const Orders::CCharacterSelectRequest& order) {
        return Requests::CSelectCharacterRequest{.CharacterID = order.SelectPlayerActorID};
    }),
    Sends([](const Orders::CCharacterLevelUpRequest& order) {
        return Requests::CLevelUpCharacterRequest{.CharacterID = order.CharacterID};
    }),
    Sends([](const Orders::CCharacterBuyCheckIAPRequest& order) {
        return Requests::CCheckPurchaseCharacterRequest{.CharacterID = order.CharacterID};
    }),
    Sends([](const Orders::CCharacterBuyRequest& order) {
        return Requests::CPurchaseCharacterRequest{.CharacterID = order.CharacterID,
                                                   .InAppPurchaseInfo = order.IAPInfo};
    }),
    // Shop
    Sends<Orders::CFirstIAPRewardRequest, Requests::CRewardFirstInAppPurchseRequest>(),
    Builds<Orders::CShopBoxRequest>(),
    Builds<Orders::CPickRandomBoxRequest>(),
    Sends([](const Orders::CShopDailyMarketRefreshRequest& order) {
        return Requests::CRefreshDailyShopRandomProductRequest{.IsUseCount = order.IsManualReset};
    }),
    Builds<Orders::CShopProductIAPSafeCheckRequest>(),
    Builds<Orders::CShopProductRequest>(),
    Builds<Orders::CShopPackageProgressRewardRequest>(),
    Builds<Orders::CPurchaseResetCurrencyRequest>(),
    // Quests, attendance and passes
    Sends([](const Orders::CGetAttendanceRewardRequest& order) {
        return Requests::CRewardAttendanceRequest{.AttendanceID = order.attendanceID, .IsAdView = order.isAds};
    }),
    Builds<Orders::CQuestRewardRequest>(),
    Sends([](const Orders::CBattlePassAdViewRequest& order) {
        return Requests::CChargeBattlePassPointRequest{.PassID = order.PassID, .IsAdView = true};
    }),
    Sends([](const Orders::CBattlePassJumpStepRequest& order) {
        return Requests::CChargeBattlePassPointRequest{.PassID = order.PassID, .IsAdView = false};
    }),
    Sends([](const Orders::CBattlePassRewardRequest& order) {
        return Requests::CRewardBattlePassRequest{.PassID = order.PassID, .IsBonus = order.IsBonusCase};
    }),
    // Mail
    Sends([](const Orders::CMailReadRequest& order) {
        return Requests::CReadPostRequest{.PostIDList = {order.MailUID}};
    }),
    Sends([](const Orders::CMailRewardRequest& order) {
        return Requests::CReceivePostRewardRequest{.IsAll = order.IsAll, .PostID = order.MailUID};
    }),
    Sends<Orders::CMailDeleteRequest, Requests::CDeletePostRequest>(),
    Sends<Orders::CMailRefreshRequest, Requests::CRefreshPostRequest>(),
    // Events
    Builds<Orders::CEventGameProgressRewardRequest>(),
    Sends([](const Orders::CPlayLuckyDrawRequest& order) {
        return Requests::CPlayLuckyDrawRequest{.EventID = order.EventID, .DrawCount = order.DrawCount};
    }),
    Sends<Orders::CNotiRefreshEndEventRequest, Requests::CCheckEventEndStateRequest>(),
    Sends([](const Orders::CSpinRouletteRequest& order) {
        return Requests::CSpinRouletteRequest{.EventID = order.EventID, .RouletteSpinType = order.RouletteSpinType};
    }),
    Sends([](const Orders::CPlayBilliardsRewardRequest& order) {
        return Requests::CReceiveBilliardsRewardRequest{.EventID = order.EventID, .RewardCount = order.Score};
    }),
    // Boss challenge
    Sends([](const Orders::CSweepBossChallengeRequest& order) {
        return Requests::CSweepBossChallengeStageRequest{.StageID = order.DungeonID};
    }),
    Sends([](const Orders::CSearchBossChallengeRankingRequest& order) {
        return Requests::CSearchBossChallengeRankingRequest{.PageNo = order.PageNo};
    }),
    Sends([](const Orders::CGetBossChallengeRankerInfoRequest& order) {
        return Requests::CGetBossChallengeRankerInfoRequest{.TargetUserID = order.UserID};
    }),
    Sends<Orders::CJoinBossChallengeRequest, Requests::CJoinBossChallengeRequest>(),
    // Guild
    Sends<Orders::CGuildBundleRequest, Requests::CGetGuildBundleRequest>(),
    Sends<Orders::CGuildSendedJoinRequest, Requests::CGetGuildSendedJoinRequest>(),
    Sends([](const Orders::CGuildReceivedJoinRequest& order) {
        return Requests::CGetGuildReceivedJoinRequest{.GuildID = order.GuildUID};
    }),
    Sends<Orders::CGuildRecommendRequest, Requests::CGetGuildRecommendRequest>(),
    Sends([](const Orders::CGuildSearchRequest& order) {
        return Requests::CSearchGuildRequest{.SearchWord = order.SearchWord};
    }),
    Sends([](const Orders::CGuildCreateRequest& order) {
        return Requests::CCreateGuildRequest{.Name = order.Name,
                                             .IconTableID = order.IconTableID,
                                             .BackgroundTableID = order.BackgroundTableID,
                                             .Jointype = order.Jointype,
                                             .MinStage = order.MinStage,
                                             .Language = order.Language,
                                             .Notice = order.Notice};
    }),
    Sends([](const Orders::CGuildChangeNameRequest& order) {
        return Requests::CChangeGuildNameRequest{.GuildID = order.GuildUID, .ChangeName = order.ChangeName};
    }),
    Sends([](const Orders::CGuildChangeInfoRequest& order) {
        return Requests::CChangeGuildInfoRequest{.GuildID = order.GuildUID,
                                                 .ChangeIconTableID = order.ChangeIconTableID,
                                                 .ChangeBackgroundTableID = order.ChangeBackgroundTableID,
                                                 .ChangeJoinType = order.ChangeJoinType,
                                                 .ChangeMinStage = order.ChangeMinStage,
                                                 .ChangeLanguage = order.ChangeLanguage,
                                                 .ChangeNotice = order.ChangeNotice};
    }),
    Sends([](const Orders::CGuildJoinMemberRequest& order) {
        return Requests::CJoinGuildMemberRequest{.GuildID = order.GuildUID, .JoinType = order.JoinType};
    }),
    Sends([](const Orders::CGuildDeleteMemberRequest& order) {
        return Requests::CDeleteGuildMemberRequest{.GuildID = order.GuildUID, .UserID = order.UserID};
    }),
    Sends([](const Orders::CGuildCancelMemberRequest& order) {
        return Requests::CCancelGuildMemberRequest{.GuildID = order.GuildUID, .MemberClass = order.MemberClass};
    }),
    Sends([](const Orders::CGuildAcceptMemberRequest& order) {
        return Requests::CAcceptGuildMemberRequest{.GuildID = order.GuildUID, .UserID = order.UserID};
    }),
    Sends([](const Orders::CGuildHistoryRequest& order) {
        return Requests::CGetGuildHistoryRequest{.GuildID = order.GuildUID};
    }),
    Sends([](const Orders::CGuildChangeClassRequest& order) {
        return Requests::CChangeGuildMemberClassRequest{
            .GuildID = order.GuildUID, .TargetUserID = order.TargetUserID, .TargetClass = order.TargetClass};
    }),
    Sends<Orders::CGuildCancelSendJoinAllRequest, Requests::CCancelGuildSendJoinAllRequest>(),
    Sends([](const Orders::CGuildAutoJoinRequest& order) {
        return Requests::CJoinGuildAutoRequest{.Language = order.Language};
    }),
    Sends([](const Orders::CGuildInfoByGuildUIDRequest& order) {
        return Requests::CGetGuildInfoByGuildIDRequest{.GuildID = order.GuildUID};
    }),
    Sends([](const Orders::CGuildPointRequest& order) {
        return Requests::CGetGuildPointRequest{.GuildID = order.GuildUID};
    }),
    Sends<Orders::CGuildInfoRequest, Requests::CGetGuildInfoRequest>(),
    Sends<Orders::CGuildDeleteReceiveJoinAllRequest, Requests::CDeleteGuildReceiveJoinAllRequest>(),
    Sends([](const Orders::CGuildAcceptMemberAllRequest& order) {
        return Requests::CAcceptGuildMemberAllRequest{.GuildID = order.GuildUID};
    }),
    Sends([](const Orders::CGuildUserProfileRequest& order) {
        return Requests::CGetGuildUserProfileRequest{.UserID = order.UserID};
    }),
    // Developer cheats
    Builds<Orders::CSimpleCheatRequest>(),
    Builds<Orders::CCheatEquipRequest>(),
    Builds<Orders::CCheatCountItemAllRequest>(),
    Builds<Orders::CCheatCoreRequest>(),
    Builds<Orders::CCheatBattlePassPointUpRequest>(),
    Builds<Orders::CCheatSubscriptionElapseRequest>(),
};

}

bool TryBuildRequest(const IOrderData& order, RequestPacket& request)
{
    const auto* const rule = std::ranges::find(Rules, order.ID(), &RequestRule::order);
    request = rule != std::end(Rules) ? rule->build(order) : RequestPacket();
    return request.packet != nullptr;
}

}
