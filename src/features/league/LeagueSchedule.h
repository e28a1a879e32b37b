#pragma once

#include "engine/DateTime.h"
#include "features/league/ERoundState.h"

struct BossChallengeModeTable;

namespace Tarnwick {

// Where the league stands at a moment of the game clock.
struct LeagueSchedule
{
    static LeagueSchedule Now();

    bool IsSettling() const
    {
        return state == UI::ERoundState::CloseToRoundEnd || state == UI::ERoundState::CloseToSeasonEnd;
    }
    // When the state changes; the latest time: never.
    engine::DateTime NextChange() const;

    UI::ERoundState state = UI::ERoundState::None;
    const BossChallengeModeTable* round = nullptr; // the running one; null between two
    const BossChallengeModeTable* next = nullptr;  // the first that has not begun; null when none is planned
    engine::DateTime seasonEnd;                    // of the running season
};

}
