/*
 * Checks how two subscriptions are sold, extended and reported, and that adverts vanish from other
 * screens for a subscriber. The subscriptions a player already has are put into the notices before
 * the lobby starts; later changes go into the user's state, followed by UpdateSubscription.
 * Purchases are followed only as far as the order that a tap sends, which is never answered. Time
 * matters throughout, since offers appear and end with the distance between the clock and the end
 * time.
 */
#include "engine/ui/Image.h"
#include "features/subscriptions/SubscriptionLobby.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/guides/HelpLobby.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"

using namespace Tarnwick;
using namespace testing;
using engine::DateTime;
using Network::OrderListen::COnAlertSubscriptionRewards;

namespace {

// These are ids of subscriptions, while Buy returns ids of shops: Patrol is sold by shop 41, and
// Royal by 19001, the same number as its own.
constexpr std::int32_t Patrol = 1;
constexpr std::int32_t Royal = 19001;

class Subscriptions : public LobbyTest
{
protected:
    static constexpr EUIType Result = EUIType::SubscriptionResultUI;

    Subscriptions()
    {
        screen = EUIType::SubscriptionUI;
        UnlockAllBut();
        // noon is declared at the end of the class, but members are initialised before this body
        // runs.
        lobby.Clock().SetUtcNow(noon);
        for (const char* product : {"patrol_licence", "patrol_extension", "royal_licence", "royal_extension",
                                    "both_licences", "both_extensions"})
            lobby.master.store->prices[product] = {"USD", engine::Decimal::FromFloat(5.99f)};
    }

    void HaveUntil(std::int32_t id, DateTime end)
    {
        // The lobby starts from the notices, so this must come before Open, LogIn or Start.
        lobby.notices.UserSubscriptionData[id] = {.subscriptionId = id, .endTime = end, .rewardedTime = noon};
    }
    void Open()
    {
        lobby.Start();
        lobby.master.DropOrders();
        lobby->Get<SubscriptionLobby>().OnOpenSubscriptionUI();
        lobby.RunFrames(2);
    }
    engine::SceneObject& Slot(std::int32_t id)
    {
        return PartOf(lobby.Screen(screen).Object(),
                      id == Patrol ? "SubscriptionSlotUI(Clone)" : "SubscriptionSlotUI_Prism(Clone)");
    }
    // The shop that the press buys from; 0 for none.
    std::int32_t Buy(engine::SceneObject& offer)
    {
        // Orders of an earlier purchase are still unanswered. They are dropped and sent is
        // emptied, so that whatever is found after the tap comes from it.
        lobby.master.DropOrders();
        lobby.master.sent.clear();
        lobby.player.Tap(PartOf(offer, "m_offer"));
        lobby.RunFrames(2);
        return lobby.master.sent.empty()
                   ? 0
                   : lobby.master.Sent<Network::OrderSend::CShopProductIAPSafeCheckRequest>().ShopID;
    }

    const DateTime noon{2030, 6, 15, 12};
};

TEST_F(Subscriptions, AreBoughtAloneOrTogether)
{
    Open();
    Look(screen, "none");
    EXPECT_THAT(ShownTexts(Slot(Patrol)), IsSupersetOf({"Patrol licence", "Not active", "For 30 days", "No adverts"}));
    EXPECT_THAT(ShownTexts(Slot(Royal)), IsSupersetOf({"Patrol experience +20%", "Revivals +1"}));
    EXPECT_EQ(Buy(Slot(Patrol)), 41);
    EXPECT_EQ(Buy(Slot(Royal)), 19001);
    EXPECT_EQ(Buy(PartOf(lobby.Screen(screen).Object(), "m_goAll")), 19003);
}

TEST_F(Subscriptions, WhoHasBoughtNoAdvertsReadsOfNone)
{
    lobby.notices.attendanceData[1] = {.attendanceID = 1, .lastRewardTime = noon, .step = 3, .state = 1};
    lobby.Start();
    lobby->OpenUI(EUIType::StageIdleRapidPopupUI);
    // The popup is already open here, so UpdateSubscription has to change it in place; the screens
    // further down are opened afterwards.
    lobby.User().UpdateSubscriptionInfo({{Patrol, {.subscriptionId = Patrol, .endTime = noon.AddDays(9)}}});
    lobby->Get<SubscriptionLobby>().UpdateSubscription();
    const auto expectNone = [this, advert = engine::LoadSprite("Home:Advert")](EUIType type) {
        lobby.RunFrames(2);
        Look(type, "no-adverts");
        engine::SceneObject& popup = lobby.Screen(type).Object();
        // The word boundaries let longer words such as "ready" or "add" pass.
        EXPECT_THAT(ShownTexts(popup), Each(Not(ContainsRegex("\\b([Aa]d|[Aa]dverts)\\b"))));
        for (engine::Image* icon : popup.GetComponentsInChildren<engine::Image>())
            EXPECT_NE(icon->GetSprite(), advert);
        lobby->CloseUI(type);
    };
    expectNone(EUIType::StageIdleRapidPopupUI); // which was open before
    for (const EUIType type :
         {EUIType::DailyAttendanceUI, EUIType::StageIdleRapidPopupUI, EUIType::StaminaChargePopupUI}) {
        lobby->OpenUI(type);
        expectNone(type);
    }
    for (const EHelpCenter topic : {EHelpCenter::Patrol, EHelpCenter::EventDungeon, EHelpCenter::NormalRoulette}) {
        lobby->Get<HelpLobby>().TryHelpCenterOpen(topic);
        expectNone(EUIType::HelpCenterPopupUI);
    }
}

TEST_F(Subscriptions, CanBeExtendedFromThreeDaysBeforeTheirEndOn)
{
    // Two seconds beyond the three days, so that no extension is offered yet when the screen has
    // opened. The three seconds that pass below take it under the limit.
    HaveUntil(Patrol, noon.AddDays(3).AddSeconds(2));
    // Ended 23 hours ago and can still be extended; an hour and three seconds later, more than 24
    // hours after the end, it no longer can.
    HaveUntil(Royal, noon.AddHours(-23));
    Open();
    EXPECT_FALSE(IsShown(Slot(Patrol), "m_offer"));
    EXPECT_THAT(ShownTexts(Slot(Patrol)), IsSupersetOf({"Active", "3 d 0 h left"}));
    EXPECT_TRUE(IsShown(Slot(Royal), "m_goExtend"));
    // The joint extension needs both to be extendable, and Patrol is not yet.
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "m_goAll"));

    lobby.Clock().Advance(3);
    lobby.RunFrames(2);
    Look(screen, "extendable");
    EXPECT_EQ(Buy(Slot(Patrol)), 19041);
    EXPECT_EQ(Buy(PartOf(lobby.Screen(screen).Object(), "m_goAll")), 19004);

    // The user's state changes first; UpdateSubscription then brings the open screen in line with
    // it.
    lobby.User().UpdateSubscriptionInfo({{Patrol, {.subscriptionId = Patrol, .endTime = noon.AddDays(33)}}});
    lobby->Get<SubscriptionLobby>().UpdateSubscription();
    EXPECT_FALSE(IsShown(Slot(Patrol), "m_offer"));
    lobby.Clock().Advance(3600);
    lobby.RunFrames(2);
    EXPECT_FALSE(IsShown(Slot(Royal), "m_goExtend"));
}

