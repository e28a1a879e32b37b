/*
 * Checks the stamina popup and the start button with a game master whose answers the test gives
 * and a clock that the test moves. StartAt puts the time and the stored stamina in place before
 * the lobby starts; then a test presses, lets time pass, and reads texts, looks and toasts.
 * Whatever reaches the master is collected in sent, so a refusal in the lobby shows as a toast
 * with nothing added there.
 */
#include "engine/ui/CheckScreen.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "support/ScreenParts.h"
#include "user/rules/DateTimeHelper.h"

using namespace Tarnwick;
using namespace testing;
using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;
using engine::DateTime;
using Network::OrderListen::CChargeStaminaResponse;
using Network::OrderSend::CChargeStaminaRequest;
using enum EUIDisplayState;

namespace {

constexpr std::string_view CostLacking = "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]";
constexpr std::string_view UsedUp = "[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]";
constexpr std::string_view TooSoon = "[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]";

// A stage costs 5 stamina, a charge 100 gems; there are three charges of each kind a day, and ads are 600 s apart.
class StaminaTests : public LobbyTest
{
protected:
    static constexpr EUIType Popup = EUIType::StaminaChargePopupUI;

    StaminaTests() { screen = Popup; }

    void StartAt(DateTime now, RawStaminaState stamina)
    {
        lobby.Clock().SetUtcNow(now);
        // Overwritten whatever the caller gave, so the next point is a full 300 s away.
        stamina.LastTime = now;
        lobby.notices.staminaState = stamina;
        lobby.Start();
        // The game day changes at 05:00, so 23:30 and 04:59 the next morning belong to the same
        // one.
        DateTimeHelper::RegisterNet(nullptr, engine::TimeSpan::FromHours(5));
    }
    // Of the slot's button, and of the text on it.
    std::pair<EUIDisplayState, EUIDisplayState> LookOf(const std::string& slot)
    {
        engine::SceneObject& button = PartOf(lobby.Screen(Popup).Object(), slot + "/m_btnClick");
        return {button.GetComponent<OxButton>()->ButtonState(),
                PartOf(button, "m_textAmount").GetComponent<TextHolder>()->ModeType};
    }
    // The countdowns read the clock.
    void Pass(double seconds)
    {
        // Jumps over all but the last half second and plays that in frames, so that the texts are
        // refreshed: Pass(390) jumps 389.5 s. Needs at least 0.5.
        lobby.Clock().Advance(seconds - 0.5);
        lobby.RunSeconds(0.5);
    }

    const DateTime noon{2026, 3, 2, 12, 0, 0};
};

TEST_F(StaminaTests, ChargesThatAreUsedUpComeBackAtTheResetHour)
{
    // Another calendar day than 04:59 but the same game day, and so long ago that the ad's 600 s
    // are over: only the daily count refuses.
    const DateTime evening(2026, 3, 1, 23, 30, 0);
    StartAt({2026, 3, 2, 4, 59, 0},
            {.LastAdTime = evening, .LastAdTimeCount = 3, .LastGemTime = evening, .LastGemCount = 3});
    lobby.Tap(EUIType::LobbyStageUI, "m_btnStart");
    // Without enough stamina the start button opens the popup only if a charge is left in this
    // game day, as at 05:00 below.
    EXPECT_EQ(lobby.TakeToast(), lobby.Text(CostLacking));
    EXPECT_FALSE(lobby.IsOpen(Popup));

    lobby->TryEnterCost(ECostType::Stamina); // it counts by the calendar, the press by the game day
    for (const std::string slot : {"m_slotGem", "m_slotAds"}) {
        EXPECT_EQ(Shown(slot + "/m_textChargeRemainCount"), "Left today: 3/3");
        Press(slot);
        EXPECT_EQ(lobby.TakeToast(), lobby.Text(UsedUp));
    }
    lobby.Tap(Popup, "m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(Popup));

    lobby.Clock().SetUtcNow({2026, 3, 2, 5, 0, 0});
    lobby.Tap(EUIType::LobbyStageUI, "m_btnStart");
    EXPECT_TRUE(lobby.IsOpen(Popup));
    EXPECT_THAT(lobby.master.sent, IsEmpty());
}

TEST_F(StaminaTests, ThePopupCountsDownToTheNextPointAndToTheNextAd)
{
    lobby.notices.gem = 99;
    StartAt(noon, {.LastValue = 28, .LastAdTime = noon.AddSeconds(-200), .LastAdTimeCount = 2});
    lobby->TryEnterCost(ECostType::Stamina);
    lobby->TryEnterCost(ECostType::Stamina);
    // The next point is now 300 - 10.75 = 289.25 s away and the next ad 600 - 210.75 = 389.25 s;
    // the fractions are cut off, which gives 4:49 and 6:29.
    Pass(10.75);
    EXPECT_EQ(Shown("m_textStaminaValue"), "28/30");
    EXPECT_EQ(Shown("m_textStaminaRemainTime"), "More in 4 min 49 s");
    EXPECT_EQ(Shown("m_slotAds/m_textAmount"), "6 min 29 s");
    EXPECT_EQ(Shown("m_slotAds/m_textChargeRemainCount"), "Left today: 1/3");
    EXPECT_EQ(Shown("m_slotGem/m_textChargeAmount"), "x15");
    EXPECT_EQ(LookOf("m_slotAds"), std::pair(Disable, Disable));
    // One gem short of 100: the button keeps its normal state, only its text marks the lack, and a
    // press ends in a toast.
    EXPECT_EQ(LookOf("m_slotGem"), std::pair(Normal, NonCondition));
    EXPECT_THAT(engine::CheckScreen(lobby.Screen(Popup).Object()), IsEmpty());
    lobby.TakePicture("StaminaChargePopupUI/charged");
    Press("m_slotAds");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text(TooSoon));
    Press("m_slotGem");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text(CostLacking));
    EXPECT_FALSE(lobby.master.IsBusy());

