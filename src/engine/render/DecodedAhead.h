#pragma once

#include "engine/render/Picture.h"

#include <memory>
#include <string_view>

namespace engine {

// Pictures that other threads decode while the main thread still does something else.
class DecodedAhead
{
public:
    // For a load of that address that follows soon. Does nothing when no catalogue has it.
    static void Begin(std::string_view address);
    // The decoded picture of an asset file, for its loader; waits for what was begun. Throws Error as ReadPng.
    static std::shared_ptr<const Picture> Take(const AssetFile& file);

    // For programs that begin anew many times, as tests do: no picture is decoded twice, even after ResetGlobals.
    static void KeepAll();
};

}
