#pragma once

#include "server/Turn.h"

namespace LocalServer::Stages {

// The rewards of all stars of that stage that were reached and not claimed yet, which count as claimed from now on.
Items TakeStars(Turn& turn, Tarnwick::Shared::CStageInfo& progress);
// The played stage as it is now: it has no plays when its event has begun anew since the entry.
void TellPresent(const Player& player, Answer::CFinishStageResponse& answer);

// How many of the things that were picked up in the battle stand for such a currency.
std::int64_t CountGathered(const Turn& turn, const Request::CFinishStageRequest& result,
                           Tarnwick::ECurrencyType currency);

}
