/*
 * Checks how a battle is entered, ended, reported and left, and what the lobby, the saved battle
 * and the player's records keep of it. The usual path is to launch, enter a battle, call
 * CompleteDungeon and hand in the server's answer, then to look at the result screen, the popup or
 * the toast and go back to the lobby. Entries and completions go through the same order layer, so
 * a completion that was given up or refused can hold back a later entry. Settle waits until a
 * change of mode is over.
 */
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/result/InGameEndResultUIModel.h"
#include "battle/presentation/result/InGameResultUIModel.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "lobby/system/NetStateUI.h"
#include "master/ScriptedGame.h"
#include "master/UnreportedBattle.h"
#include "modes/records/CompleteDungeonDesc.h"
#include "net/orders/BossChallengeResults.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "services/store/ILocalDB.h"
#include "support/TestLog.h"
#include "user/state/IUserCacheReader.h"

using namespace Tarnwick;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

using EUIType = UIManager::EUIType;
using DungeonType = DungeonTable::DungeonType;
using EMonsterType = MonsterActorTable::EMonsterType;
using Completion = Listen::CCompleteStageResponse;

struct Stages : testing::Test, ScriptedGame
{
    Stages()
    {
        stage.TakeShippedTable("DungeonTable");
        // Both rows are made like row 0 but for the fields given here. Step 5 has a name that a
        // refusal can show, and step 6 is there to take the focus when step 5 is won.
        stage.AddRowLike("DungeonTable", 0, {{"ID", "10105"}, {"stepLevel", "5"}, {"stageName", "Ford"}});
        stage.AddRowLike("DungeonTable", 0, {{"ID", "10106"}, {"stepLevel", "6"}});
    }

    // The server's answer to a first win: the step has been played and cleared once and the next
    // one is open, so 5 opens 6.
    static std::shared_ptr<Completion> FirstVictory(std::int32_t step)
    {
        const auto result = Completion::FirstVictory(DungeonEndResult::FirstVictory(1, step, 30, 3, 2, true, {}),
                                                     {.groupLv = 1, .stepLv = step, .playCnt = 1, .clearCnt = 1},
                                                     UserDungeonData::Open(1, step + 1));
        // More than this one win would add up to, so a test can see that the state takes the
        // server's count.
        result->EndResultInfo.victoryCnt = 9;
        return result;
    }

    void Complete(const std::shared_ptr<Completion>& result)
    {
        Master().CompleteDungeon({});
        orders.Answer(result);
    }

    GameLogicManager& Battle() const { return Master().GameLogic(); }
    void SaveBattle() const
    {
        // The token comes first, then the commit; later the completion order and the continue
        // service are expected to hold this same token.
        Master().KeepStageTry("token");
        Battle().ContinueGameService().CommitSaveData();
    }
    std::int32_t FocusedStep() const { return Local().GetFocusMainDungeonState(1, 1).stepLevel; }
};

TEST_F(Stages, RefusedEntriesAreToldAndLeaveNoClosingTime)
{
    Launch();
    // Too little stamina and too little to pay with share one toast. The level refusal names the
    // stage from its table row, the one for an unknown dungeon gives its numbers, and the last
    // code falls back to the general text.
    const std::pair<EOrderResponse, std::string> cases[] = {
        {EOrderResponse::DUNGEON_NOT_STAMINA, "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]"},
        {EOrderResponse::CONSUME_NOT_ENOUGH, "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]"},
        {EOrderResponse::DUNGEON_NOT_ENOUGH_LEVEL, "Ford\n에 진입하려면 우선 이전 스테이지들을 공략해야합니다."},
        {EOrderResponse::DUNGEON_NOT_EXIST, "없는 던전 : 1 - 5"},
        {EOrderResponse::EVENT_DUNGEON_CAN_NOT_PLAYTIME, "[CODE_ORDER_REFUSED_TEXT]"}};
    for (const auto& [code, toast] : cases) {
        // Each refused entry brings a schedule along, so one that is kept would show up in the
        // plain battle entered below.
        Master().EnterStage(DungeonType::MainStage, {1, 5}, false, DungeonScheduleData{.isEmpty = false});
        orders.Answer(Listen::CEnterStageResponse::Fail(code, 1, 5));
        EXPECT_EQ(ToastText(), toast);
        Clock().RunFrame();
    }
    EnterBattle();
    EXPECT_FALSE(Battle().LogicDesc().dungeonScheduleInfo);
}

