#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "support/TemporaryDevice.h"

#include <cstdlib>

// Whatever lies in the file, the store opens and works.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    static const TemporaryDevice device;
    engine::Log::SetEnabled(false);
    const std::filesystem::path file = device.DataFolder() / "store";
    engine::ReplaceFile(file, {data, size});
    engine::Preferences preferences(file);
    preferences.Set("a", 1);
    preferences.Save();
    if (engine::Preferences(file).Get("a", 0) != 1)
        std::abort();
    std::filesystem::remove(file.string() + ".unreadable");
    return 0;
}
