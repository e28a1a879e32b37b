#pragma once

#include "user/records/UserAccount.h"

namespace Tarnwick {

// Where a total of experience stands in the table of account levels.
AccountExpState AccountExpOf(std::int64_t totalExp);

}
