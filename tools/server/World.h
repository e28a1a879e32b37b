#pragma once

#include "net/packets/AccountPackets.h"
#include "net/packets/BossChallengeRecords.h"
#include "net/packets/GuildRecords.h"

#include <cstdint>
#include <vector>

namespace LocalServer {

// A player or rival as the others see him.
struct Person
{
    std::int64_t userID = 0;
    std::int64_t experience = 0;
    Tarnwick::Packet::GS2CPacketData::CNotifyUserProfileInfo profile;
    Tarnwick::Packet::GS2CPacketData::CNotifyUserItemProfileAttached decorations;
    engine::DateTime lastSeen;
};
ENGINE_RECORD(Person);

// Members and applicants are players and rivals. What a person shows of himself is filled in when somebody looks.
struct Guild
{
    Tarnwick::Shared::CGuildInfo info;
    std::vector<Tarnwick::Shared::CGuildMemberInfo> members;
    std::vector<Tarnwick::Shared::CGuildMemberInfo> applicants;
    std::vector<Tarnwick::Shared::CGuildHistoryInfo> history;
    std::vector<Tarnwick::Shared::CGuildPointInfo> points;
};
ENGINE_RECORD(Guild);

// Those who compete with each other in one round of a season. Rivals fill it up to its tier's size.
struct League
{
    std::int32_t seasonID = 0;
    std::int16_t roundID = 0;
    std::int32_t tierID = 0;
    std::int32_t leagueID = 0;
    engine::DateTime begin;
    std::vector<Tarnwick::Shared::CBossChallengeSeasonRecordInfo> records; // of the players
};
ENGINE_RECORD(League);

// What the players share.
struct World
{
    engine::DateTime begin; // rivals have grown since then
    engine::DateTime day;   // the last one on which guilds grew

    std::vector<Person> players; // as each was seen last

    std::vector<Guild> guilds;

    std::vector<League> leagues;
};
ENGINE_RECORD(World);

}
