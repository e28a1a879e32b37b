/*
 * Runs the lobby's life cycle and loop. Init comes once and stores the services and registers
 * screens and features; after it, Activate wakes the services, loads assets over several frames,
 * opens the screens and only then lets the loop run, and Sleep undoes this. OnUpdate turns each
 * frame's scaled time into fixed steps. Two flags carry the state between them: one says that the
 * services need cleaning up, the other that the loop may run.
 */
#include "lobby/core/OutGameManager.h"

#include "battle/effects/EffectManager.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/ObjectPool.h"
#include "battle/flow/sound/SoundManager.h"
#include "battle/presentation/hud/EmptyMainUI.h"
#include "battle/presentation/world/EmptyEntityUI.h"
#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/Global.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/render/Input.h"
#include "engine/render/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "features/LobbyFeatures.h"
#include "features/guild/GuildLobby.h"
#include "kit/core/Well512.h"
#include "kit/util/AssetLoader.h"
#include "modes/IGameMasterHandler.h"
#include "modes/SystemScreens.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Loadout.h"
#include "user/state/IUserHandler.h"

#include <limits>

namespace Tarnwick {

namespace {

engine::Global<engine::Ref<engine::Component>> g_instance;

// A few to a frame.
template <class Asset>
engine::Task<> LoadAll(engine::CancellationToken waking)
{
    // Checked after each asset, so a frame loads at least one, and a slow one can overrun the
    // budget. Loads of 4 ms each come three to a frame, as 8 ms is below the limit and 12 ms is
    // not.
    constexpr double SecondsPerFrame = 0.01;
    double frameBegin = engine::Time::Real();
    for (const std::string& address : engine::Assets::FindByLabel<Asset>("Lobby")) {
        CorvexSDK::AssetLoader::LoadAsset<Asset>(address);
        if (engine::Time::Real() - frameBegin < SecondsPerFrame)
            continue;
        co_await engine::NextFrame(waking);
        frameBegin = engine::Time::Real();
    }
}

// Behind the curtain, or the first screen with their pictures would take some frames to open. So would the largest
// screens.
engine::Task<> LoadLobbyAssets(engine::CancellationToken waking)
{
    co_await LoadAll<engine::SpriteAtlas>(waking);
    co_await LoadAll<engine::Sprite>(waking);
    co_await LoadAll<engine::Template>(waking);
}

}

ENGINE_DESCRIBE(OutGameManager, "Tarnwick.OutGameManager")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(initUIList);
}

OutGameManager::OutGameManager()
    : m_emptyMainUI(std::make_unique<UI::EmptyMainUI>()), m_emptyEntityUI(std::make_unique<UI::EmptyEntityUI>())
{
}

// Stands here because the header only declares the types that its unique pointers own.
OutGameManager::~OutGameManager() = default;

OutGameManager* OutGameManager::Instance()
{
    // Only Init assigns the reference, and with this class, so the cast needs no check.
    return static_cast<OutGameManager*>(g_instance->Get());
}

IUserCacheReader& OutGameManager::User() const
{
    return *UserHandler().User();
}

ILocalDB& OutGameManager::Local() const
{
    return *UserHandler().Local();
}

void OutGameManager::OnCreated()
{
    Object().SurviveSceneLoads();
}

void OutGameManager::Init(const GameManagerSlaveParam& param)
{
    *g_instance = this;
    m_masterParam = param;
    m_netStateUIOpened = Master().OnNetStateUIOpen().Subscribe(Bind(&OutGameManager::OnNetStateUIOpen));
    m_gameLogicHandler = param.gameLogic;
    AddFrameScreens();
    AddLobbyFeatures(m_features, *this);
}

engine::Task<> OutGameManager::Activate(const OutGameDesc& desc)
{
    m_desc = desc;
    // Taken before the first wait, so that a Sleep at any later point cancels this activation and
    // not the next one, which takes a new token.
    const engine::CancellationToken waking = m_waking.Token();
    co_await engine::NextFrame(waking);

    m_focusSubUI = LobbySubUI::None;
    WakeServices();
    co_await LoadLobbyAssets(waking);
    // Each has its own guard, so one that throws does not keep the next from opening.
    for (const EUIType type : initUIList)
        RunGuarded("An initial screen", [this, type] { OpenUI(type); });
    LaunchDelayedOrderUI();
    Get<GuildLobby>().TryGuildInfoRequest();
    co_await InitGameLogicHandler();
    // Init_Out gets no token, so a Sleep during that wait shows only here; without the check the
    // sleeping lobby would become active again.
    if (waking.IsCancelled())
        co_return;
    RunGuarded("The first sub-screen", [this] { LaunchVariableUI(); });

    Object().SetActive(true);
    SystemScreens::CloseCurtain();
    m_masterParam.sound->PlayBGM(EPlaylistType::Lobby, "bgm_lobby_roop", false);
    m_tweens = engine::Tweens::Take();
    m_completeActivate = true;
}

