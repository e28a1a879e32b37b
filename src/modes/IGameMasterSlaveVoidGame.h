#pragma once

#include "engine/Task.h"
#include "modes/IGameMasterSlave.h"

#include <cstdint>

namespace Tarnwick {

enum class EOrderResponse : std::int32_t;
struct VoidGameDesc;
namespace Network::OrderListen {
struct CGetUserInfoResponse;
struct CUserLoginResponse;
}

// The re-login mode as the game master drives it.
class IGameMasterSlaveVoidGame : public IGameMasterSlave
{
public:
    // Done when the resume check has begun, or when the login has succeeded or failed.
    virtual engine::Task<> Activate(const VoidGameDesc& desc) = 0;
    virtual engine::Task<> Sleep() = 0;

    virtual void UserLoginResponse(const Network::OrderListen::CUserLoginResponse& result) = 0;
    virtual void GetUserInfoResponse(const Network::OrderListen::CGetUserInfoResponse& result) = 0;
    virtual void ResponseCheckStageContinuable(EOrderResponse answer) = 0;
};

}
