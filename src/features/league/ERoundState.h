#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick::UI {

// Where the league stands in its schedule of seasons and rounds.
ENGINE_ENUM(ERoundState, std::int32_t, "Tarnwick.UI.BossChallengeUI+ERoundState", None,
            StartToClose,     // battles are open
            CloseToRoundEnd,  // a round is being settled
            CloseToSeasonEnd, // the last round of a season is being settled
            EndToNextRound, EndToNextSeason);

}
