/*
 * Plays the whole game up to an ad that would revive the dead hero, and checks what follows when
 * the ad is watched, is left early or outlasts the connection. The fixture's constructor stops
 * while the ad is running; a test ends it with HeldAd::End and then lets the game go on. Outcomes
 * are read from the battle's state, from the count of ads and from the number of resurrection
 * requests that the server received.
 */
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "master/GameMaster.h"
#include "net/packets/PacketIDs.h"
#include "services/providers/IAdProvider.h"
#include "services/providers/ServiceProviders.h"
#include "services/store/ILocalDB.h"
#include "support/game/PlayedGame.h"

#include <gmock/gmock.h>

using namespace Tarnwick;

namespace {

namespace RequestIDs = Packet::C2GSPacket;

// An ad network with one ad, which runs until the test ends it.
struct HeldAd final : IAdProvider, IRewardedAd, std::enable_shared_from_this<HeldAd>
{
    bool CanRequestAds() const override { return true; }
    engine::Task<> UpdateConsent(bool) override { co_return; }
    engine::Task<> ShowConsentFormIfRequired() override { co_return; }
    engine::Task<> Initialize() override { co_return; }
    // Provider and ad are one object, so loading hands out the object itself. That needs a
    // shared_ptr as its owner, which the fixture's ad is.
    engine::Task<std::shared_ptr<IRewardedAd>> LoadRewardedAd(std::string) override { co_return shared_from_this(); }
    std::string ResponseInfo() const override { return {}; }
    std::optional<std::string> AdSourceName() const override { return {}; }
    bool CanShow() const override { return true; }
    // Keeps the callback instead of calling it. A stored reward is the sign that the ad is
    // running, and the fixture waits for it.
    void Show(std::function<void()> onReward) override { reward = std::move(onReward); }

    void End(bool isWatched)
    {
        // The callback is taken out first, so reward is already null while give runs. An ad left
        // early drops it uncalled; Closed is raised in both cases, after the reward.
        if (const auto give = std::exchange(reward, nullptr); isWatched)
            give();
        Closed.Raise();
    }

    std::function<void()> reward; // while it runs
};

// The whole game, with the hero dead in the first wave and the ad running.
struct PlayedRevive : testing::Test
{
    PlayedRevive()
    {
        ServiceProviders::Current().ads.Set(ad);
        game.StartInLobby();
        game.EnterBattle({1, 1});
        FightOn();
        // The hero dies only once there is a saved battle to continue, which the reconnecting test
        // later resumes.
        game.clock.RunUntil([this] { return game.Local().CheckExistContinueGameData(); });
        Logic().Player().Status().SetHP(0);
        Logic().Player().OnDead(nullptr, true, false);
        game.Press("m_buttonGroupAds");
        game.clock.RunUntil([this] { return ad->reward != nullptr; });
    }

    GameLogicManager& Logic() const { return game.Master().GameLogic(); }
    int Requests() const { return game.server.ReceivedCount(RequestIDs::ResurrectRequest); }
    void FightOn()
    {
        // The condition also acts: each time it is asked, it takes an open pick with Return.
        // Battle state alone is not enough to stop, since a pause may still hold the wave.
        game.clock.RunUntil([this] {
            if (game.Shows("m_buttonSelect"))
                game.player.Press(engine::EKey::Return);
            return Logic().LevelDesign().State() == LevelDesign::EState::Battle && !Logic().IsPause();
        });
    }

    // Stands above game, which is built from it and therefore destroyed before it.
    TemporaryDevice device;
    PlayedGame game{device};
    std::shared_ptr<HeldAd> ad = std::make_shared<HeldAd>();
};

TEST_F(PlayedRevive, EscapeChangesNothingUntilTheAdHasBroughtTheHeroBack)
{
    for (int press = 0; press < 2; ++press)
        game.player.Press(engine::EKey::Escape);
    EXPECT_TRUE(Logic().IsPause() && Logic().Player().IsDead());
    ad->End(true);
    game.Settle();
    EXPECT_FALSE(Logic().IsPause() || Logic().Player().IsDead());
    EXPECT_EQ(Requests(), 1);
    // adsCount is what remains: it starts at the maximum, and one revive takes one off.
    EXPECT_EQ(Logic().Cache().GetResurrectionData().adsCount, Logic().Cache().GetResurrectionData().adsMaxCount - 1);
}

TEST_F(PlayedRevive, AnAdLeftEarlyBringsTheOfferBackAndDecliningLoses)
{
    ad->End(false);
    game.Settle();
    game.WaitFor("m_buttonGroupAds");
    EXPECT_TRUE(Logic().IsPause());
    game.Press("m_btnClose");
    game.WaitFor("m_btnExit");
    EXPECT_EQ(Requests(), 0);
}

TEST_F(PlayedRevive, AnAdThatOutlastsTheConnectionDoesNothingToTheResumedBattle)
{
    game.Master().OnReconnect();
    game.Press("m_buttonOk");
    game.clock.RunUntil([this] { return game.server.ReceivedCount(RequestIDs::CheckStageContinuableRequest) == 1; });
    // The reward arrives after the reconnect, before the player has answered whether to continue.
    // It belongs to the battle that was lost, so it may neither send a request nor use up an ad.
    ad->End(true);
    game.WaitFor("m_buttonNo");
    game.Press("m_buttonOk");
    game.Settle();
    ASSERT_NE(game.Master().MaybeInGameFocus(), nullptr);
    FightOn();
    // Sixty frames more give a late effect of the ad the time to show itself.
    game.clock.RunFrames(60);
    EXPECT_FALSE(game.Shows("m_buttonGroupAds") || Logic().Player().IsDead());
    EXPECT_EQ(Requests(), 0);
    EXPECT_EQ(Logic().Cache().GetResurrectionData().adsCount, Logic().Cache().GetResurrectionData().adsMaxCount);
}

}