TEST_F(Stages, AFirstVictoryMovesTheFocusShowsTheResultAndReachesTheLobbyOnce)
{
    Launch();
    EnterBattle(DungeonType::MainStage, 5);
    SaveBattle();
    for (const EMonsterType type : {EMonsterType::Normal, EMonsterType::Elite, EMonsterType::Boss})
        Battle().Cache().IncreaseTotalKillCountPerStage(type, 101);
    Complete(FirstVictory(5));

    EXPECT_EQ(orders.Sent<Network::OrderSend::CCompleteStageRequest>().at(0)->stageUniqueKey, "token");
    EXPECT_FALSE(Local().CheckExistContinueGameData());
    EXPECT_TRUE(Local().GetRequireReview());
    EXPECT_EQ(FocusedStep(), 6);
    EXPECT_EQ(User().GetEternalState().VictoryCnt, 9);
    EXPECT_TRUE(Master().Cache2OutGame.HaveDungeonResult());
    const auto shown = View(EUIType::InGameResultUI).ModelAs<UI::InGameResultUIModel>();
    ASSERT_NE(shown, nullptr);
    EXPECT_TRUE(shown->isVictory);
    EXPECT_EQ(shown->clearGrade, 2);
    EXPECT_EQ(shown->stepLevel, 5);
    EXPECT_EQ(shown->killCount, 3);

    shown->exitMethod(LobbySubUI::Stage, 0);
    Settle();
    EXPECT_EQ(Focus(), "lobby");
    EXPECT_FALSE(Master().Cache2OutGame.HaveDungeonResult());
}

TEST_F(Stages, ADefeatShowsTheStarsThatItsStageHasJustGained)
{
    Launch();
    for (const std::int32_t newStars : {1, 0}) {
        EnterBattle();
        // Both answers carry grade 1. The stage had no stars at first, so the gain is 1 - 0 = 1;
        // that grade is then in the player's record, and the second defeat gives 1 - 1 = 0.
        Complete(Completion::Defeat({.GroupLv = 1, .StepLv = 1}, {.groupLv = 1, .stepLv = 1, .clearGrade = 1}));
        const auto shown = View(EUIType::InGameResultUI).ModelAs<UI::InGameResultUIModel>();
        ASSERT_NE(shown, nullptr);
        EXPECT_EQ(shown->clearGrade, newStars);
        shown->exitMethod(LobbySubUI::Stage, 0);
        Settle();
    }
}

TEST_F(Stages, EventDungeonsEndInTheFinishScreenEachWithItsOwnCounts)
{
    const struct
    {
        DungeonType type;
        std::array<std::int64_t, 8> counts; // normal, elite, boss and gold kills, candies, hits, groggies, old record
        bool handsRewardsOver;
    } cases[] = {{DungeonType::BossChallenge, {0, 0, 0, 0, 0, 40, 2, 900}, false},
                 {DungeonType::Defence, {5, 2, 3, 4, 0, 0, 0, 0}, true}, // gold ones are normal too
                 {DungeonType::GoldRush, {11, 12, 13, 14, 0, 0, 0, 0}, true},
                 {DungeonType::CandyDrop, {5, 2, 0, 0, 48, 0, 0, 0}, false}};
    Launch();
    for (const auto& given : cases) {
        SCOPED_TRACE(&given - cases);
        EnterBattle(given.type);
        BattleCache& run = Battle().Cache();
        // Each kind gets a different number, so a mixed-up counter shows: 1, 2, 3 and 4 kills in
        // the stage counter and 11, 12, 13 and 14 in the gold-rush one. Defence expects 5 normal
        // kills, the 1 normal plus the 4 gold ones.
        int count = 0;
        for (const auto type : {EMonsterType::Normal, EMonsterType::Elite, EMonsterType::Boss, EMonsterType::Gold}) {
            ++count;
            for (int kill = 0; kill < count; ++kill)
                run.IncreaseTotalKillCountPerStage(type, 101);
            for (int kill = 0; kill < count + 10; ++kill)
                run.IncreaseTotalKillCountPerGoldRushStage(type, 101);
        }
        // Item n is used n times, 14 + 15 + 16 + 17 + 18 = 80 in all. The expected 48 shows that
        // not all of them count as candies.
        for (const std::int32_t item : {14, 15, 16, 17, 18})
            run.PlayerConsumeItemRecord.SetConsumedItemCount(item, item);
        run.SetMaxHitCount(40);
        run.GroggyRecord.SetGroggyCount(101, 2);
        run.PlayerDamageRecord.PrevTotalDamageRecord = 900;
        const auto victory = FirstVictory(1);
        victory->PlayUpdateDungeonType = given.type;
        Complete(victory);

        const auto shown = View(EUIType::InGameEndResult).ModelAs<UI::InGameEndResultUIModel>();
        ASSERT_NE(shown, nullptr);
        EXPECT_THAT(given.counts,
                    testing::ElementsAre(shown->noramlKillCount, shown->eliteKillCount, shown->bossKillCount,
                                         shown->goldKillCount, shown->candyItemCount, shown->maxHitCount,
                                         shown->groggyCount, shown->prevBossChallengeRecord));
        // No event dungeon leaves a dungeon result for the lobby; two of the four hand over event
        // coins instead.
        EXPECT_EQ(Master().Cache2OutGame.HaveDeltaEventCoinResult(), given.handsRewardsOver);
        EXPECT_FALSE(Master().Cache2OutGame.HaveDungeonResult());
        Master().Exit2OutGameStage();
        Settle();
    }
}

