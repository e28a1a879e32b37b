/*
 * Lets the preferences store open a file of arbitrary bytes and set a text in it; an exception
 * would end the run.
 */
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "support/TemporaryDevice.h"

#include <fstream>

// Whatever lies in the file, the store opens.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    static const TemporaryDevice device;
    engine::Log::SetEnabled(false);
    const std::filesystem::path file = device.DataFolder() / "store";
    // The temporary stream closes at the end of this statement, before the store opens the file.
    std::ofstream(file, std::ios::binary)
        .write(reinterpret_cast<const char*>(data), static_cast<std::streamsize>(size));
    engine::Preferences(file).SetText("key", "text");
    std::filesystem::remove(file.string() + ".unreadable");
    return 0;
}
