/*
 * Plays whole battles from start to end and compares what they report, which states they pass
 * through and what happens at which play time. `PlayAndListStates` follows the director's state
 * for the tests of winning and losing. `PlayAndLog` turns a battle into lines of text, so that two
 * runs can be compared for exact equality under other frame lengths, screens or seeds. The last
 * test counts the steps that frames of a given length produce, on which that equality rests.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/presentation/core/UIObject.h"
#include "battle/presentation/pad/ControllerUI.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/tween/Tweens.h"
#include "services/store/OxPrefs.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

namespace {

using enum LevelDesign::EState;
using testing::ElementsAre;
using testing::FieldsAre;

std::vector<LevelDesign::EState> PlayAndListStates(SampleBattle& battle)
{
    battle.Start();
    // The state after the start is listed first; later ones are added at the end of a step, and
    // only when they differ from the last. A state that comes and goes within one step is not
    // seen.
    std::vector states{battle.Director().State()};
    const engine::Subscription steps = battle.Hud().stepEnds.Subscribe([&] {
        if (battle.Director().State() != states.back())
            states.push_back(battle.Director().State());
    });
    battle.PlayToEnd();
    battle.Step(300); // a second report would come now
    return states;
}

// Every hit and spawn, and every step with a draw, by its play time.
std::vector<std::string> PlayAndLog(SampleBattle& battle)
{
    battle.Start();
    GameLogicManager& logic = battle.Logic();
    // Taking an ID shows where the counter stands, so a battle that carried it over from the last
    // one would differ in its first line.
    std::vector<std::string> log{engine::Format("first ID {0}", logic.GenerateUID())};
    const auto note = [&](const std::string& text) {
        log.push_back(engine::Format("{0}: {1}", battle.Director().PlayTime, text));
    };
    const engine::Subscription hits =
        GlobalSkillEventManager::Instance().HitEvent.Subscribe([&](Actor*, Actor& victim, const FunctionContext& hit) {
            note(engine::Format("{0} takes {1} at {2}", victim.ID(), hit.value, victim.GetTransform().Position().x));
        });
    std::size_t monsters = 0;
    double nextDraw = 0;
    const auto noteStep = [&](float) {
        // Steps after the victory are not logged, so spawns and draws during the closing scene
        // play no part in the comparison.
        if (battle.Director().State() == StageClear)
            return;
        // Goes on from the list's length at the last step and stores the new one. From 3 to 5
        // monsters it notes entries 3 and 4; if the list has shrunk, the loop does not run.
        for (std::size_t i = std::exchange(monsters, logic.ActiveMonsterList.size()); i < monsters; ++i) {
            const engine::Vector3 place = logic.ActiveMonsterList[i]->GetTransform().Position();
            note(engine::Format("spawn at {0} {1}", place.x, place.z));
        }
        // Draws from a temporary copy of the randomizer, so looking ahead does not change the
        // battle. The value stays the same until the battle itself draws, and a line is added only
        // when it changes.
        if (const double next = CorvexSDK::Well512(logic.Randomizer()).NextDouble();
            next != std::exchange(nextDraw, next))
            note(engine::Format("next draw {0}", next));
    };
    // A tween moves once in every step, whatever the screens, and ends with the battle.
    engine::Tweens::Number(battle.Director(), "log", [] { return 0.0f; }, noteStep, 1, 1000).Start();
    battle.PlayToEnd();
    battle.Leave();
    return log;
}

TEST(WholeBattle, TheHeroClearsTheSampleStage)
{
    FailOnWarnings();
    SampleBattle battle;
    // Three waves each pass through both states before the stage is cleared.
    EXPECT_THAT(PlayAndListStates(battle),
                ElementsAre(StartWave, Battle, StartWave, Battle, StartWave, Battle, StageClear));
    ASSERT_EQ(battle.master.reports.size(), 1u);
    const Tarnwick::CompleteDungeonDesc& report = battle.master.reports[0];
    EXPECT_TRUE(report.result);
    EXPECT_EQ(report.waveStep, 3);
    EXPECT_THAT(report.monsterKillInfoList, ElementsAre(FieldsAre(101, 8), FieldsAre(103, 1)));
    EXPECT_EQ(report.resultGold, 9);
    EXPECT_EQ(report.userOwnedModuleList.size(), 1u);
    // A lower bound of 1600 and not an exact sum, as the damage may come out higher.
    EXPECT_GE(report.totalDamage, 8 * 100 + 800);
    EXPECT_GT(report.playTimeTick, 0);
}

TEST(WholeBattle, ABattleOfSeed0EndsLikeAnyOther)
{
    SampleBattle battle;
    battle.desc.randomSeed = 0;
    battle.Start();
    EXPECT_TRUE(battle.PlayToEnd().result);
}

TEST(WholeBattle, TheHeroFallsToMonstersOfLevel100)
{
    FailOnWarnings();
    SampleBattle battle;
    // The level is raised through the description, so the stage's tables stay as they are. The
    // hero falls in the first wave.
    battle.desc.dungeonOverride.globalMonsterLevel = 100;
    EXPECT_THAT(PlayAndListStates(battle), ElementsAre(StartWave, Battle, StageFail));
    ASSERT_EQ(battle.master.reports.size(), 1u);
    EXPECT_FALSE(battle.master.reports[0].result);
    EXPECT_EQ(battle.master.reports[0].countRemainHPPercent, 0);
}

TEST(WholeBattle, TheSameSeedGivesTheSameBattleAtAnyFrameRate)
{
    SampleBattle battle;
    const std::vector<std::string> first = PlayAndLog(battle);
    EXPECT_EQ(first.front(), "first ID 1");
    EXPECT_GT(first.size(), 50u);
    // The first repeat keeps the frame length, so a difference there points to something left over
    // from the previous battle and not to the frame rate. The list copies `frameSeconds` before
    // the loop begins to change it.
    for (const double frameSeconds : {battle.frameSeconds, 1.0 / 30, 1.0 / 144}) {
        battle.frameSeconds = frameSeconds;
        EXPECT_EQ(PlayAndLog(battle), first) << frameSeconds;
    }
    // Another seed must change the log; otherwise the equality above might only mean that the log
    // misses what is random.
    battle.desc.randomSeed = 8;
    EXPECT_NE(PlayAndLog(battle), first);
}

TEST(WholeBattle, SoItDoesInTheRealScreensWhichItLeavesEmpty)
{
    using EUIType = Tarnwick::UIManager::EUIType;
    FailOnWarnings();
    SampleBattle battle;
    battle.UseRealScreens({EUIType::MainUI, EUIType::EntityUI});
    Tarnwick::OxPrefs::SetBool(Tarnwick::UI::ControllerUI::AutoKey, true);
    const std::vector<std::string> first = PlayAndLog(battle);
    EXPECT_GT(first.size(), 50u);
    for (const double frameSeconds : {1.0 / 30, 1.0 / 60, 1.0 / 144}) {
        battle.frameSeconds = frameSeconds;
        EXPECT_EQ(PlayAndLog(battle), first) << frameSeconds;
        EXPECT_TRUE(battle.master.reports.back().result);
    }

    // The log's own tween was started on the director, so it too must be gone after the battle.
    EXPECT_EQ(engine::Tweens::Count(), 0u);
    const auto& world = battle.Screen<Tarnwick::UI::UIBase>(EUIType::EntityUI).Object();
    // The search takes in all objects, and none of the screen's pooled ones may still be marked as
    // in use.
    EXPECT_THAT(world.GetComponentsInChildren<Tarnwick::UI::UIObject>(engine::ESearch::All),
                testing::Not(testing::Contains(testing::Property(&Tarnwick::UI::UIObject::IsUsing, true))));
    for (int second = 0; second < 60; ++second) // a wait that outlived the battle would find it gone, and say so
        battle.RunFrame(1);
}

TEST(WholeBattle, FramesBecomeStepsOfOneLength)
{
    using Tarnwick::EQualityType;
    // Ten seconds give 602 steps at 30, 60 and 144 frames per second. That fits a step of about
    // 0.0166 seconds: 0.05 holds three, while 0.0165 falls just short of one. Double speed makes
    // 0.05 count as 0.1, hence six.
    const struct
    {
        EQualityType quality;
        float timeScale;
        int frames;
        double frameSeconds;
        int steps;
    } cases[] = {{EQualityType::High, 1, 300, 1.0 / 30, 602},
                 {EQualityType::High, 1, 600, 1.0 / 60, 602},
                 {EQualityType::High, 1, 1440, 1.0 / 144, 602},
                 {EQualityType::High, 1, 1, 0.05, 3},
                 {EQualityType::High, 1, 1, 0.0165, 0},
                 {EQualityType::High, 2, 1, 0.05, 6},
                 {EQualityType::Low, 2, 1, 0.04, 1}};
    SampleBattle battle;
    for (const auto& [quality, timeScale, frames, frameSeconds, expected] : cases) {
        battle.desc.settingData.QualityType = quality;
        battle.Start();
        // The scale is set once the battle has started, and again for each case, since every case
        // starts a battle of its own.
        GameLogicHandler::Clock().GlobalClock()->SetLocalTimeScale(timeScale);
        int steps = 0;
        const engine::Subscription counting = battle.Hud().stepEnds.Subscribe([&steps] { ++steps; });
        for (int frame = 0; frame < frames; ++frame)
            battle.RunFrame(frameSeconds);
        EXPECT_EQ(steps, expected) << frameSeconds;
        // In low quality the 0.04 frame becomes a single step even at double speed, and that
        // step's delta time is 0.04.
        if (quality == EQualityType::Low)
            EXPECT_FLOAT_EQ(GameLogicHandler::Clock().LevelDesignClock()->DeltaTime(), 0.04f);
        battle.Leave();
    }
}

}