TEST_F(Stages, WhomTheServerAloneKnowsIsReplacedByTheHeroOfTheLobby)
{
    player.eternalState.CharacterID = 99;
    // The player's records hold hero 1 at level 2, while the server answers with hero 99, level 40
    // and a core. The battle has to start with hero 1 at level 2 and without the core, so nothing
    // of the other hero is mixed in.
    player.characterData[1] = {.CharacterID = 1, .Level = 2};
    Launch();
    Master().EnterStage(DungeonType::MainStage, {1, 1}, false, std::nullopt);
    const auto entry = Listen::CEnterStageResponse::Success(1, 1, {}, {{.coreID = 99, .coreLevel = 1}});
    entry->dungeonType = DungeonType::MainStage;
    entry->characterID = 99;
    entry->characterLevel = 40;
    orders.Answer(entry);
    Settle();
    EXPECT_EQ(Battle().LogicDesc().playerID, 1);
    EXPECT_EQ(Battle().LogicDesc().outGameCharacterLevel, 2);
    EXPECT_THAT(Battle().LogicDesc().coreDatas, IsEmpty());
}

TEST_F(Stages, TheLeaguesBossIsAsStrongAsTheTier)
{
    // Both rows have ID 3, so the ID alone does not choose one; the tier has to match as well.
    // Tier 7 then gives a monster level of 7.
    for (const char* tier : {"1", "7"})
        stage.AddRow("BossChallengeTierTable", {{"ID", "3"}, {"tier", tier}, {"startMonsterStartLevel", tier}});
    Launch();
    for (const std::int32_t tier : {1, 7}) {
        const auto standing = std::make_shared<Listen::CUserOftenBossChallengeParticipation>();
        standing->ParticipationData = UserBossChallengeParticipationData{.SeasonID = 3, .TierID = tier};
        orders.Answer(standing);
        EnterBattle(DungeonType::BossChallenge);
        EXPECT_EQ(Battle().LogicDesc().dungeonOverride.globalMonsterLevel, tier);
        Master().Exit2OutGameStage();
        Settle();
    }
}

TEST_F(Stages, ACompletionWithoutAResultEndsInAnErrorThatLeadsToTheLobby)
{
    Launch();
    // Three ways to end without a result: a refusal, a win on step 40 that the game cannot take
    // in, and no answer at all.
    const std::pair<std::shared_ptr<Completion>, std::string> cases[] = {
        {Completion::Fail(EOrderResponse::STAGE_NO_TRY_RECORD, 1, 1), "[UI_POPUP_NOTI_ABNORMALPLAY_DESC_TEXT]"},
        {FirstVictory(40), "[CODE_SYSTEM_ERROR_NOTI_TEXT]"},
        {nullptr, "[UI_POPUP_BATTLE_UNREPORTED_DESC_TEXT]"}}; // the player gives up waiting
    for (const auto& [result, text] : cases) {
        EnterBattle();
        SaveBattle();
        Master().CompleteDungeon({});
        if (result != nullptr)
            orders.Answer(result);
        else
            View(EUIType::NetStateUI).ModelAs<UI::NetStateUIModel>()->RetryCloaseAction();
        ASSERT_EQ(PopupText(), text);
        EXPECT_EQ(OpenPopup()->ModelParam->Title, "[UI_POPUP_NOTI_NAME_TEXT]");
        EXPECT_FALSE(View(EUIType::NetStateUI).IsOpen());
        OpenPopup()->OkPopup();
        Settle();
        EXPECT_EQ(Focus(), "lobby");
        EXPECT_EQ(Local().CheckExistContinueGameData(), result == nullptr) << "the next start can offer it again";
    }
}

