/*
 * Carries a battle from Activate to Sleep. Activate wakes the services, then the logic, then the
 * two battle screens, and only after that lets OnUpdate take steps. Each frame passes through the
 * global clock and comes out as one or more calls of Step, which fixes the order in which clocks,
 * tweens, logic, fixed steps and effects move. Sleep takes it all down again, also after a wake
 * that failed half way. The other methods pass requests and answers between the game master, the
 * battle's logic and the screens.
 */
#include "battle/flow/mode/InGameManager.h"

#include "battle/actors/body/ActorAnimationPreloader.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/effects/EffectManager.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/FPSCounter.h"
#include "battle/flow/pools/ObjectPool.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/sound/SoundManager.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/tutorial/TutorialUIModel.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/FixedSteps.h"
#include "engine/render/Input.h"
#include "engine/tween/Tweens.h"
#include "gamedesign/tables/TutorialTable.h"
#include "modes/IGameMasterHandler.h"
#include "modes/SystemScreens.h"
#include "resources/ResourceHandler.h"
#include "screens/core/UIBase.h"
#include "services/IAdJustHandler.h"
#include "services/store/ILocalDB.h"
#include "user/rules/CoreHelper.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

ENGINE_DESCRIBE(InGameManager, "Tarnwick.InGameManager")
{
    record.Base<engine::Component>();
}

void InGameManager::OnCreated()
{
    Object().SurviveSceneLoads();
}

void InGameManager::Init(const GameManagerSlaveParam& param)
{
    m_masterParam = param;
    param.gameLogic->BindOpenTooltipPopupEvent(std::bind_front(&InGameManager::OpenToolTipPopup, this));
    FPSCounter::Instance().CleanUp();
}

engine::Task<> InGameManager::Activate(const InGameDesc& desc)
{
    m_completeActivate = false;
    m_desc = desc;
    SystemScreens::OpenCurtain();
    // Nothing is awake during this wait, and it stands outside the try: if it throws, no error
    // popup appears and there is nothing to clean up.
    co_await engine::NextFrame(m_waking.Token());

    try {
        co_await Wake();
        m_tweens = engine::Tweens::Take();
        // Time left over from the last battle would otherwise count towards the first step of this
        // one.
        m_flowTime = 0;
        m_completeActivate = true;
    } catch (const std::exception& failure) {
        AbandonWake(failure);
    }
    // Done after a failed wake too; OnUpdate then returns at once because m_completeActivate is
    // still false.
    Object().SetActive(true);
    // Frames counted while loading would otherwise distort the average that is stored at the end
    // of the battle.
    FPSCounter::Instance().CleanUp();
}

engine::Task<> InGameManager::Wake()
{
    // Set before the first service is initialised, so that Sleep cleans up even if a later line
    // throws.
    m_isAwake = true;
    m_fixedSteps = engine::FixedSteps::Take();
    m_masterParam.clock->Init();
    m_masterParam.sound->Init();
    m_masterParam.objectPool->Init();
    m_masterParam.effect->Init(EGameLogicMode::InGame);
    // Has to precede MakeLogicDesc, which hands both views on to the logic.
    FetchBattleViews();

    co_await m_masterParam.gameLogic->Init_In(MakeLogicDesc());

    OpenUI(EUIType::MainUI, nullptr);
    m_mainUI->ShowPauseButton(false); // a pause before the stage's first step would hold the curtain down
    OpenUI(EUIType::EntityUI, nullptr);
    m_masterParam.gameLogic->LevelDesign().InitAfterMainUIOpen();
    if (m_desc.playTutorialWave && m_masterParam.adJustHandler != nullptr)
        m_masterParam.adJustHandler->SendUserProcessEvent(Network::IAdJustHandler::eAdJustType::Install_mainscreen);
}

void InGameManager::FetchBattleViews()
{
    m_mainUI = dynamic_cast<UI::IMainUI*>(SystemScreens::View(EUIType::MainUI));
    m_entityUI = dynamic_cast<UI::IEntityUI*>(SystemScreens::View(EUIType::EntityUI));
    // The cast gives null for an absent view and for one of another type alike. The exception
    // leaves Wake and ends in the catch of Activate.
    if (m_mainUI == nullptr || m_entityUI == nullptr)
        throw engine::Error("The screen MainUI or EntityUI is missing");
    m_mainUI->OnOpenTooltipPopupOnlyForBind = std::bind_front(&InGameManager::OpenToolTipPopup, this);
}

