#pragma once

#include <string>
#include <string_view>

namespace engine {

// The text with its letters, numbers and white space alone, in any script. Signs and combining marks go.
std::string KeepLettersAndNumbers(std::string_view text);

}
