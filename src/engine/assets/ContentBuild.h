#pragma once

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <string_view>

namespace engine {

// In the content folder; docs/content.md tells their form.
inline constexpr std::string_view ContentRulesFile = "assets.json";
inline constexpr std::string_view StandInsFile = "standins.json"; // may be absent

struct ContentSummary
{
    std::size_t shippedAssets = 0;
    std::size_t remoteAssets = 0;
    std::int64_t remoteSize = 0; // bytes
    std::size_t standIns = 0;    // of all those, the addresses that have no file of their own
};

// Writes the shipped catalogue into the content folder, and the main catalogue with its files into the folder that the
// content server gives out. Throws Error, which names the file that is at fault, before it has changed a catalogue.
ContentSummary BuildContent(const std::filesystem::path& contentFolder, const std::filesystem::path& serverFolder);

}
