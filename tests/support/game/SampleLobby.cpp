/*
 * Brings up the lobby controller for a test in stages and drives it frame by frame. Launch
 * publishes the content and makes the services once; LogIn makes a user cache and an inactive
 * controller; Start does whichever of these is still undone and then activates it. Because the
 * stages build on content, notices, standIns and desc, a change to one of them has to come before
 * the stage that reads it.
 */
#include "support/game/SampleLobby.h"

#include "engine/Clock.h"
#include "engine/assets/Assets.h"
#include "gamedesign/tables/IntroduceTable.h"
#include "resources/ITextHandler.h"
#include "screens/core/ToastUI.h"
#include "services/store/LocalDBHandler.h"
#include "support/game/ModeServices.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/UserCache.h"

using namespace Tarnwick;

namespace {

constexpr double StepSeconds = 1.0 / 60;

// Gives the first match among the parts, or null.
engine::SceneObject* FindActive(engine::SceneObject& root, std::string_view name)
{
    for (engine::Transform* part : root.GetComponentsInChildren<engine::Transform>()) {
        if (part->Object().Name() == name)
            return &part->Object();
    }
    return nullptr;
}

}

SampleLobby::SampleLobby()
{
    content.BecomeShipped();
    content.TakeShippedScreens();
    content.TakeShipped("SupportMail.json");
    desc.SubUIState.InitSubUI = LobbySubUI::Stage;

    UserItemEquipData weapon;
    weapon.UID = weapon.Grade = weapon.Level = 1;
    weapon.ItemEquipID = 100;
    // The key repeats the weapon's own UID, so both have to change together.
    notices.equips[weapon.UID] = weapon;
    notices.equipInstalledState = RawEquipInstalledState::DefaultData();
    notices.eternalState.CharacterID = 1;
    notices.attendanceData[1] = {.attendanceID = 1, .state = static_cast<std::int32_t>(EAttendanceState::EOE)};
    notices.characterData[1] = {.CharacterID = 1, .Level = 1};
    notices.mainStageData[{1, 1}] = UserDungeonData::Open(1, 1);
    notices.staminaState = RawStaminaState::DefaultData(30);
}

SampleLobby::~SampleLobby()
{
    // Without a login there is no controller to put to sleep.
    if (m_controller)
        Sleep();
    m_clock.reset(); // ends tasks and scenes while the services are still there
}

void SampleLobby::Launch()
{
    content.Publish();
    ModeServices::LoadFirstScene(Clock());
    std::set<EUIType> realScreens;
    for (const engine::Enumerator& screen : engine::EnumerationOf<EUIType>().Enumerators()) {
        const auto type = static_cast<EUIType>(screen.value);
        if (!standIns.contains(type) && engine::Assets::Knows(UIAssetManager::AssetNameOf(type)))
            realScreens.insert(type);
    }
    m_services = std::make_unique<ModeServices>(realScreens);
    ResourceHandler::Instance()->Text().SetLocale(ELaunguageType::EN);
    DateTimeHelper::RegisterNet(
        nullptr, engine::TimeSpan::FromHours(Design().GetGlobalRuleValue(EGlobalRuleID::DAILY_RESET_TIME)));
}

void SampleLobby::LogIn()
{
    if (m_services == nullptr)
        Launch();
    master.user = &m_userHandler;
    // Made from the notices at each login: what a test wrote through User() is lost, and changed
    // notices take effect.
    m_user = UserCache::Create(notices);
    m_userHandler.RegisterUserCacheReader(m_user);
    // Kept from an earlier login, so the local data survives LogInAnew.
    if (m_userHandler.Local() == nullptr)
        m_userHandler.RegisterLocal(std::make_shared<LocalDBHandler>());
    Local().CheckDailyFirstLogin(); // no notices open
    for (const IntroduceTable* introduction : IntroduceTable::FindAll()) {
        if (hasSeenIntroductions)
            Local().RegisterWatchIntroduce(introduction->ID);
    }
    m_controller = &engine::SceneObject::Create("OutGameManager").AddComponent<OutGameManager>();
    m_controller->Init(m_services->Param(master, m_userHandler));
    m_controller->Object().SetActive(false);
}

void SampleLobby::Start()
{
    if (!m_controller)
        LogIn();
    master.lobby = &*m_controller;
    engine::Time::OverrideSmoothed(0); // no step in the frame in which it wakes
    Await(Clock(), m_controller->Activate(desc));
    engine::Time::OverrideSmoothed(StepSeconds);
    startCalls = master.TakeCalls();
    // Calls and orders of the start are moved aside, so a test afterwards sees only what its own
    // steps cause. Orders left under way would keep the master busy, hence the drop.
    startOrders = std::exchange(master.sent, {});
    master.DropOrders();
}

void SampleLobby::Sleep()
{
    // The master loses its lobby first, so features find no focus while the controller goes to
    // sleep.
    master.lobby = nullptr;
    Await(Clock(), m_controller->Sleep());
    RunFrames(2); // the pools' objects end
}

void SampleLobby::LogInAnew()
{
    Sleep();
    // Once the object is destroyed, Start finds no controller and logs in again, with the services
    // and their views kept.
    m_controller->Object().DestroyNow();
    Start();
}

void SampleLobby::RunFrame(double seconds)
{
    // The smoothed step follows this frame's length and then returns to the regular one, so an odd
    // frame doesn't affect the next.
    engine::Time::OverrideSmoothed(seconds);
    Clock().RunFrame(seconds);
    engine::Time::OverrideSmoothed(StepSeconds);
}

void SampleLobby::RunFrames(int count)
{
    for (int frame = 0; frame < count; ++frame)
        RunFrame(StepSeconds);
}

void SampleLobby::RunSeconds(double seconds)
{
    // Rounds up to whole frames: 0.02 seconds are 1.2 steps and run 2 frames.
    RunFrames(static_cast<int>(std::ceil(seconds / StepSeconds)));
}

void SampleLobby::Tap(EUIType screen, std::string_view objectName)
{
    RunFrames(); // what has just opened is laid out
    const engine::SceneObject* target = FindActive(Screen(screen).Object(), objectName);
    if (target == nullptr)
        throw engine::Error(engine::EnumerationText(screen) + " shows no " + std::string(objectName));
    player.Tap(*target);
}

void SampleLobby::TakePicture(std::string_view name)
{
    ::TakePicture(Clock(), name);
    engine::Time::OverrideSmoothed(StepSeconds);
}

UI::UIBase& SampleLobby::ScreenOf(EUIType type) const
{
    UI::UIBase* view = m_services->screens->GetUI(type);
    if (view == nullptr)
        throw engine::Error("There is no screen " + engine::EnumerationText(type));
    return *view;
}

std::string SampleLobby::TakeToast()
{
    const auto toast = ModelOf<UI::ToastUIModel>(EUIType::ToastUI);
    // Compares the models and not their texts, so the same message in a new toast counts again.
    // Holding the last model keeps its address from being reused by a new one. With no toast open
    // the exchange is skipped and the last one stays remembered.
    return toast != nullptr && std::exchange(m_lastToast, toast) != toast ? toast->message : "";
}

std::string SampleLobby::Text(std::string_view key)
{
    return ResourceHandler::Instance()->Text().GetText(key);
}
