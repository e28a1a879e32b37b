#pragma once

#include "engine/Application.h"
#include "net/client/EStoreType.h"

#include <cstdint>

namespace Tarnwick {

ENGINE_ENUM(ESymbolEnvironment, std::int32_t, "Tarnwick.ESymbolEnvironment", Error, Editor, Android_Dev,
            Android_Production, IOS_Dev, IOS_Production);

// What this build passes for with the server and the stores.
class SymbolSplitAction
{
public:
    using EStoreType = Ostrafell::Wirestead::NetworkCommon::EStoreType;

    static constexpr ESymbolEnvironment SymbolEnvironment() { return ESymbolEnvironment::Android_Production; }
    static constexpr EStoreType GetStoreType() { return EStoreType::Google; }
    static void AppQuit() { engine::Application::Quit(); }
};

}
