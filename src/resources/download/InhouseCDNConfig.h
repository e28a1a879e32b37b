#pragma once

#include "engine/Record.h"

#include <memory>
#include <string>

namespace CorvexSDK {

// The developers' own content server. Released programs are built without this asset, "InhouseCDNConfig".
struct InhouseCDNConfig
{
    bool useInhouseCDN = false;
    std::string serverIP; // a whole address, "http://10.0.0.2:8080"

    // Null when there is none.
    static std::shared_ptr<const InhouseCDNConfig> Load();
};
ENGINE_RECORD(InhouseCDNConfig);

}
