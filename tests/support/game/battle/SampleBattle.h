#pragma once

#include "battle/flow/hub/GameLogicManager.h"
#include "engine/FunctionRef.h"
#include "modes/records/InGameDesc.h"
#include "support/ManualClock.h"
#include "support/game/RecordingMaster.h"
#include "support/game/battle/SampleStage.h"
#include "support/game/battle/StandInScreens.h"

#include <memory>
#include <optional>

namespace Tarnwick {
class ILocalDB;
class InGameManager;
struct UserCacheInitData;
}

// The real battle mode on the sample stage, without screens or input: three waves, the last with a boss, which the hero
// wins by itself. It begins with a fresh process. Change `stage` and `desc` first, then start it in one of three ways.
//
//     SampleBattle battle;
//     battle.StartQuiet();
//     MonsterActor& grunt = battle.Spawn(SampleBattle::Grunt, {0, 0, 2});
//     battle.Step(60);
class SampleBattle
{
    std::optional<ManualClock> m_clock{std::in_place};

public:
    static constexpr std::int32_t Grunt = 101; // 100 life, hits for 20; the hero has 1000 and hits for 50
    static constexpr std::int32_t Boss = 103;  // 800 life, hits for 40

    SampleBattle();
    ~SampleBattle();

    // Before the first start: these screens are the program's own, with its texts, fonts and sprites; all others stay
    // stand-ins. With the real pick screen, the test makes the picks.
    void UseRealScreens(std::set<Tarnwick::UIManager::EUIType> types);

    // Until the mode is activated, before the first step. Also for the next battle, after Leave or RestartProcess.
    void Start();
    // On until the hero has made its entrance and the first wave runs, which spawns nobody and never ends.
    void StartQuiet();
    // The lobby's run instead, with its empty screens; Step steps that.
    void StartLobby();
    void Leave();
    // As if the program had been stopped and started again on the same device.
    void RestartProcess();

    // One frame of exactly one step each.
    void Step(int count = 1);
    void RunFrame(double seconds);
    // Frames of frameSeconds; throws Error when it has not come within the seconds.
    void RunUntil(engine::FunctionRef<bool()> condition, double seconds = 120);
    // Until the master has one more report.
    const Tarnwick::CompleteDungeonDesc& PlayToEnd();

    // After the first start; until then there is no user.
    void LogIn(const Tarnwick::UserCacheInitData& notices);

    // As a spawner would, at level 1, but of no wave.
    MonsterActor& Spawn(std::int32_t monsterID, engine::Vector3 position);

    // From the first start on.
    GameLogicManager& Logic() const;
    PlayerActor& Player() const { return Logic().Player(); }
    LevelDesign& Director() const { return Logic().LevelDesign(); }
    Tarnwick::InGameManager& Mode() const { return *master.mode; }
    Tarnwick::ILocalDB& Local() const;
    StandInView& View(Tarnwick::UIManager::EUIType type) const;
    RecordingHud& Hud() const;
    RecordingEntityUI& EntityUI() const;
    // One of the real screens.
    template <class View>
    View& Screen(Tarnwick::UIManager::EUIType type) const
    {
        return dynamic_cast<View&>(ScreenOf(type));
    }
    // Draws a frame without a step, in the logical screen's size, and keeps it as the picture "SCREEN/STATE".
    void TakePicture(std::string_view name);
    ManualClock& Clock() { return *m_clock; }

    SampleStage stage;         // published by the first start
    Tarnwick::InGameDesc desc; // hero 1 on main stage 1-1, seed 7, quality High
    RecordingMaster master;
    double frameSeconds;                        // one step, unless changed
    std::optional<std::int32_t> pickedSlot = 0; // of every offer; none leaves the pick screen open

protected:
    // Publishes the stage and starts the process, unless it runs.
    void Launch();

private:
    struct Process;

    Tarnwick::UI::UIBase& ScreenOf(Tarnwick::UIManager::EUIType type) const;
    void AnswerPick();
    void EndProcess();

    std::unique_ptr<Process> m_process;
    std::set<Tarnwick::UIManager::EUIType> m_realScreens;
    bool m_isPublished = false;
};
