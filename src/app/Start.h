#pragma once

#include "engine/Task.h"

#include <string>

namespace app {

// Shows the title and brings the content up to date from a content server, "https://host". Throws Error when what ships
// with the program lacks something for it.
engine::Task<> Start(std::string contentServer);

}
