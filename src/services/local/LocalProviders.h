#pragma once

#include <cstdint>

namespace Tarnwick {

enum class EAttendance : std::uint8_t
{
    Player, // the stand-ins ask in their dialog, unless DeploymentSettings has the answer
    Nobody  // there is no display: what would be asked gets the friendly answer, and the desktop is left alone
};

// Puts a local stand-in behind every outside service, in place of what was there. They keep their files in the device's
// data folder, so its facts must be set before; their tasks point to them, so none may be running.
void InstallLocalProviders(EAttendance attendance);

}