// It is tried again and again, with growing pauses in which others go. Only an entry waits for three tries.
TEST_F(Stages, AResultThatIsRefusedForNowHoldsNothingUp)
{
    Launch();
    EnterBattle();
    const auto tries = [this] { return orders.Sent<Network::OrderSend::CCompleteStageRequest>().size(); };
    const auto entries = [this] { return orders.Sent<Network::OrderSend::CEnterStageRequest>().size(); };
    // The refused count lives in the closure and carries over from call to call. Each try gets one
    // refusal, then a second goes by, so a pause between tries passes without an answer.
    auto refuseFor = [&, refused = 0u](int seconds) mutable {
        for (; seconds > 0; --seconds) {
            if (refused < tries()) {
                orders.Answer(Completion::Fail(EOrderResponse::UNDEFINED, 1, 1));
                ++refused;
            }
            RunSeconds(1);
        }
    };
    Master().CompleteDungeon({});
    refuseFor(1);
    ASSERT_EQ(PopupText(), "[UI_POPUP_BATTLE_UNREPORTED_DESC_TEXT]");
    OpenPopup()->OkPopup();
    Settle();
    refuseFor(180);
    // One try a second would make about 180; the growing pauses leave 8 to 10, the first one
    // included.
    EXPECT_THAT(tries(), testing::AllOf(testing::Ge(8u), testing::Le(10u)));

    const auto other = std::make_shared<Network::OrderSend::CGiveUpStageNoticeRequest>();
    Master().ShotOrder(other);
    // It leaves within ShotOrder, although the refused result is still open.
    EXPECT_EQ(orders.sent.back(), other);
    orders.Answer(std::make_shared<Listen::CGiveUpStageNoticeResponse>());
    Clock().RunFrame();

    const std::size_t before = tries();
    // An entry has to wait while the result is tried three more times. Then it leaves, as the
    // second entry after that of EnterBattle, and it is answered by hand because EnterBattle would
    // ask for another one.
    Master().EnterStage(DungeonType::MainStage, {1, 1}, false, std::nullopt);
    refuseFor(10);
    EXPECT_EQ(tries(), before + 3);
    EXPECT_EQ(entries(), 2u);
    const auto entry = Listen::CEnterStageResponse::Success(1, 1, {}, {});
    entry->dungeonType = DungeonType::MainStage;
    entry->characterID = entry->characterLevel = 1;
    orders.Answer(entry);
    Settle();
    EXPECT_EQ(Focus(), "battle");
    EXPECT_FALSE(Master().IsInDoubt());
}

// An update has taken its stage away.
TEST_F(Stages, AKeptResultThatCannotBeSentHoldsNothingUp)
{
    // The local store comes with Prepare, and the kept result has to be there before Launch makes
    // the master.
    Prepare();
    Network::OrderSend::CCompleteStageRequest battle;
    battle.dungeonType = DungeonType::MainStage;
    battle.groupLv = battle.stepLv = 99;
    UnreportedBattle::Keep(Local().GetLoginCookie().UserID, battle);
    Launch();
    EXPECT_EQ(Focus(), "lobby");
    EXPECT_FALSE(Master().IsInDoubt());
}

TEST_F(Stages, ALateAnswerFromBeforeANewLoginLeavesTheSavedBattle)
{
    Launch();
    EnterBattle();
    SaveBattle();
    // No completion has been sent in this session, so the answer matches no order and must not
    // clear the save.
    orders.Answer(FirstVictory(5));
    EXPECT_TRUE(Local().CheckExistContinueGameData());
    EXPECT_EQ(Battle().ContinueGameService().UniqueToken, "token");
}