TEST_F(Subscriptions, TellWhatTheyGiveAndStopSellingWhatWasExtended)
{
    HaveUntil(Patrol, noon.AddDays(2));
    lobby.Start();
    lobby.master.DropOrders();
    const auto alert = std::make_shared<COnAlertSubscriptionRewards>();
    alert->RewardsBySubscription = {{Patrol, {Currency(3, 30)}}, {Royal, {}}};
    lobby.master.Answer(alert);
    lobby.RunSeconds(1.5);
    ASSERT_TRUE(lobby.IsOpen(Result));
    Look(Result, "extendable");
    engine::SceneObject& patrol = PartOf(lobby.Screen(Result).Object(), "SubscriptionResultSlotUI(Clone)");
    // At least 1.5 s have run since noon, so the two days are down to 1 d 23 h and some minutes.
    EXPECT_THAT(ShownTexts(patrol), IsSupersetOf({"Patrol licence", "1 d 23 h left", "30"}));
    EXPECT_EQ(Buy(patrol), 19041);
    lobby.master.DropOrders();

    lobby.User().UpdateSubscriptionInfo({{Patrol, {.subscriptionId = Patrol, .endTime = noon.AddDays(32)}}});
    lobby->Get<SubscriptionLobby>().UpdateSubscription();
    EXPECT_FALSE(IsShown(patrol, "m_offer"));
    lobby.player.Tap({360, 1200}); // beside all of them
    lobby.RunFrames(2);
    EXPECT_FALSE(lobby.IsOpen(Result));
}

TEST_F(Subscriptions, WhatCameWhileNobodyLookedIsShownOnceAtTheStart)
{
    HaveUntil(Patrol, noon.AddHours(-1));
    lobby.LogIn();
    // The device keeps the end of Patrol and the rewards of Royal until the lobby has been open
    // for a moment, then one popup tells of them.
    lobby.Local().RegisterSubscriptionExpireTime(lobby.notices.UserSubscriptionData);
    lobby.Local().RegisterAlertSubscriptionRewardsByLogin({{Royal, {Currency(3, 40)}}});
    lobby.Start();
    lobby.master.DropOrders();
    EXPECT_FALSE(lobby.IsOpen(Result));
    lobby.RunSeconds(2.5);
    ASSERT_TRUE(lobby.IsOpen(Result));
    Look(Result, "ended");
    EXPECT_THAT(ShownTexts(PartOf(lobby.Screen(Result).Object(), "SubscriptionResultSlotUI(Clone)")),
                Contains("Ended"));
    lobby.PressBackKey();
    lobby.LogInAnew();
    // The same wait as before, but what has been shown is used up and does not come again.
    lobby.RunSeconds(2.5);
    EXPECT_FALSE(lobby.IsOpen(Result));
}

TEST_F(Subscriptions, OfAnotherPlayerOfTheDeviceEndUntold)
{
    lobby.LogIn();
    // The device remembers an end, but the notices of the player who logs in hold no such
    // subscription, so there is nothing to tell.
    lobby.Local().RegisterSubscriptionExpireTime({{Patrol, {.subscriptionId = Patrol, .endTime = noon.AddHours(-1)}}});
    lobby.Start();
    lobby.RunSeconds(2.5);
    EXPECT_FALSE(lobby.IsOpen(Result));
}

}
