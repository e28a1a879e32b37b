#pragma once

#include "engine/Task.h"
#include "net/orders/EmptyOrderResponseListener.h"
#include "net/orders/ServerNetOrderManager.h"
#include "user/state/UserHandler.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace app {

// What keeps the player from the game, for a popup. Texts or keys.
struct Obstacle
{
    std::string text;
    std::string title = "[UI_POPUP_NOTI_NAME_TEXT]";
};

// The player at the game server: signs him in and fetches his state, which UserHandler then has. There is one, until
// the process ends.
class Session final : private Tarnwick::Network::EmptyOrderResponseListener
{
public:
    static Session& Instance();
    Session();

    // Each leaves an obstacle behind when it fails.
    engine::Task<> LogIn(std::string account);
    engine::Task<> FetchPlayer();

    // None as long as the player can play; also told by the server in the midst of that.
    const std::optional<Obstacle>& GetObstacle() const { return m_obstacle; }

private:
    void UserLoginResponse(const std::shared_ptr<Tarnwick::Network::OrderListen::CUserLoginResponse>& result) override;
    void
    GetUserInfoResponse(const std::shared_ptr<Tarnwick::Network::OrderListen::CGetUserInfoResponse>& result) override;
    void OnReconnect() override;
    void OnRejectUser(const Tarnwick::Shared::CBanInfo& ban) override;

    Tarnwick::Network::ServerNetOrderManager m_orders;
    engine::Subscription m_failures;
    std::int64_t m_userID = 0;
    std::unique_ptr<Tarnwick::UserHandler> m_player;
    std::optional<Obstacle> m_obstacle;
};

}
