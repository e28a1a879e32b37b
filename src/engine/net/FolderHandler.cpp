/*
 * Reads the asked file anew for each GET request.
 */
#include "engine/net/FolderHandler.h"

#include "engine/Files.h"
#include "engine/net/HttpAddress.h"

namespace engine {

HttpServer::Handler ServeFolder(std::filesystem::path folder, std::string path)
{
    // The added slash keeps "/AssetsOld/x" from matching "/Assets".
    return [folder = std::move(folder), path = std::move(path) + "/"](const HttpServerRequest& request) {
        HttpServerAnswer answer{.status = 404};
        if (request.method != "GET" || !request.path.starts_with(path))
            return answer;
        // Decoded before the check, so that the check sees the same name as the file system.
        const std::string name = UnescapeUrl(request.path.substr(path.size()));
        if (IsSafeFileName(name) && std::filesystem::is_regular_file(folder / name))
            answer = {.status = 200, .body = ReadTextFile(folder / name), .contentType = "application/octet-stream"};
        return answer;
    };
}

}
