/*
 * Logs each pair of feature and place once, and remembers the lines already written in a set
 * shared by all callers.
 */
#include "master/NotBuilt.h"

#include "engine/Global.h"
#include "engine/Log.h"

#include <set>
#include <string>

namespace Tarnwick {

namespace {
engine::Global<std::set<std::string>> toldLines;
}

void NotBuilt(std::string_view feature, std::string_view place)
{
    const auto [line, isNew] = toldLines->insert("Not built yet: " + std::string(feature) + ", " + std::string(place));
    if (isNew)
        engine::Log::Information(*line);
}

}
