#pragma once

#include "server/Turn.h"

namespace LocalServer::Stages {

// The rewards of all stars of that stage that were reached and not claimed yet, which count as claimed from now on.
Items TakeStars(Turn& turn, Tarnwick::Shared::CStageInfo& progress);

}
