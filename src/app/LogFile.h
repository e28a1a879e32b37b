#pragma once

#include "engine/Event.h"

#include <filesystem>

namespace app {

enum class ELogEcho : std::uint8_t
{
    Nothing,
    Faults // warnings and worse also reach the error output while the log's own output is off
};

// Writes every line of the log into a file that only its owner can read, as long as the answer is kept. The file of the
// run before stays beside it, ending in ".old". Beyond 8 MB, or when the file cannot be written, lines are dropped.
engine::Subscription WriteLogFile(const std::filesystem::path& file, ELogEcho echo);

}
