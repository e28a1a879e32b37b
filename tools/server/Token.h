#pragma once

#include "kit/core/Well512.h"

#include <string>

namespace LocalServer {

// A text that names a login or a stage entry.
std::string MakeToken(CorvexSDK::Well512& random);

}
