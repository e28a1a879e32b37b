#pragma once

#include "engine/Record.h"

#include <string>

// The client's version as each store knows it.
namespace ClientVersion {

struct CGoogle
{
    std::string Version;
};
ENGINE_RECORD(CGoogle);

struct CApple
{
    std::string Version;
};
ENGINE_RECORD(CApple);

struct COneStore
{
    std::string Version;
};
ENGINE_RECORD(COneStore);

}
