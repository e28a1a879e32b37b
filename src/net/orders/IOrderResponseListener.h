/*
 * Gives the game one place to hear what the server says: an interface with an empty operation for
 * each kind of result, and a few for happenings that bring no record. A listener is registered
 * through INetOrder::RegisterListener, and records come in by Receive. Dispatch picks the
 * operation by the record's ID(); it is not virtual, so a listener changes what happens by
 * overriding Receive, EndOrder or an operation. The result types are only declared here, which
 * keeps their headers out of the files that include this one.
 */
#pragma once

#include <memory>
#include <string>

namespace Tarnwick::Shared {

// A declaration is enough, as OnRejectUser takes it by reference; an override that reads it needs
// the full type.
struct CBanInfo;

}

namespace Tarnwick::Network {

// An override of EndOrder that calls CheckMatchedOrder has to include IOrderData.h, since this
// declaration shows no members.
struct IOrderData;

namespace OrderListen {

// These must agree in name and namespace with the definitions in the results headers. An override
// can store or pass on the pointer with the declaration alone, but to read a field it must include
// the defining header, for example EventResults.h for CUserOftenEventInfo.
struct CUserOftenPushConfig;
struct CUserOftenAccountExp;
struct CUserDeltaAccountLevel;
struct CUserOftenStamina;
struct CUserOftenCurrency;
struct CUserOftenResetCurrency;
struct CUserOftenEquips;
struct CUserOftenStackItems;
// Goes to OftenKeyItems. Operation names do not follow the type names everywhere, so search for
// the parameter type to find the pair.
struct CUserOftenKey;
struct CUserOftenAttendance;
struct CUserOftenQuest;
struct CUserOftenEntireQuest;
struct CUserOftenPickRandomBox;
// The capital S after User is part of the name; OftenShopCurrency takes the type under this same
// spelling.
struct CUserSOftenShopCurrency;
struct CUserOftenShopStage;
struct CUserOftenShopEventDungeon;
struct CUserOftenShopBossChallenge;
struct CUserOftenShopGuild;
struct CUserOftenShopHotDeal;
struct CUserOftenShopEventRelay;
struct CUserOftenEventCurrencyShop;
struct CUserOftenShopDailyMarket;
// Goes to OftenShopPackageMarket.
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
// Goes to ShopDailyShopRefreshResponse, though the type says DailyMarket.
struct CShopDailyMarketRefreshResponse;
struct CUseItemPackageResponse;
// Goes to DailyAttendanceRewardResponse.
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
// From here to the end of the list the definitions are in GuildResults.h.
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
// It overrides the operations that it cares about.
class IOrderResponseListener
{
public:
    // Virtual, so that deleting a listener through this base runs the derived destructor.
    // RegisterListener takes a raw pointer, which cannot keep a listener alive, so one must not be
    // destroyed while it is still in use there.
    virtual ~IOrderResponseListener() = default;

    // Hears a record: EndOrder, and then the operation of its kind.
    virtual void Receive(const std::shared_ptr<IOrderData>& record);
    // The second alone.
    void Dispatch(const std::shared_ptr<IOrderData>& record);

    // Whether it has a player whose state can change. Until then the heartbeat's news wait.
    virtual bool TakesNews() const { return true; }

