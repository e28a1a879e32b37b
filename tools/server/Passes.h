#pragma once

#include "server/Turn.h"

struct BattlePassTable;

namespace LocalServer::Passes {

// Goes to each pass that collects such points and has not closed. False if there is none at all.
bool AddPoints(Turn& turn, std::int32_t pointID, std::int64_t amount);
// Ends what the player has reached, with the paid lanes, and begins with the first step. What he has not claimed comes
// by mail.
void BeginAnew(Turn& turn, const BattlePassTable& row, Tarnwick::EPostType leftovers);
// The season's passes begin anew.
void BeginMonth(Turn& turn);
// What that shop sells besides the reward of its product: a paid lane, or both of a pass.
Items LanesSoldBy(const DesignRows& rows, std::int32_t shopID);

}
