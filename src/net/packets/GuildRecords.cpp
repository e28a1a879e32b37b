/*
 * Describes to the engine the guild, member, history and point records that the guild packets
 * embed.
 */
#include "net/packets/GuildRecords.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CGuildInfo, "Tarnwick.Shared.CGuildInfo")
{
    ENGINE_MEMBERS(GuildID, Name, JoinType, IconTableID, BackgroundTableID, MinStage, Language, Notice, Exp, DailyExp,
                   MemberCount, CreateTime, UpdateTime);
}

ENGINE_DESCRIBE(CGuildMemberInfo, "Tarnwick.Shared.CGuildMemberInfo")
{
    // Mixes guild data such as Class and Contribution with display data such as Nickname and
    // PortraitID, so a member list carries both.
    ENGINE_MEMBERS(UserID, Class, Contribution, JoinTime, Nickname, PortraitID, PortraitEdgeID, TitleID, TitleEdgeID,
                   TitleBackgroundID, Exp, LastCheckTime);
}

ENGINE_DESCRIBE(CGuildHistoryInfo, "Tarnwick.Shared.CGuildHistoryInfo")
{
    ENGINE_MEMBERS(WriteTime, HistoryType, Contents);
}

ENGINE_DESCRIBE(CGuildPointInfo, "Tarnwick.Shared.CGuildPointInfo")
{
    ENGINE_MEMBERS(PointID, PointValue, UpdateTime);
}

}
