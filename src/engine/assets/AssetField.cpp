/*
 * Logs each failure text once, remembering those already told in one set for all asset types.
 */
#include "engine/assets/AssetField.h"

#include "engine/Global.h"

#include <set>
#include <string>

namespace engine {

namespace {

Global<std::set<std::string>> s_told;

}

void TellBrokenReference(const std::exception& failure)
{
    if (s_told->emplace(failure.what()).second)
        Log::Exception("A reference leads nowhere", failure);
}

}
