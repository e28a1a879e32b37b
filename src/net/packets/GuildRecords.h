/*
 * Declares plain value records for a guild, its members, its history entries and its point
 * counters, along with the enums they use. The structs carry defaults but no behaviour, and each
 * is passed to ENGINE_RECORD right after its definition. Member, history and point records hold no
 * GuildID, so whoever keeps them must know which guild they belong to.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "gamedesign/tables/GuildHistoryTable.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Tarnwick::Shared {

ENGINE_ENUM(EGuildJoinType, std::int32_t, "Tarnwick.Shared.EGuildJoinType", None, SignUp, Free);
/* Member is pinned to 9 and SendJoin follows as 10, while None, Leader and SubLeader take 0, 1 and
   2. The values therefore have a gap and cannot serve as a dense array index. */
ENGINE_ENUM(EGuildMemberClass, std::int32_t, "Tarnwick.Shared.EGuildMemberClass", None, Leader, SubLeader, Member = 9,
            SendJoin);
ENGINE_ENUM(EGuildLanguageType, std::int32_t, "Tarnwick.Shared.EGuildLanguageType", None, Ko, En, Cn1, Cn2, Es, In, Jp);

struct CGuildInfo
{
    std::int32_t GuildID = 0;
    std::string Name;
    EGuildJoinType JoinType{};
    std::int32_t IconTableID = 0;
    std::int32_t BackgroundTableID = 0;
    std::int16_t MinStage = 0;
    EGuildLanguageType Language{};
    std::string Notice;
    std::int64_t Exp = 0;
    std::int32_t DailyExp = 0;
    std::int16_t MemberCount = 0;
    engine::DateTime CreateTime;
    engine::DateTime UpdateTime;
};
ENGINE_RECORD(CGuildInfo);

struct CGuildMemberInfo
{
    std::int64_t UserID = 0;
    EGuildMemberClass Class{};
    std::int32_t Contribution = 0;
    engine::DateTime JoinTime;
    std::string Nickname;
    std::int32_t PortraitID = 0;
    std::int32_t PortraitEdgeID = 0;
    std::int32_t TitleID = 0;
    std::int32_t TitleEdgeID = 0;
    std::int32_t TitleBackgroundID = 0;
    std::int64_t Exp = 0;
    /* Empty means that no time is held, which a plain DateTime could not express, so test it
       before reading. */
    std::optional<engine::DateTime> LastCheckTime;
};
ENGINE_RECORD(CGuildMemberInfo);

struct CGuildHistoryInfo
{
    engine::DateTime WriteTime;
    EGuildHistoryType HistoryType{};
    std::string Contents;
};
ENGINE_RECORD(CGuildHistoryInfo);

struct CGuildPointInfo
{
    std::int32_t PointID = 0;
    std::int32_t PointValue = 0;
    engine::DateTime UpdateTime;
};
ENGINE_RECORD(CGuildPointInfo);

}
