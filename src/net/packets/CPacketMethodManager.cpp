/*
 * Holds the protocol's packet table and the lookups over it. An entry ties an ID to a record type
 * and, for a packet from the server, to a pair of functions that raise or clear its event. Small
 * templates build the entries at compile time, and an assertion checks their order, because the
 * lookup by ID is a binary search. The lookup by name uses a hash map made on first use, and the
 * lookup of the event functions goes through the one by ID. The pointers handed out lead into
 * static data, so callers do not own or free them.
 */
#include "net/packets/CPacketMethodManager.h"

#include "net/packets/AccountPackets.h"
#include "net/packets/BossChallengePackets.h"
#include "net/packets/CharacterPackets.h"
#include "net/packets/CheatPackets.h"
#include "net/packets/EventPackets.h"
#include "net/packets/GuildPackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/MailPackets.h"
#include "net/packets/PacketEvents.h"
#include "net/packets/PacketIDs.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/StagePackets.h"
#include "net/packets/SystemPackets.h"

#include <algorithm>
#include <iterator>
#include <unordered_map>

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

namespace Request = Tarnwick::Packet::C2GSPacketData;
namespace RequestID = Tarnwick::Packet::C2GSPacket;
using Events = Tarnwick::Packet::GS2CPacketData::PacketEvents;
namespace AnswerID = Tarnwick::Packet::GS2CPacket;

// Builds the entry of a packet that has no event here. T appears in no parameter, so it cannot be
// deduced and has to be written out at the call. The size is the body length from which
// compression applies, and leaving it out gives 0, which turns compression off. The login request,
// for instance, passes 2000: a body of 1999 bytes goes out as it is, one of 2000 bytes is
// compressed.
template <class T>
constexpr CPacketMeta Packet(EPacketID packetID, std::int32_t compressibleSize = 0)
{
    // Stores the address of RecordOf<T> without calling it. That keeps the entry a compile-time
    // constant; the record itself is first asked for when somebody calls Type or Name. The null at
    // the end is what later makes TryFindPacketMethod answer false for this packet.
    return {packetID, compressibleSize, &engine::RecordOf<T>, nullptr};
}

// Works out the packet class from a pointer to an event member: an event of type
// engine::Event<const X&> makes T equal X. It is used only inside decltype, which never runs the
// call, so it needs no body. It returns T by value on purpose of the type: with a reference as the
// return type, decltype would yield that reference, and RecordOf and the cast below would be given
// the wrong type.
template <class T>
T PacketOf(engine::Event<const T&> Events::* event);

// One constant pair of functions for each event, made when the template is first named with that
// event. Because Event is a template argument, the lambdas capture nothing and can convert to the
// plain function pointers of CPacketMethod. The first lambda casts the untyped pointer back to T
// with no check at run time, so the caller must pass an object of exactly the class registered for
// the event; another class would be undefined behaviour. The second empties the event and touches
// no packet.
template <auto Event, class T = decltype(PacketOf(Event))>
constexpr CPacketMethod method{
    [](Events& events, const void* packet) { (events.*Event).Raise(*static_cast<const T*>(packet)); },
    [](Events& events) { (events.*Event).Clear(); },
};

// A packet from the server: its event tells its class.
template <auto Event>
constexpr CPacketMeta Received(EPacketID packetID)
{
    // The record type and the event functions both come from the same Event, so they cannot
    // disagree about the class. The ID is a separate argument that the compiler cannot match
    // against the event, so a new line in the table needs its pairing checked by eye; names do not
    // always correspond, as with NotifyPointStepInfoEventHandler and NotifyPointStepListInfo. The
    // 0 means that no compression size applies to these packets.
    return {packetID, 0, &engine::RecordOf<decltype(PacketOf(Event))>, &method<Event>};
}

