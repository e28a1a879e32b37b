#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace media {

// Runs Debian's sox, without a shell and so that noise comes out the same each time. Throws Error with what it says.
void RunSox(const std::vector<std::string>& arguments);

std::vector<std::string> WordsOf(std::string_view text);

}
