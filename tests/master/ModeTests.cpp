/*
 * Checks which mode the game master enters and what it carries along, using a scripted game whose
 * server answers come from the test. The first part covers the choice at launch between tutorial
 * battle, lobby and the sign-in mode that checks a saved battle. The second follows a saved battle
 * through acceptance, refusal and failure, and the third the switches between modes, including
 * notices that arrive while no mode has the focus. The last tests look at the marks that quests
 * and unlocks leave in the local store.
 */
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "engine/Application.h"
#include "engine/Device.h"
#include "master/ScriptedGame.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "net/orders/ItemResults.h"
#include "net/orders/QuestResults.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/store/ILocalDB.h"
#include "services/store/OxPrefs.h"
#include "support/TestLog.h"
#include "user/state/IUserCacheReader.h"

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

using EUIType = UIManager::EUIType;
using CheckOrder = Network::OrderSend::CCheckStageContinuableRequest;

// Writes the record straight into the preferences, as if an earlier run had left it. It carries
// the running application's own version. Without a closing time the schedule is marked as absent.
void SaveBattle(const std::string& closeTime = "")
{
    const auto saved = std::make_shared<ContinueGameData>();
    saved->stageID = 10101;
    saved->groupLevel = saved->stepLevel = 1;
    saved->guildLevel = 4;
    saved->uniqueToken = "token";
    saved->version = engine::Device::Facts().applicationVersion;
    saved->dungeonScheduleInfo = {!closeTime.empty(), closeTime};
    OxPrefs::SetObject(ContinueGameData::StoreKey, saved);
}

TEST(FirstMode, FollowsFromTutorialAndSavedBattle)
{
    const struct
    {
        bool isCompleted;
        std::int32_t plays;
        bool hasSavedBattle;
        std::optional<std::int32_t> reviewRule; // none: not the reviewers' servers
        std::string mode;
        // A missing play of the first stage leads into the tutorial battle even past a saved one,
        // and resets the progress to -1. In the last case the review rule 1 skips that battle and
        // sets the progress to 4. Otherwise the stored 2 stays, and a saved battle leads to
        // "re-login" instead of the lobby.
        std::int32_t progress; // that was 2 before
    } cases[] = {{false, 0, true, {}, "battle", -1},
                 {false, 1, false, {}, "lobby", 2},
                 {true, 1, true, {}, "re-login", 2},
                 {true, 0, false, 0, "battle", -1},
                 {false, 0, false, 1, "lobby", 4}};
    for (const auto& given : cases) {
        SCOPED_TRACE(&given - cases);
        ScriptedGame game;
        game.player.mainStageData[{1, 1}].playCnt = given.plays;
        game.stage.TakeShippedTable("GlobalRuleTable/GlobalRules");
        // Without a review rule the row still holds 1, the value that skips the tutorial. The
        // first case thus also shows that the rule has no effect outside the reviewers' servers.
        game.stage.AddRow("GlobalRuleTable/GlobalRules", {{"ID", "REVIEW_TUTORIALSTAGE_SKIP"},
                                                          {"value", std::to_string(given.reviewRule.value_or(1))}});
        for (const char* step : {"1", "2", "3", "4", "5"})
            game.stage.AddRow("TutorialTable", {{"ID", "1"}, {"step", step}});
        game.Prepare();
        // The server group has to be set between Prepare and Launch, because the launch already
        // picks the mode.
        if (given.reviewRule)
            game.orders.ServerNet().ServerGroupType = Ostrafell::Wirestead::NetworkCommon::EServerGroupType::Review;
        if (given.isCompleted)
            game.Local().RegisterCompletedTutorial();
        if (given.hasSavedBattle)
            SaveBattle();
        OxPrefs::SetObject("TUTORIAL_LIST", std::make_shared<UserTutorialData>(UserTutorialData{{{1, 2}}}));
        game.Launch();

        ASSERT_EQ(game.Focus(), given.mode);
        EXPECT_EQ(game.Master().GetTutorialStep().GetTutorialLatestStep(1), given.progress);
        // The comparison yields 1 or 0, so the check is sent once in the sign-in mode and not at
        // all in the others.
        EXPECT_THAT(game.orders.Sent<CheckOrder>(), SizeIs(given.mode == "re-login"));
        if (given.mode == "battle") {
            EXPECT_TRUE(game.Master().GameLogic().LogicDesc().playTutorialWave);
            // The tutorial battle must not store itself as one to continue.
            EXPECT_FALSE(game.Master().GameLogic().ContinueGameService().IsEnableSetContinueData());
            EXPECT_TRUE(game.Local().GetCompletedGameTutorial());
        }
    }
}

