/*
 * Starts and ends the runs of the battle's logic: Init_In for a battle, Init_Out for the lobby.
 * Both go through BeginRun, which copies the description and resets the state of the run, and then
 * register with GameLogicHandler, through which later steps reach pools and models. Init_In spawns
 * the level design, waits for it to load and only then starts the stage from its dungeon row.
 * CleanUp takes a run down but keeps the cache, the camera controller and the registration, so the
 * same object can begin another run; the destructor gives up the registration.
 */
#include "battle/flow/hub/GameLogicManager.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/chains/ChainDispatcher.h"
#include "battle/combat/drops/FieldDropItem.h"
#include "battle/combat/hits/HitProcessor.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/combat/telegraphs/IIndicator.h"
#include "battle/combat/zones/AreaEffectBase.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/flow/preload/InGamePreloader.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "battle/presentation/pick/ModuleRequestUIModel.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/scene/SceneManager.h"
#include "engine/world/Camera.h"
#include "engine/world/Light.h"
#include "gamedesign/tuning/ActorFigureConstants.h"
#include "gamedesign/tuning/AreaEffectConstants.h"
#include "gamedesign/tuning/DamageFontInfoConstants.h"
#include "gamedesign/tuning/EventWaveTriggerConstants.h"
#include "gamedesign/tuning/GameConstants.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/ItemMoveConstants.h"
#include "gamedesign/tuning/ReactionConstants.h"
#include "gamedesign/tuning/SettingConstants.h"
#include "gamedesign/tuning/SpeechBubbleConstants.h"
#include "gamedesign/tuning/TimeOfDayConstants.h"
#include "gamedesign/tuning/VibrationConstants.h"
#include "gamedesign/tuning/WallConstants.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"
#include "services/ISoundHandler.h"

namespace {

// Space set aside up front so that the table need not grow step by step in battle; it is no limit.
constexpr std::size_t ExpectedColliders = 700;

template <class T>
void Load(std::shared_ptr<const T>& asset, std::string_view name)
{
    asset = GameLogicHandler::Resource().Constants().FindConstants<T>(name);
    // Failing here, at the start of a run, lets later code use the asset without a check for null.
    if (asset == nullptr)
        throw engine::Error("The tuning asset " + std::string(name) + " is missing");
}

// By index: a clean-up can create more.
template <class T>
void CleanUpAll(std::vector<T*>& list)
{
    // The size is read anew on each pass, so late additions are cleaned up too: if the second of 3
    // adds one, the loop goes on to index 3. Iterators could be invalidated by such an addition.
    for (std::size_t i = 0; i < list.size(); ++i) {
        // Only actors have this lock, so the choice is made at compile time. It has to be set
        // before the actor's own CleanUp runs.
        if constexpr (std::is_base_of_v<Actor, T>)
            list[i]->LockPassiveSubModuleCleanUp();
        list[i]->CleanUp();
    }
    // Drops the pointers only; the list does not own what they point to.
    list.clear();
}

}

GameLogicManager::GameLogicManager()
    : m_preloader(std::make_unique<InGamePreloader>()),
      m_moduleHandler(std::make_unique<Tarnwick::ModuleHandler>()),
      m_situationSignReceiver(std::make_unique<Tarnwick::SituationSignReceiver>()),
      m_continueGameService(std::make_unique<::ContinueGameService>()),
      m_mainLight(Present(engine::SceneManager::FindWithTag("Main Light"), "object tagged \"Main Light\"")
                      .GetComponent<engine::Light>())
{
    m_colliderActorDict.reserve(ExpectedColliders);
    // An object with the tag but no light is only logged, so users of MainLight() have to allow
    // for null, as Init_Out does.
    if (MainLight() == nullptr)
        engine::Log::Error("메인 라이트를 찾을 수 없습니다.");
}

GameLogicManager::~GameLogicManager()
{
    // Waits end first, so that nothing resumes into a logic that is being destroyed.
    m_waits.Cancel();
    m_situationSignReceiver->CleanUp();
    GameLogicHandler::Unregister(*this);
}

// Completes the sentence with the name it is given: a description without mainUI reads "The
// battle's logic has no HUD".
void GameLogicManager::FailOnAbsent(const char* what)
{
    throw engine::Error(std::string("The battle's logic has no ") + what);
}

