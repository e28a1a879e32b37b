/*
 * Connects the server's account packets to what the listener hears about login, player state,
 * profile, push settings and account level. SubscribeAccount registers the handlers; answers
 * become results, while state notices go into the login record m_initUserData or into results of
 * their own. ProcessGetUserInfo opens that record and the successful answer here closes it.
 * Level-ups and unlocked contents are only stored, until TryShotDelayOrder hands them to
 * ReceivePacket.
 */
#include "engine/Log.h"
#include "net/orders/AccountResults.h"
#include "net/orders/IOrderResponseListener.h"
#include "net/orders/LoginResults.h"
#include "net/orders/PacketHandling.h"

namespace Tarnwick::Network {

using namespace OrderListen;
using Shared::EErrorCode;

void ServerNetOrderManager::SubscribeAccount()
{
    // The server's own ErrorCode is passed on with BanInfo instead of being mapped to an
    // EOrderResponse, and the fields are copied whether the login succeeded or not.
    Handle("OnLoginResponse", m_serverNet.LoginResponseEventHandler, [this](const auto& answer) {
        auto result = std::make_shared<CUserLoginResponse>();
        result->ErrorCode = answer.ErrorCode;
        result->UserID = answer.UserID;
        result->AccessToken = answer.AccessToken;
        result->DeviceSyncID = answer.DeviceSyncID;
        result->CountryCode = answer.CountryCode;
        result->BanInfo = answer.BanInfo;
        ReceivePacket(result);
    });
    Handle("OnGetUserInfoResponse", m_serverNet.GetUserInfoResponseEventHandler, [this](const auto& answer) {
        // A refusal leaves m_ingObjGetUserInfo set, so the login record stays open; the next
        // ProcessGetUserInfo empties it and starts over.
        if (answer.ErrorCode != EErrorCode::SUCCESS) {
            ReceivePacket(NewResult<CGetUserInfoResponse>(EOrderResponse::UNDEFINED));
            return;
        }
        auto result = NewResult<CGetUserInfoResponse>(EOrderResponse::Success);
        // Copied before the delivery, because a listener that asks for the state again makes
        // ProcessGetUserInfo empty the record.
        result->initData = *m_initUserData;
        m_ingObjGetUserInfo = false; // first, because the listener may log in again at once
        ReceivePacket(result);
    });
    HandleAnswer<CLinkAuthSuccessNotiResponse>("OnLinkAuthResponse", m_serverNet.LinkAuthResponseEventHandler, {});
    HandleAnswer<CChangePushConfigResponse>(
        "OnChangePushConfigResponse", m_serverNet.ChangePushConfigResponseEventHandler, {.knowsOtherDevice = false});
    HandleAnswer<CAppRateResponse>("OnAppRateResponse", m_serverNet.SubmitReviewResponseEventHandler,
                                   {.releasesNotices = true}, [](const auto& answer, auto& result) {
                                       // The packet's yes or no becomes a number: a DidReview of
                                       // true gives a Count of 5, false gives 0.
                                       result.Count = answer.DidReview ? 5 : 0;
                                       result.DidReview = answer.DidReview;
                                       result.DidntReviewLastCheckCnt = answer.ReviewCheckCnt;
                                   });
    HandleAnswer<CContentsJoinResponse>("OnContentsJoinResponse",
                                        m_serverNet.ProgressContentJoinQuestResponseEventHandler, {});
    HandleAnswer<CNoticeAfterResetTimeResponse>("OnNoticeAfterResetTimeResponse",
                                                m_serverNet.RefreshDailyContentsResponseEventHandler, {});

    // The rule serves only to translate the error code. The name and the free-change flag are
    // copied after a refusal too, so ResponseCode has to be looked at before they are used.
    Handle("OnChangeUserNickNameResponse", m_serverNet.ChangeUserNicknameEventHandler, [this](const auto& answer) {
        const AnswerRule rule{
            .failures = {
                {EErrorCode::PROFILE_WRONG_NICKNAME_DATA, EOrderResponse::PROFILE_WRONG_NICKNAME_DATA},
                {EErrorCode::PROFILE_NO_COST_TO_NICKNAME_CHANGE, EOrderResponse::PROFILE_NO_COST_TO_NICKNAME_CHANGE}}};
        auto result = NewResult<CChangeUserNicknameResponse>(rule.ResponseTo(answer.ErrorCode));
        result->AfterUserNickname = answer.afterUserNickname;
        result->IsAbleFreechange = answer.IsAbleFreechange;
        ReceivePacket(result);
    });
    HandleAnswer<CAttachUserItemProfileResponse>("OnAttachUserItemProfileResponse",
                                                 m_serverNet.AttachUserItemProfileResponseEventHandler,
                                                 {.failures = {{EErrorCode::ITEM_PROFILE_TRY_TO_EQUIP_WRONG_TYPE,
                                                                EOrderResponse::ITEM_PROFILE_TRY_TO_EQUIP_WRONG_TYPE}},
                                                  .knowsOtherDevice = false});

    HandleUpdate<CUserOftenPushConfig>("OnOftenPushConfigInfo", m_serverNet.NotifyPushConfigInfoEventHandler,
                                       [](const auto& notice, auto& result) {
                                           result.isPush = notice.IsPushOn;
                                           result.isNightPush = notice.IsNightPushOn;
                                       });
    // Takes the purchase marks away, which a notice of their own brings.
    HandleLoginNotice("OnOftenNotEternalState", m_serverNet.NotifyEternalStateInfoEventHandler,
                      [](const auto& notice, UserCacheInitData& data) {
                          // Assigns the whole struct, so a field not named here goes back to its
                          // default. DidReview is turned into 1 or 0.
                          data.eternalState = {.CharacterID = notice.CharacterID,
                                               .ResultedStageCnt = notice.TotalPlayCnt,
                                               .VictoryCnt = notice.TotalClearCount,
                                               .AttendanceCnt = notice.AttendanceCnt,
                                               .DidReview = notice.DidReview ? 1 : 0,
                                               .ReviewCheckCnt = notice.ReviewCheckCnt};
                      });
    // One converted value has two possible places: accountExp in the login record while the
    // player's state is being loaded, and resultTotalExp in a result of its own otherwise.
    HandleSection(
        "OnOftenAccountExp", m_serverNet.NotifyExpInfoEventHandler, [](const auto& notice) { return notice.Exp; },
        &UserCacheInitData::accountExp, &CUserOftenAccountExp::resultTotalExp);
    // This has a gatherer but no result type: the coupon flag reaches the listener as part of
    // initData.
    HandleLoginNotice(
        "OnNotifyActiveCouponInfoEventHandler", m_serverNet.NotifyActiveCouponInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) { data.nonUserState.ExposedCouponEnter = notice.IsActive; });

