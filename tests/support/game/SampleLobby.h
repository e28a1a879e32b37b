#pragma once

#include "lobby/core/OutGameManager.h"
#include "support/ManualClock.h"
#include "support/TestPlayer.h"
#include "support/game/RecordingMaster.h"
#include "support/game/battle/SampleStage.h"
#include "support/game/battle/StandInScreens.h"
#include "user/records/UserCacheInitData.h"
#include "user/state/UserHandler.h"

#include <optional>

struct ModeServices;
namespace Tarnwick {
class UserCache;
}

// The real lobby controller on the program's own content, over a recording game master and a real player's state. A
// screen is the program's own if it has a template, and else a stand-in that keeps its model. It begins with a fresh
// process, in English. Change `content`, `notices`, `desc` and `standIns` first.
//
//     SampleLobby lobby;
//     lobby.notices.gem = 500;
//     lobby.Start();
//     lobby->TryEnterCost(ECostType::Stamina);
//     lobby.Tap(EUIType::StaminaChargePopupUI, "m_btnClick");
//     EXPECT_EQ(lobby.master.Sent<CChargeStaminaRequest>().ChargeAction, EStaminaCharge::BuyGem);
//     lobby.master.Answer(CChargeStaminaResponse::Success(…));
class SampleLobby
{
    std::optional<ManualClock> m_clock{std::in_place};

public:
    using EUIType = Tarnwick::UIManager::EUIType;

    SampleLobby();
    ~SampleLobby();

    // Signs the player in and makes the controller, without activating it: the tables and Local() can be used.
    void LogIn();
    // Until the lobby is ready; also after Sleep. What it asked of the master on its way is in the two lists.
    void Start();
    void Sleep();
    // As a new login does: the controller sleeps and ends, and another one starts with the same views.
    void LogInAnew();

    // Frames of a sixtieth of a second.
    void RunFrames(int count = 1);
    void RunSeconds(double seconds);
    void RunFrame(double seconds);
    void PressBackKey() { player.Press(engine::EKey::Escape); }
    // Touches the active object of that name in a real screen; throws Error when there is none.
    void Tap(EUIType screen, std::string_view objectName);
    // Keeps the picture "SCREEN/STATE".
    void TakePicture(std::string_view name);

    Tarnwick::OutGameManager* operator->() const { return &*m_controller; }
    Tarnwick::OutGameManager& operator*() const { return *m_controller; }
    ManualClock& Clock() { return *m_clock; }
    // To read and to write, as the game master would before it tells the lobby.
    Tarnwick::UserCache& User() const { return *m_user; }
    Tarnwick::ILocalDB& Local() const { return *m_userHandler.Local(); }
    ModeServices& Services() const { return *m_services; }

    bool IsOpen(EUIType type) const { return m_controller->CheckOpenModel(type); }
    // Null when the screen is closed, or open with another class.
    template <class Model>
    std::shared_ptr<Model> ModelOf(EUIType type) const
    {
        std::shared_ptr<Model> model;
        m_controller->TryGetManagedModel(type, model);
        return model;
    }
    template <class View = Tarnwick::UI::UIBase>
    View& Screen(EUIType type) const
    {
        return dynamic_cast<View&>(ScreenOf(type));
    }
    StandInView& StandIn(EUIType type) const { return Screen<StandInView>(type); }
    // The message of the toast that was opened since the last call; empty when there was none.
    std::string TakeToast();
    static std::string Text(std::string_view key);

    SampleStage content;                 // the shipped one; TakeShippedTable lets a table be changed
    Tarnwick::UserCacheInitData notices; // level 1, hero 1 with its first weapon, stage 1-1 open, 30 stamina
    Tarnwick::OutGameDesc desc;          // asks for the stage lobby
    std::set<EUIType> standIns;          // although they have a template
    bool hasSeenIntroductions = true;    // or heroes introduce themselves when their time has come
    RecordingMaster master;
    std::vector<std::string> startCalls;
    std::vector<std::shared_ptr<const Tarnwick::Network::IOrderData>> startOrders; // never answered
    TestPlayer player{*m_clock};

private:
    void Launch();
    Tarnwick::UI::UIBase& ScreenOf(EUIType type) const;

    Tarnwick::UserHandler m_userHandler;
    std::shared_ptr<Tarnwick::UserCache> m_user;
    std::unique_ptr<ModeServices> m_services;
    engine::Ref<Tarnwick::OutGameManager> m_controller;
    std::shared_ptr<const void> m_lastToast;
};
