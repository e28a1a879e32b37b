/*
 * Plays a new account through the guide's tasks and the contents that open stage by stage, and
 * checks a second hero and the hero's strength with an established account. Growth starts the game
 * in the lobby and offers small steps such as Fight, FollowGuide and GoHome. The guide test runs
 * them from a table, the unlock test combines them with a table of screens. Most steps end in the
 * lobby, because the next one looks for its buttons there. The other two tests build their own
 * game, since they need another account.
 */
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Enumeration.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "server/NewPlayer.h"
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

// A new player makes his hero strong enough for the second chapter, by touches. Only the battles are cut short.
class Growth : public Test
{
public:
    // The device is declared before the game, so it exists when the game is built on it. Each test
    // of this fixture begins in the lobby with a fresh player.
    Growth() : game(device)
    {
        FailOnWarnings();
        game.StartInLobby();
    }

    // Runs before the fixture is destroyed, so the picture still shows the screen on which the
    // test failed.
    void TearDown() override
    {
        if (HasFailure())
            game.TakePicture("failed/growth");
    }

    static engine::SceneObject& View(EUIType type) { return PlayedGame::Screen<UI::UIBase>(type).Object(); }
    static std::int64_t Gems() { return PlayedGame::User().GetCommonCostState().Gem; }
    static EQuestEachState GuideState() { return PlayedGame::User().GetUserQuestState()->guideQuest.state; }

    // Plays one battle from the start button back to the lobby. The loading screen must be gone
    // before the battle can be ended, and rewards are dismissed last so that they do not cover the
    // lobby's buttons.
    void Fight(bool isVictory)
    {
        game.Press("m_btnStart");
        game.Settle();
        game.clock.RunUntil([] { return !PlayedGame::IsOpen(EUIType::LoadingUI); });
        game.EndBattle(isVictory);
        // One battle may bring up to two notices of newly opened contents. They are counted before
        // LeaveBattle, while they are still due.
        EXPECT_LE(NoticesDue(), 2);
        game.LeaveBattle();
        game.Pass(1);
        game.DismissRewards();
    }
    void Win() { Fight(true); }

    // The list of due unlocks also holds contents that open without a notice. The table tells
    // which ones have one, so each id in the list must be in the table.
    static std::ptrdiff_t NoticesDue()
    {
        return std::ranges::count_if(PlayedGame::Local().GetNeedNoticeUnlock(), [](std::int32_t unlock) {
            return ContentsUnlockTable::Find(unlock)->isNoticeUnlock;
        });
    }

    // The reward popup goes first, so that the last press closes the star screen itself.
    void ClaimStars()
    {
        game.Press("m_btnStageRewardTotal");
        game.Press("m_btnGetAll");
        game.DismissRewards();
        game.Press("m_btnClose");
    }

    void Patrol()
    {
        game.Press("m_btnStageIdle");
        game.Press("m_btnRapid");
        game.Press("m_btnConsume");
        game.DismissRewards();
        GoHome();
    }

    // The guide asks for five raises: four for the weapon and one for the glove. Settle after each
    // press lets the server's answer arrive before the next raise.
    void WearAndRaiseEquipment()
    {
        game.Press("m_btnAutoInstall");
        game.Settle();
        // The first pair gives the list its type, and the braces of the second follow it.
        for (const auto& [slot, levels] : {std::pair("m_slotWeapon", 4), {"m_slotGlove", 1}}) {
            game.Press(slot);
            for (int level = 0; level < levels; ++level) {
                game.Press("m_btnLevelUp");
                game.Settle();
            }
            game.Press("m_btnClose");
        }
        GoHome();
    }

    void RaiseTheHero()
    {
        game.Press("m_btnLevelUp");
        game.Press("m_btnUpgrade");
        game.Settle();
        GoHome();
    }

    // The guide leads here while merging is still locked. Playing stage 2-1 opens it even when the
    // battle is lost, so the player loses on purpose: the stage stays uncleared for the later task
    // of clearing it. FollowGuide then leads to the merge screen, this time unlocked.
    void LoseAndMerge()
    {
        EXPECT_EQ(game.TextOf("m_messageTitle"), "Play stage 2-1 to unlock.");
        game.Press("m_btnClose");
        Fight(false);
        FollowGuide();
        game.Press("m_btnMergeAuto");
        game.Settle();
        game.Pass(2);
        game.player.Press(engine::EKey::Escape);
        GoHome();
    }

    // The hint at the bag shows until the bag has been opened once, so it is checked before and
    // after. The view is fetched again after GoHome.
    void OpenBag()
    {
        EXPECT_TRUE(IsShown(View(EUIType::LobbyStageUI), "m_btnInventory/goExperienceGuide"));
        game.TakePicture("LobbyStageUI/first-visit");
        game.Press("m_btnInventory");
        GoHome();
        EXPECT_FALSE(IsShown(View(EUIType::LobbyStageUI), "m_btnInventory/goExperienceGuide"));
    }