    // 400.75 s after the start: one point came at 300 s, and the last ad is 600.75 s ago.
    Pass(390);
    EXPECT_EQ(Shown("m_textStaminaValue"), "29/30");
    EXPECT_EQ(Shown("m_slotAds/m_textAmount"), "Free");
    EXPECT_EQ(LookOf("m_slotAds"), std::pair(Normal, Normal));

    Pass(200);
    EXPECT_EQ(Shown("m_textStaminaValue"), "30/30");
    EXPECT_EQ(Shown("m_textStaminaRemainTime"), "Fully rested");
    ResourceHandler::Instance()->Text().SetLocale(ELaunguageType::KR);
    // Asked for again after the change of locale, so that the check sees the popup in that
    // language.
    lobby->TryEnterCost(ECostType::Stamina);
    lobby.RunFrames();
    EXPECT_THAT(engine::CheckScreen(lobby.Screen(Popup).Object()), IsEmpty());
}

TEST_F(StaminaTests, AChargeIsSentOnceAndItsAnswerIsShown)
{
    lobby.notices.gem = 250;
    StartAt(noon, {.LastValue = 5});
    lobby->TryEnterCost(ECostType::Stamina);
    Press("m_slotGem");
    EXPECT_EQ(lobby.master.Sent<CChargeStaminaRequest>().ChargeAction, EStaminaCharge::BuyGem);
    // The first charge is still unanswered, so neither slot may send another.
    Press("m_slotGem");
    Press("m_slotAds");
    lobby.PressBackKey();
    EXPECT_THAT(lobby.master.sent, SizeIs(1));
    lobby.master.Answer(
        CChargeStaminaResponse::Success({.LastValue = 20, .LastTime = noon, .LastGemTime = noon, .LastGemCount = 1}));
    EXPECT_EQ(Shown("m_textStaminaValue"), "20/30");
    EXPECT_EQ(Shown("m_slotGem/m_textChargeRemainCount"), "Left today: 2/3");
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemExperienceGuideUI));
    lobby->OnClose(EUIType::ItemExperienceGuideUI);

    Press("m_slotAds");
    // An ad that ends with false sends nothing; the one request is still the gem charge.
    lobby.master.EndAd(false);
    EXPECT_THAT(lobby.master.sent, SizeIs(1));
    Press("m_slotAds");
    lobby.master.EndAd(true);
    EXPECT_EQ(lobby.master.Sent<CChargeStaminaRequest>().ChargeAction, EStaminaCharge::BuyAdSuccess);
    lobby.master.Answer(CChargeStaminaResponse::Fail(EOrderResponse::STAMINACHARGE_FAIL_DAILYLIMIT));
    EXPECT_EQ(lobby.TakeToast(), lobby.Text(UsedUp));
}

TEST_F(StaminaTests, TheWaitForAnAdEndsWithTheCalendarDay)
{
    const DateTime late(2026, 3, 2, 23, 59, 0);
    StartAt(late, {.LastAdTime = late, .LastAdTimeCount = 1, .LastGemTime = late, .LastGemCount = 3});
    lobby->TryEnterCost(ECostType::Stamina);
    EXPECT_EQ(LookOf("m_slotGem").first, Disable);
    // 00:00:01 on the next day: only 61 of the 600 s have passed, but the new day clears both the
    // wait and the counts.
    Pass(61);
    EXPECT_EQ(LookOf("m_slotAds"), std::pair(Normal, Normal));
    EXPECT_EQ(Shown("m_slotAds/m_textChargeRemainCount"), "Left today: 3/3");
}

}