Tarnwick::UI::IMainUI& GameLogicManager::IMainUI() const
{
    return Present(LogicDesc().mainUI, "HUD");
}

Tarnwick::UI::IEntityUI& GameLogicManager::IEntityUI() const
{
    return Present(LogicDesc().entityUI, "UI over its actors");
}

void GameLogicManager::SetLight(engine::Light& light, float intensity, engine::Vector3 rotation)
{
    light.SetIntensity(intensity);
    light.GetTransform().SetEulerAngles(rotation);
}

void GameLogicManager::BeginRun(const GameLogicDesc& desc)
{
    // The run keeps its own copy, because StartStage reads it after a wait, when the caller's
    // description may be gone.
    m_logicDesc = std::make_unique<GameLogicDesc>(desc);
    // Seed 0 would give only zeros, and a battle that may never end.
    m_randomizer = CorvexSDK::Well512(desc.randomSeed != 0 ? desc.randomSeed : 1);
    // Numbers start over with each run, so a UID is unique only within its run.
    m_UIDIssuer = 0;
    m_isPause = false;
    m_isStepPaused = false;
    m_isReported = false;
    isOpendPopup = false;
    HitProcessor::BeginRun();
}

engine::Task<> GameLogicManager::Init_In(const GameLogicDesc& desc)
{
    BeginRun(desc);
    // Has to exist before StartStage, which calls Init on it.
    IMainUI().mainUIModel = std::make_shared<Tarnwick::UI::MainUIModel>();
    // Comes before the first use of ObjectPool() and ModuleRequestUIModel(), which read the slots
    // filled here.
    GameLogicHandler::Register(*this, desc, std::make_shared<Tarnwick::UI::ModuleRequestUIModel>(),
                               *m_situationSignReceiver, m_continueGameService.get());
    PrepareContinueGame();
    // Created for the first battle and kept for later ones; Init is what prepares it for each.
    if (m_cache == nullptr)
        m_cache = std::make_unique<BattleCache>();
    m_cache->Init(desc.entryBuffStates);
    LoadBattleTuning();

    m_moduleHandler->Init(*this);
    m_moduleHandler->Preload();
    m_situationSignReceiver->OnOpenTutorial_In = desc.OnTutorialStart_In;
    m_situationSignReceiver->InGameManager = desc.inGameManager;
    IMainUI().BindTutorial();
    IEntityUI().Init();

    m_levelDesign = GameLogicHandler::ObjectPool().Spawn<::LevelDesign>("LevelDesign");
    // Taken before the wait, so that afterwards it still speaks of this battle.
    const engine::CancellationToken battle = BattleToken();
    co_await LevelDesign().Init(desc.dungeonType, desc.dungeonLv, desc.playTutorialWave);
    // If the battle was cleaned up during the load, m_levelDesign is null by now and StartStage
    // must not run.
    if (battle.IsCancelled())
        throw engine::Cancelled();
    StartStage();
}

void GameLogicManager::PrepareContinueGame()
{
    // Works on the run's copy, not on the caller's description.
    GameLogicDesc& desc = LogicDesc();
    m_continueGameService->InitInGame(desc.dungeonType);
    m_continueGameService->SetDungeonScheduleInfo(desc.dungeonScheduleInfo);
    m_continueGameService->LoadDungeonOverride(desc.dungeonOverride);
    m_continueGameService->SetDungeonOverride(desc.dungeonOverride);
    m_continueGameService->SetGuildLevel(desc.guildLevel);
}

void GameLogicManager::LoadBattleTuning()
{
    Load(m_game, "GameConstants");
    Load(m_inGame, "InGameConstants");
    Load(m_wall, "WallConstants");
    Load(m_reaction, "ReactionConstants");
    Load(m_vibration, "VibrationConstants");
    Load(m_areaEffect, "AreaEffectConstants");
    Load(m_itemMove, "ItemMoveConstants");
    Load(m_setting, "SettingConstants");
    Load(m_timeOfDay, "TimeOfDayConstants");
    Load(m_eventWaveTrigger, "EventWaveTriggerConstants");
    Load(m_speechBubble, "SpeechBubbleConstants");
    Load(m_damageFontInfo, "DamageFontInfoConstants");
    // Needs the asset that Load has just set, so it cannot move further up.
    m_reaction->Init();
}

