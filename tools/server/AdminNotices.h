#pragma once

#include <string>
#include <string_view>

namespace LocalServer {

// What the notice service answers, in the language of that code.
std::string AdminNotices(std::string_view languageCode);

}