    // Runs for each record that Receive gets, also for news that ends nothing, so an override has
    // to ask CheckMatchedOrder with the kind of order it waits for. For a lucky draw it would ask
    // with PlayLuckyDrawRequest when CPlayLuckyDrawResponse comes. It gets a reference and no
    // share of the record, so it should not keep the address after returning.
    virtual void EndOrder(const IOrderData&) {}
    // The empty bodies mean that a record nobody overrides for is ignored, with no error. The
    // parameter is a reference to a shared pointer: copy the pointer to keep the record. The
    // record is not const, so a change made to a kept one is seen by everyone else who holds it.
    // To add an operation, declare the result type above, declare the operation here, and enter it
    // in the list in Dispatch.
    virtual void OftenPushConfig(const std::shared_ptr<OrderListen::CUserOftenPushConfig>&) {}
    virtual void OftenAccountExp(const std::shared_ptr<OrderListen::CUserOftenAccountExp>&) {}
    // OftenAccountExp takes another record, so a listener that follows both experience and level
    // has two operations to override.
    virtual void ResultDeltaAccountLevel(const std::shared_ptr<OrderListen::CUserDeltaAccountLevel>&) {}
    virtual void OftenStamina(const std::shared_ptr<OrderListen::CUserOftenStamina>&) {}
    virtual void OftenCurrency(const std::shared_ptr<OrderListen::CUserOftenCurrency>&) {}
    virtual void OftenResetCurrency(const std::shared_ptr<OrderListen::CUserOftenResetCurrency>&) {}
    virtual void OftenEquips(const std::shared_ptr<OrderListen::CUserOftenEquips>&) {}
    virtual void OftenStackItems(const std::shared_ptr<OrderListen::CUserOftenStackItems>&) {}
    virtual void OftenKeyItems(const std::shared_ptr<OrderListen::CUserOftenKey>&) {}
    virtual void OftenAttendance(const std::shared_ptr<OrderListen::CUserOftenAttendance>&) {}
    // Hears CUserOftenQuest only; CUserOftenEntireQuest goes to OftenEntireQuest, and overriding
    // one leaves the other empty.
    virtual void OftenUpdateQuest(const std::shared_ptr<OrderListen::CUserOftenQuest>&) {}
    virtual void OftenEntireQuest(const std::shared_ptr<OrderListen::CUserOftenEntireQuest>&) {}
    virtual void OftenPickRandomBox(const std::shared_ptr<OrderListen::CUserOftenPickRandomBox>&) {}
    virtual void OftenShopCurrency(const std::shared_ptr<OrderListen::CUserSOftenShopCurrency>&) {}
    virtual void OftenShopStage(const std::shared_ptr<OrderListen::CUserOftenShopStage>&) {}
    virtual void OftenShopEventDungeon(const std::shared_ptr<OrderListen::CUserOftenShopEventDungeon>&) {}
    virtual void OftenShopBossChallenge(const std::shared_ptr<OrderListen::CUserOftenShopBossChallenge>&) {}
    virtual void OftenShopGuild(const std::shared_ptr<OrderListen::CUserOftenShopGuild>&) {}
    virtual void OftenShopHotDeal(const std::shared_ptr<OrderListen::CUserOftenShopHotDeal>&) {}
    virtual void OftenShopEventRelay(const std::shared_ptr<OrderListen::CUserOftenShopEventRelay>&) {}
    virtual void OftenEventCurrencyShop(const std::shared_ptr<OrderListen::CUserOftenEventCurrencyShop>&) {}
    virtual void OftenShopDailyMarket(const std::shared_ptr<OrderListen::CUserOftenShopDailyMarket>&) {}
    virtual void OftenShopPackageMarket(const std::shared_ptr<OrderListen::CUserOftenPackageShopState>&) {}
    virtual void OftenPointStep(const std::shared_ptr<OrderListen::CUserOftenPointStep>&) {}
    virtual void OftenMail(const std::shared_ptr<OrderListen::CUserOftenMail>&) {}
    virtual void OftenStageInfo(const std::shared_ptr<OrderListen::CUserOftenStageInfo>&) {}
    // Not the answer to a claim: that is FirstIAPRewardResponse, with a record type of its own.
    virtual void OftenFirstIAPRewardInfo(const std::shared_ptr<OrderListen::CUserOftenFirstIAPRewardInfo>&) {}
    virtual void OftenCharacterInfo(const std::shared_ptr<OrderListen::CUserOftenCharacterInfo>&) {}
    virtual void OftenBattlePassInfo(const std::shared_ptr<OrderListen::CUserOftenBattlePassInfo>&) {}
    // DataList may be empty, so go through what is there rather than expect a certain entry.
    virtual void OftenEventInfo(const std::shared_ptr<OrderListen::CUserOftenEventInfo>&) {}
    virtual void OftenEventRelayQuest(const std::shared_ptr<OrderListen::CUserOftenEventRelayQuest>&) {}
    // CPlayLuckyDrawResponse brings draw counts of its own, so a listener that keeps lucky draw
    // state has to look after both operations.
    virtual void OftenEventLuckyDraw(const std::shared_ptr<OrderListen::CUserOftenEventLuckyDraw>&) {}
    virtual void OftenSubscriptionInfo(const std::shared_ptr<OrderListen::CUserOftenSubscription>&) {}
    // The record holds a single UserEventDungeonModeData, so it can be read without a search.
    virtual void OftenEventDungeonMode(const std::shared_ptr<OrderListen::CUserOftenEventDungeonMode>&) {}
    // The map's field is called Data here, whereas OftenEventInfo and OftenEventRelayQuest find
    // theirs under DataList.
    virtual void OftenEventDungeonAds(const std::shared_ptr<OrderListen::CUserOftenEventDungeonAds>&) {}
    virtual void
    OftenBossChallengeParticipation(const std::shared_ptr<OrderListen::CUserOftenBossChallengeParticipation>&)
    {
    }
    virtual void OftenBossChallengeRoundRecord(const std::shared_ptr<OrderListen::CUserOftenBossChallengeRoundRecord>&)
    {
    }
    virtual void NoticeUnlockContents(const std::shared_ptr<OrderListen::CNoticeUnlockContents>&) {}
    virtual void AlertSubscriptionRewards(const std::shared_ptr<OrderListen::COnAlertSubscriptionRewards>&) {}
    virtual void AlertShopHotDeal(const std::shared_ptr<OrderListen::COnAlertShopHotDeal>&) {}
    // Comes as a record and so through Dispatch, unlike OnReconnect and OnRejectUser.
    virtual void AnotherDeviceConnectedResponse(const std::shared_ptr<OrderListen::CAnotherDeviceConnectedResponse>&) {}
    virtual void UserLoginResponse(const std::shared_ptr<OrderListen::CUserLoginResponse>&) {}
    virtual void GetUserInfoResponse(const std::shared_ptr<OrderListen::CGetUserInfoResponse>&) {}
    virtual void ChangePushResponse(const std::shared_ptr<OrderListen::CChangePushConfigResponse>&) {}
    virtual void LinkAuthResponse(const std::shared_ptr<OrderListen::CLinkAuthResponse>&) {}
    virtual void UnLinkAuthResponse(const std::shared_ptr<OrderListen::CUnLinkAuthResponse>&) {}
    virtual void LogOutAuthResponse(const std::shared_ptr<OrderListen::CLogOutAuthResponse>&) {}
    virtual void LinkAuthSuccessNotiResponse(const std::shared_ptr<OrderListen::CLinkAuthSuccessNotiResponse>&) {}
    virtual void EnterStageResponse(const std::shared_ptr<OrderListen::CEnterStageResponse>&) {}
    virtual void ResurrectionResponse(const std::shared_ptr<OrderListen::CResurrectionResponse>&) {}
    virtual void CompleteStageResponse(const std::shared_ptr<OrderListen::CCompleteStageResponse>&) {}
    virtual void GiveUpStageNoticeResponse(const std::shared_ptr<OrderListen::CGiveUpStageNoticeResponse>&) {}
    virtual void StageStarRewardResponse(const std::shared_ptr<OrderListen::CStageStarRewardResponse>&) {}
    // Easily taken for StageIdleResponse, which hears CUserStageIdleResponse. The parameter type
    // decides which of the two is called, not the name.
    virtual void RefreshStageIdle(const std::shared_ptr<OrderListen::CRefreshStageIdle>&) {}
    virtual void StageIdleResponse(const std::shared_ptr<OrderListen::CUserStageIdleResponse>&) {}
    virtual void ChargeStaminaResponse(const std::shared_ptr<OrderListen::CChargeStaminaResponse>&) {}
    virtual void AppRateResponse(const std::shared_ptr<OrderListen::CAppRateResponse>&) {}
    virtual void EquipAutoInstallResponse(const std::shared_ptr<OrderListen::CEquipAutoInstallResponse>&) {}
    virtual void EquipInstallResponse(const std::shared_ptr<OrderListen::CEquipInstallResponse>&) {}
    virtual void EquipLevelUpResponse(const std::shared_ptr<OrderListen::CEquipLevelUpResponse>&) {}
    virtual void EquipRecycleResponse(const std::shared_ptr<OrderListen::CEquipRecycleResponse>&) {}
    virtual void EquipGradeUpByMergeResponse(const std::shared_ptr<OrderListen::CEquipGradeUpByMergeResponse>&) {}
    // A separate record from that of EquipGradeUpByMergeResponse; a listener that must hear of
    // both merges overrides both.
    virtual void EquipGradeUpByMergeAutoResponse(const std::shared_ptr<OrderListen::CEquipGradeUpByMergeAutoResponse>&)
    {
    }
    virtual void EquipLockResponse(const std::shared_ptr<OrderListen::CEquipLockResponse>&) {}
    virtual void EquipGradeUpByUpgradeResponse(const std::shared_ptr<OrderListen::CEquipGradeUpByUpgradeResponse>&) {}
    virtual void CoreLevelUpResponse(const std::shared_ptr<OrderListen::CCoreLevelUpResponse>&) {}
    virtual void CoreRecycleResponse(const std::shared_ptr<OrderListen::CCoreRecycleResponse>&) {}
    virtual void FirstIAPRewardResponse(const std::shared_ptr<OrderListen::CFirstIAPRewardResponse>&) {}
    virtual void ShopBoxResponse(const std::shared_ptr<OrderListen::CShopBoxResponse>&) {}
    virtual void PickRandomBoxResponse(const std::shared_ptr<OrderListen::CPickRandomBoxResponse>&) {}
    // Does not stand in for ShopProductResponse: each has its own record, and a listener that
    // needs both must override both.
    virtual void ShopProductIAPSafeCheckResponse(const std::shared_ptr<OrderListen::CShopProductIAPSafeCheckResponse>&)
    {
    }
    virtual void ShopProductResponse(const std::shared_ptr<OrderListen::CShopProductResponse>&) {}
    virtual void
    ShopPackageProgressRewardResponse(const std::shared_ptr<OrderListen::CShopPackageProgressRewardResponse>&)
    {
    }
    virtual void ShopDailyShopRefreshResponse(const std::shared_ptr<OrderListen::CShopDailyMarketRefreshResponse>&) {}
    virtual void UseItemPackResponse(const std::shared_ptr<OrderListen::CUseItemPackageResponse>&) {}
    virtual void DailyAttendanceRewardResponse(const std::shared_ptr<OrderListen::CGetAttendanceRewardResponse>&) {}
    // The cheat operations are a fixed part of the interface, as no preprocessor condition
    // surrounds them here; a listener without cheats just leaves them empty.
    virtual void SimpleCheatResponse(const std::shared_ptr<OrderListen::CSimpleCheatResponse>&) {}
    virtual void CheatEliminateEquipsResponse(const std::shared_ptr<OrderListen::CCheatEliminateEquipResponse>&) {}
    virtual void CheatFullOpenStageResponse(const std::shared_ptr<OrderListen::CCheatFullOpenStageResponse>&) {}
    virtual void
    CheatExpandStageIdleTimeResponse(const std::shared_ptr<OrderListen::CCheatExpandStageIdleTimeResponse>&)
    {
    }
    virtual void CheatCoreResponse(const std::shared_ptr<OrderListen::CCheatCoreResponse>&) {}
    virtual void CheckStageContinuableResponse(const std::shared_ptr<OrderListen::CCheckStageContinuableResponse>&) {}
    virtual void QuestRewardResponse(const std::shared_ptr<OrderListen::CQuestRewardResponse>&) {}
    virtual void PurchaseResetCurrencyResponse(const std::shared_ptr<OrderListen::CPurchaseResetCurrencyResponse>&) {}
    virtual void CharacterSelectResponse(const std::shared_ptr<OrderListen::CCharacterSelectResponse>&) {}
    virtual void CharacterLevelUpResponse(const std::shared_ptr<OrderListen::CCharacterLevelUpResponse>&) {}
    // Has its own record beside that of CharacterBuyResponse, so code put in one of the two does
    // not run for the other.
    virtual void CharacterBuyCheckIAPResponse(const std::shared_ptr<OrderListen::CCharacterBuyCheckIAPResponse>&) {}
    virtual void CharacterBuyResponse(const std::shared_ptr<OrderListen::CCharacterBuyResponse>&) {}
    virtual void MailReadResponse(const std::shared_ptr<OrderListen::CMailReadResponse>&) {}
    virtual void MailRewardResponse(const std::shared_ptr<OrderListen::CMailRewardResponse>&) {}
    virtual void MailDeleteResponse(const std::shared_ptr<OrderListen::CMailDeleteResponse>&) {}
    virtual void MailRefreshResponse(const std::shared_ptr<OrderListen::CMailRefreshResponse>&) {}
    // The record has nothing but a ResponseCode, so event data has to come by another operation,
    // such as OftenEventInfo.
    virtual void NotiRefreshEndEventResponse(const std::shared_ptr<OrderListen::CNotiRefreshEndEventResponse>&) {}
    virtual void ContentsJoinResponse(const std::shared_ptr<OrderListen::CContentsJoinResponse>&) {}
    virtual void BattlePassAdviewResponse(const std::shared_ptr<OrderListen::CBattlePassAdViewResponse>&) {}
    virtual void BattlePassStepJumpResponse(const std::shared_ptr<OrderListen::CBattlePassJumpStepResponse>&) {}
    virtual void BattlePassRewardResponse(const std::shared_ptr<OrderListen::CBattlePassRewardResponse>&) {}
    virtual void ContinueStageResponse(const std::shared_ptr<OrderListen::CContinueStageResponse>&) {}
    virtual void NoticeAfterResetTimeResponse(const std::shared_ptr<OrderListen::CNoticeAfterResetTimeResponse>&) {}
    virtual void NotifyItemETCListInfo(const std::shared_ptr<OrderListen::CNotifyItemETCListInfo>&) {}
    // RouletteInfoData is looked up by EEventType, not by the integer EventID that
    // CSpinRouletteRequest carries, so a listener that links the two needs the event's type.
    virtual void NotifyRouletteInfo(const std::shared_ptr<OrderListen::CNotifyRouletteInfo>&) {}
    // Look at ResponseCode before RewardSlot: the slot starts at 0, so a 0 by itself does not show
    // that a spin took place. The wheel's UserRouletteInfoData is not in this record but in the
    // one for NotifyRouletteInfo.
    virtual void SpinRouletteResponse(const std::shared_ptr<OrderListen::CSpinRouletteResponse>&) {}
    // The record repeats neither the EventID nor the Score of the request. A listener that wants
    // to show them beside RewardList must have kept them.
    virtual void PlayBilliardsRewardResponse(const std::shared_ptr<OrderListen::CPlayBilliardsRewardResponse>&) {}
    virtual void NotifyUserProfileInfoResponse(const std::shared_ptr<OrderListen::CNotifyUserProfileInfoResponse>&) {}
    virtual void
    NotifyUserProfileRecordInfoResponse(const std::shared_ptr<OrderListen::CNotifyUserProfileRecordInfoResponse>&)
    {
    }
    virtual void
    NotifyUserItemProfileListInfoResponse(const std::shared_ptr<OrderListen::CNotifyUserItemProfileListInfoResponse>&)
    {
    }
    virtual void
    NotifyUserItemProfileAttachedResponse(const std::shared_ptr<OrderListen::CNotifyUserItemProfileAttachedResponse>&)
    {
    }
    virtual void ChangeUserNicknameResponse(const std::shared_ptr<OrderListen::CChangeUserNicknameResponse>&) {}
    virtual void AttachUserItemProfileResponse(const std::shared_ptr<OrderListen::CAttachUserItemProfileResponse>&) {}
    // The player must log in again.
    virtual void OnReconnect() {}
    // Not in the list of Dispatch, so neither an ID() nor EndOrder plays a part when this is
    // called. Copy what is to be kept, as a reference does not prolong the life of the ban data.
    virtual void OnRejectUser(const Shared::CBanInfo&) {}
    // The server has begun to count a battle, which it knows by the token.
    virtual void KeepStageTry(const std::string&) {}
    // The record's PointID says which point the items in ResultItems belong to, so several
    // requests can be told apart by their answers.
    virtual void EventGameProgressRewardResponse(const std::shared_ptr<OrderListen::CEventGameProgressRewardResponse>&)
    {
    }
    // EventID names the event that the counts belong to. RewardItemInfoList can be empty, so check
    // its size before taking a first draw from it, and check ResponseCode before trusting counts
    // that start at 0.
    virtual void PlayLuckyDrawResponse(const std::shared_ptr<OrderListen::CPlayLuckyDrawResponse>&) {}
    virtual void JoinBossChallengeResponse(const std::shared_ptr<OrderListen::CJoinBossChallengeResponse>&) {}
    virtual void SweepBossChallengeResponse(const std::shared_ptr<OrderListen::CSweepBossChallengeResponse>&) {}
    // Ranking and single ranker come as different records; GetBossChallengeRankerInfoResponse
    // hears the second.
    virtual void
    SearchBossChallengeRankingResponse(const std::shared_ptr<OrderListen::CSearchBossChallengeRankingResponse>&)
    {
    }
    virtual void
    GetBossChallengeRankerInfoResponse(const std::shared_ptr<OrderListen::CGetBossChallengeRankerInfoResponse>&)
    {
    }
    // GuildData is an optional, so an override must handle an answer that holds no guild data as
    // well as a failing ResponseCode.
    virtual void GuildBundleResponse(const std::shared_ptr<OrderListen::CGuildBundleResponse>&) {}
    // Brings guilds, as CGuildInfo, while GuildReceivedJoinResponse brings players, as
    // CGuildMemberInfo. The names are close, but one handler cannot serve both.
    virtual void GuildSendedJoinResponse(const std::shared_ptr<OrderListen::CGuildSendedJoinResponse>&) {}
    // Has the same shape as the record of GuildSearchResponse, a list of CGuildInfo and a code,
    // but the lists have different field names, so shared code should take the vector and not the
    // record.
    virtual void GuildRecommendResponse(const std::shared_ptr<OrderListen::CGuildRecommendResponse>&) {}
    virtual void GuildSearchResponse(const std::shared_ptr<OrderListen::CGuildSearchResponse>&) {}
    virtual void GuildCreateResponse(const std::shared_ptr<OrderListen::CGuildCreateResponse>&) {}
    // The record gives the name but no GuildUID, so the listener must know which guild it asked to
    // rename.
    virtual void GuildChangeNameResponse(const std::shared_ptr<OrderListen::CGuildChangeNameResponse>&) {}
    virtual void GuildChangeInfoResponse(const std::shared_ptr<OrderListen::CGuildChangeInfoResponse>&) {}
    // GuildUID says which guild was meant, so the answers to requests for several guilds can be
    // told apart. GuildCancelMemberResponse has the same two fields under another type.
    virtual void GuildJoinMemberResponse(const std::shared_ptr<OrderListen::CGuildJoinMemberResponse>&) {}
    // Only the UserID comes back, as in GuildAcceptMemberResponse; it is 64 bits wide and must not
    // pass through an int on its way to a member list.
    virtual void GuildDeleteMemberResponse(const std::shared_ptr<OrderListen::CGuildDeleteMemberResponse>&) {}
    virtual void GuildCancelMemberResponse(const std::shared_ptr<OrderListen::CGuildCancelMemberResponse>&) {}
    virtual void GuildAcceptMemberResponse(const std::shared_ptr<OrderListen::CGuildAcceptMemberResponse>&) {}
    // The record names no guild. If histories of two guilds are asked for, the listener itself has
    // to know which answer belongs to which.
    virtual void GuildHistoryResponse(const std::shared_ptr<OrderListen::CGuildHistoryResponse>&) {}
    virtual void GuildReceivedJoinResponse(const std::shared_ptr<OrderListen::CGuildReceivedJoinResponse>&) {}
    // Here the class is called ChangedClass, where the request has TargetClass; TargetUserID has
    // the same name in both.
    virtual void GuildChangeClassResponse(const std::shared_ptr<OrderListen::CGuildChangeClassResponse>&) {}
    // Names none of the guilds concerned. A listener that keeps a list from
    // GuildSendedJoinResponse has to update it on the strength of the code alone.
    virtual void GuildCancelSendJoinAllResponse(const std::shared_ptr<OrderListen::CGuildCancelSendJoinAllResponse>&) {}
    virtual void GuildAutoJoinResponse(const std::shared_ptr<OrderListen::CGuildAutoJoinResponse>&) {}
    // The one of the two guild info answers with a member list; the record of GuildInfoResponse
    // has only the optional GuildInfo.
    virtual void GuildInfoByGuildUIDResponse(const std::shared_ptr<OrderListen::CGuildInfoByGuildUIDResponse>&) {}
    // Points is a list that may be empty, with no GuildUID beside it in the record.
    virtual void GuildPointResponse(const std::shared_ptr<OrderListen::CGuildPointResponse>&) {}
    virtual void GuildInfoResponse(const std::shared_ptr<OrderListen::CGuildInfoResponse>&) {}
    // Carries a code and no user ids, so it cannot be used to strike single entries from a list
    // filled by GuildReceivedJoinResponse.
    virtual void
    GuildDeleteReceiveJoinAllResponse(const std::shared_ptr<OrderListen::CGuildDeleteReceiveJoinAllResponse>&)
    {
    }
    virtual void GuildAcceptMemberAllResponse(const std::shared_ptr<OrderListen::CGuildAcceptMemberAllResponse>&) {}
    // The record repeats the UserID of the request, so a listener can tell whose profile came and
    // pass over one that it no longer wants. ItemProfileAttached, ProfileInfo and GuildInfo can
    // each be absent. Exp has 64 bits and should not be narrowed.
    virtual void GuildUserProfileResponse(const std::shared_ptr<OrderListen::CGuildUserProfileResponse>&) {}
};

}
