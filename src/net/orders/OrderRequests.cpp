/*
 * Turns an order raised by the game into the packet that the server understands. TryBuildRequest
 * looks up the order's ID in Rules, a table made at compile time, and calls the build function
 * found there, which checks the order's class and hands it to its processor. The processors below
 * copy fields from the order into a packet, which RequestPacket then wraps together with its
 * record type. TryBuildRequest sends nothing itself. A new order needs both a processor and an
 * entry in Rules; without the entry it counts as having nothing to send.
 */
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
#include <array>

namespace Tarnwick::Network {

namespace Orders = OrderSend;
namespace Requests = Packet::C2GSPacketData;

namespace {

// Login

RequestPacket BuildLogin(const Orders::CUserLoginRequest& order)
{
    // Some fields change names on the way: FirebaseUID becomes LinkID, and IsPushNightOn becomes
    // IsNightPushOn. Designated initializers must follow the order in which the packet declares
    // its members, here and in the processors below, or the build fails. A member that is left out
    // keeps its default.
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
}

RequestPacket BuildUserInfo(const Orders::CGetUserInfoRequest& order)
{
    return Requests::CGetUserInfoRequest{.UserID = order.userID};
}

// Account

RequestPacket ProcessLinkAuthSuccessNoti(const Orders::CLinkAuthSuccessNotiRequest& order)
{
    // The order's LinkedAuthState travels as the packet's AuthType.
    return Requests::CLinkAuthRequest{.AuthType = order.LinkedAuthState};
}

RequestPacket ProcessChangePushReqeust(const Orders::CChangePushConfigRequest& order)
{
    // Both switches go out together, even when the player changed just one, so the order has to
    // hold the current value of the other as well.
    return Requests::CChangePushConfigRequest{.IsPushOn = order.IsPush, .IsNightPushOn = order.IsNightPush};
}

RequestPacket ProcessAppRate(const Orders::CAppRateRequest& order)
{
    // DidReview() is worked out by the order, while the star rating is its plain Count. The cast
    // narrows to eight bits, so only 0 to 255 arrive unchanged: 5 stays 5.
    return Requests::CSubmitReviewRequest{.DidReview = order.DidReview(),
                                          .StarRating = static_cast<std::uint8_t>(order.Count)};
}

RequestPacket ProcessContentsJoin(const Orders::CContentsJoinRequest& order)
{
    return Requests::CProgressContentJoinQuestRequst{.EContentsType = order.TargetType};
}

// The order carries nothing that the packet needs, so its parameter has no name. The same holds
// for the other processors with an unnamed order; the order's class alone selects the packet.
RequestPacket ProcessNoticeAfterResetTimeRequest(const Orders::CNoticeAfterResetTimeRequest&)
{
    return Requests::CRefreshDailyContentsRequest();
}

RequestPacket ProcessChangeUserNicknameRequest(const Orders::CChangeUserNicknameRequest& order)
{
    engine::Log::Information("ProcessChangeUserNicknameRequest : " + order.ChangeNickname);
    return Requests::CChangeUserNicknameRequest{.ChangeNickname = order.ChangeNickname};
}

RequestPacket ProcessAttachUserItemProfileRequest(const Orders::CAttachUserItemProfileRequest& order)
{
    // The log gets just the number of entries, while the packet gets the whole dictionary.
    engine::Log::Information("ProcessAttachUserItemProfileRequest : " + std::to_string(order.DicChangeInfo.size()));
    return Requests::CAttachUserItemProfileRequest{.AttachProfileItemDictionary = order.DicChangeInfo};
}

// Stages

RequestPacket ProcessResurrection(const Orders::CResurrectionRequest& order)
{
    // The order calls it DungeonID and the packet StageID; the value is passed on as it is.
    // Continuing a stage and sweeping a boss challenge do the same.
    return Requests::CResurrectRequest{.StageID = order.DungeonID};
}

RequestPacket ProcessCheckStageContinuable(const Orders::CCheckStageContinuableRequest& order)
{
    // The token goes with the stage ID, so the order must hold the pair that belongs together.
    return Requests::CCheckStageContinuableRequest{.StageID = order.StageID, .UniqueToken = order.UniqueToken};
}

RequestPacket ProcessReleaseUserStageTryRecord(const Orders::CReleaseUserStageTryRecordRequest&)
{
    return Requests::CReleaseUserStageTryRecordRequest();
}

RequestPacket ProcessContinueStageRequest(const Orders::CContinueStageRequest& order)
{
    // The count comes from the order as it stands. Nothing is added to it here, so whoever creates
    // the order must already have the right number in it.
    return Requests::CContinueStageRequest{.StageID = order.DungeonID, .ContinueCount = order.ContinueCount};
}

// Items

RequestPacket ProcessEquipLevelUp(const Orders::CEquipLevelUpRequest& order)
{
    // One packet serves both cases: ToMax becomes IsAll, which tells a raise to the maximum from
    // an ordinary one.
    return Requests::CEnhanceEquipItemRequest{.ItemUID = order.EquipUID, .IsAll = order.ToMax};
}

RequestPacket ProcessEquipLock(const Orders::CEquipLockRequest& order)
{
    // Sends the state that is wanted, not a toggle, so the order must be filled with the new state
    // and not with the present one.
    return Requests::CChangeEquipItemLockRequest{.ItemUID = order.EquipUID, .IsLock = order.TargetLockState};
}

RequestPacket ProcessEquipRecycle(const Orders::CEquipRecycleRequest& order)
{
    // A recycle order becomes the packet that resets an item's enhancement; it does not name the
    // item as a merge material.
    return Requests::CResetEnhanceEquipItemRequest{.ItemUID = order.EquipUID};
}

// Merges one target with exactly three materials, kept in the order given. Target 10 with
// materials 11, 12 and 13 becomes ItemUID 10, PostIDList-style list {11, 12, 13} and IsAll false.
// The IDs are not compared or checked here.
RequestPacket ProcessEquipGradeUpByMerge(const Orders::CEquipGradeUpByMergeRequest& order)
{
    return Requests::CMergeEquipItemRequest{.ItemUID = order.TargetEquipUID,
                                            .MaterialEquipIDList = {order.Mat01UID, order.Mat02UID, order.Mat03UID},
                                            .IsAll = false};
}

RequestPacket ProcessGradeUpByEquipMergeAuto(const Orders::CEquiGradeUpByMergeAutoRequest&)
{
    // Shares its packet with the merge by hand. With IsAll set, neither a target nor materials are
    // named, and those members keep their defaults.
    return Requests::CMergeEquipItemRequest{.IsAll = true};
}

RequestPacket ProcessEquipGradeUpByUpgrade(const Orders::CEquipGradeUpByUpgradeRequest& order)
{
    // Upgrading has a packet of its own and needs no materials, unlike the merge above, although
    // both orders raise the grade.
    return Requests::CUpgradeEquipItemRequest{.ItemUID = order.TargetEquipUID};
}

RequestPacket ProcessEquipAutoInstall(const Orders::CEquipAutoInstallRequest&)
{
    // Names no item: IsAuto is the only member set, and the item and attach members keep their
    // defaults.
    return Requests::CAttachEquipItemRequest{.IsAuto = true};
}

// Serves both putting on and taking off: InstallIsTrue false sends IsAttach false for the same
// item. IsAuto is false here, which sets this packet apart from the automatic one above.
RequestPacket ProcessEquipInstall(const Orders::CEquipInstallRequest& order)
{
    return Requests::CAttachEquipItemRequest{
        .IsAuto = false, .ItemUID = order.EquipUID, .IsAttach = order.InstallIsTrue};
}

// The three package orders share one packet class and differ in what they fill in. This one gives
// the package's table ID and how many to use, not the UID of a single item.
RequestPacket ProcessItemRandomPackage(const Orders::CUseItemRandomPackageRequest& order)
{
    return Requests::CUseItemPackageRequest{.ItemTableID = order.PacakgeID, .UseQuantity = order.UseCount};
}

// Passes the player's picks in SelectRewardGroupInfo in place of a use count; UseQuantity keeps
// its default.
RequestPacket ProcessItemSelectPackage(const Orders::CUseItemSelectPackageRequest& order)
{
    return Requests::CUseItemPackageRequest{.ItemTableID = order.PacakgeID,
                                            .SelectRewardGroupInfo = order.SelectValues};
}

// Fills the same members as the random package does. It is still a function of its own because a
// rule is tied to one order class, and this order has a different one.
RequestPacket ProcessItemAllPackage(const Orders::CUseItemAllPackageRequest& order)
{
    return Requests::CUseItemPackageRequest{.ItemTableID = order.PacakgeID, .UseQuantity = order.UseCount};
}

// Cores and characters

RequestPacket ProcessCoreLevelUp(const Orders::CCoreLevelUpRequest& order)
{
    // The level count is narrowed to sixteen bits, so it must not exceed 32767. It is the number
    // of levels to add, not the level to reach.
    return Requests::CCoreLevelUpRequest{.CoreTableID = order.CoreID,
                                         .LevelUpCount = static_cast<std::int16_t>(order.UpLevel)};
}

RequestPacket ProcessCoreRecycle(const Orders::CCoreRecycleRequest& order)
{
    return Requests::CCoreResetRequest{.CoreTableID = order.CoreID};
}

RequestPacket ProcessCharacterSelectRequest(const Orders::CCharacterSelectRequest& order)
{
    // The order's SelectPlayerActorID is used as the packet's CharacterID without any lookup.
    return Requests::CSelectCharacterRequest{.CharacterID = order.SelectPlayerActorID};
}

RequestPacket ProcessCharacterLevelUpRequest(const Orders::CCharacterLevelUpRequest& order)
{
    return Requests::CLevelUpCharacterRequest{.CharacterID = order.CharacterID};
}

// Asks about the purchase with the character's ID alone. The purchase data goes only with
// CCharacterBuyRequest below.
RequestPacket ProcessCharacterBuyCheckIAPRequest(const Orders::CCharacterBuyCheckIAPRequest& order)
{
    return Requests::CCheckPurchaseCharacterRequest{.CharacterID = order.CharacterID};
}

RequestPacket ProcessCharacterBuyRequest(const Orders::CCharacterBuyRequest& order)
{
    // Unlike the check above, this carries the order's IAPInfo, which must therefore be filled in
    // before the order is raised.
    return Requests::CPurchaseCharacterRequest{.CharacterID = order.CharacterID, .InAppPurchaseInfo = order.IAPInfo};
}

// Shop

RequestPacket ProcessFirstIAPReward(const Orders::CFirstIAPRewardRequest&)
{
    return Requests::CRewardFirstInAppPurchseRequest();
}

RequestPacket ProcessShopDailyMarketRefresh(const Orders::CShopDailyMarketRefreshRequest& order)
{
    // IsManualReset becomes IsUseCount: a refresh that the player asked for is marked as using up
    // a count, and any other is not.
    return Requests::CRefreshDailyShopRandomProductRequest{.IsUseCount = order.IsManualReset};
}

// Quests, attendance and passes

RequestPacket ProcessDailyAttendanceReward(const Orders::CGetAttendanceRewardRequest& order)
{
    // The order's isAds becomes IsAdView, so the same packet serves the reward with and without an
    // ad.
    return Requests::CRewardAttendanceRequest{.AttendanceID = order.attendanceID, .IsAdView = order.isAds};
}

// Shares its packet class with the jump below. IsAdView is the only thing that tells the two
// apart, so it is fixed here and not taken from the order.
RequestPacket ProcessBattlePassAdview(const Orders::CBattlePassAdViewRequest& order)
{
    return Requests::CChargeBattlePassPointRequest{.PassID = order.PassID, .IsAdView = true};
}

// The other use of the point charge packet, without an ad. Swapping the two flags would turn each
// order into the other.
RequestPacket ProcessBattlePassJumpStep(const Orders::CBattlePassJumpStepRequest& order)
{
    return Requests::CChargeBattlePassPointRequest{.PassID = order.PassID, .IsAdView = false};
}

RequestPacket ProcessBattlePassReward(const Orders::CBattlePassRewardRequest& order)
{
    // IsBonusCase is passed on as IsBonus, and no step of the pass is named.
    return Requests::CRewardBattlePassRequest{.PassID = order.PassID, .IsBonus = order.IsBonusCase};
}

// Mail

RequestPacket ProcessMailReadRequest(const Orders::CMailReadRequest& order)
{
    // The packet takes a list, but an order holds one mail, so the list has exactly one entry:
    // MailUID 7 becomes {7}.
    return Requests::CReadPostRequest{.PostIDList = {order.MailUID}};
}

RequestPacket ProcessMailRewardRequest(const Orders::CMailRewardRequest& order)
{
    // Both members are sent in either case. With IsAll set the mail's ID still goes along as the
    // order holds it.
    return Requests::CReceivePostRewardRequest{.IsAll = order.IsAll, .PostID = order.MailUID};
}

// Names no mail at all, so this packet cannot be used to delete one chosen mail.
RequestPacket ProcessMailDeleteRequest(const Orders::CMailDeleteRequest&)
{
    return Requests::CDeletePostRequest();
}

RequestPacket ProcessMailRefreshRequest(const Orders::CMailRefreshRequest&)
{
    return Requests::CRefreshPostRequest();
}

// Events

RequestPacket ProcessPlayLuckyDrawRequest(const Orders::CPlayLuckyDrawRequest& order)
{
    // One packet covers the whole draw: a DrawCount of 10 is sent once, not as ten packets.
    return Requests::CPlayLuckyDrawRequest{.EventID = order.EventID, .DrawCount = order.DrawCount};
}

RequestPacket ProcessNotiRefreshEndEventRequest(const Orders::CNotiRefreshEndEventRequest&)
{
    return Requests::CCheckEventEndStateRequest();
}

RequestPacket ProcessSpinRouletteRequest(const Orders::CSpinRouletteRequest& order)
{
    // The spin type is taken from the order unchanged; the result of the spin is not part of the
    // request.
    return Requests::CSpinRouletteRequest{.EventID = order.EventID, .RouletteSpinType = order.RouletteSpinType};
}

RequestPacket ProcessPlayBilliardsRewardRequest(const Orders::CPlayBilliardsRewardRequest& order)
{
    // The score of the game is what the packet calls RewardCount, passed on without any
    // conversion.
    return Requests::CReceiveBilliardsRewardRequest{.EventID = order.EventID, .RewardCount = order.Score};
}

// Boss challenge

RequestPacket ProcessSweepBossChallengeRequest(const Orders::CSweepBossChallengeRequest& order)
{
    return Requests::CSweepBossChallengeStageRequest{.StageID = order.DungeonID};
}

RequestPacket ProcessSearchBossChallengeRankingRequest(const Orders::CSearchBossChallengeRankingRequest& order)
{
    // The page number is sent as it stands, with no shift between counting from zero and from one.
    return Requests::CSearchBossChallengeRankingRequest{.PageNo = order.PageNo};
}

RequestPacket ProcessGetBossChallengeRankerInfoRequest(const Orders::CGetBossChallengeRankerInfoRequest& order)
{
    return Requests::CGetBossChallengeRankerInfoRequest{.TargetUserID = order.UserID};
}

RequestPacket ProcessJoinBossChallengeRequest(const Orders::CJoinBossChallengeRequest&)
{
    return Requests::CJoinBossChallengeRequest();
}

// Guild

RequestPacket ProcessGuildBundleRequest(const Orders::CGuildBundleRequest&)
{
    return Requests::CGetGuildBundleRequest();
}

RequestPacket ProcessGuildSendedJoinRequest(const Orders::CGuildSendedJoinRequest&)
{
    // Needs no guild ID, unlike the received requests below, which belong to a guild.
    return Requests::CGetGuildSendedJoinRequest();
}

RequestPacket ProcessGuildReceivedJoinRequest(const Orders::CGuildReceivedJoinRequest& order)
{
    // GuildUID in the orders is GuildID in the packets, here and in the rest of the guild
    // processors.
    return Requests::CGetGuildReceivedJoinRequest{.GuildID = order.GuildUID};
}

RequestPacket ProcessGuildRecommendRequest(const Orders::CGuildRecommendRequest&)
{
    return Requests::CGetGuildRecommendRequest();
}

RequestPacket ProcessGuildSearchRequest(const Orders::CGuildSearchRequest& order)
{
    // The word is not trimmed or checked here, so an empty one is sent too.
    return Requests::CSearchGuildRequest{.SearchWord = order.SearchWord};
}

RequestPacket ProcessGuildCreateRequest(const Orders::CGuildCreateRequest& order)
{
    // Takes all the settings of the new guild at once. The guild has no ID yet, so none is sent.
    return Requests::CCreateGuildRequest{.Name = order.Name,
                                         .IconTableID = order.IconTableID,
                                         .BackgroundTableID = order.BackgroundTableID,
                                         .Jointype = order.Jointype,
                                         .MinStage = order.MinStage,
                                         .Language = order.Language,
                                         .Notice = order.Notice};
}

// The name is changed by an order of its own; the one for the other settings below does not carry
// it.
RequestPacket ProcessGuildChangeNameRequest(const Orders::CGuildChangeNameRequest& order)
{
    return Requests::CChangeGuildNameRequest{.GuildID = order.GuildUID, .ChangeName = order.ChangeName};
}

RequestPacket ProcessGuildChangeInfoRequest(const Orders::CGuildChangeInfoRequest& order)
{
    // Sends every setting, not just those that differ, so the order must be filled with the
    // present value of whatever the player left alone.
    return Requests::CChangeGuildInfoRequest{.GuildID = order.GuildUID,
                                             .ChangeIconTableID = order.ChangeIconTableID,
                                             .ChangeBackgroundTableID = order.ChangeBackgroundTableID,
                                             .ChangeJoinType = order.ChangeJoinType,
                                             .ChangeMinStage = order.ChangeMinStage,
                                             .ChangeLanguage = order.ChangeLanguage,
                                             .ChangeNotice = order.ChangeNotice};
}

RequestPacket ProcessGuildJoinMemberRequest(const Orders::CGuildJoinMemberRequest& order)
{
    // The join type comes from the order and is not looked up for the guild here.
    return Requests::CJoinGuildMemberRequest{.GuildID = order.GuildUID, .JoinType = order.JoinType};
}

RequestPacket ProcessGuildDeleteMemberRequest(const Orders::CGuildDeleteMemberRequest& order)
{
    // Names both the guild and the member, unlike the cancel order below, which gives a class in
    // place of a user.
    return Requests::CDeleteGuildMemberRequest{.GuildID = order.GuildUID, .UserID = order.UserID};
}

RequestPacket ProcessGuildCancelMemberRequest(const Orders::CGuildCancelMemberRequest& order)
{
    // Sends the member class and no user ID.
    return Requests::CCancelGuildMemberRequest{.GuildID = order.GuildUID, .MemberClass = order.MemberClass};
}

RequestPacket ProcessGuildAcceptMemberRequest(const Orders::CGuildAcceptMemberRequest& order)
{
    // Accepts one applicant. The order for all of them, further down, needs the guild alone.
    return Requests::CAcceptGuildMemberRequest{.GuildID = order.GuildUID, .UserID = order.UserID};
}

RequestPacket ProcessGuildHistoryRequest(const Orders::CGuildHistoryRequest& order)
{
    return Requests::CGetGuildHistoryRequest{.GuildID = order.GuildUID};
}

RequestPacket ProcessGuildChangeClassRequest(const Orders::CGuildChangeClassRequest& order)
{
    // TargetClass is the class the member is to have, so a promotion and a demotion use the same
    // packet.
    return Requests::CChangeGuildMemberClassRequest{
        .GuildID = order.GuildUID, .TargetUserID = order.TargetUserID, .TargetClass = order.TargetClass};
}

RequestPacket ProcessGuildCancelSendJoinAllRequest(const Orders::CGuildCancelSendJoinAllRequest&)
{
    return Requests::CCancelGuildSendJoinAllRequest();
}

RequestPacket ProcessGuildAutoJoinRequest(const Orders::CGuildAutoJoinRequest& order)
{
    // Names no guild; the language is the only wish that goes along.
    return Requests::CJoinGuildAutoRequest{.Language = order.Language};
}

RequestPacket ProcessGuildInfoByGuildUIDRequest(const Orders::CGuildInfoByGuildUIDRequest& order)
{
    // Asks for the guild with this ID, whereas CGuildInfoRequest below names none.
    return Requests::CGetGuildInfoByGuildIDRequest{.GuildID = order.GuildUID};
}

RequestPacket ProcessGuildPointRequest(const Orders::CGuildPointRequest& order)
{
    return Requests::CGetGuildPointRequest{.GuildID = order.GuildUID};
}

RequestPacket ProcessGuildInfoRequest(const Orders::CGuildInfoRequest&)
{
    return Requests::CGetGuildInfoRequest();
}

RequestPacket ProcessGuildDeleteReceiveJoinAllRequest(const Orders::CGuildDeleteReceiveJoinAllRequest&)
{
    return Requests::CDeleteGuildReceiveJoinAllRequest();
}

RequestPacket ProcessGuildAcceptMemberAllRequest(const Orders::CGuildAcceptMemberAllRequest& order)
{
    // No users are listed, only the guild, so the packet holds no record of which applicants the
    // player saw.
    return Requests::CAcceptGuildMemberAllRequest{.GuildID = order.GuildUID};
}

RequestPacket ProcessGuildUserProfileRequest(const Orders::CGuildUserProfileRequest& order)
{
    return Requests::CGetGuildUserProfileRequest{.UserID = order.UserID};
}

// One row of the table: which order it serves and how that order becomes a packet.
struct RequestRule
{
    EOrderID order;
    // A plain function pointer, so that rows for different order classes have the same type and
    // can share one array. Whatever is stored here must capture nothing.
    RequestPacket (*build)(const IOrderData& order);
};

// Reads an order class's ID from its base at compile time. Passing a pointer to the class lets the
// compiler convert it to the OrderRecord base and deduce Kind, so an ID is not repeated beside a
// processor. A class without such a base does not compile.
template <EOrderID Kind>
constexpr EOrderID KindOf(const OrderRecord<Kind>*)
{
    return Kind;
}

// The class is tested too: a result may share an order's ID.
template <auto Process, class Order>
constexpr RequestRule RuleOf(RequestPacket (*)(const Order&))
{
    // The null pointer is used for its type alone and is not dereferenced. Process is a template
    // argument, so the lambda can call it without a capture and still turn into the function
    // pointer that RequestRule holds.
    return {KindOf(static_cast<const Order*>(nullptr)), [](const IOrderData& order) {
                const auto* typed = dynamic_cast<const Order*>(&order);
                // An order with the right ID but another class gives an empty RequestPacket, which
                // TryBuildRequest reports as false.
                return typed != nullptr ? Process(*typed) : RequestPacket();
            }};
}

// Each processor serves the kind of order that it takes.
template <auto... Processors>
constexpr auto RulesOf()
{
    // The array takes its length from the number of processors. Order is deduced from each
    // processor's parameter, so its signature must stay a const reference to one order class.
    return std::array{RuleOf<Processors>(Processors)...};
}

// Built at compile time from the processors alone. The search takes the first row with a matching
// ID, so two processors for the same ID would leave the second unused. Otherwise the sequence does
// not matter, and the groups are for the reader.
constexpr auto Rules = RulesOf<
    // Login
    BuildLogin, BuildUserInfo,
    // Account
    ProcessLinkAuthSuccessNoti, ProcessChangePushReqeust, ProcessAppRate, ProcessContentsJoin,
    ProcessNoticeAfterResetTimeRequest, ProcessChangeUserNicknameRequest, ProcessAttachUserItemProfileRequest,
    // Stages
    ProcessEnterStage, ProcessResurrection, ProcessCompleteStage, ProcessGiveUpStageNotice, ProcessStageStarReward,
    ProcessStageIdle, ProcessStaminaRequest, ProcessCheckStageContinuable, ProcessReleaseUserStageTryRecord,
    ProcessContinueStageRequest,
    // Items
    ProcessEquipLevelUp, ProcessEquipLock, ProcessEquipRecycle, ProcessEquipGradeUpByMerge,
    ProcessGradeUpByEquipMergeAuto, ProcessEquipGradeUpByUpgrade, ProcessEquipAutoInstall, ProcessEquipInstall,
    ProcessItemRandomPackage, ProcessItemSelectPackage, ProcessItemAllPackage,
    // Cores and characters
    ProcessCoreLevelUp, ProcessCoreRecycle, ProcessCharacterSelectRequest, ProcessCharacterLevelUpRequest,
    ProcessCharacterBuyCheckIAPRequest, ProcessCharacterBuyRequest,
    // Shop
    ProcessFirstIAPReward, ProcessShopBox, ProcessPickRandomBox, ProcessShopDailyMarketRefresh,
    ProcessShopProductIAPSafeCheck, ProcessShopProduct, ProcessShopPackageProgressReward,
    ProcessPurchaseResetCurrencyRequest,
    // Quests, attendance and passes
    ProcessDailyAttendanceReward, ProcessQuestReward, ProcessBattlePassAdview, ProcessBattlePassJumpStep,
    ProcessBattlePassReward,
    // Mail
    ProcessMailReadRequest, ProcessMailRewardRequest, ProcessMailDeleteRequest, ProcessMailRefreshRequest,
    // Events
    ProcessEventGameProgressRewardRequest, ProcessPlayLuckyDrawRequest, ProcessNotiRefreshEndEventRequest,
    ProcessSpinRouletteRequest, ProcessPlayBilliardsRewardRequest,
    // Boss challenge
    ProcessSweepBossChallengeRequest, ProcessSearchBossChallengeRankingRequest,
    ProcessGetBossChallengeRankerInfoRequest, ProcessJoinBossChallengeRequest,
    // Guild
    ProcessGuildBundleRequest, ProcessGuildSendedJoinRequest, ProcessGuildReceivedJoinRequest,
    ProcessGuildRecommendRequest, ProcessGuildSearchRequest, ProcessGuildCreateRequest, ProcessGuildChangeNameRequest,
    ProcessGuildChangeInfoRequest, ProcessGuildJoinMemberRequest, ProcessGuildDeleteMemberRequest,
    ProcessGuildCancelMemberRequest, ProcessGuildAcceptMemberRequest, ProcessGuildHistoryRequest,
    ProcessGuildChangeClassRequest, ProcessGuildCancelSendJoinAllRequest, ProcessGuildAutoJoinRequest,
    ProcessGuildInfoByGuildUIDRequest, ProcessGuildPointRequest, ProcessGuildInfoRequest,
    ProcessGuildDeleteReceiveJoinAllRequest, ProcessGuildAcceptMemberAllRequest, ProcessGuildUserProfileRequest,
    // Developer cheats
    ProcessSimpleCheat, ProcessCheatEquip, ProcessCheatCountItem, ProcessCheatCore, ProcessCheatBattlePassPointUp,
    ProcessCheatSubscription>();

}

bool TryBuildRequest(const IOrderData& order, RequestPacket& request)
{
    // A plain search from the front, comparing each row's order member with the ID.
    const auto rule = std::ranges::find(Rules, order.ID(), &RequestRule::order);
    // The caller's request is overwritten in either case, so a packet left from an earlier call
    // cannot go out again by mistake.
    request = rule != Rules.end() ? rule->build(order) : RequestPacket();
    // The packet pointer decides, since a processor may itself return an empty RequestPacket
    // although a rule was found.
    return request.packet != nullptr;
}

}
