#pragma once

#include "gamedesign/tables/BossChallengeTierTable.h"

#include <cstdint>
#include <utility>

// Where the game clock stands in the schedule of seasons and rounds.
namespace Tarnwick::BossChallengeHelper {

bool CheckNextSeasonPedning();
bool CheckEndedSeason();
bool CheckEndedRound();

// How many ranks of a league with that many players move up, and how many after them stay.
std::pair<std::int32_t, std::int32_t> GetTierRankByEndRankCheckType(std::int32_t tierUp, std::int32_t tierKeep,
                                                                    std::int32_t total,
                                                                    EEndRankCheckType endRankCheckType);

}