void OutGameManager::RunGuarded(std::string_view what, const std::function<void()>& step)
{
    try {
        step();
    } catch (const std::exception& failure) {
        engine::Log::Exception(what, failure);
    }
}

void OutGameManager::WakeServices()
{
    // Set before the first Init, so that Sleep cleans up even if one of them throws.
    m_isAwake = true;
    m_masterParam.clock->Init();
    m_masterParam.sound->Init();
    m_masterParam.objectPool->Init();
    m_masterParam.effect->Init(EGameLogicMode::OutGame);
}

engine::Task<> OutGameManager::InitGameLogicHandler()
{
    // RunGuarded takes a plain function and cannot wait, hence a guard of its own here; after a
    // failure the activation goes on.
    try {
        co_await m_gameLogicHandler->Init_Out(MakeLogicDesc());
    } catch (const std::exception& failure) {
        engine::Log::Exception("The lobby's figures", failure);
    }
}

GameLogicDesc OutGameManager::MakeLogicDesc() const
{
    using Limits = std::numeric_limits<std::int32_t>;
    return {.clock = m_masterParam.clock,
            .effect = m_masterParam.effect,
            .sound = m_masterParam.sound,
            .mainUI = m_emptyMainUI.get(),
            .entityUI = m_emptyEntityUI.get(),
            .objectPool = m_masterParam.objectPool,
            .playerID = SelectedCharacter(User()).CharacterID,
            .dungeonLv = {-1, -1},
            .equipItems = WornEquipment(User()),
            .randomSeed = CorvexSDK::Well512::Random().Next(Limits::min(), Limits::max()),
            .settingData = Local().GetSettingData()};
}

engine::Task<> OutGameManager::Sleep()
{
    // Comes before the check below, as an activation that still waits for its first frame has not
    // set the flag yet but must stop too.
    m_waking.Replace();
    if (!std::exchange(m_isAwake, false))
        co_return;
    m_completeActivate = false;

    CloseAllTutorialGuideUI();
    CloseAllScreens();
    // The logic goes before the services it was handed, and the clock, first to wake, is the last
    // of them to go.
    m_gameLogicHandler->CleanUp();
    m_masterParam.sound->CleanUp();
    m_masterParam.effect->CleanUp();
    m_masterParam.objectPool->CleanUp();
    m_masterParam.clock->CleanUp();
    engine::Tweens::KillAll();
    m_tweens = {};
    Object().SetActive(false);
}

void OutGameManager::OnUpdate()
{
    if (!m_completeActivate)
        return;
    UpdateQueue();
    if (engine::Input::Key(engine::EKey::Escape).wentDown && engine::Application::IsFocused())
        TryCheckEscape();
    if (!m_completeActivate) // a popup's action has left the lobby
        return;

    IClockHandler::EntityClock& globalClock = *m_masterParam.clock->GlobalClock();
    globalClock.Update(static_cast<float>(engine::Time::Smoothed()));
    m_flowTime += globalClock.DeltaTime();
    // With 2.5 frame times saved up, two steps run and 0.5 stays for the next frame. The flag is
    // read before each step, since the one before may have put the lobby to sleep.
    while (m_completeActivate && m_flowTime >= ClockManager::FrameTime) {
        m_flowTime -= ClockManager::FrameTime; // first, so that steps which throw do not pile up
        Step();
    }
    m_masterParam.sound->CustomUpdate();
}

void OutGameManager::Step()
{
    m_masterParam.clock->CustomUpdate(ClockManager::FrameTime);
    m_tweens.Step(ClockManager::FrameTime);
    m_gameLogicHandler->CustomUpdate_Out(ClockManager::FrameTime);
    m_masterParam.effect->CustomUpdate();
}

void OutGameManager::OnPause(bool isPaused)
{
    // A pause can come before Init has filled in the master, which Master() dereferences.
    if (m_masterParam.master != nullptr)
        Master().OnApplicationPause(isPaused, false);
}

}
