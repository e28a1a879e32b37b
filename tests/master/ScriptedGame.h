#pragma once

#include "master/GameMaster.h"
#include "net/orders/INetOrder.h"
#include "net/orders/ResultRecord.h"
#include "screens/core/SelectPopupUIModel.h"
#include "support/ManualClock.h"
#include "support/game/battle/SampleStage.h"
#include "support/game/battle/StandInScreens.h"
#include "user/records/UserCacheInitData.h"
#include "user/state/UserHandler.h"

#include <gmock/gmock.h>

// An order layer without a server: it keeps what is sent, and the test gives the answers.
class ScriptedOrders final : public Tarnwick::Network::INetOrder
{
public:
    using Order = std::shared_ptr<const Tarnwick::Network::IOrderData>;

    enum class ELine
    {
        Up,
        Down,  // each send fails at once
        Broken // each send throws
    };

    void Answer(const std::shared_ptr<Tarnwick::Network::IOrderData>& result) const;

    template <class Record>
    std::vector<std::shared_ptr<const Record>> Sent() const
    {
        std::vector<std::shared_ptr<const Record>> found;
        for (const Order& order : sent) {
            if (auto record = std::dynamic_pointer_cast<const Record>(order))
                found.push_back(std::move(record));
        }
        return found;
    }

    ELine line = ELine::Up;
    std::vector<Order> sent; // but for the lobby's question for the guild, which is answered at once
    std::vector<Order> askedFor;
    std::function<void(Tarnwick::EAdTryResult)> endAd;
    bool hasHeartBeat = true;

    void RegisterListener(Tarnwick::Network::IOrderResponseListener* listener) override { m_listener = listener; }
    engine::Task<bool> SendOrder(Order order) override;
    engine::Task<bool> AskForResult(Order order) override;
    void OnApplicationPause(bool, bool) override {}
    void RunAds(std::function<void(Tarnwick::EAdTryResult)> callback) override { endAd = std::move(callback); }
    Tarnwick::Network::ILogHandler& Logger() override { throw engine::Error("No logger"); }
    Tarnwick::Network::IFirebaseHandler& FireBase() override { throw engine::Error("No sign-in"); }
    Tarnwick::CNetworkManager& ServerNet() override;
    Tarnwick::Network::IIAPHandler& IAP() override;
    void RunHttpRequest(std::string, std::function<void(std::string)>) override {}
    void StartHeartBeat() override { hasHeartBeat = true; }
    void CancelHeartBeatTask() override { hasHeartBeat = false; }

private:
    Tarnwick::Network::IOrderResponseListener* m_listener = nullptr;
    std::shared_ptr<Tarnwick::Network::IIAPHandler> m_store;
};

// The real game master and its modes on the program's own content, with stand-in screens and a scripted order layer. It
// begins with a fresh process. Change `stage`, `player` and `realScreens` first.
class ScriptedGame
{
    std::optional<ManualClock> m_clock{std::in_place};

public:
    using EUIType = Tarnwick::UIManager::EUIType;
    using Popup = Tarnwick::UI::SelectPopupUIModel;

    ScriptedGame();
    ~ScriptedGame();

    // The process with its player, up to the moment at which the game master would be made.
    void Prepare();
    // On until the first mode is active.
    void Launch();
    // From the lobby, with the server's consent, until the battle is active.
    void EnterBattle(DungeonTable::DungeonType type = DungeonTable::DungeonType::MainStage, std::int32_t step = 1);
    // Until all switches have ended.
    void Settle();
    // In frames of a sixteenth of a second, which add up exactly.
    void RunSeconds(double seconds) { Clock().RunFrames(static_cast<int>(seconds * 16), 1.0 / 16); }

    ManualClock& Clock() { return *m_clock; }
    Tarnwick::GameMaster& Master() const { return *m_master; }
    Tarnwick::IUserCacheReader& User() const { return *m_user.User(); }
    Tarnwick::ILocalDB& Local() const { return *m_user.Local(); }
    StandInView& View(EUIType type) const { return m_screens->StandIn(type); }
    RecordingHud& Hud() const { return static_cast<RecordingHud&>(View(EUIType::MainUI)); }
    // "lobby", "battle", "re-login" or "none".
    std::string Focus() const;
    // Null when it is closed.
    std::shared_ptr<Popup> OpenPopup() const { return View(EUIType::SelectPopupUI).ModelAs<Popup>(); }
    // Both are empty when nothing shows.
    std::string PopupText() const;
    std::string ToastText() const;

    SampleStage stage;
    Tarnwick::UserCacheInitData player; // has played stage 1-1 once
    std::set<EUIType> realScreens;      // with any, the texts are translated
    ScriptedOrders orders;

private:
    std::shared_ptr<StandInScreens> m_screens;
    Tarnwick::UserHandler m_user;
    std::unique_ptr<Tarnwick::GameMaster> m_master;
};
