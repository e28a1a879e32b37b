/*
 * Plays the way into the event dungeons and back through the whole program, with its server and
 * its ads. Start sets up the player on the server, enters the lobby and opens the list; Enter goes
 * from a card through the popup, and FightAndReturn ends the battle and comes back. The tests
 * compare keys and ad views with the number of ads that the services' log has recorded.
 */
#include "engine/Files.h"
#include "engine/text/Pieces.h"
#include "features/stage/dungeons/EventDungeonSlotUI.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"
#include "server/Player.h"
#include "services/local/ServicesLog.h"
#include "services/store/ILocalDB.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using namespace testing;

namespace {

using EUIType = UIManager::EUIType;

constexpr std::int32_t Key = 7001;
// In the order of the cards, so that an index serves for both the card and its mode.
constexpr std::int32_t ModeIDs[] = {60101, 40101, 80101};

// The whole program, with a veteran who has cleared stage 1-2, on the list of the event dungeons.
class DungeonEntry : public Test
{
protected:
    void Start(std::int32_t keys)
    {
        FailOnWarnings();
        // The player is changed before the lobby starts, so that the client loads these values.
        game.server.ChangePlayer("veteran", [=](LocalServer::Player& player) {
            // The result of the search is used unchecked: the account must already have stage
            // 10102, which is 1-2, in its list.
            std::ranges::find(player.stages.StageList, 10102, &Shared::CStageInfo::StageID)->ClearCount = 1;
            player.keys.ItemKeyInfoList = {{Key, keys, player.quests.DailyUpdatedTime}};
        });
        game.StartInLobby();
        ClosePopups();
        game.Press("m_btnEventDungeon");
        game.Settle();
    }

    void ClosePopups()
    {
        // Popups may come one after another, so closing is repeated. Twelve rounds of four frames
        // of a quarter second make 12 seconds of game time.
        for (int second = 0; second < 12; ++second) {
            for (const EUIType type : {EUIType::ContentsUnlockUI, EUIType::AccountLevelUpUI})
                OutGameManager::Instance()->OnClose(type);
            game.clock.RunFrames(4, 0.25);
        }
    }

    // The view is looked up at each call, as a reference kept across a battle could point to a
    // screen that is gone.
    static engine::SceneObject& Modes() { return SystemScreens::View(EUIType::LobbyEventDungeonModeUI)->Object(); }
    static engine::SceneObject& Card(std::int32_t index)
    {
        return Modes().GetComponentInChildren<UI::EventDungeonSlotUIList>()->WidgetAt(index)->Object();
    }

    // On the card, and then in the popup.
    void Enter(std::int32_t index, std::string_view button)
    {
        game.player.Tap(PartOf(Card(index), button));
        game.clock.RunFrames(2);
        // The card and the popup use the same name for the button, so one argument serves for both
        // taps.
        game.player.Tap(PartOf(SystemScreens::View(EUIType::EventDungeonModeSelectUI)->Object(), button));
    }

    void FightAndReturn()
    {
        game.Settle();
        // A failed ASSERT leaves only this method, not the test. Callers that must stop as well
        // wrap the call in ASSERT_NO_FATAL_FAILURE.
        ASSERT_NE(game.Master().MaybeInGameFocus(), nullptr);
        game.clock.RunUntil([] { return !PlayedGame::IsOpen(EUIType::LoadingUI); });
        game.EndBattle(true);
        game.Press("m_btnExit");
        game.Settle();
        // The battle may have raised a level or unlocked something, and such popups would lie over
        // the list.
        ClosePopups();
        ASSERT_TRUE(game.IsOpen(EUIType::LobbyEventDungeonModeUI));
    }

    static std::int32_t AdViews(std::int32_t modeID)
    {
        return PlayedGame::User().GetEventDungeonAdsData()[modeID].GetTodayViewCount();
    }

    static std::size_t AdsShown()
    {
        std::size_t count = 0;
        engine::ForEachPiece(engine::ReadTextFile(ServicesLog::File()), '\n',
                             [&](std::string_view line) { count += line.ends_with("watched"); });
        return count;
    }

