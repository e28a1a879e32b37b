/*
 * Sends the account orders and deals with their responses. A link runs in two steps: LinkAuth asks
 * for it, and once it has succeeded, OnLinkResultNoti sends the resulting set of sign-ins. The
 * lobby side may be absent when a response arrives, so it is looked up each time and skipped if
 * null. The coupon page and the app rating are independent of this.
 */
#include "features/account/AccountMaster.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/account/AccountLobby.h"
#include "features/mail/MailMaster.h"
#include "modes/IGameMasterHandler.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/ETextViewType.h"
#include "screens/widgets/WidgetParts.h"
#include "services/pages/WebviewHelper.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringKey.h"
#include "user/rules/CommonDefine.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

using namespace Network::OrderSend;

void AccountMaster::LinkAuth(ELoginAuth kind)
{
    auto order = std::make_shared<CLinkAuthRequest>();
    order->auth = kind;
    ShotByPlayer(std::move(order));
}

// Only success changes what is stored. If the sign-in belongs to another account, the lobby offers
// to switch to it; other refusals end in a toast.
void AccountMaster::LinkAuthResponse(const Result<Listen::CLinkAuthResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::Success:
        Local().RegisterLastAuth(result->AuthTarget);
        if (auto* lobby = Lobby<AccountLobby>())
            lobby->ResultChangeLinkAuth(true);
        Master().ReportAccountLink();
        return OnLinkResultNoti();
    case EOrderResponse::AuthLink_Fail_YetLinked:
        return ToastLocal("[UI_TOASTPOPUP_LINKING_ALREADY_TEXT]");
    case EOrderResponse::AuthLink_Fail_LinkedAnotherAuth:
        if (auto* lobby = Lobby<AccountLobby>())
            lobby->OfferLinkedAccount(result->AuthTarget);
        return;
    default:
        return ToastLocal("[UI_TOASTPOPUP_LINKING_CANCEL_TEXT]");
    }
}

// Used after linking and unlinking alike, since it sends the whole state and not the change. The
// state is read at the moment of the call, so call it after the change has been made. It answers
// no tap of the player, hence ShotOrder and not ShotByPlayer.
void AccountMaster::OnLinkResultNoti() const
{
    auto order = std::make_shared<CLinkAuthSuccessNotiRequest>();
    order->LinkedAuthState = Master().GetLinkedState();
    Master().ShotOrder(std::move(order));
}

void AccountMaster::LinkAuthSuccessNotiResponse(const Result<Listen::CLinkAuthSuccessNotiResponse>& result)
{
    if (result->ResponseCode == EOrderResponse::Success)
        engine::Log::Information("Success LinkNoti");
    else
        ToastLocal("[CODE_UNKNOWN_TEXT]");
}

// A refusal is passed over without a message, and the last sign-in stays as it was.
void AccountMaster::UnLinkAuthResponse(const Result<Listen::CUnLinkAuthResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return;
    Local().RegisterLastAuth(ELoginAuth::None);
    if (auto* lobby = Lobby<AccountLobby>())
        lobby->ResultChangeLinkAuth(false);
    OnLinkResultNoti();
}

void AccountMaster::ShowCouponPage()
{
    const auto group = CommonDefine::ServerGroup();
    const std::string url =
        StringKey::URL::Coupon::GetCouponUrl(group, ResourceHandler::Instance()->Text().GetLocale());
    if (url.empty())
        return engine::Log::Information(engine::Format("{0} : CouponURL 미제공", group));
    WebviewHelper::ShowWebview(UI::Translated("[UI_SETTING_COUPON_TITLE_TEXT]"), url,
                               [this](EWebViewEvent type, const std::string&, const std::optional<std::string>&) {
                                   // Other events of the page are ignored. The callback uses this
                                   // feature, which must therefore outlive the page.
                                   if (type == EWebViewEvent::Close)
                                       Master().Features().Get<MailMaster>().TryRefreshMail();
                               });
}

void AccountMaster::RateStar(std::int32_t count)
{
    auto order = std::make_shared<CAppRateRequest>();
    order->Count = count;
    ShotByPlayer(std::move(order));
}

void AccountMaster::AppRateResponse(const Result<Listen::CAppRateResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return;
    // The whole state is written back, so start from the current one; a fresh EternalState would
    // wipe the other counters, such as AttendanceCnt.
    EternalState state = User().GetEternalState();
    state.DidReview = result->DidReview ? 1 : 0;
    state.ReviewCheckCnt = result->DidntReviewLastCheckCnt;
    UserWriter().UpdateEternalState(state);
    IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus();
    // Thanks are for a real rating: a count of -1, which RateLater sends, updates the state but
    // opens no popup.
    if (lobby != nullptr && result->Count >= 1)
        lobby->PopupOnlyOk(UI::Translated("[UI_POPUP_NOTI_NAME_TEXT]"),
                           UI::Translated("[UI_REVIEW_POPUP_SUBMIT_NOTI_TEXT]"), nullptr, nullptr,
                           UI::ETextViewType::Normal);
}

}
