#pragma once

#include "net/packets/AccountPackets.h"
#include "net/packets/BossChallengeRecords.h"
#include "net/packets/GuildRecords.h"

#include <cstdint>
#include <vector>

namespace LocalServer {

// Somebody whom no account plays, as his profile shows him.
struct Rival
{
    std::int64_t userID = 0; // from 1,000,000,000 on, where no account gets
    std::int64_t experience = 0;
    Tarnwick::Packet::GS2CPacketData::CNotifyUserProfileInfo profile;
    Tarnwick::Packet::GS2CPacketData::CNotifyUserItemProfileAttached decorations;
};
ENGINE_RECORD(Rival);

// Members and applicants are rivals and players.
struct Guild
{
    Tarnwick::Shared::CGuildInfo info;
    std::vector<Tarnwick::Shared::CGuildMemberInfo> members;
    std::vector<Tarnwick::Shared::CGuildMemberInfo> applicants;
    std::vector<Tarnwick::Shared::CGuildHistoryInfo> history;
    std::vector<Tarnwick::Shared::CGuildPointInfo> points;
};
ENGINE_RECORD(Guild);

// Those who compete with each other in one round of a season, rivals and players.
struct League
{
    std::int32_t seasonID = 0;
    std::int16_t roundID = 0;
    std::int32_t tierID = 0;
    std::int32_t leagueID = 0;
    std::vector<Tarnwick::Shared::CBossChallengeSeasonRecordInfo> records;
};
ENGINE_RECORD(League);

// What the players share.
struct World
{
    std::vector<Rival> rivals;

    std::vector<Guild> guilds;

    std::vector<League> leagues;
};
ENGINE_RECORD(World);

}
