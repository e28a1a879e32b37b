#pragma once

namespace Tarnwick {
class IUserHandler;
}

namespace Tarnwick::CoreHelper {

// Notes on the device each core that the account's level has unlocked, for the cores' screen to announce once.
void RegisterReachedCores(const IUserHandler& player);

}
