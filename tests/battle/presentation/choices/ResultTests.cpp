/*
 * Opens the two screens that end a battle, the stage result and the closing figures of a dungeon,
 * with data made up here, and checks their texts, their rewards and where they lead. Show fills
 * and opens the stage result for most tests, while the others call the battle's mode directly. The
 * callback from NoteExit goes nowhere and only records the destination, so tests read it from
 * exits and exitValue; those that leave several times empty exits after each.
 */
#include "battle/presentation/choices/ChoiceTest.h"
#include "resources/items/PureItemData.h"
#include "screens/widgets/items/ItemSlotUIPopupList.h"
#include "user/records/UserCacheInitData.h"

using namespace Tarnwick;
using DungeonType = DungeonTable::DungeonType;

namespace {

struct Result : ChoiceTest
{
    static constexpr EUIType Stage = EUIType::InGameResultUI;
    static constexpr EUIType Dungeon = EUIType::InGameEndResult;

    // The gold comes in two heaps.
    static std::vector<std::shared_ptr<IPureItemData>> Rewards()
    {
        std::vector<std::shared_ptr<IPureItemData>> rewards;
        // Currency 2 comes as 1,000 and 250, which the stage result has to merge into "1,250".
        // Currency 3 comes once and stays "30".
        for (const auto& [currency, count] : {std::pair(2, 1000), {3, 30}, {2, 250}}) {
            auto reward = std::make_shared<PureItemCurrencyData>();
            reward->CurrencyID = currency;
            reward->Count = count;
            rewards.push_back(reward);
        }
        return rewards;
    }
    ExitToLobby NoteExit()
    {
        // The callback holds a pointer to the fixture, so it must not be called after the test is
        // over.
        return [this](LobbySubUI subUI, std::int32_t value) {
            exits.push_back(subUI);
            exitValue = value;
        };
    }
    void Show(DungeonType type, bool isVictory, std::int32_t groupLevel = 1)
    {
        battle.LogIn({});
        // A victory gets grade 2, which lights the second star and leaves the third dark; a defeat
        // gets 0. The clear time is in seconds, so 125 reads "02:05". Group 1 and step 10 make
        // "Stage 1-10".
        battle.Mode().ShowResult({.dungeonType = type,
                                  .stageName = "[STAGE_10101_NAME]",
                                  .groupLevel = groupLevel,
                                  .stepLevel = 10,
                                  .clearGrade = isVictory ? 2 : 0,
                                  .clearTime = 125,
                                  .killCount = 1234,
                                  .maxComboCount = 56,
                                  .isVictory = isVictory,
                                  .isBest = isVictory,
                                  .rewards = Rewards(),
                                  .exitMethod = NoteExit()});
        battle.Step(100);
    }