struct Resume : testing::Test, ScriptedGame
{
    // The record must be in place before Launch, which reads it to pick the mode.
    void LaunchWithSavedBattle(const std::string& closeTime = "")
    {
        Prepare();
        SaveBattle(closeTime);
        Launch();
    }

    void AnswerCheck(EOrderResponse code) const
    {
        orders.Answer(Network::NewResult<Listen::CCheckStageContinuableResponse>(code));
    }

    // Lets the switch finish first, then expects the lobby, no saved battle and no background left
    // over from the questions.
    void ExpectDiscarded()
    {
        Settle();
        EXPECT_EQ(Focus(), "lobby");
        EXPECT_FALSE(Local().CheckExistContinueGameData());
        EXPECT_FALSE(View(EUIType::VoidBackgroundUI).IsOpen());
    }
};

TEST_F(Resume, AcceptedStartsTheBattleAndThenTellsTheServer)
{
    // Two items are worn but one of them exists, so the battle has to start with the weapon alone
    // instead of failing on the missing gloves.
    player.equipInstalledState = {.WeaponUID = 7, .GloveUID = 8}; // the gloves are gone
    UserItemEquipData& weapon = player.equips[7];
    weapon.UID = 7;
    weapon.ItemEquipID = 100;
    weapon.Grade = weapon.Level = 1;
    player.characterData[1] = {.CharacterID = 1, .Level = 2};
    // This closing time still lies ahead on the script's clock; one two minutes earlier counts as
    // closed in a later test.
    LaunchWithSavedBattle("2024-01-01 00:01");
    ASSERT_THAT(orders.Sent<CheckOrder>(), SizeIs(1));
    EXPECT_EQ(orders.Sent<CheckOrder>()[0]->UniqueToken, "token");
    // The server's consent brings up the question but does not start the battle; that takes the
    // player's OK.
    AnswerCheck(EOrderResponse::Success);
    ASSERT_EQ(PopupText(), "[UI_POPUP_NOTI_CONTINUEGAME_DESC_TEXT]");
    OpenPopup()->OkPopup();
    Settle();

    ASSERT_EQ(Focus(), "battle");
    const GameLogicDesc& battle = Master().GameLogic().LogicDesc();
    EXPECT_EQ(battle.guildLevel, 4);
    EXPECT_EQ(battle.outGameCharacterLevel, 2);
    EXPECT_THAT(battle.equipItems, SizeIs(1));
    EXPECT_TRUE(battle.dungeonScheduleInfo);
    // The order is looked for after the battle has the focus. It names the saved stage and counts
    // this as the first continuation.
    const auto told = orders.Sent<Network::OrderSend::CContinueStageRequest>();
    ASSERT_THAT(told, SizeIs(1));
    EXPECT_EQ(told[0]->DungeonID, 10101);
    EXPECT_EQ(told[0]->ContinueCount, 1);
}

TEST_F(Resume, DeclinedReleasesTheTry)
{
    LaunchWithSavedBattle();
    AnswerCheck(EOrderResponse::Success);
    // Saying no clears both sides: the local record goes, and the server is told to release the
    // try it still holds.
    OpenPopup()->NoPopup();
    ExpectDiscarded();
    EXPECT_THAT(orders.Sent<Network::OrderSend::CReleaseUserStageTryRecordRequest>(), SizeIs(1));
}

TEST_F(Resume, RefusedByTheServerLeadsToTheLobby)
{
    LaunchWithSavedBattle();
    // The server knows of no such try, so the game discards its record and goes to the lobby
    // without needing a press.
    AnswerCheck(EOrderResponse::STAGE_NO_TRY_RECORD);
    ExpectDiscarded();
}