TEST_F(Stages, TheAnswerForABattleThatIsGoneOnlyWritesTheState)
{
    Launch();
    EnterBattle(DungeonType::MainStage, 5);
    Master().CompleteDungeon({});
    Master().GiveUpGame(DungeonType::MainStage, 1, 5, 70);
    Master().GiveUpGame(DungeonType::MainStage, 1, 5, 70);
    Settle();
    ASSERT_EQ(Focus(), "lobby");
    // The battle is gone, so the answer moves the focus from 5 to 6 but opens no screen and leaves
    // nothing for the lobby.
    orders.Answer(FirstVictory(5));
    Clock().RunFrame();
    orders.Answer(std::make_shared<Listen::CGiveUpStageNoticeResponse>());
    Clock().RunFrames(3);

    EXPECT_EQ(FocusedStep(), 6);
    EXPECT_FALSE(View(EUIType::InGameResultUI).IsOpen());
    EXPECT_FALSE(Master().Cache2OutGame.HaveDungeonResult());
    EXPECT_THAT(orders.Sent<Network::OrderSend::CGiveUpStageNoticeRequest>(), SizeIs(1));
}

// Its report waits behind another order that he has given up.
TEST_F(Stages, AVictoryThatIsReportedWhileTheLobbyOpensShowsThere)
{
    Launch();
    EnterBattle(DungeonType::MainStage, 5);
    Master().ShotOrder(std::make_shared<Network::OrderSend::CGiveUpStageNoticeRequest>());
    // The notice is now in doubt and has to be cleared up first, so the completion below stays
    // unsent until the notice is answered.
    Master().ClearOrder();
    Master().CompleteDungeon({});
    Master().ClearOrder();
    OpenPopup()->OkPopup();
    // Stops when the lobby has the focus but the switch still runs; Settle would go past the
    // moment that is tested.
    Clock().RunUntil([this] { return Focus() == "lobby"; });
    orders.Answer(std::make_shared<Listen::CGiveUpStageNoticeResponse>());
    Clock().RunFrame();
    ASSERT_TRUE(Master().IsSwitching());
    orders.Answer(FirstVictory(5));
    Settle();
    const auto home = View(EUIType::LobbyStageUI).ModelAs<UI::LobbyStageUIModel>();
    ASSERT_NE(home, nullptr);
    EXPECT_NE(home->LastDungeonResult, nullptr);
}

TEST_F(Stages, AReviveByAdComesBackWhenItFailsAndActsOnlyInItsOwnBattle)
{
    Launch();
    EnterBattle();
    // One revive up to the end of its ad: asking closes the revive screen while the popup flag
    // stays set, and then the ad ends with the given outcome.
    const auto watchAd = [this](EAdTryResult outcome) {
        Master().Resurrect(1);
        EXPECT_FALSE(Hud().isReviveOpen);
        EXPECT_TRUE(Battle().isOpendPopup);
        std::exchange(orders.endAd, nullptr)(outcome);
    };
    watchAd(EAdTryResult::Success);
    Master().ClearOrder();
    EXPECT_TRUE(Hud().isReviveOpen);
    EXPECT_TRUE(View(EUIType::ToastUI).IsOpen());
    watchAd(EAdTryResult::CancelOrFail);
    EXPECT_TRUE(Hud().isReviveOpen);
    watchAd(EAdTryResult::Success);
    for (int answer = 0; answer < 2; ++answer) { // the first is that to the order which was given up
        orders.Answer(Listen::CResurrectionResponse::Success());
        Clock().RunFrame();
    }
    EXPECT_EQ(Hud().Count("OnResurrect"), 1);
    EXPECT_FALSE(Battle().isOpendPopup);

    // The battle is left while the ad still runs. The end of the ad must send nothing, and the
    // stray answer must revive nobody, so the count stays at the 1 from before.
    orders.sent.clear();
    Master().Resurrect(1);
    Master().Exit2OutGameStage();
    Settle();
    orders.endAd(EAdTryResult::Success);
    orders.Answer(Listen::CResurrectionResponse::Success());
    EXPECT_THAT(orders.sent, IsEmpty());
    EXPECT_EQ(Hud().Count("OnResurrect"), 1);
}

}
