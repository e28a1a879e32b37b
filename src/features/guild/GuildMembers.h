#pragma once

#include "net/packets/GuildRecords.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Tarnwick::UI {

// The nickname, or the number of a player who has none.
std::string NameOf(const Shared::CGuildMemberInfo& member);

// What the guild says to its members and to others.
std::string NoticeOf(const Shared::CGuildInfo& guild);

// The player himself, who is online, then the others who are, who has done the most, and who was there last.
void OnSortMemeberInfo(std::vector<Shared::CGuildMemberInfo>& members, std::int64_t ownID);

}