TEST_F(Resume, ThatTheServerCannotCheckNowIsAskedForAgainOrAtTheNextStart)
{
    LaunchWithSavedBattle();
    // This code is no verdict on the saved battle, so the record must survive it. OK sends the
    // check a second time; No goes to the lobby and leaves the record for the next start.
    AnswerCheck(EOrderResponse::UNDEFINED);
    ASSERT_EQ(PopupText(), "[UI_POPUP_NOTI_CONTINUEGAME_LATER_DESC_TEXT]");
    OpenPopup()->OkPopup();
    EXPECT_THAT(orders.Sent<CheckOrder>(), SizeIs(2));
    AnswerCheck(EOrderResponse::UNDEFINED);
    OpenPopup()->NoPopup();
    Settle();
    EXPECT_EQ(Focus(), "lobby");
    EXPECT_TRUE(Local().CheckExistContinueGameData());
    // A new battle may not store itself while the older record waits, or it would replace it.
    EnterBattle();
    EXPECT_FALSE(Master().GameLogic().ContinueGameService().IsEnableSetContinueData());
}

TEST_F(Resume, OfAClosedDungeonIsRefusedFromWithinTheFirstActivation)
{
    // The closing time has passed, which the client can tell by itself, so the battle is discarded
    // without any order to the server.
    LaunchWithSavedBattle("2023-12-31 23:59");
    ExpectDiscarded();
    EXPECT_THAT(orders.sent, IsEmpty());
}

TEST_F(Resume, ThatCannotBeCheckedKeepsTheRecordAndQuits)
{
    // Set before the launch, so that the check finds no connection. The program then quits, but
    // the record stays for another start.
    orders.line = ScriptedOrders::ELine::Down;
    LaunchWithSavedBattle();
    ASSERT_EQ(PopupText(), "[CODE_USER_LOGIN_CONNECT_FAIL_TEXT]");
    OpenPopup()->OkPopup();
    EXPECT_TRUE(engine::Application::IsQuitting());
    EXPECT_TRUE(Local().CheckExistContinueGameData());
}

struct Switches : testing::Test, ScriptedGame
{
};

TEST_F(Switches, AskedForTwiceHappenOnce)
{
    Launch();
    EnterBattle();
    // The curtain may have opened on the way into the battle, so the count is taken here and
    // compared with one more.
    const int curtains = View(EUIType::LoadingUI).openings;
    Master().Exit2OutGameStage();
    // Comes while the first switch is still under way and must neither open the curtain again nor
    // start a second switch.
    Master().Exit2OutGameStage();
    Settle();

    EXPECT_EQ(Focus(), "lobby");
    EXPECT_EQ(View(EUIType::LoadingUI).openings, curtains + 1);
    EXPECT_FALSE(View(EUIType::LoadingUI).IsOpen());
}

TEST_F(Switches, WriteTheStateAndHoldNoticesForTheNextMode)
{
    Launch();
    EnterBattle();
    // A level gained in battle is kept for the lobby, which takes it out of the cache once it has
    // been entered.
    const auto levelUp = std::make_shared<Listen::CUserDeltaAccountLevel>();
    orders.Answer(levelUp);
    EXPECT_TRUE(Master().Cache2OutGame.HaveDeltaAccountLvResult());
    Master().Exit2OutGameStage();
    // Stops in the gap between two modes, when neither can show anything.
    Clock().RunUntil([this] { return Focus() == "none"; });

    const auto money = std::make_shared<Listen::CUserOftenCurrency>();
    money->gold = 70;
    orders.Answer(money);
    Master().OnReconnect();
    Master().OnRejectUser({});
    // State is written at once even in the gap, while the popups wait until the lobby has the
    // focus.
    EXPECT_EQ(User().GetCommonCostState().Gold, 70);
    EXPECT_EQ(PopupText(), "");
    Settle();

    EXPECT_EQ(PopupText(), "[CODE_DISCONNECT_DESC_TEXT]");
    EXPECT_TRUE(View(EUIType::RejectUI).IsOpen());
    EXPECT_FALSE(Master().Cache2OutGame.HaveDeltaAccountLvResult());
}

TEST_F(Switches, ThatFailLiftTheCurtainAndOfferToQuit)
{
    Launch();
    Master().OnReconnect();
    OpenPopup()->CancelPopup(); // counts as OK; the script has no sign-in service
    // The heartbeat stops as soon as the reconnect begins, before the failing sign-in has run.
    EXPECT_FALSE(orders.hasHeartBeat);
    Settle();

    EXPECT_FAULTS("No sign-in");
    // A curtain left down would hide the error popup and with it the way to quit.
    EXPECT_FALSE(View(EUIType::LoadingUI).IsOpen());
    ASSERT_EQ(PopupText(), "[CODE_SYSTEM_ERROR_NOTI_TEXT]");
    OpenPopup()->OkPopup();
    EXPECT_TRUE(engine::Application::IsQuitting());
}

