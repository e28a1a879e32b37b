#include "net/packets/CPacketMethodManager.h"

#include "net/packets/AccountPackets.h"
#include "net/packets/BossChallengePackets.h"
#include "net/packets/CharacterPackets.h"
#include "net/packets/CheatPackets.h"
#include "net/packets/EventPackets.h"
#include "net/packets/GuildPackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/MailPackets.h"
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
namespace Answer = Tarnwick::Packet::GS2CPacketData;
namespace AnswerID = Tarnwick::Packet::GS2CPacket;

template <class T>
constexpr CPacketMeta Packet(EPacketID packetID, std::int32_t compressibleSize = 0)
{
    return {packetID, compressibleSize, &engine::RecordOf<T>};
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

    Packet<Answer::CLoginResponse>(AnswerID::LoginResponse),
    Packet<Answer::CNotifyMoneyInfo>(AnswerID::NotifyMoneyInfo),
    Packet<Answer::CNotifyStaminaInfo>(AnswerID::NotifyStaminaInfo),
    Packet<Answer::CNotifyItemEquipListInfo>(AnswerID::NotifyItemEquipListInfo),
    Packet<Answer::CNotifyAttachedItemEquipInfo>(AnswerID::NotifyAttachedItemEquipInfo),
    Packet<Answer::CNotifyItemTicketListInfo>(AnswerID::NotifyItemTicketListInfo),
    Packet<Answer::CNotifyItemMaterialListInfo>(AnswerID::NotifyItemMaterialListInfo),
    Packet<Answer::CNotifyItemPackageListInfo>(AnswerID::NotifyItemPackageListInfo),
    Packet<Answer::COpenShopRandomBoxResponse>(AnswerID::OpenShopRandomBoxResponse),
    Packet<Answer::CNotifyShopRandomBoxListInfo>(AnswerID::NotifyShopRandomBoxListInfo),
    Packet<Answer::CUserLogResponse>(AnswerID::UserLogResponse),
    Packet<Answer::CNotifyExpInfo>(AnswerID::NotifyExpInfo),
    Packet<Answer::CChargeStaminaResponse>(AnswerID::ChargeStaminaResponse),
    Packet<Answer::CNotifyTutorialInfo>(AnswerID::NotifyTutorialInfo),
    Packet<Answer::CCompleteTutorialResponse>(AnswerID::CompleteTutorialResponse),
    Packet<Answer::CEnhanceEquipItemResponse>(AnswerID::EnhanceEquipItemResponse),
    Packet<Answer::CResetEnhanceEquipItemResponse>(AnswerID::ResetEnhanceEquipItemResponse),
    Packet<Answer::CMergeEquipItemResponse>(AnswerID::MergeEquipItemResponse),
    Packet<Answer::CUseItemPackageResponse>(AnswerID::UsePackageResponse),
    Packet<Answer::CAccountLevelupAlert>(AnswerID::AccountLevelupAlert),
    Packet<Answer::CNotifyCoreListInfo>(AnswerID::NotifyCoreListInfo),
    Packet<Answer::CCoreLevelUpResponse>(AnswerID::CoreLevelUpResponse),
    Packet<Answer::CCoreResetResponse>(AnswerID::CoreResetResponse),
    Packet<Answer::CNotifyStageListInfo>(AnswerID::NotifyStageListInfo),
    Packet<Answer::CAttachEquipItemResponse>(AnswerID::AttachEquipItemResponse),
    Packet<Answer::CSubmitReviewResponse>(AnswerID::SubmitReviewResponse),
    Packet<Answer::CStartStageResponse>(AnswerID::StartStageResponse),
    Packet<Answer::CFinishStageResponse>(AnswerID::FinishStageResponse),
    Packet<Answer::CNotifyContentsUnlockListInfo>(AnswerID::NotifyContentsUnlockListInfo),
    Packet<Answer::CReceiveStageAutoIdleResponse>(AnswerID::ReceiveStageAutoIdleResponse),
    Packet<Answer::CReceiveStageFastIdleResponse>(AnswerID::ReceiveStageFastIdleResponse),
    Packet<Answer::CNotifyStageIdleInfo>(AnswerID::NotifyStageIdleInfo),
    Packet<Answer::CRefreshStageAutoIdleResponse>(AnswerID::RefreshStageAutoIdleResponse),
    Packet<Answer::CResurrectResponse>(AnswerID::ResurrectResponse),
    Packet<Answer::CNotifyPointStepListInfo>(AnswerID::NotifyPointStepListInfo),
    Packet<Answer::CRewardPointStepResponse>(AnswerID::RewardPointStepResponse),
    Packet<Answer::CNotifyQuestListInfo>(AnswerID::NotifyQuestListInfo),
    Packet<Answer::CRewardQuestResponse>(AnswerID::RewardQuestResponse),
    Packet<Answer::CNotifyAttendanceListInfo>(AnswerID::NotifyAttendanceListInfo),
    Packet<Answer::CRewardAttendanceResponse>(AnswerID::RewardAttendanceResponse),
    Packet<Answer::CGetUserInfoResponse>(AnswerID::GetUserInfoResponse),
    Packet<Answer::CGetTutorialInfoResponse>(AnswerID::GetTutorialInfoResponse),
    Packet<Answer::CCheatResponse>(AnswerID::CheatResponse),
    Packet<Answer::CSelectCharacterResponse>(AnswerID::SelectCharacterResponse),
    Packet<Answer::CNotifyEternalStateInfo>(AnswerID::NotifyEternalStateInfo),
    Packet<Answer::CLinkAuthResponse>(AnswerID::LinkAuthResponse),
    Packet<Answer::CGetUserSimpleInfoResponse>(AnswerID::GetUserSimpleInfoResponse),
    Packet<Answer::CCheckPurchaseProductResponse>(AnswerID::CheckPurchaseProductResponse),
    Packet<Answer::CPurchaseProductResponse>(AnswerID::PurchaseProductResponse),
    Packet<Answer::CRefreshDailyShopRandomProductResponse>(AnswerID::RefreshDailyShopRandomProductResponse),
    Packet<Answer::CRewardFirstInAppPurchseResponse>(AnswerID::RewardFirstInAppPurchseResponse),
    Packet<Answer::CNotifyShopProductListInfo>(AnswerID::NotifyShopProductListInfo),
    Packet<Answer::CNotifyDailyShopRandomProductListInfo>(AnswerID::NotifyDailyShopRandomProductListInfo),
    Packet<Answer::CNotifyFirstIAPRewardedInfo>(AnswerID::NotifyFirstIAPRewardedInfo),
    Packet<Answer::CNotifyHotDealPackageShopProductListInfo>(AnswerID::NotifyHotDealPackageShopProductListInfo),
    Packet<Answer::CNotifyUserPUInfo>(AnswerID::NotifyUserPUInfo),
    Packet<Answer::CChangeShopProductSelectPackageResponse>(AnswerID::ChangeShopProductSelectPackageResponse),
    Packet<Answer::CNotifyPostInfo>(AnswerID::NotifyPostInfo),
    Packet<Answer::CReceivePostRewardResponse>(AnswerID::ReceivePostRewardResponse),
    Packet<Answer::CReadPostResponse>(AnswerID::ReadPostResponse),
    Packet<Answer::CDeletePostResponse>(AnswerID::DeletePostResponse),
    Packet<Answer::CRefreshPostResponse>(AnswerID::RefreshPostResponse),
    Packet<Answer::CRewardStageStarMissionResponse>(AnswerID::RewardStageStarMissionResponse),
    Packet<Answer::CLevelUpCharacterResponse>(AnswerID::LevelUpCharacterResponse),
    Packet<Answer::CNotifyCharacterInfo>(AnswerID::NotifyCharacterInfo),
    Packet<Answer::CCheckPurchaseCharacterResponse>(AnswerID::CheckPurchaseCharacterResponse),
    Packet<Answer::CPurchaseCharacterResponse>(AnswerID::PurchaseCharacterResponse),
    Packet<Answer::CChangePushConfigResponse>(AnswerID::ChangePushConfigResponse),
    Packet<Answer::CNotifyPushConfigInfo>(AnswerID::NotifyPushConfigInfo),
    Packet<Answer::CNotifyUserStageTryInfo>(AnswerID::NotifyUserStageTryInfo),
    Packet<Answer::CReleaseUserStageTryRecordResponse>(AnswerID::ReleaseUserStageTryRecordResponse),
    Packet<Answer::CCheckStageContinuableResponse>(AnswerID::CheckStageContinuableResponse),
    Packet<Answer::CNotifyShopCosmicCubePickUpInfo>(AnswerID::NotifyShopCosmicCubePickUpInfo),
    Packet<Answer::CChangeShopCosmicCubePickUpResponse>(AnswerID::ChangeShopCosmicCubePickUpResponse),
    Packet<Answer::CProgressContentJoinQuestResponse>(AnswerID::ProgressContentJoinQuestResponse),
    Packet<Answer::CNotifyBattlePassInfo>(AnswerID::NotifyBattlePassInfo),
    Packet<Answer::CRewardBattlePassResponse>(AnswerID::RewardBattlePassResponse),
    Packet<Answer::CChargeBattlePassPointResponse>(AnswerID::ChargeBattlePassPointResponse),
    Packet<Answer::CNotifyActiveCouponInfo>(AnswerID::NotifyActiveCouponInfo),
    Packet<Answer::CAlertShopProductInfo>(AnswerID::AlertShopProductInfo),
    Packet<Answer::CContinueStageResponse>(AnswerID::ContinueStageResponse),
    Packet<Answer::CNotifySubscriptionInfo>(AnswerID::NotifySubscriptionInfo),
    Packet<Answer::CAlertSubscriptionRewardInfo>(AnswerID::AlertSubscriptionRewardInfo),
    Packet<Answer::CRefreshDailyContentsResponse>(AnswerID::RefreshDailyContentsResponse),
    Packet<Answer::CNotifyStageEventAdViewInfo>(AnswerID::NotifyStageEventAdViewInfo),
    Packet<Answer::CNotifyStageEventDungeonCoinInfo>(AnswerID::NotifyStageEventCoinInfo),
    Packet<Answer::CNotifyItemKeyListInfo>(AnswerID::NotifyItemKeyInfo),
    Packet<Answer::CNotifyUserEventInfo>(AnswerID::NotifyUserEventList),
    Packet<Answer::CCheckEventEndStateResponse>(AnswerID::CheckEventEndStateResponse),
    Packet<Answer::CChangeEquipItemLockResponse>(AnswerID::ChangeEquipItemLockResponse),
    Packet<Answer::CHeartBeatResponse>(AnswerID::HeartBeatResponse),
    Packet<Answer::CRejectUser>(AnswerID::RejectUser),
    Packet<Answer::CReconnectUser>(AnswerID::ReconnectUser),
    Packet<Answer::CChangeUserNicknameResponse>(AnswerID::ChangeUserNicknameResponse),
    Packet<Answer::CAttachUserItemProfileResponse>(AnswerID::AttachUserItemProfileResponse),
    Packet<Answer::CNotifyUserProfileInfo>(AnswerID::NotifyUserProfileInfo),
    Packet<Answer::CAnotherUserProfileInfoResponse>(AnswerID::AnotherUserProfileInfoResponse),
    Packet<Answer::CNotifyUserItemProfileListInfo>(AnswerID::NotifyUserItemProfileListInfo),
    Packet<Answer::CNotifyUserItemProfileAttached>(AnswerID::NotifyUserItemProfileAttached),
    Packet<Answer::CNotifyUserProfileRecordInfo>(AnswerID::NotifyUserProfileRecordInfo),
    Packet<Answer::CUpgradeEquipItemResponse>(AnswerID::UpgradeEquipItemResponse),
    Packet<Answer::CPurchaseEventCurrencyResponse>(AnswerID::PurchaseEventCurrencyResponse),
    Packet<Answer::CPlayLuckyDrawResponse>(AnswerID::PlayLuckyDrawResponse),
    Packet<Answer::CNotifyResetCurrencyInfo>(AnswerID::NotifyResetCurrencynfo),
    Packet<Answer::CNotifyLuckyDrawEventInfo>(AnswerID::NotifyLuckyDrawEventInfo),
    Packet<Answer::CNotifyRelayQuestEventInfo>(AnswerID::NotifyRelayQuestEventInfo),
    Packet<Answer::CNotifyItemETCListInfo>(AnswerID::NotifyItemETCListInfo),
    Packet<Answer::CNotifyRouletteInfo>(AnswerID::NotifyRouletteInfo),
    Packet<Answer::CSpinRouletteResponse>(AnswerID::SpinRouletteResponse),
    Packet<Answer::CJoinBossChallengeResponse>(AnswerID::JoinBossChallengeResponse),
    Packet<Answer::CSearchBossChallengeRankingResponse>(AnswerID::SearchBossChallengeRankingResponse),
    Packet<Answer::CGetBossChallengeRankerInfoResponse>(AnswerID::GetBossChallengeRankerInfoResponse),
    Packet<Answer::CSweepBossChallengeStageResponse>(AnswerID::SweepBossChallengeStageResponse),
    Packet<Answer::CNotifyBossChallengeParticipationInfo>(AnswerID::NotifyBossChallengeParticipationInfo),
    Packet<Answer::CNotifyBossChallengeBestRecordInfo>(AnswerID::NotifyBossChallengeBestRecordInfo),
    Packet<Answer::CGetGuildBundleResponse>(AnswerID::GetGuildBundleResponse),
    Packet<Answer::CGetGuildSendedJoinResponse>(AnswerID::GetGuildSendedJoinResponse),
    Packet<Answer::CGetGuildReceivedJoinResponse>(AnswerID::GetGuildReceivedJoinResponse),
    Packet<Answer::CGetGuildRecommendResponse>(AnswerID::GetGuildRecommendResponse),
    Packet<Answer::CSearchGuildResponse>(AnswerID::SearchGuildResponse),
    Packet<Answer::CCreateGuildResponse>(AnswerID::CreateGuildResponse),
    Packet<Answer::CChangeGuildNameResponse>(AnswerID::ChangeGuildNameResponse),
    Packet<Answer::CChangeGuildInfoResponse>(AnswerID::ChangeGuildInfoResponse),
    Packet<Answer::CJoinGuildMemberResponse>(AnswerID::JoinGuildMemberResponse),
    Packet<Answer::CDeleteGuildMemberResponse>(AnswerID::DeleteGuildMemberResponse),
    Packet<Answer::CCancelGuildMemberResponse>(AnswerID::CancelGuildMemberResponse),
    Packet<Answer::CAcceptGuildMemberResponse>(AnswerID::AcceptGuildMemberResponse),
    Packet<Answer::CGetGuildHistoryResponse>(AnswerID::GetGuildHistoryResponse),
    Packet<Answer::CChangeGuildMemberClassResponse>(AnswerID::ChangeGuildMemberClassResponse),
    Packet<Answer::CCancelGuildSendJoinAllResponse>(AnswerID::CancelGuildSendJoinAllResponse),
    Packet<Answer::CJoinGuildAutoResponse>(AnswerID::JoinGuildAutoResponse),
    Packet<Answer::CGetGuildInfoByGuildIDResponse>(AnswerID::GetGuildInfoByGuildIDResponse),
    Packet<Answer::CGetGuildPointResponse>(AnswerID::GetGuildPointResponse),
    Packet<Answer::CGetGuildInfoResponse>(AnswerID::GetGuildInfoResponse),
    Packet<Answer::CGetGuildUserProfileResponse>(AnswerID::GetGuildUserProfileResponse),
    Packet<Answer::CDeleteGuildReceiveJoinAllResponse>(AnswerID::DeleteGuildReceiveJoinAllResponse),
    Packet<Answer::CAcceptGuildMemberAllResponse>(AnswerID::AcceptGuildMemberAllResponse),
    Packet<Answer::CReceiveBilliardsRewardResponse>(AnswerID::PlayBilliardsRewardResponse),
};

static_assert(std::ranges::adjacent_find(packets, std::ranges::greater_equal(), &CPacketMeta::PacketID) ==
                  std::end(packets),
              "two packets with one ID, or one out of order");

}

bool CPacketMethodManager::TryFindPacketMeta(EPacketID packetID, const CPacketMeta*& meta)
{
    const CPacketMeta* found = std::ranges::lower_bound(packets, packetID, {}, &CPacketMeta::PacketID);
    meta = found != std::end(packets) && found->PacketID == packetID ? found : nullptr;
    return meta != nullptr;
}

bool CPacketMethodManager::TryFindPacketMeta(std::string_view packetName, const CPacketMeta*& meta)
{
    static const std::unordered_map<std::string_view, const CPacketMeta*> byName = [] {
        std::unordered_map<std::string_view, const CPacketMeta*> names;
        for (const CPacketMeta& packet : packets)
            names.emplace(packet.Name(), &packet);
        return names;
    }();
    const auto found = byName.find(packetName);
    meta = found != byName.end() ? found->second : nullptr;
    return meta != nullptr;
}

}
