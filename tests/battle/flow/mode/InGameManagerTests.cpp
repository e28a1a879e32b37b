#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/map/ArtEnvironment.h"
#include "battle/flow/mode/InGameManager.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "battle/presentation/result/InGameEndResultUIModel.h"
#include "battle/presentation/result/InGameResultUIModel.h"
#include "battle/presentation/tutorial/TutorialUIModel.h"
#include "engine/Application.h"
#include "engine/render/Input.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Transform.h"
#include "screens/popups/LobbyEquipPopupUIModel.h"
#include "screens/popups/RejectPopupUIModel.h"
#include "screens/popups/TooltipPopupUIModel.h"
#include "services/store/ILocalDB.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"
#include "user/records/ItemCellData.h"
#include "user/records/UserCacheInitData.h"

namespace {

using namespace Tarnwick;
using EUIType = UIManager::EUIType;
using testing::ElementsAre;

// GoogleTest builds a new fixture for each test, so table edits, flags and noted calls do not pass
// from one test to another. `GrantAdRevive` edits stage data and is called before the start; the
// key and the death need a running battle.
class BattleMode : public testing::Test
{
protected:
    // Press and release are queued with a step between them, so they arrive in separate steps. The
    // key is up again at the end, which lets a second call count as a new press; each call costs
    // two steps.
    void PressEscape()
    {
        engine::Input::Queue(engine::KeyEvent{engine::EKey::Escape, true});
        battle.Step();
        engine::Input::Queue(engine::KeyEvent{engine::EKey::Escape, false});
        battle.Step();
    }
    // Kills without a hit: the HP is set to zero first, then the death is reported with a null
    // attacker. No damage is dealt, so the moment of death does not depend on the monsters.
    void KillPlayer()
    {
        battle.Player().Status().SetHP(0);
        battle.Player().OnDead(nullptr, true, false);
    }
    void GrantAdRevive()
    {
        // Two table flags allow the revive, and the hero gets a `Hero_Resurrect` action of 0.5 in
        // both action files. Each replacement puts the bracket back and ends in a comma, so the
        // list's existing entries follow the new one.
        battle.stage.SetCells("DungeonTable", 0, {{"useAdResurrection", "1"}, {"allResurrectionUse", "True"}});
        battle.stage.Replace("actions/Art/Hero.json", "[", R"([{"ID": "Hero_Resurrect", "duration": 0.5},)");
        battle.stage.Replace("actions/GameDesign/Hero.json", "[", R"([{"ID": "Hero_Resurrect", "duration": 0.5},)");
    }
    std::shared_ptr<UI::SelectPopupUIModel> Popup() const
    {
        // The model is looked up anew at each call, so the result is null once the popup has
        // closed. Don't keep it across `OkPopup` or `CancelPopup` if the closing is what you want
        // to see.
        return battle.View(EUIType::SelectPopupUI).ModelAs<UI::SelectPopupUIModel>();
    }

