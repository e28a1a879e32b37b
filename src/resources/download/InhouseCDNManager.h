#pragma once

#include "engine/Record.h"
#include "engine/Task.h"

#include <string>
#include <vector>

namespace CorvexSDK {

// The content builds that the developers' server offers. Without such a server there are none.
class InhouseCDNManager
{
public:
    struct VersionInfo
    {
        std::string version;
        std::string hash; // in lists that the player chooses from: the download address

        friend bool operator==(const VersionInfo&, const VersionInfo&) = default;
    };

    // Empty after any failure.
    static engine::Task<std::vector<VersionInfo>> GetCDNInfoList(std::string projectName);
    static std::string GetDownLoadURL(const VersionInfo& info, const std::string& projectName);

    // Empty when there is none.
    static std::string ServerAddress();
};
ENGINE_RECORD(InhouseCDNManager::VersionInfo);

}
