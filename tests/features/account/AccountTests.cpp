#include "features/account/AccountMaster.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/settings/SettingLobby.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "net/orders/MailOrders.h"
#include "services/providers/IWebPageProvider.h"
#include "services/providers/ServiceProviders.h"

namespace {

using namespace Tarnwick;
using namespace Network::OrderListen;
using namespace Network::OrderSend;
using Shared::EAuthType;

class Account : public LobbyTest
{
protected:
    Account()
    {
        screen = EUIType::SettingPopupUI;
        lobby.notices.nonUserState.ExposedCouponEnter = true;
        lobby.Start();
        lobby->Get<SettingLobby>().OnSetting();
        lobby.RunFrames(2);
        Press("AccountTab");
        lobby.master.TakeCalls();
    }

    template <class Response>
    void Answer(EOrderResponse code, ELoginAuth kind = {})
    {
        auto answer = std::make_shared<Response>();
        answer->ResponseCode = code;
        if constexpr (requires { answer->AuthTarget; })
            answer->AuthTarget = kind;
        lobby.master.Answer(answer);
        lobby.RunFrames(2);
    }
};

TEST_F(Account, ALinkedSignInIsShownAndToldToTheServer)
{
    Look(screen, "guest");
    for (const auto failure : {EOrderResponse::AuthLink_Fail_Cancel, EOrderResponse::AuthLink_Fail_Various}) {
        Press("m_google");
        EXPECT_EQ(lobby.master.Sent<CLinkAuthRequest>().auth, ELoginAuth::Google);
        Answer<CLinkAuthResponse>(failure, ELoginAuth::Google);
        EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_TOASTPOPUP_LINKING_CANCEL_TEXT]"));
    }
    EXPECT_TRUE(IsShown(lobby.Screen(screen).Object(), "m_google/unlinked"));

    Press("m_google");
    lobby.master.linkedState = EAuthType::Google;
    Answer<CLinkAuthResponse>(EOrderResponse::Success, ELoginAuth::Google);
    EXPECT_EQ(lobby.Local().GetLastAuth(), ELoginAuth::Google);
    EXPECT_TRUE(IsShown(lobby.Screen(screen).Object(), "m_google/linked"));
    EXPECT_THAT(lobby.master.TakeCalls(), testing::ElementsAre("ReportAccountLink"));
    EXPECT_EQ(lobby.master.Sent<CLinkAuthSuccessNotiRequest>().LinkedAuthState, EAuthType::Google);
    Answer<CLinkAuthSuccessNotiResponse>(EOrderResponse::Success);
    lobby.RunSeconds(3);
    Look(screen, "linked");

    const std::size_t sent = lobby.master.sent.size();
    Press("m_google");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_SETTING_ACCOUNT_CONNECTION_BUTTON_GOOGLE_TEXT]"));
    EXPECT_EQ(lobby.master.sent.size(), sent);

    Answer<CUnLinkAuthResponse>(EOrderResponse::AuthUnlink_Fail_NoLinked);
    EXPECT_EQ(lobby.Local().GetLastAuth(), ELoginAuth::Google) << "a refusal forgets nothing";
}

TEST_F(Account, ASignInOfAnotherAccountLeadsThere)
{
    for (const char* choice : {"m_buttonClose", "m_buttonOk"}) {
        Press("m_apple");
        Answer<CLinkAuthResponse>(EOrderResponse::AuthLink_Fail_LinkedAnotherAuth, ELoginAuth::Apple);
        Look(EUIType::SelectPopupUI, "other-account");
        lobby.Tap(EUIType::SelectPopupUI, choice);
    }
    EXPECT_THAT(lobby.master.TakeCalls(), testing::ElementsAre("LogOut 2"));

    Press("m_btnLogOut");
    lobby.RunFrames(2);
    EXPECT_FALSE(IsShown(lobby.Screen(EUIType::SelectPopupUI).Object(), "Ribbon")) << "this question has no title";
    lobby.PressBackKey();
    lobby.Tap(EUIType::SelectPopupUI, "m_buttonOk");
    EXPECT_THAT(lobby.master.TakeCalls(), testing::ElementsAre("LogOut 0"));
}

// The player closes each page at once.
struct ClosedPages : IWebPageProvider
{
    std::string opened;

    void ShowUrl(const std::string& url, const WebViewConfiguration&, WebViewCallback callback) override
    {
        opened = url;
        callback(EWebViewEvent::Close, "", std::nullopt);
    }
    void ShowInBrowserTab(const std::string&) override { ADD_FAILURE(); }
};

TEST_F(Account, WhoReturnsFromThePageOfCouponsGetsHisMail)
{
    const auto pages = std::make_shared<ClosedPages>();
    ServiceProviders::Current().webPages.Set(pages);
    Press("m_btnCoupon");
    EXPECT_THAT(pages->opened, testing::HasSubstr("/coupon"));
    lobby.master.Sent<CMailRefreshRequest>();
}

TEST_F(Account, OnlyAnAcceptedRatingIsKept)
{
    auto& master = lobby.master.Features().Get<AccountMaster>();
    for (const bool isAccepted : {false, true}) {
        master.RateStar(5);
        EXPECT_EQ(lobby.master.Sent<CAppRateRequest>().Count, 5);
        auto answer = std::make_shared<CAppRateResponse>();
        answer->ResponseCode = isAccepted ? EOrderResponse::Success : EOrderResponse::UNDEFINED;
        answer->Count = 5;
        answer->DidReview = true;
        lobby.master.Answer(answer);
        EXPECT_EQ(lobby.User().GetEternalState().DidReview, isAccepted);
        EXPECT_EQ(lobby.IsOpen(EUIType::SelectPopupUI), isAccepted);
    }
}

}