// Every packet class there is, by ascending ID.
constexpr CPacketMeta packets[] = {
    Packet<S2CSystemPacketData::CBulkMessageResponse>(S2CSystemPacket::BulkPacketResponse),

    Packet<Request::CLoginRequest>(RequestID::LoginRequest, 2000),
    Packet<Request::COpenShopRandomBoxRequest>(RequestID::OpenShopRandomBoxRequest),
    Packet<Request::CUserLogRequest>(RequestID::UserLogRequest, 2000),
    Packet<Request::CChargeStaminaRequest>(RequestID::ChargeStaminaRequest),
    Packet<Request::CCompleteTutorialRequest>(RequestID::CompleteTutorialRequest),
    Packet<Request::CEnhanceEquipItemRequest>(RequestID::EnhanceEquipItemRequest),
    Packet<Request::CResetEnhanceEquipItemRequest>(RequestID::ResetEnhanceEquipItemRequest),
    Packet<Request::CMergeEquipItemRequest>(RequestID::MergeEquipItemRequest),
    Packet<Request::CUseItemPackageRequest>(RequestID::UseItemPackageRequest),
    Packet<Request::CCoreLevelUpRequest>(RequestID::CoreLevelUpRequest),
    Packet<Request::CCoreResetRequest>(RequestID::CoreResetRequest),
    Packet<Request::CAttachEquipItemRequest>(RequestID::AttachEquipItemRequest),
    Packet<Request::CSubmitReviewRequest>(RequestID::SubmitReviewRequest),
    Packet<Request::CStartStageRequest>(RequestID::StartStageRequest),
    Packet<Request::CFinishStageRequest>(RequestID::FinishStageRequest),
    Packet<Request::CReceiveStageAutoIdleRequest>(RequestID::ReceiveStageAutoIdleRequest),
    Packet<Request::CReceiveStageFastIdleRequest>(RequestID::ReceiveStageFastIdleRequest),
    Packet<Request::CRefreshStageAutoIdleRequest>(RequestID::RefreshStageAutoIdleRequest),
    Packet<Request::CResurrectRequest>(RequestID::ResurrectRequest),
    Packet<Request::CRewardPointStepRequest>(RequestID::RewardPointStepRequest),
    Packet<Request::CRewardQuestRequest>(RequestID::RewardQuestRequest),
    Packet<Request::CRewardAttendanceRequest>(RequestID::RewardAttendanceRequest),
    Packet<Request::CGetUserInfoRequest>(RequestID::GetUserInfoRequest),
    Packet<Request::CGetTutorialInfoRequest>(RequestID::GetTutorialInfoRequest),
    Packet<Request::CCheatRequest>(RequestID::CheatRequest),
    Packet<Request::CSelectCharacterRequest>(RequestID::SelectCharacterRequest),
    Packet<Request::CLinkAuthRequest>(RequestID::LinkAuthRequest),
    Packet<Request::CGetUserSimpleInfoRequest>(RequestID::GetUserSimpleInfoRequest),
    Packet<Request::CCheckPurchaseProductRequest>(RequestID::CheckPurchaseProductRequest),
    Packet<Request::CPurchaseProductRequest>(RequestID::PurchaseProductRequest),
    Packet<Request::CRefreshDailyShopRandomProductRequest>(RequestID::RefreshDailyShopRandomProductRequest),
    Packet<Request::CRewardFirstInAppPurchseRequest>(RequestID::RewardFirstInAppPurchseRequest),
    Packet<Request::CChangeShopProductSelectPackageRequest>(RequestID::ChangeShopProductSelectPackageRequest),
    Packet<Request::CReceivePostRewardRequest>(RequestID::ReceivePostRewardRequest),
    Packet<Request::CReadPostRequest>(RequestID::ReadPostRequest),
    Packet<Request::CDeletePostRequest>(RequestID::DeletePostRequest),
    Packet<Request::CRefreshPostRequest>(RequestID::RefreshPostRequest),
    Packet<Request::CRewardStageStarMissionRequest>(RequestID::RewardStageStarMissionRequest),
    Packet<Request::CLevelUpCharacterRequest>(RequestID::LevelUpCharacterRequest),
    Packet<Request::CCheckPurchaseCharacterRequest>(RequestID::CheckPurchaseCharacterRequest),
    Packet<Request::CPurchaseCharacterRequest>(RequestID::PurchaseCharacterRequest),
    Packet<Request::CChangePushConfigRequest>(RequestID::ChangePushConfigRequest),
    Packet<Request::CReleaseUserStageTryRecordRequest>(RequestID::ReleaseUserStageTryRecordRequest),
    Packet<Request::CCheckStageContinuableRequest>(RequestID::CheckStageContinuableRequest),
    Packet<Request::CChangeShopCosmicCubePickUpRequest>(RequestID::ChangeShopCosmicCubePickUpRequest),
    Packet<Request::CProgressContentJoinQuestRequst>(RequestID::ProgressContentJoinQuestRequest),
    Packet<Request::CRewardBattlePassRequest>(RequestID::RewardBattlePassRequest),
    Packet<Request::CChargeBattlePassPointRequest>(RequestID::ChargeBattlePassPointRequest),
    Packet<Request::CContinueStageRequest>(RequestID::ContinueStageRequest),
    Packet<Request::CRefreshDailyContentsRequest>(RequestID::RefreshDailyContentsRequest),
    Packet<Request::CCheckEventEndStateRequest>(RequestID::CheckEventEndStateRequest),
    Packet<Request::CChangeEquipItemLockRequest>(RequestID::ChangeEquipItemLockRequest),
    Packet<Request::CHeartBeatRequest>(RequestID::HeartBeatRequest),
    Packet<Request::CChangeUserNicknameRequest>(RequestID::ChangeUserNicknameRequest),
    Packet<Request::CAttachUserItemProfileRequest>(RequestID::AttachUserItemProfileRequest),
    Packet<Request::CAnotherUserProfileInfoRequest>(RequestID::AnotherUserProfileInfoRequest),
    Packet<Request::CUpgradeEquipItemRequest>(RequestID::UpgradeEquipItemRequest),
    Packet<Request::CPurchaseEventCurrencyRequest>(RequestID::PurchaseEventCurrencyRequest),
    Packet<Request::CPlayLuckyDrawRequest>(RequestID::PlayLuckyDrawRequest),
    Packet<Request::CSpinRouletteRequest>(RequestID::SpinRouletteRequest),
    Packet<Request::CJoinBossChallengeRequest>(RequestID::JoinBossChallengeRequest),
    Packet<Request::CSearchBossChallengeRankingRequest>(RequestID::SearchBossChallengeRankingRequest),
    Packet<Request::CGetBossChallengeRankerInfoRequest>(RequestID::GetBossChallengeRankerInfoRequest),
    Packet<Request::CSweepBossChallengeStageRequest>(RequestID::SweepBossChallengeStageRequest),
    Packet<Request::CGetGuildBundleRequest>(RequestID::GetGuildBundleRequest),
    Packet<Request::CGetGuildSendedJoinRequest>(RequestID::GetGuildSendedJoinRequest),
    Packet<Request::CGetGuildReceivedJoinRequest>(RequestID::GetGuildReceivedJoinRequest),
    Packet<Request::CGetGuildRecommendRequest>(RequestID::GetGuildRecommendRequest),
    Packet<Request::CSearchGuildRequest>(RequestID::SearchGuildRequest),
    Packet<Request::CCreateGuildRequest>(RequestID::CreateGuildRequest),
    Packet<Request::CChangeGuildNameRequest>(RequestID::ChangeGuildNameRequest),
    Packet<Request::CChangeGuildInfoRequest>(RequestID::ChangeGuildInfoRequest),
    Packet<Request::CJoinGuildMemberRequest>(RequestID::JoinGuildMemberRequest),
    Packet<Request::CDeleteGuildMemberRequest>(RequestID::DeleteGuildMemberRequest),
    Packet<Request::CCancelGuildMemberRequest>(RequestID::CancelGuildMemberRequest),
    Packet<Request::CAcceptGuildMemberRequest>(RequestID::AcceptGuildMemberRequest),
    Packet<Request::CGetGuildHistoryRequest>(RequestID::GetGuildHistoryRequest),
    Packet<Request::CChangeGuildMemberClassRequest>(RequestID::ChangeGuildMemberClassRequest),
    Packet<Request::CCancelGuildSendJoinAllRequest>(RequestID::CancelGuildSendJoinAllRequest),
    Packet<Request::CJoinGuildAutoRequest>(RequestID::JoinGuildAutoRequest),
    Packet<Request::CGetGuildInfoByGuildIDRequest>(RequestID::GetGuildInfoByGuildIDRequest),
    Packet<Request::CGetGuildPointRequest>(RequestID::GetGuildPointRequest),
    Packet<Request::CGetGuildInfoRequest>(RequestID::GetGuildInfoRequest),
    Packet<Request::CGetGuildUserProfileRequest>(RequestID::GetGuildUserProfileRequest),
    Packet<Request::CDeleteGuildReceiveJoinAllRequest>(RequestID::DeleteGuildReceiveJoinAllRequest),
    Packet<Request::CAcceptGuildMemberAllRequest>(RequestID::AcceptGuildMemberAllRequest),
    Packet<Request::CReceiveBilliardsRewardRequest>(RequestID::PlayBilliardsRewardRequest),

    Received<&Events::LoginResponseEventHandler>(AnswerID::LoginResponse),
    Received<&Events::NotifyMoneyInfoEventHandler>(AnswerID::NotifyMoneyInfo),
    Received<&Events::NotifyStaminaInfoEventHandler>(AnswerID::NotifyStaminaInfo),
    Received<&Events::NotifyItemEquipListInfoEventHandler>(AnswerID::NotifyItemEquipListInfo),
    Received<&Events::NotifyAttachedItemEquipInfoEventHandler>(AnswerID::NotifyAttachedItemEquipInfo),
    Received<&Events::NotifyItemTicketListInfoEventHandler>(AnswerID::NotifyItemTicketListInfo),
    Received<&Events::NotifyItemMaterialListInfoEventHandler>(AnswerID::NotifyItemMaterialListInfo),
    Received<&Events::NotifyItemPackageListInfoEventHandler>(AnswerID::NotifyItemPackageListInfo),
    Received<&Events::OpenRandomBoxResponseEventHandler>(AnswerID::OpenShopRandomBoxResponse),
    Received<&Events::NotifyShopRandomBoxListInfoEventHandler>(AnswerID::NotifyShopRandomBoxListInfo),
    Received<&Events::UserLogResponseEventHandler>(AnswerID::UserLogResponse),
    Received<&Events::NotifyExpInfoEventHandler>(AnswerID::NotifyExpInfo),
    Received<&Events::ChargeStaminaResponseEventHandler>(AnswerID::ChargeStaminaResponse),
    Received<&Events::NotifyTutorialInfoEventHandler>(AnswerID::NotifyTutorialInfo),
    Received<&Events::CompleteTutorialResponseEventHandler>(AnswerID::CompleteTutorialResponse),
    Received<&Events::EnhanceEquipItemResponseEventHandler>(AnswerID::EnhanceEquipItemResponse),
    Received<&Events::ResetEnhanceEquipItemResponseEventHandler>(AnswerID::ResetEnhanceEquipItemResponse),
    Received<&Events::MergeEquipItemResponseEventHandler>(AnswerID::MergeEquipItemResponse),
    Received<&Events::UseItemPackageResponseEventHandler>(AnswerID::UsePackageResponse),
    Received<&Events::AccountLevelupAlertEventHandler>(AnswerID::AccountLevelupAlert),
    Received<&Events::NotifyCoreListInfoEventHandler>(AnswerID::NotifyCoreListInfo),
    Received<&Events::CoreLevelUpResponseEventHandler>(AnswerID::CoreLevelUpResponse),
    Received<&Events::CoreResetResponseEventHandler>(AnswerID::CoreResetResponse),
    Received<&Events::NotifyStageListInfoEventHandler>(AnswerID::NotifyStageListInfo),
    Received<&Events::AttachEquipItemResponseEventHandler>(AnswerID::AttachEquipItemResponse),
    Received<&Events::SubmitReviewResponseEventHandler>(AnswerID::SubmitReviewResponse),
    Received<&Events::StartStageResponseEventHandler>(AnswerID::StartStageResponse),
    Received<&Events::FinishStageResponseEventHandler>(AnswerID::FinishStageResponse),
    Received<&Events::NotifyContentsUnlockListInfoEventHandler>(AnswerID::NotifyContentsUnlockListInfo),
    Received<&Events::ReceiveStageAutoIdleResponseEventHandler>(AnswerID::ReceiveStageAutoIdleResponse),
    Received<&Events::ReceiveStageFastIdleResponseEventHandler>(AnswerID::ReceiveStageFastIdleResponse),
    Received<&Events::NotifyStageIdleInfoEventHandler>(AnswerID::NotifyStageIdleInfo),
    Received<&Events::RefreshStageAutoIdleResponseEventHandler>(AnswerID::RefreshStageAutoIdleResponse),
    Received<&Events::ResurrectResponseEventHandler>(AnswerID::ResurrectResponse),
    Received<&Events::NotifyPointStepInfoEventHandler>(AnswerID::NotifyPointStepListInfo),
    Received<&Events::RewardPointStepResponseEventHandler>(AnswerID::RewardPointStepResponse),
    Received<&Events::NotifyQuestInfoEventHandler>(AnswerID::NotifyQuestListInfo),
    Received<&Events::RewardQuestResponseEventHandler>(AnswerID::RewardQuestResponse),
    Received<&Events::NotifyAttendanceInfoEventHandler>(AnswerID::NotifyAttendanceListInfo),
    Received<&Events::RewardAttendanceResponseEventHandler>(AnswerID::RewardAttendanceResponse),
    Received<&Events::GetUserInfoResponseEventHandler>(AnswerID::GetUserInfoResponse),
    Received<&Events::GetTutorialInfoResponseEventHandler>(AnswerID::GetTutorialInfoResponse),
    Received<&Events::CheatResponseEventHandler>(AnswerID::CheatResponse),
    Received<&Events::SelectCharacterResponseEventHandler>(AnswerID::SelectCharacterResponse),
    Received<&Events::NotifyEternalStateInfoEventHandler>(AnswerID::NotifyEternalStateInfo),
    Received<&Events::LinkAuthResponseEventHandler>(AnswerID::LinkAuthResponse),
    Received<&Events::GetUserSimpleInfoResponseEventHandler>(AnswerID::GetUserSimpleInfoResponse),
    Received<&Events::CheckPurchaseProductResponseEventHandler>(AnswerID::CheckPurchaseProductResponse),
    Received<&Events::PurchaseProductResponseEventHandler>(AnswerID::PurchaseProductResponse),
    Received<&Events::RefreshDailyShopRandomProductResponseEventHandler>(
        AnswerID::RefreshDailyShopRandomProductResponse),
    Received<&Events::RewardFirstInAppPurchseResponseEventHandler>(AnswerID::RewardFirstInAppPurchseResponse),
    Received<&Events::NotifyShopProductListInfoEventHandler>(AnswerID::NotifyShopProductListInfo),
    Received<&Events::NotifyDailyShopRandomProductListInfoEventHandler>(AnswerID::NotifyDailyShopRandomProductListInfo),
    Received<&Events::NotifyFirstIAPRewardedInfoEventHandler>(AnswerID::NotifyFirstIAPRewardedInfo),
    Received<&Events::NotifyHotDealPackageShopProductListInfoEventHandler>(
        AnswerID::NotifyHotDealPackageShopProductListInfo),
    Received<&Events::NotifyUserPUInfoEventHandler>(AnswerID::NotifyUserPUInfo),
    Received<&Events::ChangeShopProductSelectPackageResponseEventHandler>(
        AnswerID::ChangeShopProductSelectPackageResponse),
    Received<&Events::NotifyPostInfoEventHandler>(AnswerID::NotifyPostInfo),
    Received<&Events::ReceivePostRewardResponseEventHandler>(AnswerID::ReceivePostRewardResponse),
    Received<&Events::ReadPostResponseEventHandler>(AnswerID::ReadPostResponse),
    Received<&Events::DeletePostResponseEventHandler>(AnswerID::DeletePostResponse),
    Received<&Events::RefreshPostResponseEventHandler>(AnswerID::RefreshPostResponse),
    Received<&Events::RewardStageStarMissionResponseEventHandler>(AnswerID::RewardStageStarMissionResponse),
    Received<&Events::LevelUpCharacterResponseEventHandler>(AnswerID::LevelUpCharacterResponse),
    Received<&Events::NotifyCharacterInfoEventHandler>(AnswerID::NotifyCharacterInfo),
    Received<&Events::CheckPurchaseCharacterResponseEventHandler>(AnswerID::CheckPurchaseCharacterResponse),
    Received<&Events::PurchaseCharacterResponseEventHandler>(AnswerID::PurchaseCharacterResponse),
    Received<&Events::ChangePushConfigResponseEventHandler>(AnswerID::ChangePushConfigResponse),
    Received<&Events::NotifyPushConfigInfoEventHandler>(AnswerID::NotifyPushConfigInfo),
    Received<&Events::NotifyUserStageTryInfoEventHandler>(AnswerID::NotifyUserStageTryInfo),
    Received<&Events::ReleaseUserStageTryRecordResponseEventHandler>(AnswerID::ReleaseUserStageTryRecordResponse),
    Received<&Events::CheckStageContinuableResponseEventHandler>(AnswerID::CheckStageContinuableResponse),
    Received<&Events::NotifyShopCosmicCubePickUpInfoEventHandler>(AnswerID::NotifyShopCosmicCubePickUpInfo),
    Received<&Events::ChangeShopCosmicCubePickUpResponseEventHandler>(AnswerID::ChangeShopCosmicCubePickUpResponse),
    Received<&Events::ProgressContentJoinQuestResponseEventHandler>(AnswerID::ProgressContentJoinQuestResponse),
    Received<&Events::NotifyBattlePassInfoEventHandler>(AnswerID::NotifyBattlePassInfo),
    Received<&Events::RewardBattlePassResponseEventHandler>(AnswerID::RewardBattlePassResponse),
    Received<&Events::ChargeBattlePassPointResponseEventHandler>(AnswerID::ChargeBattlePassPointResponse),
    Received<&Events::NotifyActiveCouponInfoEventHandler>(AnswerID::NotifyActiveCouponInfo),
    Received<&Events::AlertShopProductInfoEventHandler>(AnswerID::AlertShopProductInfo),
    Received<&Events::ContinueStageResponseEventHandler>(AnswerID::ContinueStageResponse),
    Received<&Events::NotifySubscriptionInfoEventHandler>(AnswerID::NotifySubscriptionInfo),
    Received<&Events::AlertSubscriptionRewardInfoEventHandler>(AnswerID::AlertSubscriptionRewardInfo),
    Received<&Events::RefreshDailyContentsResponseEventHandler>(AnswerID::RefreshDailyContentsResponse),
    Received<&Events::NotifyStageEventAdViewInfoEventHandler>(AnswerID::NotifyStageEventAdViewInfo),
    Received<&Events::NotifyStageEventDungeonCoinInfoEventHandler>(AnswerID::NotifyStageEventCoinInfo),
    Received<&Events::NotifyItemKeyListInfoEventHandler>(AnswerID::NotifyItemKeyInfo),
    Received<&Events::NotifyUserEventInfoEventHandler>(AnswerID::NotifyUserEventList),
    Received<&Events::CheckEventEndStateResponseHandler>(AnswerID::CheckEventEndStateResponse),
    Received<&Events::ChangeEquipItemLockResponseEventHandler>(AnswerID::ChangeEquipItemLockResponse),
    Received<&Events::HeartBeatResponseEventHandler>(AnswerID::HeartBeatResponse),
    Received<&Events::RejectUserEventHandler>(AnswerID::RejectUser),
    Received<&Events::ReconnectUserEventHandler>(AnswerID::ReconnectUser),
    Received<&Events::ChangeUserNicknameEventHandler>(AnswerID::ChangeUserNicknameResponse),
    Received<&Events::AttachUserItemProfileResponseEventHandler>(AnswerID::AttachUserItemProfileResponse),
    Received<&Events::NotifyUserProfileInfoEventHandler>(AnswerID::NotifyUserProfileInfo),
    Received<&Events::AnotherUserProfileInfoResponseEventHandler>(AnswerID::AnotherUserProfileInfoResponse),
    Received<&Events::NotifyUserItemProfileListInfoEventHandler>(AnswerID::NotifyUserItemProfileListInfo),
    Received<&Events::NotifyUserItemProfileAttachedEventHandler>(AnswerID::NotifyUserItemProfileAttached),
    Received<&Events::NotifyUserItemProfileRecordInfoEventHandler>(AnswerID::NotifyUserProfileRecordInfo),
    Received<&Events::UpgradeEquipItemResponseEventHandler>(AnswerID::UpgradeEquipItemResponse),
    Received<&Events::PurchaseEventCurrencyResponseEventHandler>(AnswerID::PurchaseEventCurrencyResponse),
    Received<&Events::PlayLuckyDrawResponseEventHandler>(AnswerID::PlayLuckyDrawResponse),
    Received<&Events::NotifyItemResetProductInfoEventHandler>(AnswerID::NotifyResetCurrencynfo),
    Received<&Events::NotifyLuckyDrawEventInfoEventHandler>(AnswerID::NotifyLuckyDrawEventInfo),
    Received<&Events::NotifyRelayQuestEventInfoEventHandler>(AnswerID::NotifyRelayQuestEventInfo),
    Received<&Events::NotifyItemETCListInfoEventHandler>(AnswerID::NotifyItemETCListInfo),
    Received<&Events::NotifyRouletteInfoEventHandler>(AnswerID::NotifyRouletteInfo),
    Received<&Events::SpinRouletteResponseEventHandler>(AnswerID::SpinRouletteResponse),
    Received<&Events::JoinBossChallengeResponseEventHandler>(AnswerID::JoinBossChallengeResponse),
    Received<&Events::SearchBossChallengeRankingResponseEventHandler>(AnswerID::SearchBossChallengeRankingResponse),
    Received<&Events::GetBossChallengeRankerInfoResponseEventHandler>(AnswerID::GetBossChallengeRankerInfoResponse),
    Received<&Events::SweepBossChallengeStageResponseEventHandler>(AnswerID::SweepBossChallengeStageResponse),
    Received<&Events::NotifyBossChallengeParticipationInfoEventHandler>(AnswerID::NotifyBossChallengeParticipationInfo),
    Received<&Events::NotifyBossChallengeBestRecordInfoEventHandler>(AnswerID::NotifyBossChallengeBestRecordInfo),
    Received<&Events::GetGuildBundleResponseEventHandler>(AnswerID::GetGuildBundleResponse),
    Received<&Events::GetGuildSendedJoinResponseEventHandler>(AnswerID::GetGuildSendedJoinResponse),
    Received<&Events::GetGuildReceivedJoinResponseEventHandler>(AnswerID::GetGuildReceivedJoinResponse),
    Received<&Events::GetGuildRecommendResponseEventHandler>(AnswerID::GetGuildRecommendResponse),
    Received<&Events::SearchGuildResponseEventHandler>(AnswerID::SearchGuildResponse),
    Received<&Events::CreateGuildResponseEventHandler>(AnswerID::CreateGuildResponse),
    Received<&Events::ChangeGuildNameResponseEventHandler>(AnswerID::ChangeGuildNameResponse),
    Received<&Events::ChangeGuildInfoResponseEventHandler>(AnswerID::ChangeGuildInfoResponse),
    Received<&Events::JoinGuildMemberResponseEventHandler>(AnswerID::JoinGuildMemberResponse),
    Received<&Events::DeleteGuildMemberResponseEventHandler>(AnswerID::DeleteGuildMemberResponse),
    Received<&Events::CancelGuildMemberResponseEventHandler>(AnswerID::CancelGuildMemberResponse),
    Received<&Events::AcceptGuildMemberResponseEventHandler>(AnswerID::AcceptGuildMemberResponse),
    Received<&Events::GetGuildHistoryResponseEventHandler>(AnswerID::GetGuildHistoryResponse),
    Received<&Events::ChangeGuildMemberClassResponseEventHandler>(AnswerID::ChangeGuildMemberClassResponse),
    Received<&Events::CancelGuildSendJoinAllResponseEventHandler>(AnswerID::CancelGuildSendJoinAllResponse),
    Received<&Events::JoinGuildAutoResponseEventHandler>(AnswerID::JoinGuildAutoResponse),
    Received<&Events::GetGuildInfoByGuildUIDResponseEventHandler>(AnswerID::GetGuildInfoByGuildIDResponse),
    Received<&Events::GetGuildPointResponseEventHandler>(AnswerID::GetGuildPointResponse),
    Received<&Events::GetGuildInfoResponseEventHandler>(AnswerID::GetGuildInfoResponse),
    Received<&Events::GetGuildUserProfileResponseEventHandler>(AnswerID::GetGuildUserProfileResponse),
    Received<&Events::DeleteGuildReceiveJoinAllResponseEventHandler>(AnswerID::DeleteGuildReceiveJoinAllResponse),
    Received<&Events::AcceptGuildMemberAllResponseEventHandler>(AnswerID::AcceptGuildMemberAllResponse),
    Received<&Events::ReceiveBilliardsRewardResponseEventHandler>(AnswerID::PlayBilliardsRewardResponse),
};

