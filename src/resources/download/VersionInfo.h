#pragma once

#include "engine/Record.h"

#include <string>

namespace CorvexSDK {

// The program's version and that of its content, as the title shows them. Built in as "AppVersionInfo".
struct VersionInfo
{
    std::string Version = "0.1";
    std::string Hash = "Local";
};
ENGINE_RECORD(VersionInfo);

}
