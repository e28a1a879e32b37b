#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace engine {

// Starts another program, without a shell, and does not wait for it. False when there is none. From any thread.
bool StartProgram(const std::filesystem::path& program, std::vector<std::string> arguments);

}
