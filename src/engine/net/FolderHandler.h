#pragma once

#include "engine/net/HttpServer.h"

#include <filesystem>
#include <string>

namespace engine {

// Gives out the files of a folder, below an address path like "/Assets". Anything else is answered with 404.
HttpServer::Handler ServeFolder(std::filesystem::path folder, std::string path);

}