void GameLogicManager::StartStage()
{
    // The row is there only once the level design's Init is done, which is why Init_In waits
    // before it calls this.
    const DungeonTable& dungeon = LevelDesign().Data();
    m_continueGameService->SetStageID(dungeon.ID);
    m_continueGameService->SetDungeonLevel(dungeon.groupLevel, dungeon.stepLevel);
    m_cache->InitBattleCache(dungeon, LogicDesc().entryBuffStates);
    m_preloader->Init(dungeon);

    m_mainLight.Switch(false);
    if (m_cameraController == nullptr)
        m_cameraController = std::make_unique<::CameraController>();
    m_cameraController->Init();

    IMainUI().mainUIModel->Init();
    GameLogicHandler::ModuleRequestUIModel()->Init();
    // These loads come last, when the service has its stage and level and both models have been
    // set up.
    m_continueGameService->LoadGold();
    m_continueGameService->LoadExpNLevel();
    m_continueGameService->LoadKillCount();
}

engine::Task<> GameLogicManager::Init_Out(const GameLogicDesc& desc)
{
    BeginRun(desc);
    IMainUI().mainUIModel = nullptr;
    // The lobby passes neither model nor service, so ContinueGameService() throws there and
    // ModuleRequestUIModel() gives null.
    GameLogicHandler::Register(*this, desc, nullptr, *m_situationSignReceiver, nullptr);
    Load(m_game, "GameConstants");
    Load(m_inGame, "InGameConstants");
    Load(m_vibration, "VibrationConstants");
    Load(m_actorFigure, "ActorFigureConstants");

    co_await engine::NextFrame(BattleToken());
    m_mainLight.Switch(true);
    if (MainLight() != nullptr)
        SetLight(*MainLight(), m_game->OutGameLightIntensity, m_game->OutGameLightRotation);
}

void GameLogicManager::CleanUp()
{
    // The description marks a run in progress. Without one there is nothing to take down, so a
    // second call does nothing.
    if (!HasLogicDesc())
        return;
    // First, while the player is still there.
    m_waits.Replace();
    m_situationSignReceiver->CleanUp();
    m_moduleHandler->CleanUp();

    // Done before the level and actors go, so that a listener attached to one of them does not go
    // along. Without a main camera it stays where it is.
    if (const engine::Camera* camera = engine::Camera::Main())
        GameLogicHandler::Sound().SetAudioListenerParent(&camera->Object());
    if (m_levelDesign != nullptr) {
        m_levelDesign->CleanUp();
        // The member is null before Despawn is called, so it never points at an object already
        // given back.
        GameLogicHandler::ObjectPool().Despawn(*std::exchange(m_levelDesign, nullptr));
    }
    CleanUpObjects();
    if (m_cameraController != nullptr)
        m_cameraController->CleanUp();
    GlobalSkillEventManager::CleanUp();
    // Last, since the steps above may still read the description; from here on CleanUp returns at
    // once.
    m_logicDesc = nullptr;
}

void GameLogicManager::CleanUpObjects()
{
    CleanUpAll(ActivePlayerList);
    CleanUpAll(ActiveMonsterList);
    // Only emptied: the monsters have had their CleanUp through ActiveMonsterList.
    for (std::vector<MonsterActor*>& monsters : ActiveMonsterByType)
        monsters.clear();
    CleanUpAll(ProjectileList);
    CleanUpAll(AreaEffectList);
    CleanUpAll(ChainDispatcherList);
    CleanUpAll(IndicatorList);
    CleanUpAll(FieldDropItemList);

    // Reset after the lists, so that whatever the clean-ups above change in these does not carry
    // over into the next run.
    VisibleFieldDropCount = 0;
    m_colliderActorDict.clear();
    m_colliderPortalDict.clear();
    m_changeIngameItemDropGroupDict.clear();
    m_portals.clear();
    m_profilePlayers.clear();
    m_profileMonsters.clear();
    m_attackTargets.clear();
}