// Looks for the first neighbours whose left ID is greater than or equal to the right one; finding
// none returns the end, and the build goes on. IDs 5, 7, 7 stop it at the pair 7 and 7, a
// duplicate, and 5, 9, 8 stop it at 9 and 8, a wrong order. Checking neighbours is enough, since a
// row in which each ID exceeds the one before has no duplicates anywhere. Insert a new packet at
// the place its ID demands, not simply at the end of its group.
static_assert(std::ranges::adjacent_find(packets, std::ranges::greater_equal(), &CPacketMeta::PacketID) ==
                  std::end(packets),
              "two packets with one ID, or one out of order");

}

// Returns a view of the table itself, with no copy. The array has static storage, so the span and
// pointers to its elements stay valid for the whole run, and they are the same elements that the
// lookups below return.
std::span<const CPacketMeta> CPacketMethodManager::Packets()
{
    return packets;
}

// Sets meta on every path, to the entry or to null, so whatever the caller's pointer held before
// is lost even when the search fails. The result only repeats whether meta is non-null.
bool CPacketMethodManager::TryFindPacketMeta(EPacketID packetID, const CPacketMeta*& meta)
{
    // Binary search for the first entry whose ID is not less than packetID. The empty braces
    // choose the default less-than comparison, and the last argument makes it compare the PacketID
    // of each entry instead of whole entries. It relies on the ascending order asserted above; in
    // an unsorted table it could miss an ID that is present.
    const CPacketMeta* found = std::ranges::lower_bound(packets, packetID, {}, &CPacketMeta::PacketID);
    // A lower bound is not yet a match, so both tests are needed, and in this order. With IDs 10,
    // 20 and 30, a search for 20 stops at 20 and succeeds. A search for 25 stops at 30, and the
    // comparison turns that into null. A search for 35 gives the end, which must not be read, so
    // the first test has to come before the access to PacketID.
    meta = found != std::end(packets) && found->PacketID == packetID ? found : nullptr;
    return meta != nullptr;
}

