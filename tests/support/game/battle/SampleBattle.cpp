/*
 * Runs one battle, or the lobby's logic, on sample tables without the rest of the program. Launch
 * makes the services and a sleeping mode. Start wakes that mode, while StartLobby sets up the
 * services by itself. RunFrame then moves everything on, and the waiting methods build on it.
 * RestartProcess gives a new clock and an empty process over the same stage, as after closing the
 * program.
 */
#include "support/game/battle/SampleBattle.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/mode/InGameManager.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/presentation/hud/EmptyMainUI.h"
#include "engine/Clock.h"
#include "services/store/LocalDBHandler.h"
#include "support/game/ModeServices.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserHandler.h"
#include "user/state/UserCache.h"

using namespace Tarnwick;

namespace {

// A device with nobody logged in at first.
struct LocalUser final : IUserHandler
{
    const std::shared_ptr<ILocalDB>& Local() const override { return local; }
    const std::shared_ptr<IUserCacheReader>& User() const override { return user; }

    std::shared_ptr<ILocalDB> local = std::make_shared<LocalDBHandler>();
    std::shared_ptr<IUserCacheReader> user;
};

}

// What lives for one process, from Launch to EndProcess. The stage, the desc and the master are
// outside it and survive a restart.
struct SampleBattle::Process : ModeServices
{
    using ModeServices::ModeServices;

    LocalUser user;
    UI::EmptyMainUI lobbyHud;
    UI::EmptyEntityUI lobbyEntityUI;
    bool isInLobby = false;
    // The number of openings of the pick screen when it was last answered.
    int answeredPicks = 0;
};

SampleBattle::SampleBattle() : frameSeconds(ClockManager::FrameTime)
{
    desc.playerID = 1;
    desc.dungeonLv = {1, 1};
    desc.characterLevel = 1;
    // A fixed seed, so that the battle's dice fall alike in each run unless a test changes it.
    desc.randomSeed = 7;
    desc.settingData.QualityType = EQualityType::High;
}

SampleBattle::~SampleBattle()
{
    EndProcess();
}

// Has to come before Launch, which hands the set to the services and publishes the stage.
void SampleBattle::UseRealScreens(std::set<UIManager::EUIType> types)
{
    m_realScreens = std::move(types);
    stage.TakeShippedScreens();
}

void SampleBattle::Launch()
{
    if (m_process != nullptr)
        return;
    // The stage is published at the first launch only; after RestartProcess the flag is still set.
    if (!std::exchange(m_isPublished, true))
        stage.Publish();
    ModeServices::LoadFirstScene(Clock());

    m_process = std::make_unique<Process>(m_realScreens);
    Process& own = *m_process;
    master.mode = &engine::SceneObject::Create("InGameManager").AddComponent<InGameManager>();
    Mode().Init(own.Param(master, own.user));
    // Stays inactive until Start activates it with the desc, so a test can still change things
    // after Launch.
    Mode().Object().SetActive(false);
}

void SampleBattle::EndProcess()
{
    if (m_process != nullptr)
        Leave();
    m_clock.reset(); // ends tasks and scenes while the services are still there
    m_process.reset();
}

// The device is put to use again after the old process has gone and the new clock stands. The next
// Launch makes the services.
void SampleBattle::RestartProcess()
{
    EndProcess();
    m_clock.emplace();
    stage.Device().Use();
}

void SampleBattle::Start()
{
    Launch();
    desc.inGameManager = &Mode();
    engine::Time::OverrideSmoothed(0); // no step in the frame in which it wakes
    Await(Clock(), Mode().Activate(desc), frameSeconds);
}

void SampleBattle::StartQuiet()
{
    // A wave with no monsters and a very long limit keeps the battle going without enemies. The
    // cells are written before Start, as that may publish the stage.
    stage.SetCells("WaveTable/Sample", 0, {{"spawnCount", "0"}, {"timeLimit", "100000"}});
    Start();
    RunUntil([this] { return Director().State() == LevelDesign::EState::Battle; });
}

// The mode is not activated here, so the services it would run are set up one by one, and RunFrame
// and Leave have to care for them while isInLobby is set.
void SampleBattle::StartLobby()
{
    Launch();
    Process& own = *m_process;
    own.isInLobby = true;
    own.clocks.Init();
    own.sound.Init();
    own.pool.Init();
    own.effects.Init(EGameLogicMode::OutGame);
    Await(Clock(),
          own.logic.Init_Out({.clock = &own.clocks,
                              .effect = &own.effects,
                              .sound = &own.sound,
                              .mainUI = &own.lobbyHud,
                              .entityUI = &own.lobbyEntityUI,
                              .objectPool = &own.pool,
                              .playerID = desc.playerID,
                              .dungeonLv = {-1, -1},
                              .equipItems = desc.equipItems,
                              .randomSeed = desc.randomSeed,
                              .settingData = desc.settingData}),
          frameSeconds);
}

