/*
 * Gives the calls of IOrderResponseListener empty bodies, so that a derived class writes just the
 * ones it needs. The class adds no fields and asks for no order of calls; a result that the
 * derived class does not take is dropped without a trace. An override has to repeat the signature
 * exactly and should carry the override keyword: without it, a misspelt name compiles as a new
 * method, and the empty body here goes on being called.
 */
#pragma once

#include "net/orders/IOrderResponseListener.h"

namespace Tarnwick::Network {

// For listeners that care about a few results only.
class EmptyOrderResponseListener : public IOrderResponseListener
{
public:
    // Takes the order by plain reference, unlike the results, so a listener gets no share in its
    // lifetime and copies whatever it needs later.
    void EndOrder(const IOrderData&) override {}
    // Results arrive as shared pointers passed by reference. A listener that keeps one after the
    // call copies the pointer, which keeps the record alive; a stored reference would not.
    void OftenPushConfig(const std::shared_ptr<OrderListen::CUserOftenPushConfig>&) override {}
    void OftenAccountExp(const std::shared_ptr<OrderListen::CUserOftenAccountExp>&) override {}
    // Levels and rewards come in one record, so an override can announce both without waiting for
    // a second call.
    void ResultDeltaAccountLevel(const std::shared_ptr<OrderListen::CUserDeltaAccountLevel>&) override {}
    void OftenStamina(const std::shared_ptr<OrderListen::CUserOftenStamina>&) override {}
    void OftenCurrency(const std::shared_ptr<OrderListen::CUserOftenCurrency>&) override {}
    void OftenResetCurrency(const std::shared_ptr<OrderListen::CUserOftenResetCurrency>&) override {}
    void OftenEquips(const std::shared_ptr<OrderListen::CUserOftenEquips>&) override {}
    void OftenStackItems(const std::shared_ptr<OrderListen::CUserOftenStackItems>&) override {}
    // Method and record names do not always agree, here KeyItems and Key. The parameter type is
    // what an override has to match.
    void OftenKeyItems(const std::shared_ptr<OrderListen::CUserOftenKey>&) override {}
    void OftenAttendance(const std::shared_ptr<OrderListen::CUserOftenAttendance>&) override {}
    void OftenUpdateQuest(const std::shared_ptr<OrderListen::CUserOftenQuest>&) override {}
    void OftenEntireQuest(const std::shared_ptr<OrderListen::CUserOftenEntireQuest>&) override {}
    void OftenPickRandomBox(const std::shared_ptr<OrderListen::CUserOftenPickRandomBox>&) override {}
    // From here to OftenShopPackageMarket, each kind of shop has a call and a record type of its
    // own. A listener for one shop is not troubled by the others, but one that follows all shops
    // has to override each of them.
    void OftenShopCurrency(const std::shared_ptr<OrderListen::CUserSOftenShopCurrency>&) override {}
    void OftenShopStage(const std::shared_ptr<OrderListen::CUserOftenShopStage>&) override {}
    void OftenShopEventDungeon(const std::shared_ptr<OrderListen::CUserOftenShopEventDungeon>&) override {}
    void OftenShopBossChallenge(const std::shared_ptr<OrderListen::CUserOftenShopBossChallenge>&) override {}
    void OftenShopGuild(const std::shared_ptr<OrderListen::CUserOftenShopGuild>&) override {}
    void OftenShopHotDeal(const std::shared_ptr<OrderListen::CUserOftenShopHotDeal>&) override {}
    void OftenShopEventRelay(const std::shared_ptr<OrderListen::CUserOftenShopEventRelay>&) override {}
    void OftenEventCurrencyShop(const std::shared_ptr<OrderListen::CUserOftenEventCurrencyShop>&) override {}
    void OftenShopDailyMarket(const std::shared_ptr<OrderListen::CUserOftenShopDailyMarket>&) override {}
    void OftenShopPackageMarket(const std::shared_ptr<OrderListen::CUserOftenPackageShopState>&) override {}
    void OftenPointStep(const std::shared_ptr<OrderListen::CUserOftenPointStep>&) override {}
    void OftenMail(const std::shared_ptr<OrderListen::CUserOftenMail>&) override {}
    void OftenStageInfo(const std::shared_ptr<OrderListen::CUserOftenStageInfo>&) override {}
    void OftenFirstIAPRewardInfo(const std::shared_ptr<OrderListen::CUserOftenFirstIAPRewardInfo>&) override {}
    // DataList is a map and can bring several characters at once, so an override walks through it
    // and does not expect a single entry.
    void OftenCharacterInfo(const std::shared_ptr<OrderListen::CUserOftenCharacterInfo>&) override {}
    void OftenBattlePassInfo(const std::shared_ptr<OrderListen::CUserOftenBattlePassInfo>&) override {}
    void OftenEventInfo(const std::shared_ptr<OrderListen::CUserOftenEventInfo>&) override {}
    void OftenEventRelayQuest(const std::shared_ptr<OrderListen::CUserOftenEventRelayQuest>&) override {}
    void OftenEventLuckyDraw(const std::shared_ptr<OrderListen::CUserOftenEventLuckyDraw>&) override {}
    void OftenSubscriptionInfo(const std::shared_ptr<OrderListen::CUserOftenSubscription>&) override {}
    void OftenEventDungeonMode(const std::shared_ptr<OrderListen::CUserOftenEventDungeonMode>&) override {}
    void OftenEventDungeonAds(const std::shared_ptr<OrderListen::CUserOftenEventDungeonAds>&) override {}
    // Both parts of the record are optional, and one can come without the other. An override tests
    // each by itself, and does not clear its rankers just because no list was sent.
    void
    OftenBossChallengeParticipation(const std::shared_ptr<OrderListen::CUserOftenBossChallengeParticipation>&) override
    {
    }
    // Holds its data directly and not as an optional, so there is nothing to test before reading.
    void OftenBossChallengeRoundRecord(const std::shared_ptr<OrderListen::CUserOftenBossChallengeRoundRecord>&) override
    {
    }
    // Can name several unlocked contents in one call, and answers no order.
    void NoticeUnlockContents(const std::shared_ptr<OrderListen::CNoticeUnlockContents>&) override {}
    void AlertSubscriptionRewards(const std::shared_ptr<OrderListen::COnAlertSubscriptionRewards>&) override {}
    void AlertShopHotDeal(const std::shared_ptr<OrderListen::COnAlertShopHotDeal>&) override {}
    // Comes in place of the answer that an order was waiting for. A listener that overrides only
    // its own response would not learn of it there; one that blocks input while waiting should
    // take this call as well, so that it can let go.
    void AnotherDeviceConnectedResponse(const std::shared_ptr<OrderListen::CAnotherDeviceConnectedResponse>&) override
    {
    }
    void UserLoginResponse(const std::shared_ptr<OrderListen::CUserLoginResponse>&) override {}
    void GetUserInfoResponse(const std::shared_ptr<OrderListen::CGetUserInfoResponse>&) override {}
    // Brings a code and no settings. The two push switches are in the record of OftenPushConfig,
    // which a listener that shows them overrides too.
    void ChangePushResponse(const std::shared_ptr<OrderListen::CChangePushConfigResponse>&) override {}
    void LinkAuthResponse(const std::shared_ptr<OrderListen::CLinkAuthResponse>&) override {}
    void UnLinkAuthResponse(const std::shared_ptr<OrderListen::CUnLinkAuthResponse>&) override {}
    // The record names the sign-in for the next start, so an override need not remember what the
    // request asked for.
    void LogOutAuthResponse(const std::shared_ptr<OrderListen::CLogOutAuthResponse>&) override {}
    void LinkAuthSuccessNotiResponse(const std::shared_ptr<OrderListen::CLinkAuthSuccessNotiResponse>&) override {}
    void EnterStageResponse(const std::shared_ptr<OrderListen::CEnterStageResponse>&) override {}
    void ResurrectionResponse(const std::shared_ptr<OrderListen::CResurrectionResponse>&) override {}
    void CompleteStageResponse(const std::shared_ptr<OrderListen::CCompleteStageResponse>&) override {}
    void GiveUpStageNoticeResponse(const std::shared_ptr<OrderListen::CGiveUpStageNoticeResponse>&) override {}
    void StageStarRewardResponse(const std::shared_ptr<OrderListen::CStageStarRewardResponse>&) override {}
    void RefreshStageIdle(const std::shared_ptr<OrderListen::CRefreshStageIdle>&) override {}
    void StageIdleResponse(const std::shared_ptr<OrderListen::CUserStageIdleResponse>&) override {}
    void ChargeStaminaResponse(const std::shared_ptr<OrderListen::CChargeStaminaResponse>&) override {}
    // Called for a postponed rating as well as for a given one, so the call alone does not mean
    // that the user has rated; DidReview tells the two apart.
    void AppRateResponse(const std::shared_ptr<OrderListen::CAppRateResponse>&) override {}
    void EquipAutoInstallResponse(const std::shared_ptr<OrderListen::CEquipAutoInstallResponse>&) override {}
    void EquipInstallResponse(const std::shared_ptr<OrderListen::CEquipInstallResponse>&) override {}
    void EquipLevelUpResponse(const std::shared_ptr<OrderListen::CEquipLevelUpResponse>&) override {}
    void EquipRecycleResponse(const std::shared_ptr<OrderListen::CEquipRecycleResponse>&) override {}
    void EquipGradeUpByMergeResponse(const std::shared_ptr<OrderListen::CEquipGradeUpByMergeResponse>&) override {}
    void EquipGradeUpByMergeAutoResponse(const std::shared_ptr<OrderListen::CEquipGradeUpByMergeAutoResponse>&) override
    {
    }
    void EquipLockResponse(const std::shared_ptr<OrderListen::CEquipLockResponse>&) override {}
    void EquipGradeUpByUpgradeResponse(const std::shared_ptr<OrderListen::CEquipGradeUpByUpgradeResponse>&) override {}
    // Failures have no call of their own. A refused level up arrives here too, with updateCore
    // empty, so an override looks at ResponseCode before it touches the core.
    void CoreLevelUpResponse(const std::shared_ptr<OrderListen::CCoreLevelUpResponse>&) override {}
    void CoreRecycleResponse(const std::shared_ptr<OrderListen::CCoreRecycleResponse>&) override {}
    void FirstIAPRewardResponse(const std::shared_ptr<OrderListen::CFirstIAPRewardResponse>&) override {}
    void ShopBoxResponse(const std::shared_ptr<OrderListen::CShopBoxResponse>&) override {}
    void PickRandomBoxResponse(const std::shared_ptr<OrderListen::CPickRandomBoxResponse>&) override {}
    void ShopProductIAPSafeCheckResponse(const std::shared_ptr<OrderListen::CShopProductIAPSafeCheckResponse>&) override
    {
    }
    void ShopProductResponse(const std::shared_ptr<OrderListen::CShopProductResponse>&) override {}
    void
    ShopPackageProgressRewardResponse(const std::shared_ptr<OrderListen::CShopPackageProgressRewardResponse>&) override
    {
    }
    void ShopDailyShopRefreshResponse(const std::shared_ptr<OrderListen::CShopDailyMarketRefreshResponse>&) override {}
    void UseItemPackResponse(const std::shared_ptr<OrderListen::CUseItemPackageResponse>&) override {}
    void DailyAttendanceRewardResponse(const std::shared_ptr<OrderListen::CGetAttendanceRewardResponse>&) override {}
    // A simple cheat can be answered through this call or one of the next three, as all four
    // records match the same requests. A listener that waits for the end of a cheat has to
    // override the four together; with this one alone it would miss the answers that bring data.
    void SimpleCheatResponse(const std::shared_ptr<OrderListen::CSimpleCheatResponse>&) override {}
    // Nothing here touches the user's data. A listener that keeps a list of equipment has to take
    // out the listed UIDs itself.
    void CheatEliminateEquipsResponse(const std::shared_ptr<OrderListen::CCheatEliminateEquipResponse>&) override {}
    void CheatFullOpenStageResponse(const std::shared_ptr<OrderListen::CCheatFullOpenStageResponse>&) override {}
    void
    CheatExpandStageIdleTimeResponse(const std::shared_ptr<OrderListen::CCheatExpandStageIdleTimeResponse>&) override
    {
    }
    // Stands apart from the four cheat calls above: it answers the core cheat and no other, and it
    // does have a code to check.
    void CheatCoreResponse(const std::shared_ptr<OrderListen::CCheatCoreResponse>&) override {}
    void CheckStageContinuableResponse(const std::shared_ptr<OrderListen::CCheckStageContinuableResponse>&) override {}
    void QuestRewardResponse(const std::shared_ptr<OrderListen::CQuestRewardResponse>&) override {}
    void PurchaseResetCurrencyResponse(const std::shared_ptr<OrderListen::CPurchaseResetCurrencyResponse>&) override {}
    // A result built by Fail arrives with CharacterID 0. An override that took the number without
    // looking at the code would switch to a character 0.
    void CharacterSelectResponse(const std::shared_ptr<OrderListen::CCharacterSelectResponse>&) override {}
    // Brings the character's ID and new level as two numbers, not the whole character record that
    // OftenCharacterInfo delivers.
    void CharacterLevelUpResponse(const std::shared_ptr<OrderListen::CCharacterLevelUpResponse>&) override {}
    // The check before a store purchase and the purchase itself are reported by two calls. An
    // override that took this one for the purchase would show a character as bought when only the
    // check had been answered.
    void CharacterBuyCheckIAPResponse(const std::shared_ptr<OrderListen::CCharacterBuyCheckIAPResponse>&) override {}
    void CharacterBuyResponse(const std::shared_ptr<OrderListen::CCharacterBuyResponse>&) override {}
    void MailReadResponse(const std::shared_ptr<OrderListen::CMailReadResponse>&) override {}
    void MailRewardResponse(const std::shared_ptr<OrderListen::CMailRewardResponse>&) override {}
    void MailDeleteResponse(const std::shared_ptr<OrderListen::CMailDeleteResponse>&) override {}
    void MailRefreshResponse(const std::shared_ptr<OrderListen::CMailRefreshResponse>&) override {}
    void NotiRefreshEndEventResponse(const std::shared_ptr<OrderListen::CNotiRefreshEndEventResponse>&) override {}
    // The record holds a code but not which content was joined. That stands only in the request's
    // TargetType, so a listener that needs it has to remember it.
    void ContentsJoinResponse(const std::shared_ptr<OrderListen::CContentsJoinResponse>&) override {}
    void BattlePassAdviewResponse(const std::shared_ptr<OrderListen::CBattlePassAdViewResponse>&) override {}
    void BattlePassStepJumpResponse(const std::shared_ptr<OrderListen::CBattlePassJumpStepResponse>&) override {}
    void BattlePassRewardResponse(const std::shared_ptr<OrderListen::CBattlePassRewardResponse>&) override {}
    void ContinueStageResponse(const std::shared_ptr<OrderListen::CContinueStageResponse>&) override {}
    void NoticeAfterResetTimeResponse(const std::shared_ptr<OrderListen::CNoticeAfterResetTimeResponse>&) override {}
    void NotifyItemETCListInfo(const std::shared_ptr<OrderListen::CNotifyItemETCListInfo>&) override {}
    void NotifyRouletteInfo(const std::shared_ptr<OrderListen::CNotifyRouletteInfo>&) override {}
    void SpinRouletteResponse(const std::shared_ptr<OrderListen::CSpinRouletteResponse>&) override {}
    void PlayBilliardsRewardResponse(const std::shared_ptr<OrderListen::CPlayBilliardsRewardResponse>&) override {}
    // This and the next three calls hand over the server's packet whole, without a ResponseCode.
    // They have no failure case: the arrival is the news, and an override reads the packet
    // straight from the record.
    void NotifyUserProfileInfoResponse(const std::shared_ptr<OrderListen::CNotifyUserProfileInfoResponse>&) override {}
    void NotifyUserProfileRecordInfoResponse(
        const std::shared_ptr<OrderListen::CNotifyUserProfileRecordInfoResponse>&) override
    {
    }
    void NotifyUserItemProfileListInfoResponse(
        const std::shared_ptr<OrderListen::CNotifyUserItemProfileListInfoResponse>&) override
    {
    }
    void NotifyUserItemProfileAttachedResponse(
        const std::shared_ptr<OrderListen::CNotifyUserItemProfileAttachedResponse>&) override
    {
    }
    // The record brings the name as it stands after the change, so an override can show that and
    // not the text that was typed. IsAbleFreechange speaks of the next change, not of the price of
    // this one.
    void ChangeUserNicknameResponse(const std::shared_ptr<OrderListen::CChangeUserNicknameResponse>&) override {}
    // Brings a code alone; the items now attached are in the record of
    // NotifyUserItemProfileAttachedResponse.
    void AttachUserItemProfileResponse(const std::shared_ptr<OrderListen::CAttachUserItemProfileResponse>&) override {}
    // This call and the next two do not deliver result records: they take nothing, a CBanInfo and
    // a string. Left empty, a reconnection, a rejected user or a kept stage try passes this
    // listener by, so one that has to react overrides them.
    void OnReconnect() override {}
    void OnRejectUser(const Shared::CBanInfo&) override {}
    void KeepStageTry(const std::string&) override {}
    void EventGameProgressRewardResponse(const std::shared_ptr<OrderListen::CEventGameProgressRewardResponse>&) override
    {
    }
    void PlayLuckyDrawResponse(const std::shared_ptr<OrderListen::CPlayLuckyDrawResponse>&) override {}
    // Says whether joining worked and nothing more; participation data comes through
    // OftenBossChallengeParticipation.
    void JoinBossChallengeResponse(const std::shared_ptr<OrderListen::CJoinBossChallengeResponse>&) override {}
    // The rewards come with the code in the same record, so an override can show them at once.
    void SweepBossChallengeResponse(const std::shared_ptr<OrderListen::CSweepBossChallengeResponse>&) override {}
    // Has two codes, ResponseCode and ErrorCode, and three optional parts: the league, one page of
    // rankers and the player's own ranking. An override tests each part. The page number is not in
    // the record, so a listener that turns pages has to remember which one it asked for.
    void SearchBossChallengeRankingResponse(
        const std::shared_ptr<OrderListen::CSearchBossChallengeRankingResponse>&) override
    {
    }
    // Holds one optional ranker under the name that the search uses for its page, so code written
    // for one record does not fit the other.
    void GetBossChallengeRankerInfoResponse(
        const std::shared_ptr<OrderListen::CGetBossChallengeRankerInfoResponse>&) override
    {
    }
    // The guild calls, from here to the end, follow the same pattern with one record type each.
    // None falls back on another: a listener that overrides GuildInfoResponse still drops what
    // comes through GuildInfoByGuildUIDResponse, so a guild screen overrides each call it depends
    // on.
    void GuildBundleResponse(const std::shared_ptr<OrderListen::CGuildBundleResponse>&) override {}
    void GuildSendedJoinResponse(const std::shared_ptr<OrderListen::CGuildSendedJoinResponse>&) override {}
    void GuildRecommendResponse(const std::shared_ptr<OrderListen::CGuildRecommendResponse>&) override {}
    void GuildSearchResponse(const std::shared_ptr<OrderListen::CGuildSearchResponse>&) override {}
    void GuildCreateResponse(const std::shared_ptr<OrderListen::CGuildCreateResponse>&) override {}
    void GuildChangeNameResponse(const std::shared_ptr<OrderListen::CGuildChangeNameResponse>&) override {}
    void GuildChangeInfoResponse(const std::shared_ptr<OrderListen::CGuildChangeInfoResponse>&) override {}
    void GuildJoinMemberResponse(const std::shared_ptr<OrderListen::CGuildJoinMemberResponse>&) override {}
    void GuildDeleteMemberResponse(const std::shared_ptr<OrderListen::CGuildDeleteMemberResponse>&) override {}
    void GuildCancelMemberResponse(const std::shared_ptr<OrderListen::CGuildCancelMemberResponse>&) override {}
    // Separate from GuildAcceptMemberAllResponse, which has its own record type. A member list
    // that handles one of the two drops what arrives through the other.
    void GuildAcceptMemberResponse(const std::shared_ptr<OrderListen::CGuildAcceptMemberResponse>&) override {}
    void GuildHistoryResponse(const std::shared_ptr<OrderListen::CGuildHistoryResponse>&) override {}
    void GuildReceivedJoinResponse(const std::shared_ptr<OrderListen::CGuildReceivedJoinResponse>&) override {}
    void GuildChangeClassResponse(const std::shared_ptr<OrderListen::CGuildChangeClassResponse>&) override {}
    void GuildCancelSendJoinAllResponse(const std::shared_ptr<OrderListen::CGuildCancelSendJoinAllResponse>&) override
    {
    }
    void GuildAutoJoinResponse(const std::shared_ptr<OrderListen::CGuildAutoJoinResponse>&) override {}
    void GuildInfoByGuildUIDResponse(const std::shared_ptr<OrderListen::CGuildInfoByGuildUIDResponse>&) override {}
    void GuildPointResponse(const std::shared_ptr<OrderListen::CGuildPointResponse>&) override {}
    void GuildInfoResponse(const std::shared_ptr<OrderListen::CGuildInfoResponse>&) override {}
    void
    GuildDeleteReceiveJoinAllResponse(const std::shared_ptr<OrderListen::CGuildDeleteReceiveJoinAllResponse>&) override
    {
    }
    void GuildAcceptMemberAllResponse(const std::shared_ptr<OrderListen::CGuildAcceptMemberAllResponse>&) override {}
    void GuildUserProfileResponse(const std::shared_ptr<OrderListen::CGuildUserProfileResponse>&) override {}
};

}