// Finds the same entries by name instead of ID, with the same contract: meta becomes null when
// nothing matches. The name has to be equal character for character, including case and the
// namespace part.
bool CPacketMethodManager::TryFindPacketMeta(std::string_view packetName, const CPacketMeta*& meta)
{
    // Built by the lambda on the first call and kept from then on. The language guarantees that a
    // local static is initialised once even if several threads arrive together, and being const it
    // is only read afterwards, so lookups need no lock. The keys are views that own no text: the
    // characters returned by Name have to live as long as the map, which means until the program
    // ends.
    static const std::unordered_map<std::string_view, const CPacketMeta*> byName = [] {
        std::unordered_map<std::string_view, const CPacketMeta*> names;
        // The loop variable must be a reference, because its address is stored: with a copy, the
        // map would be left with pointers to a variable that is gone. If two entries shared a
        // name, emplace would keep the first, the one with the lower ID, and ignore the second
        // without a word. The assertion on the table compares IDs only and would not notice that.
        for (const CPacketMeta& packet : packets)
            names.emplace(packet.Name(), &packet);
        return names;
    }();
    // Uses find so that an unknown name leaves the map as it is; the iterator may be read only
    // after the comparison with the end below.
    const auto found = byName.find(packetName);
    meta = found != byName.end() ? found->second : nullptr;
    return meta != nullptr;
}

// Gets from an ID straight to the functions that raise or clear the event. Only the table decides
// the result: true means that the packet has an event, not that anybody has subscribed to it. As
// in the lookups above, the output is overwritten on failure too.
bool CPacketMethodManager::TryFindPacketMethod(EPacketID packetID, const CPacketMethod*& method)
{
    const CPacketMeta* meta = nullptr;
    // The entry is read only when the lookup succeeded, since meta is null otherwise. Null thus
    // comes about in two ways: the ID is not in the table, or its entry was built by Packet and
    // has no event. The ID of the login request takes the second way: its entry is found, but its
    // Method is null.
    method = TryFindPacketMeta(packetID, meta) ? meta->Method : nullptr;
    // False does not say which of the two cases applied; a caller that must tell an unknown ID
    // from a packet without an event has to ask TryFindPacketMeta.
    return method != nullptr;
}

}
