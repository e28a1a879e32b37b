/*
 * Runs a world of guilds in which rivals, whose work is drawn with People::Pick, share membership,
 * experience and weekly points with the player. BeginDay founds the guilds when there are none,
 * replays the rivals' work since the last visit and lets newcomers come. Contribute adds the
 * player's own points through the same two counters, so it should follow BeginDay, which resets
 * the daily experience. The level is not stored: LevelRow derives it from the experience, and the
 * room for members and the daily limit follow from it.
 */
#include "server/Guilds.h"

#include "gamedesign/tables/GuildEmblemTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "server/Lists.h"
#include "server/People.h"
#include "server/Quests.h"

#include <algorithm>
#include <array>
#include <limits>
#include <string_view>

namespace LocalServer::Guilds {

using namespace Tarnwick;
using engine::TimeSpan;
using Shared::CGuildMemberInfo;
using Shared::EGuildJoinType;
using Shared::EGuildLanguageType;
using Shared::EGuildMemberClass;

namespace {

constexpr std::size_t LongestHistory = 60;

struct FirstGuild
{
    std::string_view name;
    std::string_view notice;
    EGuildLanguageType language;
    EGuildJoinType joinType;
    std::int16_t minStage;
    // Includes the leader. FoundFirst does not check for room, so the number has to fit the
    // maxMember of the level that experience gives.
    std::int32_t members;
    std::int64_t experience;
};

// The second one is full.
constexpr std::array firstGuilds{
    FirstGuild{"Dawnbreakers", "One quest a day keeps the goblins away!", EGuildLanguageType::En, EGuildJoinType::Free,
               0, 14, 300},
    FirstGuild{"Hearthfire", "Full house. Thank you all!", EGuildLanguageType::En, EGuildJoinType::Free, 0, 20, 450},
    FirstGuild{"달빛기사단", "매일 퀘스트 하나씩, 함께 성장해요.", EGuildLanguageType::Ko, EGuildJoinType::Free, 0, 16,
               380},
    FirstGuild{"Nightowls", "", EGuildLanguageType::En, EGuildJoinType::SignUp, 0, 9, 120},
    FirstGuild{"별빛수호대", "신입 환영! 출석만 해 주세요.", EGuildLanguageType::Ko, EGuildJoinType::SignUp, 5, 17,
               700},
    FirstGuild{"GoldenAnvil", "We forge, we fight, we share.", EGuildLanguageType::En, EGuildJoinType::SignUp, 5, 22,
               2'100},
    FirstGuild{"고양이발", "야옹.", EGuildLanguageType::Ko, EGuildJoinType::Free, 0, 7, 60},
    FirstGuild{"StormCrows", "Top of the league or bust.", EGuildLanguageType::En, EGuildJoinType::SignUp, 15, 26,
               4'300},
    FirstGuild{"Wildthorn", "", EGuildLanguageType::En, EGuildJoinType::Free, 0, 5, 20},
    FirstGuild{"푸른용기사단", "리그 상위권을 목표로!", EGuildLanguageType::Ko, EGuildJoinType::SignUp, 10, 24, 3'000},
};

// A rival's guild quests of a day.
std::int32_t WorkOf(std::int64_t userID, std::int64_t day)
{
    constexpr std::int32_t PointsOfQuest = 10;
    constexpr std::int32_t Diligence = 100;
    // The ceiling of 1 to 5 quests is drawn without the day, and the day's draw runs from 0 to
    // that ceiling. A ceiling of 3 gives 0, 10, 20 or 30 points.
    const std::int32_t most = 1 + People::Pick(userID, Diligence, 5);
    return PointsOfQuest * People::Pick(userID + day, Diligence, most + 1);
}

void CountForWeek(const Turn& turn, Guild& guild, std::int32_t pointID, std::int32_t points)
{
    // An entry from an earlier week reads as 0, so the sum starts over by itself: a stored 120
    // plus 30 becomes 150 within the week and 30 after it. The sum must be taken before the new
    // stamp is written.
    const std::int32_t total = PointsOfWeek(turn, guild, pointID) + points;
    EntryOf(guild.points, &Shared::CGuildPointInfo::PointID,
            pointID) = {.PointID = pointID, .PointValue = total, .UpdateTime = turn.now};
}

// The guild's experience has a limit for each day.
void CountForEver(const Turn& turn, Guild& guild, std::int64_t userID, std::int32_t points)
{
    // The member is credited in full, even when the daily limit holds back the guild's experience.
    if (CGuildMemberInfo* member = MemberOf(guild, userID))
        member->Contribution += points;

    const GuildLevelTable* before = LevelRow(turn.rows, guild.info.Exp);
    // The limit grows with the room of the level held before this gain. Without a level row it is
    // 0 and no experience is gained.
    const std::int32_t limit = turn.rows.Rule(EGlobalRuleID::GUILD_DAILY_LIMIT_EXP_CALCULATE_VALUE) *
                               (before != nullptr ? before->maxMember : 0);
    // With a limit of 300 and 280 already gained today, 50 points bring only 20. Points must not
    // be negative, because std::clamp needs its bounds in order.
    const std::int32_t gained = std::clamp(limit - guild.info.DailyExp, 0, points);
    guild.info.Exp += gained;
    guild.info.DailyExp += gained;
    guild.info.UpdateTime = turn.now;
    const GuildLevelTable* after = LevelRow(turn.rows, guild.info.Exp);
    // A gain that passes several levels leaves one note, for the level finally reached.
    if (after != before && after != nullptr)
        Note(turn, guild, EGuildHistoryType::LevelUp, std::to_string(after->ID));
}

std::int32_t GuildPointID(const DesignRows& rows)
{
    const auto* row =
        rows.Find<PointTable>([](const PointTable& point) { return point.type == EPointType::GuildPoint; });
    // Without such a row the weekly points of BeginDay are kept under ID 0.
    return row != nullptr ? row->ID : 0;
}

std::int32_t AnyEmblem(const Turn& turn, EEmblemType type, std::int32_t guildID)
{
    std::vector<std::int32_t> choices;
    for (const GuildEmblemTable* row : turn.rows.FindAll<GuildEmblemTable>()) {
        if (row->emblemType == type && row->value <= 1)
            choices.push_back(row->ID);
    }
    // The emblem type goes into the draw so that icon and background are picked separately for one
    // guild. The number of choices is the bound, since the result serves as an index.
    const std::int32_t choice =
        People::Pick(guildID, static_cast<std::int32_t>(type), static_cast<std::int32_t>(choices.size()));
    return choices.empty() ? 0 : choices[static_cast<std::size_t>(choice)];
}

void FoundFirst(Turn& turn)
{
    // Runs on across the guilds, so no rival is put into two of them. The member counts add up to
    // 160, which uses FirstRival to FirstRival + 159.
    std::int64_t rival = People::FirstRival;
    for (const FirstGuild& first : firstGuilds) {
        Guild& guild = turn.world.guilds.emplace_back();
        const auto id = static_cast<std::int32_t>(turn.world.guilds.size());
        guild.info = {.GuildID = id,
                      .Name = std::string(first.name),
                      .JoinType = first.joinType,
                      .IconTableID = AnyEmblem(turn, EEmblemType::Icon, id),
                      .BackgroundTableID = AnyEmblem(turn, EEmblemType::Background, id),
                      .MinStage = first.minStage,
                      .Language = first.language,
                      .Notice = std::string(first.notice),
                      .Exp = first.experience,
                      .CreateTime = turn.now.AddDays(-40 - id),
                      .UpdateTime = turn.now.AddDays(-1)};
        for (std::int32_t member = 0; member < first.members; ++member, ++rival) {
            const EGuildMemberClass memberClass = member == 0   ? EGuildMemberClass::Leader
                                                  : member <= 2 ? EGuildMemberClass::SubLeader
                                                                : EGuildMemberClass::Member;
            // Join dates lie at most 39 days back, while guild 1 was created 41 days ago and the
            // later ones earlier still, so nobody joins before the founding.
            guild.members.push_back({.UserID = rival,
                                     .Class = memberClass,
                                     .Contribution = 10 * People::Pick(rival, id, 90),
                                     .JoinTime = turn.now.AddDays(-People::Pick(rival, id, 40))});
        }
        guild.info.MemberCount = static_cast<std::int16_t>(guild.members.size());
    }
}

}

// Returns null for an unknown ID. The pointer leads into world.guilds, so it can go stale once
// guilds are added or removed.
Guild* Find(World& world, std::int32_t guildID)
{
    const auto guild = std::ranges::find(world.guilds, guildID, [](const Guild& entry) { return entry.info.GuildID; });
    return guild != world.guilds.end() ? &*guild : nullptr;
}

CGuildMemberInfo* MemberOf(Guild& guild, std::int64_t userID)
{
    return FindIn(guild.members, &CGuildMemberInfo::UserID, userID);
}

// Searches the member lists guild by guild; applicants do not count. Null means that the user has
// no guild.
Guild* GuildOf(World& world, std::int64_t userID)
{
    const auto guild =
        std::ranges::find_if(world.guilds, [userID](Guild& entry) { return MemberOf(entry, userID) != nullptr; });
    return guild != world.guilds.end() ? &*guild : nullptr;
}

bool IsOfficer(Guild& guild, std::int64_t userID)
{
    const CGuildMemberInfo* member = MemberOf(guild, userID);
    return member != nullptr &&
           (member->Class == EGuildMemberClass::Leader || member->Class == EGuildMemberClass::SubLeader);
}

// The rows must come in ascending order of needGuildEXP, since the search ends at the first one
// out of reach. With needs of 0, 100 and 300, an experience of 250 gives the second row. Null
// means that the first is already out of reach or the table is empty.
const GuildLevelTable* LevelRow(const DesignRows& rows, std::int64_t experience)
{
    const GuildLevelTable* reached = nullptr;
    for (const GuildLevelTable* row : rows.FindAll<GuildLevelTable>()) {
        if (experience < row->needGuildEXP)
            break;
        reached = row;
    }
    return reached;
}

// 0 stands for a player without a guild as well as for a guild without a level row.
std::int32_t OwnLevel(const Turn& turn)
{
    const Guild* guild = GuildOf(turn.world, turn.player.userID);
    const auto* row = guild != nullptr ? LevelRow(turn.rows, guild->info.Exp) : nullptr;
    return row != nullptr ? row->ID : 0;
}

bool IsFull(const Turn& turn, const Guild& guild)
{
    const auto* row = LevelRow(turn.rows, guild.info.Exp);
    // Without a level row the room is unknown, so the guild counts as full.
    return row == nullptr || std::ssize(guild.members) >= row->maxMember;
}

std::int32_t PointsOfWeek(const Turn& turn, const Guild& guild, std::int32_t pointID)
{
    const auto points = std::ranges::find(guild.points, pointID, &Shared::CGuildPointInfo::PointID);
    // Old entries are not deleted at the turn of the week; they read as 0 until CountForWeek
    // overwrites them.
    return points != guild.points.end() && turn.WeekOf(points->UpdateTime) == turn.WeekOf(turn.now) ? points->PointValue
                                                                                                    : 0;
}

// Fills in the profile data at the time of showing, since Join stores little more than ID, class
// and time. The list comes by value, so the changes are made to the parameter and handed back.
std::vector<CGuildMemberInfo> Show(const Turn& turn, std::vector<CGuildMemberInfo> members)
{
    for (CGuildMemberInfo& member : members) {
        const std::optional<Person> person = People::Find(turn, member.UserID);
        // An unknown user stays in the list with the fields as stored.
        if (!person)
            continue;
        member.Nickname = person->profile.UserNickname;
        member.PortraitID = People::DecorationOf(*person, EProfileItemSlotType::Portrait);
        member.PortraitEdgeID = People::DecorationOf(*person, EProfileItemSlotType::PortraitEdge);
        member.TitleID = People::DecorationOf(*person, EProfileItemSlotType::Title);
        member.TitleEdgeID = People::DecorationOf(*person, EProfileItemSlotType::TitleEdge);
        member.TitleBackgroundID = People::DecorationOf(*person, EProfileItemSlotType::TitleBackground);
        member.Exp = person->experience;
        member.LastCheckTime = person->lastSeen;
    }
    return members;
}

void Note(const Turn& turn, Guild& guild, EGuildHistoryType type, const std::string& contents)
{
    // The equality test is enough while entries come one at a time through here.
    if (guild.history.size() == LongestHistory)
        guild.history.erase(guild.history.begin());
    guild.history.push_back({.WriteTime = turn.now, .HistoryType = type, .Contents = contents});
}

void WithdrawApplications(World& world, std::int64_t userID)
{
    for (Guild& guild : world.guilds)
        std::erase_if(guild.applicants, [userID](const CGuildMemberInfo& member) { return member.UserID == userID; });
}

// Checks neither room nor earlier membership, so callers must do so as needed. Withdrawing the
// applications keeps another guild from accepting the user later.
void Join(Turn& turn, Guild& guild, std::int64_t userID)
{
    WithdrawApplications(turn.world, userID);
    guild.members.push_back({.UserID = userID, .Class = EGuildMemberClass::Member, .JoinTime = turn.now});
    // Repeats the size of the list, so it has to be renewed whenever members come or go.
    guild.info.MemberCount = static_cast<std::int16_t>(guild.members.size());
    const std::optional<Person> person = People::Find(turn, userID);
    Note(turn, guild, EGuildHistoryType::Join, person ? person->profile.UserNickname : std::string());
    Quests::BeginGuildDay(turn);
}

// Leadership is not passed on. Without a leader, AnswerApplications lets the guild's applications
// wait.
void Leave(Guild& guild, std::int64_t userID)
{
    std::erase_if(guild.members, [userID](const CGuildMemberInfo& member) { return member.UserID == userID; });
    guild.info.MemberCount = static_cast<std::int16_t>(guild.members.size());
}

void Attract(Turn& turn, Guild& guild, std::int32_t rivals)
{
    const std::int32_t most = turn.rows.Rule(EGlobalRuleID::GUILD_JOIN_ACCEPT_MAX);
    const std::int32_t first =
        People::Pick(guild.info.GuildID, static_cast<std::int32_t>(turn.DayOf(turn.now)), People::RivalCount);
    // Walks the ring of rivals at most once from the day's starting place: with 100 rivals and a
    // start of 98 the order is 98, 99, 0, 1. Rivals passed over do not use up the number wanted.
    for (std::int32_t step = 0; step < People::RivalCount && rivals > 0; ++step) {
        const std::int64_t userID = People::FirstRival + (first + step) % People::RivalCount;
        // Tested at each step, because the Join before may have taken the last place.
        if (IsFull(turn, guild) || std::ssize(guild.applicants) >= most)
            return;
        if (GuildOf(turn.world, userID) != nullptr ||
            FindIn(guild.applicants, &CGuildMemberInfo::UserID, userID) != nullptr)
            continue;
        --rivals;
        if (guild.info.JoinType == EGuildJoinType::Free)
            Join(turn, guild, userID);
        else
            guild.applicants.push_back({.UserID = userID, .Class = EGuildMemberClass::SendJoin, .JoinTime = turn.now});
    }
}

// Accepts at most one application in a call, and the first fitting guild in the list wins. Join
// erases the applications, which makes the pointer found here stale, so the function returns at
// once.
void AnswerApplications(Turn& turn)
{
    constexpr double SecondsToThink = 60;
    const std::int64_t userID = turn.player.userID;
    for (Guild& guild : turn.world.guilds) {
        const CGuildMemberInfo* application = FindIn(guild.applicants, &CGuildMemberInfo::UserID, userID);
        const CGuildMemberInfo* leader = FindIn(guild.members, &CGuildMemberInfo::Class, EGuildMemberClass::Leader);
        // For an applicant JoinTime is the time of applying, so the answer comes after 60 seconds
        // at the earliest. A full guild leaves the application open.
        if (application != nullptr && leader != nullptr && People::IsRival(leader->UserID) && !IsFull(turn, guild) &&
            application->JoinTime.AddSeconds(SecondsToThink) <= turn.now)
            return Join(turn, guild, userID);
    }
}

// The weekly points count in full, while the guild's experience stops at the daily limit, so the
// two can drift apart.
void Contribute(Turn& turn, Guild& guild, std::int32_t pointID, std::int32_t points)
{
    CountForWeek(turn, guild, pointID, points);
    CountForEver(turn, guild, turn.player.userID, points);
}

// The rivals' work of the day comes at its beginning. Of days that nobody has seen, only the last week counts.
void BeginDay(Turn& turn)
{
    constexpr std::int64_t MostDays = 7;
    constexpr std::int32_t NewcomersOfDay = 2;
    World& world = turn.world;
    // Without level rows nothing is founded and world.day stays as it was, so a later call tries
    // again.
    if (turn.IsToday(world.day) || turn.rows.FindAll<GuildLevelTable>().empty())
        return;
    if (world.begin == engine::DateTime() || world.begin > turn.now)
        world.begin = turn.now;
    if (world.guilds.empty())
        FoundFirst(turn);
    const std::int64_t today = turn.DayOf(turn.now);
    // A last visit 3 days ago gives 3 days, one 30 days ago gives 7. The lower bound covers a
    // clock that was set back.
    const std::int64_t days = std::clamp<std::int64_t>(today - turn.DayOf(world.day), 1, MostDays);
    world.day = turn.now;
    const std::int32_t pointID = GuildPointID(turn.rows);
    for (Guild& guild : world.guilds) {
        for (std::int64_t day = today - days + 1; day <= today; ++day) {
            // Gives each replayed day its own limit. After the last one DailyExp holds what the
            // rivals gained today, and the player shares what is left.
            guild.info.DailyExp = 0;
            for (const CGuildMemberInfo& member : guild.members) {
                const std::int32_t work = People::IsRival(member.UserID) ? WorkOf(member.UserID, day) : 0;
                CountForEver(turn, guild, member.UserID, work);
                // CountForWeek stamps its entry with now, so earlier days would be booked to this
                // week. If today is day 701, day 700 counts, as both give 100, but day 699 gives
                // 99 and does not.
                if (day / 7 == today / 7)
                    CountForWeek(turn, guild, pointID, work);
            }
        }
        const CGuildMemberInfo* leader = FindIn(guild.members, &CGuildMemberInfo::Class, EGuildMemberClass::Leader);
        // Comes after the loops over guild.members, because Join adds to that list and could
        // invalidate the iteration.
        if (leader != nullptr && !People::IsRival(leader->UserID))
            Attract(turn, guild, NewcomersOfDay);
    }
}

}
