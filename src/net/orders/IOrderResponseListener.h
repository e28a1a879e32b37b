#pragma once

#include <memory>
#include <string>

namespace Tarnwick::Shared {

struct CBanInfo;

}

namespace Tarnwick::Network {

struct IOrderData;

namespace OrderListen {

struct CUserOftenPushConfig;
struct CUserOftenAccountExp;
struct CUserDeltaAccountLevel;
struct CUserOftenStamina;
struct CUserOftenCurrency;
struct CUserOftenResetCurrency;
struct CUserOftenEquips;
struct CUserOftenStackItems;
struct CUserOftenKey;
struct CUserOftenAttendance;
struct CUserOftenQuest;
struct CUserOftenEntireQuest;
struct CUserOftenPickRandomBox;
struct CUserSOftenShopCurrency;
struct CUserOftenShopStage;
struct CUserOftenShopEventDungeon;
struct CUserOftenShopBossChallenge;
struct CUserOftenShopGuild;
struct CUserOftenShopHotDeal;
struct CUserOftenShopEventRelay;
struct CUserOftenEventCurrencyShop;
struct CUserOftenShopDailyMarket;
struct CUserOftenPackageShopState;
struct CUserOftenPointStep;
struct CUserOftenMail;
struct CUserOftenStageInfo;
struct CUserOftenFirstIAPRewardInfo;
struct CUserOftenCharacterInfo;
struct CUserOftenBattlePassInfo;
struct CUserOftenEventInfo;
struct CUserOftenEventRelayQuest;
struct CUserOftenEventLuckyDraw;
struct CUserOftenSubscription;
struct CUserOftenEventDungeonMode;
struct CUserOftenEventDungeonAds;
struct CUserOftenBossChallengeParticipation;
struct CUserOftenBossChallengeRoundRecord;
struct CNoticeUnlockContents;
struct COnAlertSubscriptionRewards;
struct COnAlertShopHotDeal;
struct CAnotherDeviceConnectedResponse;
struct CUserLoginResponse;
struct CGetUserInfoResponse;
struct CChangePushConfigResponse;
struct CLinkAuthResponse;
struct CUnLinkAuthResponse;
struct CLogOutAuthResponse;
struct CLinkAuthSuccessNotiResponse;
struct CEnterStageResponse;
struct CResurrectionResponse;
struct CCompleteStageResponse;
struct CGiveUpStageNoticeResponse;
struct CStageStarRewardResponse;
struct CRefreshStageIdle;
struct CUserStageIdleResponse;
struct CChargeStaminaResponse;
struct CAppRateResponse;
struct CEquipAutoInstallResponse;
struct CEquipInstallResponse;
struct CEquipLevelUpResponse;
struct CEquipRecycleResponse;
struct CEquipGradeUpByMergeResponse;
struct CEquipGradeUpByMergeAutoResponse;
struct CEquipLockResponse;
struct CEquipGradeUpByUpgradeResponse;
struct CCoreLevelUpResponse;
struct CCoreRecycleResponse;
struct CFirstIAPRewardResponse;
struct CShopBoxResponse;
struct CPickRandomBoxResponse;
struct CShopProductIAPSafeCheckResponse;
struct CShopProductResponse;
struct CShopPackageProgressRewardResponse;
struct CShopDailyMarketRefreshResponse;
struct CUseItemPackageResponse;
struct CGetAttendanceRewardResponse;
struct CSimpleCheatResponse;
struct CCheatEliminateEquipResponse;
struct CCheatFullOpenStageResponse;
struct CCheatExpandStageIdleTimeResponse;
struct CCheatCoreResponse;
struct CCheckStageContinuableResponse;
struct CQuestRewardResponse;
struct CPurchaseResetCurrencyResponse;
struct CCharacterSelectResponse;
struct CCharacterLevelUpResponse;
struct CCharacterBuyCheckIAPResponse;
struct CCharacterBuyResponse;
struct CMailReadResponse;
struct CMailRewardResponse;
struct CMailDeleteResponse;
struct CMailRefreshResponse;
struct CNotiRefreshEndEventResponse;
struct CContentsJoinResponse;
struct CBattlePassAdViewResponse;
struct CBattlePassJumpStepResponse;
struct CBattlePassRewardResponse;
struct CContinueStageResponse;
struct CNoticeAfterResetTimeResponse;
struct CNotifyItemETCListInfo;
struct CNotifyRouletteInfo;
struct CSpinRouletteResponse;
struct CPlayBilliardsRewardResponse;
struct CNotifyUserProfileInfoResponse;
struct CNotifyUserProfileRecordInfoResponse;
struct CNotifyUserItemProfileListInfoResponse;
struct CNotifyUserItemProfileAttachedResponse;
struct CChangeUserNicknameResponse;
struct CAttachUserItemProfileResponse;
struct CEventGameProgressRewardResponse;
struct CPlayLuckyDrawResponse;
struct CJoinBossChallengeResponse;
struct CSweepBossChallengeResponse;
struct CSearchBossChallengeRankingResponse;
struct CGetBossChallengeRankerInfoResponse;
struct CGuildBundleResponse;
struct CGuildSendedJoinResponse;
struct CGuildRecommendResponse;
struct CGuildSearchResponse;
struct CGuildCreateResponse;
struct CGuildChangeNameResponse;
struct CGuildChangeInfoResponse;
struct CGuildJoinMemberResponse;
struct CGuildDeleteMemberResponse;
struct CGuildCancelMemberResponse;
struct CGuildAcceptMemberResponse;
struct CGuildHistoryResponse;
struct CGuildReceivedJoinResponse;
struct CGuildChangeClassResponse;
struct CGuildCancelSendJoinAllResponse;
struct CGuildAutoJoinResponse;
struct CGuildInfoByGuildUIDResponse;
struct CGuildPointResponse;
struct CGuildInfoResponse;
struct CGuildDeleteReceiveJoinAllResponse;
struct CGuildAcceptMemberAllResponse;
struct CGuildUserProfileResponse;

}

// The one receiver of all results. Records come one at a time, in the order of the answer; the listener may keep them.
class IOrderResponseListener
{
public:
    virtual ~IOrderResponseListener() = default;