void SampleBattle::Leave()
{
    Process& own = *m_process;
    // Cleared as it is read, so that leaving twice does not clean up twice. The logic goes first,
    // since it was given the other services.
    if (std::exchange(own.isInLobby, false)) {
        own.logic.CleanUp();
        own.effects.CleanUp();
        own.sound.CleanUp();
        own.pool.CleanUp();
        own.clocks.CleanUp();
    }
    Mode().Sleep().Forget();
    Clock().RunFrames(2); // the stage's scene and the pools' objects end
}

// Uses the battle's own frame time, whatever frameSeconds says; RunUntil goes by frameSeconds.
void SampleBattle::Step(int count)
{
    for (int i = 0; i < count; ++i)
        RunFrame(ClockManager::FrameTime);
}

void SampleBattle::RunFrame(double seconds)
{
    // In the lobby no active mode updates the services, so it is done by hand before the engine's
    // frame.
    if (m_process->isInLobby) {
        m_process->clocks.CustomUpdate(static_cast<float>(seconds));
        m_process->logic.CustomUpdate_Out(static_cast<float>(seconds));
        m_process->effects.CustomUpdate();
    }
    engine::Time::OverrideSmoothed(seconds);
    Clock().RunFrame(seconds);
    AnswerPick();
}

void SampleBattle::AnswerPick()
{
    const StandInView& pick = View(UIManager::EUIType::ModuleRequestUI);
    // Answers each opening once: when openings goes from 0 to 1, the stored 0 differs and the
    // order is sent; in the next frame both are 1 and nothing happens. While no slot is picked or
    // the screen is closed, the stored number stays untouched.
    if (pickedSlot && pick.IsOpen() && std::exchange(m_process->answeredPicks, pick.openings) != pick.openings)
        Logic().ModuleHandler().OrderCommand_TryUpRequestModule(*pickedSlot, 0, [] {}).Forget();
}

// Tests the condition before the first frame, so one that holds already costs no time. With frames
// of 0.25 seconds and a limit of 1, five frames run before it throws.
void SampleBattle::RunUntil(engine::FunctionRef<bool()> condition, double seconds)
{
    for (double elapsed = 0; !condition(); elapsed += frameSeconds) {
        if (elapsed > seconds)
            throw engine::Error("What the test waits for has not come about in the battle");
        RunFrame(frameSeconds);
    }
}

const CompleteDungeonDesc& SampleBattle::PlayToEnd()
{
    // Counting the reports first keeps the report of an earlier battle from ending the wait.
    const std::size_t before = master.reports.size();
    RunUntil([&] { return master.reports.size() > before; });
    return master.reports.back();
}

void SampleBattle::LogIn(const UserCacheInitData& notices)
{
    // With no offset the game day begins at midnight, unlike in UserStateTest. Launch must have
    // come before, as the user belongs to the process.
    DateTimeHelper::RegisterNet(nullptr, {});
    m_process->user.user = UserCache::Create(notices);
}

MonsterActor& SampleBattle::Spawn(std::int32_t monsterID, engine::Vector3 position)
{
    MonsterActor* monster = Logic().CreateMonsterActor(monsterID, position, {});
    if (monster == nullptr)
        throw engine::Error("The monster cannot be made");
    // Computes the monster's values from the status that its data names, before the test gets it.
    monster->Status().ReCalcStatus(monster->Data().statusID, 1, true);
    return *monster;
}

GameLogicManager& SampleBattle::Logic() const
{
    return m_process->logic;
}

ILocalDB& SampleBattle::Local() const
{
    return *m_process->user.local;
}

StandInView& SampleBattle::View(UIManager::EUIType type) const
{
    return m_process->screens->StandIn(type);
}

UI::UIBase& SampleBattle::ScreenOf(UIManager::EUIType type) const
{
    UI::UIBase* view = m_process->screens->GetUI(type);
    if (view == nullptr)
        throw engine::Error("There is no screen " + engine::EnumerationText(type));
    return *view;
}

void SampleBattle::TakePicture(std::string_view name)
{
    ::TakePicture(Clock(), name);
}

RecordingHud& SampleBattle::Hud() const
{
    return static_cast<RecordingHud&>(View(UIManager::EUIType::MainUI));
}

RecordingEntityUI& SampleBattle::EntityUI() const
{
    return static_cast<RecordingEntityUI&>(View(UIManager::EUIType::EntityUI));
}