    // Kept for TryShotDelayOrder, not delivered here. There is one slot: if 4 to 5 is followed by
    // 5 to 6 before the release, the record sent has prevLv 5 and afterLv 6.
    Handle("OnResultDeltaAccountLevel", m_serverNet.AccountLevelupAlertEventHandler, [this](const auto& notice) {
        engine::Log::Information("OnResultDeltaAccountLevel - Register Delay");
        auto result = std::make_shared<CUserDeltaAccountLevel>();
        result->prevLv = notice.PrevUserLevel;
        result->afterLv = notice.UserLevel;
        result->levelRewards = PacketConvert::FromNotifyItemInfo(notice.RewardList);
        m_delayOrderAccountLevel = std::move(result);
    });
    // Has a slot apart from the level-up's, so either can wait without the other.
    Handle("OnNoticeUnlockContents", m_serverNet.NotifyContentsUnlockListInfoEventHandler, [this](const auto& notice) {
        engine::Log::Information("OnNoticeUnlockContents - Register Delay");
        auto result = std::make_shared<CNoticeUnlockContents>();
        result->unlockIds = notice.ContentsUnlockIDList;
        m_delayOrderUnlockContents = std::move(result);
    });
    Handle("OnRejectUserEventResponse", m_serverNet.RejectUserEventHandler, [this](const auto& notice) {
        // This goes straight to OnRejectUser and not through ReceivePacket, so it has to check for
        // a listener itself. A notice without ban data gives a default CBanInfo.
        if (m_listener != nullptr)
            m_listener->OnRejectUser(notice.BanInfo.value_or(Shared::CBanInfo()));
    });

    // The whole packet is the section, so the converter only returns a copy of it.
    HandleSection(
        "OnNotifyUserProfileInfo", m_serverNet.NotifyUserProfileInfoEventHandler,
        [](const auto& notice) { return notice; }, &UserCacheInitData::profileInfo,
        &CNotifyUserProfileInfoResponse::ProfileInfo);
    // The empty gatherer puts nothing into the login record, so initData gets no record info from
    // this notice.
    HandleNotice<CNotifyUserProfileRecordInfoResponse>(
        "OnUserItemProfileRecordInfo", m_serverNet.NotifyUserItemProfileRecordInfoEventHandler,
        [](const auto&, UserCacheInitData&) {}, [](const auto& notice, auto& result) { result.RecordInfo = notice; });
    HandleSection(
        "OnNotifyUserItemProfileListInfo", m_serverNet.NotifyUserItemProfileListInfoEventHandler,
        [](const auto& notice) { return notice; }, &UserCacheInitData::profileListInfo,
        &CNotifyUserItemProfileListInfoResponse::ItemInfo);
    HandleSection(
        "OnNotifyUserItemProfileAttached", m_serverNet.NotifyUserItemProfileAttachedEventHandler,
        [](const auto& notice) { return notice; }, &UserCacheInitData::profileItemAttachedInfo,
        &CNotifyUserItemProfileAttachedResponse::AttachedItemInfo);

    // The device keeps the tutorial's progress; the server's word on it is only logged.
    const auto ignore = [](const auto&) {};
    // One generic lambda can serve all three packet types because it never touches its argument.
    Handle("OnCompleteTutorialResponse", m_serverNet.CompleteTutorialResponseEventHandler, ignore);
    Handle("OnGetTutorialInfoResponse", m_serverNet.GetTutorialInfoResponseEventHandler, ignore);
    Handle("OnOftenNotTutorialInfo", m_serverNet.NotifyTutorialInfoEventHandler, ignore);
}

}