    // Hears a record: EndOrder, and then the operation of its kind.
    virtual void Receive(const std::shared_ptr<IOrderData>& record);

    virtual void EndOrder(const IOrderData& order) = 0;
    virtual void OftenPushConfig(const std::shared_ptr<OrderListen::CUserOftenPushConfig>& result) = 0;
    virtual void OftenAccountExp(const std::shared_ptr<OrderListen::CUserOftenAccountExp>& result) = 0;
    virtual void ResultDeltaAccountLevel(const std::shared_ptr<OrderListen::CUserDeltaAccountLevel>& result) = 0;
    virtual void OftenStamina(const std::shared_ptr<OrderListen::CUserOftenStamina>& result) = 0;
    virtual void OftenCurrency(const std::shared_ptr<OrderListen::CUserOftenCurrency>& result) = 0;
    virtual void OftenResetCurrency(const std::shared_ptr<OrderListen::CUserOftenResetCurrency>& result) = 0;
    virtual void OftenEquips(const std::shared_ptr<OrderListen::CUserOftenEquips>& result) = 0;
    virtual void OftenStackItems(const std::shared_ptr<OrderListen::CUserOftenStackItems>& result) = 0;
    virtual void OftenKeyItems(const std::shared_ptr<OrderListen::CUserOftenKey>& result) = 0;
    virtual void OftenAttendance(const std::shared_ptr<OrderListen::CUserOftenAttendance>& result) = 0;
    virtual void OftenUpdateQuest(const std::shared_ptr<OrderListen::CUserOftenQuest>& result) = 0;
    virtual void OftenEntireQuest(const std::shared_ptr<OrderListen::CUserOftenEntireQuest>& result) = 0;
    virtual void OftenPickRandomBox(const std::shared_ptr<OrderListen::CUserOftenPickRandomBox>& result) = 0;
    virtual void OftenShopCurrency(const std::shared_ptr<OrderListen::CUserSOftenShopCurrency>& result) = 0;
    virtual void OftenShopStage(const std::shared_ptr<OrderListen::CUserOftenShopStage>& result) = 0;
    virtual void OftenShopEventDungeon(const std::shared_ptr<OrderListen::CUserOftenShopEventDungeon>& result) = 0;
    virtual void OftenShopBossChallenge(const std::shared_ptr<OrderListen::CUserOftenShopBossChallenge>& result) = 0;
    virtual void OftenShopGuild(const std::shared_ptr<OrderListen::CUserOftenShopGuild>& result) = 0;
    virtual void OftenShopHotDeal(const std::shared_ptr<OrderListen::CUserOftenShopHotDeal>& result) = 0;
    virtual void OftenShopEventRelay(const std::shared_ptr<OrderListen::CUserOftenShopEventRelay>& result) = 0;
    virtual void OftenEventCurrencyShop(const std::shared_ptr<OrderListen::CUserOftenEventCurrencyShop>& result) = 0;
    virtual void OftenShopDailyMarket(const std::shared_ptr<OrderListen::CUserOftenShopDailyMarket>& result) = 0;
    virtual void OftenShopPackageMarket(const std::shared_ptr<OrderListen::CUserOftenPackageShopState>& result) = 0;
    virtual void OftenPointStep(const std::shared_ptr<OrderListen::CUserOftenPointStep>& result) = 0;
    virtual void OftenMail(const std::shared_ptr<OrderListen::CUserOftenMail>& result) = 0;
    virtual void OftenStageInfo(const std::shared_ptr<OrderListen::CUserOftenStageInfo>& result) = 0;
    virtual void OftenFirstIAPRewardInfo(const std::shared_ptr<OrderListen::CUserOftenFirstIAPRewardInfo>& result) = 0;
    virtual void OftenCharacterInfo(const std::shared_ptr<OrderListen::CUserOftenCharacterInfo>& result) = 0;
    virtual void OftenBattlePassInfo(const std::shared_ptr<OrderListen::CUserOftenBattlePassInfo>& result) = 0;
    virtual void OftenEventInfo(const std::shared_ptr<OrderListen::CUserOftenEventInfo>& result) = 0;
    virtual void OftenEventRelayQuest(const std::shared_ptr<OrderListen::CUserOftenEventRelayQuest>& result) = 0;
    virtual void OftenEventLuckyDraw(const std::shared_ptr<OrderListen::CUserOftenEventLuckyDraw>& result) = 0;
    virtual void OftenSubscriptionInfo(const std::shared_ptr<OrderListen::CUserOftenSubscription>& result) = 0;
    virtual void OftenEventDungeonMode(const std::shared_ptr<OrderListen::CUserOftenEventDungeonMode>& result) = 0;
    virtual void OftenEventDungeonAds(const std::shared_ptr<OrderListen::CUserOftenEventDungeonAds>& result) = 0;
    virtual void OftenBossChallengeParticipation(
        const std::shared_ptr<OrderListen::CUserOftenBossChallengeParticipation>& result) = 0;
    virtual void
    OftenBossChallengeRoundRecord(const std::shared_ptr<OrderListen::CUserOftenBossChallengeRoundRecord>& result) = 0;
    virtual void NoticeUnlockContents(const std::shared_ptr<OrderListen::CNoticeUnlockContents>& result) = 0;
    virtual void AlertSubscriptionRewards(const std::shared_ptr<OrderListen::COnAlertSubscriptionRewards>& result) = 0;
    virtual void AlertShopHotDeal(const std::shared_ptr<OrderListen::COnAlertShopHotDeal>& result) = 0;
    virtual void
    AnotherDeviceConnectedResponse(const std::shared_ptr<OrderListen::CAnotherDeviceConnectedResponse>& result) = 0;
    virtual void UserLoginResponse(const std::shared_ptr<OrderListen::CUserLoginResponse>& result) = 0;
    virtual void GetUserInfoResponse(const std::shared_ptr<OrderListen::CGetUserInfoResponse>& result) = 0;
    virtual void ChangePushResponse(const std::shared_ptr<OrderListen::CChangePushConfigResponse>& result) = 0;
    virtual void LinkAuthResponse(const std::shared_ptr<OrderListen::CLinkAuthResponse>& result) = 0;
    virtual void UnLinkAuthResponse(const std::shared_ptr<OrderListen::CUnLinkAuthResponse>& result) = 0;
    virtual void LogOutAuthResponse(const std::shared_ptr<OrderListen::CLogOutAuthResponse>& result) = 0;
    virtual void
    LinkAuthSuccessNotiResponse(const std::shared_ptr<OrderListen::CLinkAuthSuccessNotiResponse>& result) = 0;
    virtual void EnterStageResponse(const std::shared_ptr<OrderListen::CEnterStageResponse>& result) = 0;
    virtual void ResurrectionResponse(const std::shared_ptr<OrderListen::CResurrectionResponse>& result) = 0;
    virtual void CompleteStageResponse(const std::shared_ptr<OrderListen::CCompleteStageResponse>& result) = 0;
    virtual void GiveUpStageNoticeResponse(const std::shared_ptr<OrderListen::CGiveUpStageNoticeResponse>& result) = 0;
    virtual void StageStarRewardResponse(const std::shared_ptr<OrderListen::CStageStarRewardResponse>& result) = 0;
    virtual void RefreshStageIdle(const std::shared_ptr<OrderListen::CRefreshStageIdle>& result) = 0;
    virtual void StageIdleResponse(const std::shared_ptr<OrderListen::CUserStageIdleResponse>& result) = 0;
    virtual void ChargeStaminaResponse(const std::shared_ptr<OrderListen::CChargeStaminaResponse>& result) = 0;
    virtual void AppRateResponse(const std::shared_ptr<OrderListen::CAppRateResponse>& result) = 0;
    virtual void EquipAutoInstallResponse(const std::shared_ptr<OrderListen::CEquipAutoInstallResponse>& result) = 0;
    virtual void EquipInstallResponse(const std::shared_ptr<OrderListen::CEquipInstallResponse>& result) = 0;
    virtual void EquipLevelUpResponse(const std::shared_ptr<OrderListen::CEquipLevelUpResponse>& result) = 0;
    virtual void EquipRecycleResponse(const std::shared_ptr<OrderListen::CEquipRecycleResponse>& result) = 0;
    virtual void
    EquipGradeUpByMergeResponse(const std::shared_ptr<OrderListen::CEquipGradeUpByMergeResponse>& result) = 0;
    virtual void
    EquipGradeUpByMergeAutoResponse(const std::shared_ptr<OrderListen::CEquipGradeUpByMergeAutoResponse>& result) = 0;
    virtual void EquipLockResponse(const std::shared_ptr<OrderListen::CEquipLockResponse>& result) = 0;
    virtual void
    EquipGradeUpByUpgradeResponse(const std::shared_ptr<OrderListen::CEquipGradeUpByUpgradeResponse>& result) = 0;
    virtual void CoreLevelUpResponse(const std::shared_ptr<OrderListen::CCoreLevelUpResponse>& result) = 0;
    virtual void CoreRecycleResponse(const std::shared_ptr<OrderListen::CCoreRecycleResponse>& result) = 0;
    virtual void FirstIAPRewardResponse(const std::shared_ptr<OrderListen::CFirstIAPRewardResponse>& result) = 0;
    virtual void ShopBoxResponse(const std::shared_ptr<OrderListen::CShopBoxResponse>& result) = 0;
    virtual void PickRandomBoxResponse(const std::shared_ptr<OrderListen::CPickRandomBoxResponse>& result) = 0;
    virtual void
    ShopProductIAPSafeCheckResponse(const std::shared_ptr<OrderListen::CShopProductIAPSafeCheckResponse>& result) = 0;
    virtual void ShopProductResponse(const std::shared_ptr<OrderListen::CShopProductResponse>& result) = 0;
    virtual void ShopPackageProgressRewardResponse(
        const std::shared_ptr<OrderListen::CShopPackageProgressRewardResponse>& result) = 0;
    virtual void
    ShopDailyShopRefreshResponse(const std::shared_ptr<OrderListen::CShopDailyMarketRefreshResponse>& result) = 0;
    virtual void UseItemPackResponse(const std::shared_ptr<OrderListen::CUseItemPackageResponse>& result) = 0;
    virtual void
    DailyAttendanceRewardResponse(const std::shared_ptr<OrderListen::CGetAttendanceRewardResponse>& result) = 0;
    virtual void SimpleCheatResponse(const std::shared_ptr<OrderListen::CSimpleCheatResponse>& result) = 0;
    virtual void
    CheatEliminateEquipsResponse(const std::shared_ptr<OrderListen::CCheatEliminateEquipResponse>& result) = 0;
    virtual void
    CheatFullOpenStageResponse(const std::shared_ptr<OrderListen::CCheatFullOpenStageResponse>& result) = 0;
    virtual void
    CheatExpandStageIdleTimeResponse(const std::shared_ptr<OrderListen::CCheatExpandStageIdleTimeResponse>& result) = 0;
    virtual void CheatCoreResponse(const std::shared_ptr<OrderListen::CCheatCoreResponse>& result) = 0;
    virtual void
    CheckStageContinuableResponse(const std::shared_ptr<OrderListen::CCheckStageContinuableResponse>& result) = 0;
    virtual void QuestRewardResponse(const std::shared_ptr<OrderListen::CQuestRewardResponse>& result) = 0;
    virtual void
    PurchaseResetCurrencyResponse(const std::shared_ptr<OrderListen::CPurchaseResetCurrencyResponse>& result) = 0;
    virtual void CharacterSelectResponse(const std::shared_ptr<OrderListen::CCharacterSelectResponse>& result) = 0;
    virtual void CharacterLevelUpResponse(const std::shared_ptr<OrderListen::CCharacterLevelUpResponse>& result) = 0;
    virtual void
    CharacterBuyCheckIAPResponse(const std::shared_ptr<OrderListen::CCharacterBuyCheckIAPResponse>& result) = 0;
    virtual void CharacterBuyResponse(const std::shared_ptr<OrderListen::CCharacterBuyResponse>& result) = 0;
    virtual void MailReadResponse(const std::shared_ptr<OrderListen::CMailReadResponse>& result) = 0;
    virtual void MailRewardResponse(const std::shared_ptr<OrderListen::CMailRewardResponse>& result) = 0;
    virtual void MailDeleteResponse(const std::shared_ptr<OrderListen::CMailDeleteResponse>& result) = 0;
    virtual void MailRefreshResponse(const std::shared_ptr<OrderListen::CMailRefreshResponse>& result) = 0;
    virtual void
    NotiRefreshEndEventResponse(const std::shared_ptr<OrderListen::CNotiRefreshEndEventResponse>& result) = 0;
    virtual void ContentsJoinResponse(const std::shared_ptr<OrderListen::CContentsJoinResponse>& result) = 0;
    virtual void BattlePassAdviewResponse(const std::shared_ptr<OrderListen::CBattlePassAdViewResponse>& result) = 0;
    virtual void
    BattlePassStepJumpResponse(const std::shared_ptr<OrderListen::CBattlePassJumpStepResponse>& result) = 0;
    virtual void BattlePassRewardResponse(const std::shared_ptr<OrderListen::CBattlePassRewardResponse>& result) = 0;
    virtual void ContinueStageResponse(const std::shared_ptr<OrderListen::CContinueStageResponse>& result) = 0;
    virtual void
    NoticeAfterResetTimeResponse(const std::shared_ptr<OrderListen::CNoticeAfterResetTimeResponse>& result) = 0;
    virtual void NotifyItemETCListInfo(const std::shared_ptr<OrderListen::CNotifyItemETCListInfo>& result) = 0;
    virtual void NotifyRouletteInfo(const std::shared_ptr<OrderListen::CNotifyRouletteInfo>& result) = 0;
    virtual void SpinRouletteResponse(const std::shared_ptr<OrderListen::CSpinRouletteResponse>& result) = 0;
    virtual void
    PlayBilliardsRewardResponse(const std::shared_ptr<OrderListen::CPlayBilliardsRewardResponse>& result) = 0;
    virtual void
    NotifyUserProfileInfoResponse(const std::shared_ptr<OrderListen::CNotifyUserProfileInfoResponse>& result) = 0;
    virtual void NotifyUserProfileRecordInfoResponse(
        const std::shared_ptr<OrderListen::CNotifyUserProfileRecordInfoResponse>& result) = 0;
    virtual void NotifyUserItemProfileListInfoResponse(
        const std::shared_ptr<OrderListen::CNotifyUserItemProfileListInfoResponse>& result) = 0;
    virtual void NotifyUserItemProfileAttachedResponse(
        const std::shared_ptr<OrderListen::CNotifyUserItemProfileAttachedResponse>& result) = 0;
    virtual void
    ChangeUserNicknameResponse(const std::shared_ptr<OrderListen::CChangeUserNicknameResponse>& result) = 0;
    virtual void
    AttachUserItemProfileResponse(const std::shared_ptr<OrderListen::CAttachUserItemProfileResponse>& result) = 0;
    // The player must log in again.
    virtual void OnReconnect() = 0;
    virtual void OnRejectUser(const Shared::CBanInfo& banInfo) = 0;
    // The server has begun to count a battle, which it knows by the token.
    virtual void KeepStageTry(const std::string& token) = 0;
    virtual void
    EventGameProgressRewardResponse(const std::shared_ptr<OrderListen::CEventGameProgressRewardResponse>& result) = 0;
    virtual void PlayLuckyDrawResponse(const std::shared_ptr<OrderListen::CPlayLuckyDrawResponse>& result) = 0;
    virtual void JoinBossChallengeResponse(const std::shared_ptr<OrderListen::CJoinBossChallengeResponse>& result) = 0;
    virtual void
    SweepBossChallengeResponse(const std::shared_ptr<OrderListen::CSweepBossChallengeResponse>& result) = 0;
    virtual void SearchBossChallengeRankingResponse(
        const std::shared_ptr<OrderListen::CSearchBossChallengeRankingResponse>& result) = 0;
    virtual void GetBossChallengeRankerInfoResponse(
        const std::shared_ptr<OrderListen::CGetBossChallengeRankerInfoResponse>& result) = 0;
    virtual void GuildBundleResponse(const std::shared_ptr<OrderListen::CGuildBundleResponse>& result) = 0;
    virtual void GuildSendedJoinResponse(const std::shared_ptr<OrderListen::CGuildSendedJoinResponse>& result) = 0;
    virtual void GuildRecommendResponse(const std::shared_ptr<OrderListen::CGuildRecommendResponse>& result) = 0;
    virtual void GuildSearchResponse(const std::shared_ptr<OrderListen::CGuildSearchResponse>& result) = 0;
    virtual void GuildCreateResponse(const std::shared_ptr<OrderListen::CGuildCreateResponse>& result) = 0;
    virtual void GuildChangeNameResponse(const std::shared_ptr<OrderListen::CGuildChangeNameResponse>& result) = 0;
    virtual void GuildChangeInfoResponse(const std::shared_ptr<OrderListen::CGuildChangeInfoResponse>& result) = 0;
    virtual void GuildJoinMemberResponse(const std::shared_ptr<OrderListen::CGuildJoinMemberResponse>& result) = 0;
    virtual void GuildDeleteMemberResponse(const std::shared_ptr<OrderListen::CGuildDeleteMemberResponse>& result) = 0;
    virtual void GuildCancelMemberResponse(const std::shared_ptr<OrderListen::CGuildCancelMemberResponse>& result) = 0;
    virtual void GuildAcceptMemberResponse(const std::shared_ptr<OrderListen::CGuildAcceptMemberResponse>& result) = 0;
    virtual void GuildHistoryResponse(const std::shared_ptr<OrderListen::CGuildHistoryResponse>& result) = 0;
    virtual void GuildReceivedJoinResponse(const std::shared_ptr<OrderListen::CGuildReceivedJoinResponse>& result) = 0;
    virtual void GuildChangeClassResponse(const std::shared_ptr<OrderListen::CGuildChangeClassResponse>& result) = 0;
    virtual void
    GuildCancelSendJoinAllResponse(const std::shared_ptr<OrderListen::CGuildCancelSendJoinAllResponse>& result) = 0;
    virtual void GuildAutoJoinResponse(const std::shared_ptr<OrderListen::CGuildAutoJoinResponse>& result) = 0;
    virtual void
    GuildInfoByGuildUIDResponse(const std::shared_ptr<OrderListen::CGuildInfoByGuildUIDResponse>& result) = 0;
    virtual void GuildPointResponse(const std::shared_ptr<OrderListen::CGuildPointResponse>& result) = 0;
    virtual void GuildInfoResponse(const std::shared_ptr<OrderListen::CGuildInfoResponse>& result) = 0;
    virtual void GuildDeleteReceiveJoinAllResponse(
        const std::shared_ptr<OrderListen::CGuildDeleteReceiveJoinAllResponse>& result) = 0;
    virtual void
    GuildAcceptMemberAllResponse(const std::shared_ptr<OrderListen::CGuildAcceptMemberAllResponse>& result) = 0;
    virtual void GuildUserProfileResponse(const std::shared_ptr<OrderListen::CGuildUserProfileResponse>& result) = 0;
};

}
