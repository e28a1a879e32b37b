/*
 * Asks the developers' server for its content builds and forms their download addresses. Both need
 * ServerAddress, which loads the configuration anew on each call.
 */
#include "resources/download/InhouseCDNManager.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/formats/Json.h"
#include "engine/net/HttpAddress.h"
#include "engine/net/HttpConnection.h"
#include "resources/download/InhouseCDNConfig.h"

namespace CorvexSDK {

ENGINE_DESCRIBE(InhouseCDNManager::VersionInfo, "CorvexSDK.InhouseCDNManager+VersionInfo")
{
    ENGINE_MEMBERS(version, hash);
}

engine::Task<std::vector<InhouseCDNManager::VersionInfo>> InhouseCDNManager::GetCDNInfoList(std::string projectName)
{
    try {
        const std::string server = ServerAddress();
        // Having no server is a normal case: an empty list, no request and no log line.
        if (server.empty())
            co_return std::vector<VersionInfo>();
        engine::HttpRequest request;
        request.address =
            server + "/getBundleList.php?projectName=" + engine::EscapeUrl(projectName) + "&platform=Android";
        request.allowPlainHttp = true;
        engine::HttpConnection connection;
        const engine::HttpAnswer answer = co_await connection.Send(std::move(request));
        // Thrown so that a bad status ends like a lost connection or unreadable JSON: logged
        // below, with an empty list as the result.
        if (!answer.IsSuccess())
            throw engine::Error("The server answered " + std::to_string(answer.status));
        co_return engine::ReadJson<std::vector<VersionInfo>>(answer.body);
    } catch (const std::exception& exception) {
        engine::Log::Exception("The list of content builds", exception);
    }
    co_return std::vector<VersionInfo>();
}

// Project "P" and version "7" give the server's address followed by "/P/7". Call it only when
// there is a server, or the host part is empty.
std::string InhouseCDNManager::GetDownLoadURL(const VersionInfo& info, const std::string& projectName)
{
    return ServerAddress() + "/" + engine::EscapeUrl(projectName) + "/" + engine::EscapeUrl(info.version);
}

std::string InhouseCDNManager::ServerAddress()
{
    const std::shared_ptr<const InhouseCDNConfig> config = InhouseCDNConfig::Load();
    // The switch must be on as well; an address alone has no effect.
    return config != nullptr && config->useInhouseCDN ? config->serverIP : std::string();
}

}
