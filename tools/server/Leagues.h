#pragma once

#include "server/Turn.h"

struct BossChallengeModeTable;
struct DungeonTable;

// The rules of the boss challenge: rounds, leagues with their ranking, tiers and what all that pays.
namespace LocalServer::Leagues {

using Record = Tarnwick::Shared::CBossChallengeSeasonRecordInfo;

// The one between whose start and end the moment lies; null between two rounds.
const BossChallengeModeTable* RoundAt(const DesignRows& rows, engine::DateTime moment);

// Takes the player into the running round, if battles are still open and he is not in it yet.
void Join(Turn& turn);
// Pays for a round and for a season that have ended, and finds the tier of the next round.
void Settle(Turn& turn);
// Tells the player his standing, with the best of his league.
void TellStanding(Turn& turn);

struct Table
{
    std::int32_t seasonID = 0;
    std::int16_t roundID = 0;
    std::vector<Record> records; // the best first
};
// The player's league; between two seasons the top tier's of the last round.
Table RankingOf(const Turn& turn);

// Battles are open while the round is, and cost a key.
EErrorCode Enter(Turn& turn, const DungeonTable& stage);
// Counts a battle's damage for the player's rank and his record of the round. Nothing once the round has ended.
Record* Score(Turn& turn, std::int64_t damage);
// The same, with what the damage earns beside the stage's own reward.
Items Finish(Turn& turn, const Request::CFinishStageRequest& result, Answer::CFinishStageResponse& answer);
// The same rewards as for the best battle of the round.
EErrorCode Sweep(Turn& turn, std::int32_t stageID, Items& rewards);

}