TEST_F(Switches, ToTheSignInChoiceFollowALoginOnAnotherDevice)
{
    Launch();
    // A level other than 0, so that the reset by the logout can be seen.
    Local().RegisterLastGuildLevel(3);
    orders.Answer(std::make_shared<Listen::CAnotherDeviceConnectedResponse>());
    ASSERT_EQ(PopupText(), "[UI_POPUP_CONNECT_ANOTHER_DEVICE_DESC_TEXT]");
    // Cancelling leads to the logout as well; the player cannot stay signed in here.
    OpenPopup()->CancelPopup();
    ASSERT_THAT(orders.Sent<Network::OrderSend::CLogOutAuthRequest>(), SizeIs(1));
    orders.Answer(std::make_shared<Listen::CLogOutAuthResponse>());
    RunSeconds(2);

    EXPECT_EQ(Focus(), "re-login");
    EXPECT_TRUE(View(EUIType::LoginAuthPopupUI).IsOpen());
    EXPECT_EQ(Local().GetLastAuth(), ELoginAuth::Logout);
    EXPECT_EQ(Local().GetLastGuildLevel(), 0);
    // During the sign-in mode a lost connection is reported as a failed login rather than with the
    // popup used in the lobby.
    Master().OnReconnect();
    EXPECT_EQ(PopupText(), "[CODE_USER_LOGIN_CONNECT_FAIL_TEXT] : User");

    const auto push = std::make_shared<Listen::CUserOftenPushConfig>();
    push->isPush = true;
    orders.Answer(push);
    EXPECT_TRUE(Local().GetSettingData().IsPush);
    EXPECT_TRUE(PushNotificationManager::IsEnableNoti()) << "the next player's choice holds at once";
}

TEST(StateNotices, MarkOnlyTheVisitsThatARunningGuideQuestAsksFor)
{
    ScriptedGame game;
    for (const char* id : {"2", "3", "4"})
        game.stage.AddRow(
            "QuestTable/Quests",
            {{"ID", id}, {"questType", "Guide"}, {"conditionType", "ContentsJoin"}, {"conditionValue", id}});
    game.Launch();
    // Quest 4 has the same kind of condition as the others but is not running, so its notice must
    // not add a mark.
    for (const auto [id, state] :
         {std::pair(2, EQuestEachState::proceeding), {3, EQuestEachState::proceeding}, {4, EQuestEachState::none}}) {
        const auto quests = std::make_shared<Listen::CUserOftenEntireQuest>();
        quests->Guide = {.questId = id, .state = state};
        game.orders.Answer(quests);
    }
    EXPECT_THAT(game.Local().GetNeedContentsJoin(), ElementsAre(EContentJoinType::Attendance));
}

TEST(Unlocks, ThatWereSeenLeaveTheirMarksAndGuidesUntilTheyAreUsed)
{
    using enum EContentsType;
    ScriptedGame game;
    game.Launch();
    // Clears the stage's own mark first, so that the lists below hold what the new unlocks add.
    game.Local().CompleteExperienceUnlock(Stage);
    const auto unlocked = std::make_shared<Listen::CNoticeUnlockContents>();
    unlocked->unlockIds = {4, 6}; // the cores, the boss challenge
    game.orders.Answer(unlocked);
    // Seeing the cores' unlock removes its notice and leaves 6 waiting, but the guide to them
    // stays until it is completed.
    game.Master().NoticeCompleteViewUnlockContents(4);
    EXPECT_THAT(game.Local().GetNeedNoticeUnlock(), ElementsAre(6));
    EXPECT_THAT(game.Local().GetNeedTutoGuide(), ElementsAre(TryCoreEvolve));

    // Using the cores clears their mark alone; evolving them has a mark of its own that remains.
    game.Master().CompleteExperienceUnlockContents(Core);
    game.Master().CompleteTutoGuideContents(TryCoreEvolve);
    EXPECT_THAT(game.Local().GetNeedExperienceUnlock(), ElementsAre(CoreEvolve));
    EXPECT_THAT(game.Local().GetNeedTutoGuide(), IsEmpty());
}

}