GameLogicDesc InGameManager::MakeLogicDesc()
{
    return {.inGameManager = m_desc.inGameManager,
            .clock = m_masterParam.clock,
            .effect = m_masterParam.effect,
            .sound = m_masterParam.sound,
            .mainUI = m_mainUI,
            .entityUI = m_entityUI,
            .objectPool = m_masterParam.objectPool,
            .playerID = m_desc.playerID,
            .dungeonScheduleInfo = m_desc.dungeonScheduleInfo,
            .dungeonType = m_desc.dungeonType,
            .dungeonLv = m_desc.dungeonLv,
            .playTutorialWave = m_desc.playTutorialWave,
            .dungeonOverride = m_desc.dungeonOverride,
            .outGameCharacterLevel = m_desc.characterLevel,
            .ownedCharacters = m_desc.ownedCharacters,
            .equipItems = m_desc.equipItems,
            .coreDatas = m_desc.coreDatas,
            .guildLevel = m_desc.guildLevel,
            .randomSeed = m_desc.randomSeed,
            .OnTutorialStart_In = std::bind_front(&InGameManager::OnOpenTutorialUI, this),
            .settingData = m_desc.settingData,
            .entryBuffStates = m_desc.entryBuffStates};
}

// Leaves the services awake: they are cleaned up when Sleep is called. Confirming the popup gives
// the battle up with a play time of 0, as no step was taken.
void InGameManager::AbandonWake(const std::exception& failure)
{
    engine::Log::Exception("The battle cannot start", failure);
    SystemScreens::CloseCurtain();
    // Else the next launches would offer the record again, and fail again.
    ContinueGameService& record = m_masterParam.gameLogic->ContinueGameService();
    if (record.IsEnableSetContinueData())
        record.ClearSaveData();
    Popup("Error", failure.what(), [this] { GiveUpAfter(0); });
}

engine::Task<> InGameManager::Sleep()
{
    // Comes before the check for being awake, because Activate may still be in its one-frame wait,
    // where m_isAwake is not yet set.
    m_waking.Replace();
    // The exchange clears the flag at once, so a second call, such as the one from OnQuit after an
    // ordinary Sleep, cleans nothing up twice.
    if (!std::exchange(m_isAwake, false))
        co_return;
    m_completeActivate = false;

    // The logic goes first, while the services it was given are still initialised.
    m_masterParam.gameLogic->CleanUp();
    // Null when the wake failed before the views were fetched.
    if (m_entityUI != nullptr)
        m_entityUI->CleanUp();
    m_masterParam.effect->CleanUp();
    m_masterParam.sound->CleanUp();
    m_masterParam.objectPool->CleanUp();
    m_masterParam.clock->CleanUp();
    // Step no longer drives the tweens once the takeover is given up, so those still running are
    // ended first.
    engine::Tweens::KillAll();
    m_tweens = {};
    m_fixedSteps = {};

    CloseManagedUIs();
    m_mainUI = nullptr;
    m_entityUI = nullptr;
    Object().SetActive(false);
    ActorAnimationPreloader::Clear();
}

void InGameManager::OnUpdate()
{
    if (!m_completeActivate)
        return;
    if (engine::Input::Key(engine::EKey::Escape).wentDown && engine::Application::IsFocused())
        TryCheckEscape();

    const auto frameTime = static_cast<float>(engine::Time::Smoothed());
    IClockHandler::EntityClock& globalClock = *m_masterParam.clock->GlobalClock();
    globalClock.Update(frameTime);
    // Low quality takes one step as long as the frame. Otherwise scaled time is saved up and spent
    // in steps of equal length: with 2.5 times FrameTime saved, two steps run and half of one
    // waits for the next frame.
    if (GameLogicHandler::SettingData().QualityType == EQualityType::Low) {
        Step(frameTime);
    } else {
        m_flowTime += globalClock.DeltaTime();
        // The flag is tested before each step because a step may put the mode to sleep, after
        // which the services must not be stepped again.
        while (m_completeActivate && m_flowTime >= ClockManager::FrameTime) {
            m_flowTime -= ClockManager::FrameTime; // first, so that steps which throw do not pile up
            Step(ClockManager::FrameTime);
        }
    }
    m_masterParam.sound->CustomUpdate();
}

// The logic opens the step and says whether the battle is paused. The clocks advance before the
// tweens and the logic, so these work with the time of the current step. A pause holds only the
// fixed steps at 0 here; the others still receive their seconds.
void InGameManager::Step(float seconds)
{
    GameLogicManager& logic = *m_masterParam.gameLogic;
    const bool isPaused = logic.BeginStep_In();
    m_masterParam.clock->CustomUpdate(seconds);
    m_tweens.Step(seconds);
    logic.CustomUpdate_In(seconds);
    m_fixedSteps.Step(isPaused ? 0 : seconds);
    m_masterParam.effect->CustomUpdate();
}