    void ReadNotices()
    {
        EXPECT_TRUE(IsShown(View(EUIType::LobbyStageUI), "m_goNoticeGuideEffect"));
        game.Press("m_btnNotice");
        GoHome();
    }

    // Closes popups one by one, as several may lie on each other, and then presses the lobby's
    // tab. A failed ASSERT leaves only this helper: the caller runs on with the failure recorded.
    void GoHome()
    {
        game.Pass(1);
        while (game.Shows("m_btnClose"))
            game.Press("m_btnClose");
        game.Press("m_slot3");
        game.Settle();
        ASSERT_TRUE(game.IsOpen(EUIType::LobbyStageUI));
    }

    // Claims a finished task, and leads to the place of another.
    void FollowGuide()
    {
        // The same button does both: for a finished task it pays the reward, for an open one it
        // leads to where the task is done.
        game.Press("btnOpenUI");
        game.Pass(0.5);
        game.Press("m_btnReward");
        game.Settle();
        game.DismissRewards();
        game.Pass(0.5);
    }

    TemporaryDevice device;
    PlayedGame game;
};

TEST_F(Growth, TheGuideLeadsThroughEquipmentHeroAndMergeToTheSecondChapterAndTheShopSells)
{
    // Each row pairs the words shown by the guide with the helper that fulfils the task. The order
    // is the guide's own, so a row cannot be moved alone.
    constexpr struct
    {
        std::string_view text;
        void (Growth::*fulfil)();
    } Tasks[] = {
        {"Clear stage 1-1", &Growth::Win},          {"Claim a star reward", &Growth::ClaimStars},
        {"Clear stage 1-2", &Growth::Win},          {"Collect a patrol reward", &Growth::Patrol},
        {"Clear stage 1-3", &Growth::Win},          {"Raise equipment 5 times", &Growth::WearAndRaiseEquipment},
        {"Raise your hero", &Growth::RaiseTheHero}, {"Merge equipment", &Growth::LoseAndMerge},
        {"Clear stage 2-1", &Growth::Win},          {"Clear stage 2-2", &Growth::Win},
        {"Look into your bag", &Growth::OpenBag},   {"Read the notices", &Growth::ReadNotices}};
    for (const auto& task : Tasks) {
        SCOPED_TRACE(task.text);
        ASSERT_THAT(TextOf(View(EUIType::LobbyStageUI), "m_guideQuest/textDesc"), HasSubstr(task.text));
        // The round for one row, say Clear stage 1-1: the first call leads to the place, Win plays
        // the battle, the state turns to rewardable, and the second call claims the reward.
        FollowGuide();
        (this->*task.fulfil)();
        // Without a finished task the next call would lead away instead of claiming, and the
        // following rows would fail for no reason of their own. So the test stops here.
        ASSERT_EQ(GuideState(), EQuestEachState::rewardable);
        FollowGuide();
        // The guide may open its panel again with the next task. It has to go, because the next
        // round presses the button that opens it.
        if (game.IsOpen(EUIType::GuideQuestUI))
            game.Press("m_btnClose");
    }
    EXPECT_FALSE(game.Shows("btnOpenUI")) << "it was the last task";

    game.Press("m_btnPackage");
    game.Press("m_free");
    EXPECT_THAT(game.DismissRewards(), Contains(EUIType::ItemResultGridUI));
    game.player.Press(engine::EKey::Escape);
    game.Settle();

    // Taken after the free package, so that the gain below comes from the purchase alone.
    const std::int64_t gems = Gems();
    game.Press("m_buttonGem");
    game.Pass(1);
    game.Press("m_store");
    EXPECT_THAT(game.DismissRewards(), Contains(EUIType::ItemResultGridUI));
    EXPECT_GT(Gems(), gems);
    EXPECT_THAT(game.ChangesByNewLogin(), IsEmpty());
}