    TemporaryDevice device;
    // Declared after the device because it is built on it; it is also destroyed first.
    PlayedGame game{device, {.account = "veteran"}};
};

TEST_F(DungeonEntry, EachIsEnteredByKeyAndByAdAndLeadsBackToTheList)
{
    Start(3);
    game.TakePicture("LobbyEventDungeonModeUI/played");
    for (std::int32_t index = 0; index < 3; ++index) {
        Enter(index, "m_btnEnter");
        ASSERT_NO_FATAL_FAILURE(FightAndReturn());
        // Starting with 3 keys, the entries leave 2, 1 and 0. The next loop relies on none being
        // left.
        EXPECT_EQ(game.User().GetKeyItemList()->at(Key)->Count, 2 - index);
    }
    for (std::int32_t index = 0; index < 3; ++index) {
        // The modes count their ads separately, so each of them stands at 1 after its entry.
        Enter(index, "m_btnEnterAds");
        ASSERT_NO_FATAL_FAILURE(FightAndReturn());
        EXPECT_EQ(AdViews(ModeIDs[index]), 1);
    }

    game.Press("m_btnShop");
    game.Settle();
    EXPECT_FALSE(game.IsOpen(EUIType::SelectPopupUI)) << "no month has ended";
    game.TakePicture("LobbyEventDungeonShopUI/played");
    game.player.Press(engine::EKey::Escape);
    game.Press("m_btnClose");
    game.Settle();
    EXPECT_TRUE(game.IsOpen(EUIType::LobbyStageUI));
}

TEST_F(DungeonEntry, BothAnswersOfTheQualityQuestionRunTheAd)
{
    Start(0);
    // "No" keeps the high quality and "Ok" lowers it to medium. Two different modes are used, so
    // each starts with no ad watched.
    for (const auto& [index, answer] : {std::pair(0, "m_buttonNo"), {1, "m_buttonOk"}}) {
        SettingData settings = game.Local().GetSettingData();
        // High quality together with a low frame rate brings up the question. Both are set again
        // in each round, so the rounds do not depend on each other.
        settings.QualityType = EQualityType::High;
        game.Local().RegisterSettingData(settings);
        game.Local().RegisterAverageFPS(20);
        const std::size_t shown = AdsShown();

        Enter(index, "m_btnEnterAds");
        game.WaitFor(answer);
        // The ad must wait for the answer; shown earlier, it would be used up while the player is
        // still deciding.
        EXPECT_EQ(AdsShown(), shown);
        game.Press(answer);
        ASSERT_NO_FATAL_FAILURE(FightAndReturn());
        EXPECT_EQ(AdsShown(), shown + 1);
        EXPECT_EQ(AdViews(ModeIDs[index]), 1) << "the server counts only entries by ad";
        EXPECT_EQ(game.Local().GetSettingData().QualityType, index == 0 ? EQualityType::High : EQualityType::Medium);
    }
}

TEST_F(DungeonEntry, ARefusalIsAToastAndTheNextTryEnters)
{
    Start(1);
    const auto giveKeys = [this](std::int32_t count) {
        game.server.ChangePlayer(
            "veteran", [=](LocalServer::Player& player) { player.keys.ItemKeyInfoList.at(0).Quantity = count; });
    };
    // Only the server's count changes after the start. The client still believes it has a key and
    // sends the entry, which the server then refuses.
    giveKeys(0);
    Enter(0, "m_btnEnter");
    game.Settle();
    EXPECT_TRUE(OutGameManager::Instance()->CheckOpenModel(EUIType::ToastUI));
    ASSERT_EQ(game.Master().MaybeInGameFocus(), nullptr);

    giveKeys(1);
    // The popup has stayed open after the refusal, so the second try needs no tap on the card.
    game.player.Tap(PartOf(SystemScreens::View(EUIType::EventDungeonModeSelectUI)->Object(), "m_btnEnter"));
    FightAndReturn();
}

}