// One press does one thing: nothing while a question waits, else it closes the pause screen, else
// a detail above a result, and only when none of these is there does it try to pause.
void InGameManager::TryCheckEscape()
{
    if (AwaitsAnswer())
        return;
    if (m_mainUI->IsOpenPauseUI())
        m_mainUI->ClosePauseUI();
    else if (!CloseDetails())
        TryOpenPauseUI();
}

void InGameManager::TryOpenPauseUI()
{
    if (!m_masterParam.gameLogic->isOpendPopup && m_mainUI->IsAblePause() && !m_mainUI->IsOpenPauseUI())
        m_mainUI->OpenPauseUI();
}

// The master hears of both directions. The pause screen opens only on the way out, with the battle
// running and the player alive, and stays open on return.
void InGameManager::OnPause(bool isPaused)
{
    if (m_masterParam.master != nullptr)
        m_masterParam.master->OnApplicationPause(isPaused, true);
    if (!isPaused || !m_completeActivate)
        return;
    const PlayerActor* player = m_masterParam.gameLogic->FindPlayer();
    if (player != nullptr && !player->IsDead())
        TryOpenPauseUI();
}

void InGameManager::OnQuit()
{
    Sleep().Forget();
}

void InGameManager::StoreAverageFPS() const
{
    // A battle that ends before the first full second stores 0.
    m_masterParam.user->Local()->RegisterAverageFPS(engine::SaturateToInt32(FPSCounter::Instance().AverageFPS()));
}

void InGameManager::CompleteDungeon(const CompleteDungeonDesc& desc)
{
    StoreAverageFPS();
    m_masterParam.master->CompleteDungeon(desc);
}

void InGameManager::GiveUpGame()
{
    StoreAverageFPS();
    GiveUpAfter(m_masterParam.gameLogic->PlayTimeTicks());
}

void InGameManager::GiveUpAfter(std::int64_t playTimeTick) const
{
    m_masterParam.master->GiveUpGame(m_desc.dungeonType, m_desc.dungeonLv.first, m_desc.dungeonLv.second, playTimeTick);
}

// Without a table row for the dungeon nothing happens. The AD type only asks the master; the other
// types report success to the logic at once.
void InGameManager::Resurrect(UI::EResurrectionType type)
{
    const DungeonTable* dungeon = nullptr;
    if (!GameLogicHandler::Resource().TryFindDungeon(m_desc.dungeonType, m_desc.dungeonLv.first,
                                                     m_desc.dungeonLv.second, dungeon))
        return;
    if (type == UI::EResurrectionType::AD)
        return m_masterParam.master->Resurrect(dungeon->ID);
    m_masterParam.gameLogic->IMainUI().OpenReusrrectionUI(false);
    m_masterParam.gameLogic->OnResrrectionSuccess(type);
}

void InGameManager::CheckCoreFirstUnlock()
{
    CoreHelper::RegisterReachedCores(*m_masterParam.user);
}

void InGameManager::OnOpenTutorialUI(const UI::TutorialStartingOrder& order)
{
    OpenUI(EUIType::TutorialUI, std::make_shared<UI::TutorialUIModel>(*this, order, m_masterParam.adJustHandler));
}

void InGameManager::TryRequestCompleteTutorial(std::int32_t groupId, std::int32_t step)
{
    CorvexSDK::RowList<TutorialTable> rows;
    // The table counts steps from 1 and the argument from 0: with a last row of step 5, the call
    // with step 4 completes the tutorial. The rows must therefore come in the order of their
    // steps.
    if (GameLogicHandler::Resource().TryFindTutorialGroupTable(groupId, rows) && rows.back()->step == step + 1)
        m_masterParam.user->Local()->RegisterCompletedTutorial();
    m_masterParam.master->SetTutorialStep(groupId, step);
    // Answers the overlay within the same call, as there is no reply to wait for.
    ResponseTutorialComplete(groupId, step);
}

void InGameManager::ResponseTutorialComplete(std::int32_t groupId, std::int32_t step)
{
    // Without an open overlay the answer is dropped. The cast below holds because OnOpenTutorialUI
    // stores a TutorialUIModel under this type, and the callback is copied so that it outlives a
    // model released while it runs.
    const auto open = m_managedUIModels.find(EUIType::TutorialUI);
    if (open == m_managedUIModels.end())
        return;
    // The call may close the overlay.
    if (const auto completed = static_cast<const UI::TutorialUIModel&>(*open->second).OnRecvTutorialCompleted)
        completed(groupId, step);
}

void InGameManager::TryRequestGetTutorialData()
{
    m_masterParam.master->RequestTutorialData();
}

void InGameManager::ResultTutorialData(const UserTutorialData& data)
{
    m_masterParam.gameLogic->SituationSignReceiver().OnRecvGetTutorialData(data.tutorialList);
}

}
