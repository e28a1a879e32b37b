#pragma once

#include "server/Turn.h"

// What somebody fights the league's boss with, as its records tell it.
namespace LocalServer::Loadouts {

void FillOwn(const Turn& turn, Tarnwick::Shared::CBossChallengeSeasonRecordInfo& record);
std::string TextOf(const std::vector<Tarnwick::Shared::CModuleInfo>& modules);
// One that suits a hero of that level.
void FillRival(const Turn& turn, std::int64_t userID, std::int16_t heroLevel,
               Tarnwick::Shared::CBossChallengeSeasonRecordInfo& record);

}
