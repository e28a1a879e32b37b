/*
 * Lets the hero die and checks the offer to revive him: which way is offered, how long the offer
 * stands and what the battle reports in the end. The ways come from the resurrection data in the
 * battle's cache, which a test may replace before the offer opens. A battle that is over shows as
 * an entry in battle.master.reports, so an empty list means that it still goes on.
 */
#include "battle/presentation/choices/ChoiceTest.h"
#include "battle/presentation/hud/IMainUI.h"
#include "user/records/UserCacheInitData.h"
#include "user/state/UserCache.h"
#include "user/state/UserHandler.h"

using namespace Tarnwick;

namespace {

struct Revive : ChoiceTest
{
    static constexpr EUIType Hud = EUIType::MainUI;

    void Die()
    {
        battle.Player().Status().SetHP(0);
        battle.Player().OnDead(nullptr, true, false);
        // Returning once the countdown is visible lets a test count its own steps from the start
        // of the offer.
        battle.RunUntil([this] { return Shows(Hud, "m_countdownText"); });
    }
};

TEST_F(Revive, TheFreeWayComesFirstAndTheCountdownEndsTheBattle)
{
    Begin();
    battle.Logic().Cache().SetResurrectionData({.adsCount = 2,
                                                .adsMaxCount = 2,
                                                .statusCount = 1,
                                                .statusMaxCount = 1,
                                                .statusAddCount = 1,
                                                .gemMaxCount = -1});
    Die();
    // The text is what is left of the maximum, with statusAddCount in coloured brackets. As long
    // as this way is open, the ads are not offered.
    EXPECT_EQ(TextOf(Hud, "m_buttonGroupStatus/m_countText"), "1/1<color=#00A421>(+1)</color>");
    EXPECT_FALSE(Shows(Hud, "m_buttonGroupAds"));
    Look(Part(Hud, "m_resurrectionUI"), "free");
    Tap(Hud, "m_buttonGroupStatus");
    battle.Step(200);
    EXPECT_FALSE(battle.Player().IsDead() || battle.Logic().IsPause() || battle.Logic().isOpendPopup);

    // The tap above has used up the free revive, so the second death brings the ads, both of them
    // still left.
    Die();
    EXPECT_EQ(TextOf(Hud, "m_buttonGroupAds/m_countText"), "2/2");
    EXPECT_EQ(TextOf(Hud, "m_countdownText"), "9");
    Look(Part(Hud, "m_resurrectionUI"), "revive");
    // The countdown has to run out between 590 and 620 steps from here: no report before, and then
    // exactly one, a defeat.
    battle.Step(590);
    EXPECT_THAT(battle.master.reports, testing::IsEmpty());
    battle.Step(30);
    ASSERT_EQ(battle.master.reports.size(), 1u);
    EXPECT_FALSE(battle.master.reports.front().result);
}

TEST_F(Revive, WhoHasBoughtNoAdvertsIsNotAskedToWatchOne)
{
    constexpr std::int32_t Patrol = 1;
    Begin();
    // Hides the fixture's player of the same name for the rest of this test, which only looks and
    // does not tap.
    UserHandler player;
    // The end in 2999 keeps the subscription running. With it the ad button's caption is plain
    // "Revive".
    player.RegisterUserCacheReader(UserCache::Create(
        {.UserSubscriptionData = {{Patrol, {.subscriptionId = Patrol, .endTime = engine::DateTime(2999, 1, 1)}}}}));
    Die();
    Look(Part(Hud, "m_resurrectionUI"), "no-adverts");
    EXPECT_EQ(TextOf(Hud, "m_buttonGroupAds/Caption"), "Revive");
}

TEST_F(Revive, NeitherEscapeNorThePauseButtonChangesAnythingDuringTheAd)
{
    Begin();
    Die();
    Tap(Hud, "m_buttonGroupAds");
    EXPECT_EQ(battle.master.adRevives, 1);
    battle.Logic().IMainUI().OpenReusrrectionUI(false); // as the game master does
    Tap(Hud, "m_pauseButton");
    for (int press = 0; press < 2; ++press)
        player.Press(engine::EKey::Escape);
    // An untouched countdown ends the battle within 620 steps, so one that still ran behind the ad
    // would have left a report by now.
    battle.Step(700);
    EXPECT_TRUE(battle.Logic().IsPause());
    EXPECT_THAT(battle.master.reports, testing::IsEmpty());
}

TEST_F(Revive, TheCountdownOfALeftBattleDoesNotEndTheNext)
{
    Begin();
    Die();
    battle.Leave();
    Begin();
    // Begin has already taken at least 200 steps, so with these 500 the first battle's countdown
    // would have run out if it were still going.
    battle.Step(500);
    EXPECT_FALSE(Shows(Hud, "m_countdownText"));
    EXPECT_THAT(battle.master.reports, testing::IsEmpty());
}

TEST_F(Revive, WithNothingToOfferTheBattleIsLost)
{
    Begin();
    // Empty data leave no way to revive, so opening the offer ends the battle at once instead of
    // starting a countdown. The fault raised on the way is expected by its text, since the fixture
    // fails on warnings.
    battle.Logic().Cache().SetResurrectionData({});
    battle.Logic().IMainUI().OpenReusrrectionUI(true);
    EXPECT_FAULTS("부활 가능 횟수");
    EXPECT_EQ(battle.master.reports.size(), 1u);
    EXPECT_FALSE(Shows(Hud, "m_countdownText"));
}

}