TEST(SecondHero, FightsTheStageThatSheWasChosenFor)
{
    constexpr std::int32_t Mira = 2;
    FailOnWarnings();
    const TemporaryDevice device;
    const std::string account(LocalServer::VeteranAccount);
    PlayedGame game(device, {.account = account});
    game.server.ChangePlayer(account, [](LocalServer::Player& player) {
        auto& heroes = player.characters.CharacterList;
        // The second hero is a copy of the first with another id, so she has whatever the stage
        // demands of him.
        heroes.push_back(heroes.front());
        heroes.back().CharacterID = Mira;
    });
    game.StartInLobby();
    game.DismissRewards();
    for (const std::string_view button : {"m_btnFocusDungeon", "m_btnHero", "m_character2", "m_btnSelect"}) {
        game.Press(button);
        game.Pass(0.5);
    }
    // Choosing her must lead straight into the battle: nothing else here starts it.
    ASSERT_NE(game.Master().MaybeInGameFocus(), nullptr);
    EXPECT_EQ(game.User().GetEternalState().CharacterID, Mira);
    game.clock.RunUntil([] { return !PlayedGame::IsOpen(EUIType::LoadingUI); });
    game.Pass(1);
    game.TakePicture("CharacterSelectUI/fights");
}

// Reads attack and health as texts on the equipment screen and compares them with the status of
// the hero in stage 1-1.
TEST(Strength, IsInBattleWhatTheEquipmentScreenShows)
{
    FailOnWarnings();
    const TemporaryDevice device;
    PlayedGame game(device, {.account = std::string(LocalServer::VeteranAccount)});
    game.StartInLobby();
    game.DismissRewards();
    game.Press("m_slot2");
    game.Pass(1);
    const std::string attack = game.TextOf("m_textAtkValue");
    const std::string health = game.TextOf("m_textHpValue");
    game.Press("m_slot3");
    game.EnterBattle({1, 1});
    const ActorStatus& hero = GameLogicHandler::Logic().Player().Status();
    game.clock.RunUntil([&hero] { return hero.HP() > 0; }); // from the end of his entrance on
    // The attack power has a fraction and the screen shows whole numbers, so it is rounded first:
    // 120.6 would have to read 121.
    EXPECT_EQ(std::to_string(std::lround(hero.CalcAtkPower())), attack);
    EXPECT_EQ(std::to_string(hero.MaxHP()), health);
}

// Wins one stage for each row, then walks to the screen that the win should have opened and back
// again. The rows follow the order of the stages.
TEST_F(Growth, EachStageOpensTheNextContentWhichIsReadyForUse)
{
    const struct
    {
        EContentsType contents;
        EUIType screen;
        // The buttons to press from the lobby, in order. The last field is the button that leaves
        // the screen, the common close button unless a row names another.
        std::vector<std::string_view> way;
        std::string_view back = "m_btnClose";
    } Opened[] = {{EContentsType::Equip, EUIType::LobbyInvenUI, {"m_slot2"}, "m_slot3"},
                  {EContentsType::EquipEnhance, EUIType::LobbyEquipPopupUI, {"m_slot2", "m_slotWeapon"}},
                  {EContentsType::Shop, EUIType::LobbyShopUI, {"m_slot1"}, "m_slot3"},
                  {EContentsType::Attendance, EUIType::DailyAttendanceUI, {"m_btnDailyAttendance"}, "btnCloseList"},
                  {EContentsType::Quest, EUIType::QuestUI, {"m_btnQuest"}},
                  {EContentsType::EventDungeon, EUIType::LobbyEventDungeonModeUI, {"m_btnEventDungeon"}},
                  {EContentsType::EventDungeon, EUIType::EventDungeonModeSelectUI, {"m_btnEventDungeon", "m_btnEnter"}},
                  {EContentsType::Core, EUIType::LobbyCoreUI, {"m_slot4"}, "m_slot3"},
                  {EContentsType::Event, EUIType::LobbyEventUI, {"m_btnEvent", "m_slotTemplate(Clone)"}},
                  {EContentsType::HardMode, EUIType::HardModeStageSelectUI, {"m_btnHardMode"}},
                  {EContentsType::BattlePass, EUIType::SeasonPassUI, {"m_btnSeasonPass"}, "m_btnBack"},
                  {EContentsType::NormalRoulette, EUIType::NormalRoulettePopupUI, {"m_btnNormalRoulette"}}};
    EContentsType last{};
    for (const auto& next : Opened) {
        SCOPED_TRACE(engine::EnumerationText(next.contents));
        // Before the win the content must still be locked. The exception is a row with the same
        // content as the one before it: the second EventDungeon row finds it open already.
        EXPECT_EQ(PlayedGame::User().CheckContentsUnlock(next.contents), next.contents == last);
        last = next.contents;
        Win();
        for (const std::string_view button : next.way) {
            game.Press(button);
            game.Pass(1);
        }
        EXPECT_TRUE(PlayedGame::IsOpen(next.screen));
        game.Press(next.back);
        game.Pass(1);
        // Leaving the event screen ends on a list that has no close button of its own, so a touch
        // beside it closes it before GoHome looks for the tab.
        if (!game.Shows("m_slot3")) // the list of events
            game.player.Tap({8, 640});
        GoHome();
    }
}

}