    std::vector<LobbySubUI> exits;
    std::int32_t exitValue = -1; // of the last
};

TEST_F(Result, AVictoryShowsItsStarsAndMergedRewardsWhileTheBattleRuns)
{
    Begin();
    Show(DungeonType::MainStage, true);
    Look(Root(Stage), "victory");
    EXPECT_FALSE(battle.Logic().IsPause());
    EXPECT_EQ(TextOf(Stage, "m_textStep"), "Stage 1-10");
    EXPECT_EQ(TextOf(Stage, "m_textClearTime"), "02:05");
    EXPECT_TRUE(Shows(Stage, "Second/Mark"));
    EXPECT_FALSE(Shows(Stage, "Third/Mark"));
    EXPECT_THAT(ShownTexts(Part(Stage, "m_rewardList")), testing::UnorderedElementsAre("1,250", "30"));
    Tap(Stage, "m_btnExit");
    EXPECT_THAT(exits, testing::ElementsAre(LobbySubUI::Stage));
    EXPECT_FALSE(Root(Stage).IsActive() || battle.Logic().isOpendPopup);
}

TEST_F(Result, ADefeatPausesAndItsScreensLeaveWithTheBattle)
{
    Begin(20101);
    Show(DungeonType::HardStage, false);
    Look(Root(Stage), "defeat");
    EXPECT_TRUE(battle.Logic().IsPause());
    EXPECT_EQ(TextOf(Stage, "m_textStep"), "Stage 1-10");
    EXPECT_FALSE(Shows(Stage, "Grade")) << "empty stars would deny those that the time in battle earned";
    EXPECT_FALSE(Shows(Stage, "m_btnExitToCore")) << "it is locked";
    // Return leaves the result just as the exit button does, and a hard stage leads to HardMode
    // where a main stage leads to Stage.
    player.Press(engine::EKey::Return);
    EXPECT_THAT(exits, testing::ElementsAre(LobbySubUI::HardMode));

    // The result is opened a second time in the same battle, now to put the damage meter above it.
    Show(DungeonType::HardStage, false);
    Tap(Stage, "m_btnDamageMeter");
    EXPECT_TRUE(Root(EUIType::DamageMeterUI).IsActive());
    player.Press(engine::EKey::Return); // not through to the result
    // Escape closes the upper screen alone; the result below must still be there.
    player.Press(engine::EKey::Escape);
    EXPECT_FALSE(Root(EUIType::DamageMeterUI).IsActive());
    EXPECT_TRUE(Root(Stage).IsActive());
    Tap(Stage, "m_btnDamageMeter");
    // The meter is open again at this point, so leaving has to take down two screens at once.
    battle.Leave(); // the connection is lost
    EXPECT_FALSE(Root(Stage).IsActive() || Root(EUIType::DamageMeterUI).IsActive());
}

TEST_F(Result, ATouchedRewardShowsItsDetailsAboveTheResult)
{
    Begin();
    battle.LogIn({});
    const auto boots = std::make_shared<PureItemEquipData>();
    boots->ItemEquipID = 1501;
    boots->Grade = 3;
    boots->Level = 1;
    const auto chest = std::make_shared<PureItemPackageData>();
    chest->ItemPackID = 4001;
    chest->Count = 1;
    // Called directly and not through Show, whose rewards are currencies. No exit callback is
    // given, as this test stays on the result.
    battle.Mode().ShowResult(
        {.stageName = "[STAGE_10101_NAME]", .groupLevel = 1, .isVictory = true, .rewards = {boots, chest}});
    battle.Step(100);
    auto& rewards = *Part(Stage, "m_rewardList").GetComponent<UI::ItemSlotUIPopupList>();
    std::set<EUIType> shown;
    // Which reward stands in which place is left open: whichever details screen a tap brings up is
    // noted, checked and closed. The set must end with both screens, so a tap that opened nothing,
    // or the same screen twice, would leave it short.
    for (const std::int32_t place : {0, 1}) {
        player.Tap(*rewards.WidgetAt(place));
        battle.Step(60);
        for (const EUIType details : {EUIType::LobbyEquipDisplayPopupUI, EUIType::PackageItemDisplayPopupUI}) {
            if (!Root(details).IsActive())
                continue;
            shown.insert(details);
            Look(Root(details), "over-the-result");
            // The first details screen is closed by its button and the second by Escape, so both
            // ways out are tried.
            if (place == 0)
                Tap(details, "m_btnClose");
            else
                player.Press(engine::EKey::Escape);
            EXPECT_FALSE(Root(details).IsActive());
        }
    }
    EXPECT_EQ(shown.size(), 2);
    EXPECT_TRUE(Root(Stage).IsActive());
}

TEST_F(Result, TakesThePlaceOfAPauseScreenOpenedWhileTheServerWasAsked)
{
    Begin();
    player.Press(engine::EKey::Escape);
    ASSERT_TRUE(Shows(EUIType::MainUI, "m_pauseUI"));
    // The result arrives while the pause screen is up and must close it. The battle has to stay
    // paused all the same, even after one more Escape.
    Show(DungeonType::MainStage, false);
    EXPECT_FALSE(Shows(EUIType::MainUI, "m_pauseUI"));
    player.Press(engine::EKey::Escape);
    EXPECT_TRUE(battle.Logic().IsPause());
}

TEST_F(Result, AnEventStageLeadsBackToItsOwnEvent)
{
    // Both tables are taken in before Begin, so that the stage starts with the rows added below.
    for (const char* table : {"EventStageTable", "EventTable/Events"})
        battle.stage.TakeShippedTable(table);
    // Round "5" adds stage row 75 in group 5 and event row 85, which points at 75 through
    // eventValue and belongs to event group 95. Round "6" does the same with 76, 86 and 96.
    for (const std::string number : {"5", "6"}) {
        battle.stage.AddRow("EventStageTable", {{"ID", "7" + number}, {"groupLevel", number}});
        battle.stage.AddRowLike("EventTable/Events", 0,
                                {{"ID", "8" + number},
                                 {"eventType", "EventStage"},
                                 {"eventValue", "7" + number},
                                 {"eventGroupID", "9" + number}});
    }
    Begin(70101);
    // Groups 5 and 6 lead to event groups 95 and 96 through those rows. Group 7 was given no
    // event, so its exit falls back to Stage with the value 0.
    for (const auto& [groupLevel, screen, event] :
         {std::tuple(5, LobbySubUI::Event, 95), {6, LobbySubUI::Event, 96}, {7, LobbySubUI::Stage, 0}}) {
        Show(DungeonType::EventStage, true, groupLevel);
        // An event stage shows its step without the group: "Stage 10" where a main stage reads
        // "Stage 1-10".
        EXPECT_EQ(TextOf(Stage, "m_textStep"), "Stage 10");
        Tap(Stage, "m_btnExit");
        // Emptying the list here lets the next round see its own exit alone.
        EXPECT_THAT(std::exchange(exits, {}), testing::ElementsAre(screen));
        EXPECT_EQ(exitValue, event);
    }
}

TEST_F(Result, AnEventDungeonShowsTheFiguresThatItsRuleCounts)
{
    struct Case
    {
        std::int32_t stageID;
        // Empty where no record may be shown.
        std::string record;
        // The figures that must show; the other rows checked below must stay hidden.
        std::set<std::string> rows;
        LobbySubUI exit;
    };
    using enum LobbySubUI;
    // Each case is given the same figures, so the stage and its dungeon type alone decide what
    // appears. The record is waveStep for 40101, goldKillCount for 60101 ("1,040") and
    // candyItemCount for 80101. Stage 30101 shows none, although an earlier boss record is passed
    // in.
    for (const Case& each :
         {Case{40101, "7", {"ClearWave", "NormalKillCount", "EliteKillCount", "BossKillCount"}, EventDungeonMode},
          Case{60101, "1,040", {"GoldKillCount"}, EventDungeonMode}, Case{80101, "55", {}, EventDungeonMode},
          Case{30101, "", {"MaxHitCount", "GroggyCount"}, BossChallengeMode}}) {
        Begin(each.stageID);
        battle.Mode().ShowFinishResult({.dungeonType = battle.desc.dungeonType,
                                        .waveStep = 7,
                                        .noramlKillCount = 120,
                                        .goldKillCount = 1040,
                                        .candyItemCount = 55,
                                        .prevBossChallengeRecord = 2'500'000,
                                        .rewards = Rewards(),
                                        .exitMethod = NoteExit()});
        battle.Step(80);
        Look(Root(Dungeon), "stage-" + std::to_string(each.stageID));
        EXPECT_EQ(Shows(Dungeon, "Record") ? TextOf(Dungeon, "Record/Value") : "", each.record);
        // Each row is asked about in each case, so one that shows unexpectedly fails just like one
        // that is absent. PlayerHP is expected in none.
        for (const char* row : {"ClearWave", "NormalKillCount", "EliteKillCount", "BossKillCount", "GoldKillCount",
                                "PlayerHP", "MaxHitCount", "GroggyCount"})
            EXPECT_EQ(Shows(Dungeon, row), each.rows.contains(row)) << each.stageID << ' ' << row;
        // Space leaves this screen. The battle itself is left as well, before the next case begins
        // another stage.
        player.Press(engine::EKey::Space);
        EXPECT_THAT(std::exchange(exits, {}), testing::ElementsAre(each.exit));
        battle.Leave();
    }
}

}
