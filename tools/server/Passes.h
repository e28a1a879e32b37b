#pragma once

#include "server/Turn.h"

namespace LocalServer::Passes {

// Goes to each pass that collects such points and has not closed. False if there is none at all.
bool AddPoints(Turn& turn, std::int32_t pointID, std::int64_t amount);
// The rewards of all steps that were reached and not claimed yet, which count as claimed from now on.
Items TakeDue(Turn& turn, std::int32_t passID);
// What that shop sells besides the reward of its product: a paid lane, or both of a pass.
Items LanesSoldBy(const DesignRows& rows, std::int32_t shopID);

}
