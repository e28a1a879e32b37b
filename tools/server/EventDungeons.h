#pragma once

#include "server/Turn.h"

struct DungeonTable;

// The rules of gold rush, defence and candy drop: seasons, entries by advert, coins and best results.
namespace LocalServer::EventDungeons {

bool Includes(const DungeonTable& stage);
// Takes a key, or counts the advert.
EErrorCode Enter(Turn& turn, const DungeonTable& stage, bool isByAdvert);
// Notes the best result, and gives what the battle has earned by the dungeon's rules; coins up to the day's limit.
Items Finish(Turn& turn, const DungeonTable& stage, const Request::CFinishStageRequest& result,
             Tarnwick::Shared::CStageInfo& progress);

}