    SampleBattle battle;
};

TEST_F(BattleMode, ABattleThatCannotStartLeadsBackToTheLobbyAndDropsItsRecord)
{
    // A battle is begun and cut off by a restart, so that there is a continue record to drop when
    // the next start asks for a stage the tables lack.
    battle.StartQuiet();
    battle.RestartProcess();
    battle.desc.dungeonLv = {9, 9};
    battle.Start();
    EXPECT_FAULTS("There is no stage");
    EXPECT_FALSE(battle.Mode().IsRunning());
    EXPECT_FALSE(battle.View(EUIType::LoadingUI).IsOpen());
    EXPECT_FALSE(battle.Local().CheckExistContinueGameData());
    battle.Step(5);
    ASSERT_TRUE(Popup());
    EXPECT_EQ(Popup()->ModelParam->Title, "Error");
    Popup()->OkPopup();
    // The popup's OK reports one give-up with a time of 0, since no battle ever ran.
    EXPECT_THAT(battle.master.giveUps, ElementsAre(0));

    // The same object must start properly once the level is valid again, so the failed start may
    // leave no lasting state.
    battle.Leave();
    battle.desc.dungeonLv = {1, 1};
    battle.Start();
    EXPECT_TRUE(battle.Mode().IsRunning());
}

TEST_F(BattleMode, LeavingDuringASeriesOfPicksOpensNoFurtherOne)
{
    // With no slot preset, the offer is still open two steps later and the test can answer it
    // itself.
    battle.pickedSlot.reset();
    battle.StartQuiet();
    battle.Logic().ModuleHandler().TryOpenModuleRequestUI(0, true, -1, false, 2);
    battle.Step(2);
    const StandInView& pick = battle.View(EUIType::ModuleRequestUI);
    ASSERT_TRUE(pick.IsOpen());
    battle.Logic().ModuleHandler().OrderCommand_TryUpRequestModule(0, 0, [] {}).Forget();

    // The answer above is not awaited, so the battle is left while its follow-up may still be
    // pending. Sixty steps in the lobby give a late offer time to appear, which would raise
    // `openings` to 2.
    battle.Leave();
    battle.Leave(); // as quitting does
    battle.StartLobby();
    battle.Step(60);
    EXPECT_FALSE(pick.IsOpen());
    EXPECT_EQ(pick.openings, 1);
    EXPECT_FALSE(battle.Hud().IsOpen());
}

TEST_F(BattleMode, APauseChangesNothingInTheBattle)
{
    // Both runs take 40 steps, pause, resume and take 40 more; they differ just in the steps spent
    // paused, 0 or 100. The toggling itself therefore cannot explain a difference.
    const auto play = [this](int pausedSteps) {
        battle.StartQuiet();
        const MonsterActor& grunt = battle.Spawn(SampleBattle::Grunt, {-12, 0, 3});
        battle.Step(40);
        battle.Logic().Pause(true);
        battle.Step(pausedSteps);
        battle.Logic().Pause(false);
        battle.Step(40);
        // The dice are rolled last: an equal value shows that the pause used up no random numbers.
        // The values are compared exactly, without a tolerance.
        const std::array outcome{grunt.GetTransform().Position().x, battle.Player().GetTransform().Position().x,
                                 battle.Director().PlayTime, battle.Logic().RollDice(0.f, 1.f)};
        battle.Leave();
        return outcome;
    };
    const auto unpaused = play(0);
    // The grunt starts at x = -12 and must have passed -11. Without this check, two battles in
    // which nothing moved would also compare equal.
    EXPECT_GT(unpaused[0], -11) << "the grunt has walked";
    EXPECT_EQ(play(100), unpaused);
}

TEST_F(BattleMode, TheBackKeyAndTheBackgroundOpenThePauseScreen)
{
    battle.StartQuiet();
    // The first press opens the pause screen and the second closes it, so the flag is left false
    // for the checks below.
    for (const bool isOpen : {true, false}) {
        PressEscape();
        EXPECT_EQ(battle.Hud().isPauseOpen, isOpen);
    }
    // While a popup is flagged as open, the key must not reach the pause screen.
    battle.Logic().isOpendPopup = true;
    PressEscape();
    EXPECT_FALSE(battle.Hud().isPauseOpen);
    battle.Logic().isOpendPopup = false;

    // The living hero comes first because the death is not undone within the test.
    for (const bool isAlive : {true, false}) {
        if (!isAlive)
            KillPlayer();
        engine::Application::SetPaused(true);
        engine::Application::SetPaused(false);
        // Reads the flag and clears it in one go; otherwise the true of the first pass would still
        // stand when the dead hero is checked.
        EXPECT_EQ(std::exchange(battle.Hud().isPauseOpen, false), isAlive);
    }
}

TEST_F(BattleMode, TheOneReviveIsOfferedOnce)
{
    GrantAdRevive();
    battle.StartQuiet();
    std::vector<bool> revives;
    // The subscription is held in a local so that it listens through both deaths; `revives` must
    // end with exactly one entry.
    const engine::Subscription heard =
        GlobalSkillEventManager::Instance().PlayerResurrectionEvent.Subscribe([&](bool ad) { revives.push_back(ad); });
    KillPlayer();
    battle.RunUntil([this] { return battle.Hud().isReviveOpen; });
    EXPECT_TRUE(battle.Logic().IsPause());
    // Choosing the ad only asks for it: the master counts one request while the hero stays dead.
    // The revive itself follows from `OnResrrectionSuccess` below.
    battle.Mode().Resurrect(UI::EResurrectionType::AD);
    EXPECT_EQ(battle.master.adRevives, 1);
    EXPECT_TRUE(battle.Player().IsDead()) << "until the ad has been watched";

    // Cleared by hand, so that the last check of this flag speaks of the second death alone.
    battle.Hud().isReviveOpen = false;
    battle.Logic().OnResrrectionSuccess(UI::EResurrectionType::AD);
    battle.Step(60);
    EXPECT_EQ(battle.Player().Status().HP(), 1000);
    EXPECT_THAT(revives, ElementsAre(true));

    // The one revive is spent, so this death must lead straight to a lost battle without a new
    // offer.
    KillPlayer();
    EXPECT_FALSE(battle.PlayToEnd().result);
    EXPECT_FALSE(battle.Hud().isReviveOpen);
}

TEST_F(BattleMode, AVictoryStaysOneWhenTheHeroFallsAfterIt)
{
    GrantAdRevive();
    // The delay keeps the victory scene going for a while, which leaves room for the late revive
    // attempt to go wrong.
    battle.stage.Replace("tuning/InGameConstants.json", "{", R"({"OpenDelayVictory": 2,)");
    battle.StartQuiet();
    battle.Director().ClearStage();
    // The play time is taken at the victory and must stay within 0.1 of it, though the scene's
    // delay is 2.
    const float wonAfter = battle.Director().PlayTime;
    battle.Logic().TryResurrection();
    EXPECT_FALSE(battle.Hud().isReviveOpen);
    EXPECT_TRUE(battle.PlayToEnd().result);
    EXPECT_NEAR(battle.Director().PlayTime, wonAfter, 0.1f) << "the victory scene takes no time";
    // A late defeat must not add a second report to the one already sent.
    battle.Logic().OnCompleteDungeon(false);
    EXPECT_EQ(battle.master.reports.size(), 1u);
}

TEST_F(BattleMode, ADefenceStageCountsItsFightersAndIsNeverLost)
{
    battle.stage.SetCells("DungeonTable", 0, {{"type", "Defence"}, {"defenceModeLife", "5"}});
    // The chest is a copy of the first monster row with another ID and type, so a difference in
    // how it is counted comes from its type.
    battle.stage.AddRowLike("MonsterActorTable/Sample", 0, {{"ID", "104"}, {"monsterType", "Chest"}});
    battle.desc.dungeonType = DungeonTable::DungeonType::Defence;
    battle.StartQuiet();
    battle.Spawn(SampleBattle::Grunt, {-15, 0, 0});
    EXPECT_NEAR(battle.Spawn(104, {15, 0, 0}).GetTransform().Forward().z, -1, 1e-5) << "a chest faces the camera";
    battle.Step();
    // A grunt and a chest are on the field, yet the count is 1: the chest is left out.
    EXPECT_EQ(battle.Hud().mainUIModel->DefenseModeMonsterCount, 1);

    battle.Director().SkipWave();
    battle.RunUntil([this] { return battle.Director().CurrentWaveStep() == 2; });
    // Completing with false still yields a won report. The battle stands in wave step 2, so one
    // wave is cleared and the report says 1.
    battle.Logic().OnCompleteDungeon(false);
    EXPECT_TRUE(battle.master.reports.at(0).result);
    EXPECT_EQ(battle.master.reports.at(0).waveStep, 1) << "the waves that were cleared";
}

TEST_F(BattleMode, GivingUpTellsWholeMillisecondsAndKeepsTheFrameRate)
{
    // Frames of 1/30.5 second average 30.5 per second, which is stored as the whole number 30.
    battle.frameSeconds = 1 / 30.5;
    battle.StartQuiet();
    battle.Director().PlayTime = 12.3456f;
    battle.Mode().GiveUpGame();
    // 12.3456 seconds are 12345.6 milliseconds, rounded to 12346 and then multiplied by 10000.
    // Cutting off instead would give 12345.
    EXPECT_THAT(battle.master.giveUps, ElementsAre(12346 * 10000));
    EXPECT_EQ(battle.Local().GetAverageFPS(), 30);
}

TEST_F(BattleMode, ACommonPopupHasANoButtonOnlyWithAName)
{
    battle.Start();
    std::string pressed;
    // Both passes cancel the popup. With an empty name there is no second choice, so the OK
    // callback runs and adds "ok "; with "No" the cancel callback runs and adds "cancel".
    for (const char* noName : {"", "No"}) {
        battle.Mode().OpenCommonPopup("", "", "OK", noName, [&] { pressed += "ok "; }, [&] { pressed += "cancel"; }, 5);
        Popup()->CancelPopup();
        EXPECT_FALSE(Popup());
    }
    EXPECT_EQ(pressed, "ok cancel");
}

TEST_F(BattleMode, TouchedItemsShowTheirTooltipOrTheirDetails)
{
    battle.stage.AddRow("ItemTable/ItemMatTable", {{"ID", "7"}, {"name", "Ore"}, {"description", "Heavy"}});
    for (const std::string table : {"Ticket", "Key", "Package", "IdleReward", "Player"}) // all are searched
        battle.stage.AddRow("ItemTable/Item" + table + "Table", {{"ID", "99"}});
    battle.stage.AddRow("ItemEquipLevelTable", {{"ID", "0"}, {"level", "1"}});
    battle.Start();
    // The item's ID is still 0 at the first click, which no row has, so nothing may open. The same
    // object is then given ID 7 and clicked again.
    const auto ore = std::make_shared<ItemCellPureStackItem>();
    battle.Mode().OnClickItemCell({ore}, 3);
    const StandInView& tooltip = battle.View(EUIType::TooltipPopupUI);
    EXPECT_FALSE(tooltip.IsOpen()) << "there is no item 0";
    ore->ItemID = 7;
    battle.Mode().OnClickItemCell({ore}, 3);
    ASSERT_TRUE(tooltip.IsOpen());
    const UI::IModelParam& texts = *tooltip.ModelAs<UI::TooltipPopupUIModel>()->order.TooltipParam;
    // The 3 is the second argument of `OnClickItemCell`, handed on as the requester's sorting
    // order.
    EXPECT_EQ(std::tie(texts.NameText, texts.DescText, texts.RequesterSortingOrder), std::tuple("Ore", "Heavy", 3));

    const auto sword = std::make_shared<ItemCellPureEquip>();
    // Equipment opens the details popup instead of the tooltip; level 1 matches the row added to
    // the equip level table above.
    sword->EquipID = 100;
    sword->Grade = sword->Level = 1;
    battle.Mode().OnClickItemCell({sword}, 0);
    const StandInView& details = battle.View(EUIType::LobbyEquipDisplayPopupUI);
    EXPECT_TRUE(details.ModelAs<UI::LobbyEquipPopupUIModel>());
    battle.Leave();
    EXPECT_FALSE(tooltip.IsOpen() || details.IsOpen());
}

TEST_F(BattleMode, AResultScreenIsClosedBeforeItsExitLeavesTheBattle)
{
    battle.Start();
    battle.LogIn({});
    const StandInView& stageView = battle.View(EUIType::InGameResultUI);
    const StandInView& eventView = battle.View(EUIType::InGameEndResult);
    std::vector<std::pair<LobbySubUI, std::int32_t>> exits;
    // The exit checks at the moment it is called that both result views are closed, and only then
    // leaves the battle. Checking after `ExitResult` returns would not show the order.
    const ExitToLobby exit = [&](LobbySubUI subUI, std::int32_t value) {
        EXPECT_FALSE(stageView.IsOpen() || eventView.IsOpen());
        battle.Leave();
        exits.emplace_back(subUI, value);
    };

    // The screens' models end with the closing, and with them the exits that are passed in.
    battle.Mode().ShowResult({.clearGrade = 3, .exitMethod = exit});
    // A raw pointer is taken so that the test does not keep the model alive past the closing. It
    // must not be read after `ExitResult`, which may end the model while its own exit method is
    // being called.
    const auto* stage = stageView.ModelAs<UI::InGameResultUIModel>().get();
    ASSERT_TRUE(stage);
    EXPECT_EQ(stage->clearGrade, 3);
    stage->manager.ExitResult(stage->exitMethod, LobbySubUI::Stage, 4);

    // The first exit has left the battle, so the event screen needs a new one.
    battle.Start();
    battle.Mode().ShowFinishResult({.waveStep = 2, .exitMethod = exit});
    const auto* event = eventView.ModelAs<UI::InGameEndResultUIModel>().get();
    ASSERT_TRUE(event);
    EXPECT_EQ(event->waveStep, 2);
    // No value is passed here, and the exit receives 0.
    event->manager->ExitEventModeResult(event->exitMethod, LobbySubUI::EventDungeonMode);
    EXPECT_THAT(exits, ElementsAre(std::pair(LobbySubUI::Stage, 4), std::pair(LobbySubUI::EventDungeonMode, 0)));
}

TEST_F(BattleMode, TheAccountsLevelUnlocksCoresAndContents)
{
    // The needed experience counts per level: 60 pays the 0 and the 50 and leaves 10, too little
    // for the next 50. The account is thus at level 2; were the needs totals, 60 would reach level
    // 3.
    for (const std::string level : {"1", "2", "3"}) {
        battle.stage.AddRow("AccountLevelTable", {{"ID", level}, {"needAccountExp", level == "1" ? "0" : "50"}});
        battle.stage.AddRow("CoreTable", {{"ID", level}, {"unlockAccountLevel", level}});
    }
    for (const auto& [type, level] : {std::pair("Equip", "2"), {"Shop", "3"}}) {
        battle.stage.AddRow(
            "ContentsUnlockTable",
            {{"ID", level}, {"contentsType", type}, {"conditionType", "AccountLevel"}, {"value", level}});
    }
    battle.Start();
    battle.LogIn({.accountExp = 60});
    battle.Local().RegisterCoreFirstUnlock(1, false); // the player has seen it
    battle.Mode().CheckCoreFirstUnlock();
    // Core 1 keeps its false although the check runs again, core 2 is newly marked true, and core
    // 3 is absent because it needs level 3.
    EXPECT_THAT(battle.Local().GetCoreFirstUnlock(), ElementsAre(std::pair(1, false), std::pair(2, true)));

    battle.Mode().ShowResult({});
    const auto result = battle.View(EUIType::InGameResultUI).ModelAs<UI::InGameResultUIModel>();
    EXPECT_TRUE(result->CheckContentsUnLock(EContentsType::Equip));
    EXPECT_FALSE(result->CheckContentsUnLock(EContentsType::Shop));
}

TEST_F(BattleMode, ABanNamesTheStoredUser)
{
    battle.Start();
    LoginCookie cookie;
    // The ID is put into the stored cookie alone and the rejection is passed empty, so a 77 in the
    // popup can come from nowhere but the store.
    cookie.UserID = 77;
    battle.Local().RegisterLoginCookie(cookie);
    battle.Mode().OnRejectUser({});
    const auto ban = battle.View(EUIType::RejectUI).ModelAs<UI::RejectPopupUIModel>();
    ASSERT_TRUE(ban);
    EXPECT_EQ(ban->UserID, 77);
}

TEST_F(BattleMode, LeavingWhileTheStageLoadsLeavesNothingBehind)
{
    battle.StartLobby();
    battle.Leave();
    // `Activate` is called directly here, so the description gets its manager by hand.
    battle.desc.inGameManager = &battle.Mode();
    // Leaves 0, 1, 2 and 3 frames after the loading began, to interrupt it at different points.
    // Three more frames then let anything still loading finish before the checks look for a
    // running mode or a leftover environment.
    for (int frames = 0; frames < 4; ++frames) {
        battle.Mode().Activate(battle.desc).Forget();
        battle.Clock().RunFrames(frames);
        battle.Leave();
        battle.Clock().RunFrames(3);
        EXPECT_FALSE(battle.Mode().IsRunning()) << frames;
        EXPECT_EQ(engine::SceneManager::FindComponent<ArtEnvironment>(), nullptr) << frames;
    }
    // After four broken-off loads, a whole battle must still be playable to a win.
    battle.Start();
    EXPECT_TRUE(battle.PlayToEnd().result);
}

// Sets up one tutorial of three steps: the first waits 0.5 before it shows and the third requires
// tutorial 4. The rows count steps from 1, while the overlay and `Complete` count from 0. The rows
// are added before the battle starts.
class TutorialSigns : public BattleMode
{
protected:
    TutorialSigns()
    {
        battle.stage.AddRow("TutorialTable", {{"ID", "1"}, {"step", "1"}, {"delayPlaying", "0.5"}});
        battle.stage.AddRow("TutorialTable", {{"ID", "1"}, {"step", "2"}});
        battle.stage.AddRow("TutorialTable", {{"ID", "1"}, {"step", "3"}, {"requireTutorialKey", "[4]"}});
        battle.Start();
    }
    // The step that the overlay then opens with; -1 for none.
    std::int32_t Sign(std::int32_t specificStep)
    {
        // Openings are counted because the overlay may already be showing: a sign that is ignored
        // leaves the count unchanged and gives -1.
        const int before = Overlay().openings;
        battle.Logic().SituationSignReceiver().SendSituationSign(ESituationEnum::INIT_STAGE, specificStep);
        // Long enough to outlast the first step's delay of 0.5.
        battle.Step(35);
        return Overlay().openings > before ? Overlay().ModelAs<UI::TutorialUIModel>()->currentTutorialStep : -1;
    }
    void Complete(std::int32_t step)
    {
        // Records the step as done and then tells the receiver that the overlay is finished; the
        // next sign in the test relies on both.
        battle.Mode().TryRequestCompleteTutorial(1, step);
        battle.Logic().SituationSignReceiver().TemporalTutoComplete();
    }
    StandInView& Overlay() const { return battle.View(EUIType::TutorialUI); }
};

TEST_F(TutorialSigns, StartTheNextStepThatIsDue)
{
    // The number sent is not the step that opens: 5 opens step 1 here and step 2 further down,
    // depending on the progress made.
    EXPECT_EQ(Sign(-1), 0);
    EXPECT_EQ(Sign(5), -1) << "one is showing";
    Complete(0);
    EXPECT_EQ(Sign(0), -1) << "the progress stands there";
    EXPECT_EQ(Sign(5), 1);
    Complete(1);
    EXPECT_EQ(Sign(5), -1) << "group 4 has not begun";
    // An entry for tutorial 4, even at step 0, counts as begun and frees the third step.
    battle.master.tutorials.tutorialList[4] = 0;
    EXPECT_EQ(Sign(5), 2);
}

TEST_F(TutorialSigns, AStepThatWaitsEndsWithItsBattle)
{
    // The first step is now waiting out its delay, and the battle is left before it can show.
    battle.Logic().SituationSignReceiver().SendSituationSign(ESituationEnum::INIT_STAGE);
    battle.Leave();
    battle.Start();
    battle.Step(60);
    EXPECT_EQ(Overlay().openings, 0);
    // A new sign opens step 0, so the dropped one neither moved the progress on nor blocks the
    // receiver.
    EXPECT_EQ(Sign(-1), 0);
}

}
