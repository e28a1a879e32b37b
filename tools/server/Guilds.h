#pragma once

#include "server/Turn.h"

struct GuildLevelTable;

// The rules of guilds: who belongs to which, and how they grow.
namespace LocalServer::Guilds {

// Null when there is none.
Guild* Find(World& world, std::int32_t guildID);
Guild* GuildOf(World& world, std::int64_t userID);
Tarnwick::Shared::CGuildMemberInfo* MemberOf(Guild& guild, std::int64_t userID);
bool IsOfficer(Guild& guild, std::int64_t userID);

// Null below the first level.
const GuildLevelTable* LevelRow(const DesignRows& rows, std::int64_t experience);
// 0 without a guild.
std::int32_t OwnLevel(const Turn& turn);
bool IsFull(const Turn& turn, const Guild& guild);
// What the members have collected this week.
std::int32_t PointsOfWeek(const Turn& turn, const Guild& guild, std::int32_t pointID);
// The list with what each shows of himself today.
std::vector<Tarnwick::Shared::CGuildMemberInfo> Show(const Turn& turn,
                                                     std::vector<Tarnwick::Shared::CGuildMemberInfo> members);

void Note(const Turn& turn, Guild& guild, Tarnwick::EGuildHistoryType type, const std::string& contents = {});
// Whoever belongs to a guild has applied to no other.
void Join(Turn& turn, Guild& guild, std::int64_t userID);
void Leave(Guild& guild, std::int64_t userID);
void WithdrawApplications(World& world, std::int64_t userID);
// Rivals who want to join: they apply, or come at once where everybody may.
void Attract(Turn& turn, Guild& guild, std::int32_t rivals);
// Rivals who lead a guild answer an application after a minute.
void AnswerApplications(Turn& turn);

// The player's work adds to the points of the week, to his contribution and to the guild's experience.
void Contribute(Turn& turn, Guild& guild, std::int32_t pointID, std::int32_t points);
// Founds the first guilds; from then on all grow by the work of each day.
void BeginDay(Turn& turn);

}
