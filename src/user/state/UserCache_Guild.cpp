/*
 * Caches what the user knows about guilds: the user's own guild with its members, guild points,
 * sent join requests, received applications, and the recommended and searched lists.
 * UpdateGuildBundleInfo replaces the whole own-guild record, while smaller updates edit it in
 * place. GuildLevel is derived from the guild's experience and set again whenever the guild info
 * is replaced. Refresh times are compared with the engine's real-time clock, whereas join requests
 * and the wait after a withdrawal use DateTimeHelper::Now.
 */
#include "engine/Clock.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/QuestProgress.h"
#include "user/state/UserCache.h"
#include "user/state/UserHandler.h"

#include <algorithm>

namespace Tarnwick {
namespace {

std::int32_t GuildLevelOf(const std::optional<Shared::CGuildInfo>& guild)
{
    // The level follows from Exp alone, and 0 stands for having no guild.
    return guild ? Design().GetGuildLevel(guild->Exp) : 0;
}

void SetClass(std::vector<Shared::CGuildMemberInfo>& members, std::int64_t userID, Shared::EGuildMemberClass newClass)
{
    for (Shared::CGuildMemberInfo& member : members) {
        if (member.UserID == userID)
            member.Class = newClass;
    }
}

// False when there is no such member.
bool EraseMember(std::vector<Shared::CGuildMemberInfo>& members, std::int64_t userID)
{
    // Takes the first member with this ID. The result tells OnGuildJoinMemberListRemove whether
    // the member count has to drop as well.
    const auto member = std::ranges::find(members, userID, &Shared::CGuildMemberInfo::UserID);
    if (member == members.end())
        return false;
    members.erase(member);
    return true;
}

}

std::shared_ptr<const UserGuildData> UserCache::GetMyGuildData() const
{
    return Share(m_userGuildData);
}

std::optional<Shared::CGuildInfo> UserCache::GetMyGuildInfo() const
{
    return m_userGuildData ? m_userGuildData->GuildInfo : std::nullopt;
}

std::optional<Shared::CGuildMemberInfo> UserCache::GetGuildMemberInfo(std::int64_t userID) const
{
    if (!m_userGuildData)
        return std::nullopt;
    const auto& members = m_userGuildData->GuildMemberInfo;
    const auto member = std::ranges::find(members, userID, &Shared::CGuildMemberInfo::UserID);
    return member != members.end() ? std::optional(*member) : std::nullopt;
}

std::int32_t UserCache::GetGuildLevel() const
{
    return m_userGuildData ? m_userGuildData->GuildLevel : 0;
}

UserCache::Held<std::int32_t, Shared::CGuildPointInfo> UserCache::GetGuildPointInfo() const
{
    return Share(m_guildPointInfo);
}

std::shared_ptr<const std::vector<Shared::CGuildInfo>> UserCache::GetGuildRecommendList() const
{
    return Share(m_guildRecommendListData);
}

std::shared_ptr<const std::vector<Shared::CGuildInfo>> UserCache::GetGuildSearchList() const
{
    return Share(m_guildSearchListData);
}

std::shared_ptr<const std::vector<Shared::CGuildMemberInfo>> UserCache::GetReceivedJoinMemberList() const
{
    return Share(m_receivedJoinMemberInfos);
}

std::shared_ptr<const std::vector<Shared::CGuildHistoryInfo>> UserCache::GetGuildHistoryInfo() const
{
    return Share(m_guildHistoryInfo);
}

double UserCache::GetGuildRecommendRefreshTime() const
{
    return m_guildRecommendRefreshTime;
}

bool UserCache::IsGuildRecommendRefreshTime() const
{
    return m_guildRecommendRefreshTime <= engine::Time::Real();
}

bool UserCache::IsGuildBundleRefreshTime() const
{
    // UpdateGuildInfo sets this time to 0 when the guild changes, so that the bundle is due again.
    return m_guildBundleRefreshTime <= engine::Time::Real();
}

bool UserCache::IsJoinGuild(std::int32_t guildID) const
{
    return m_joinGuildList && m_joinGuildList->contains(guildID);
}

bool UserCache::CheckCancelTime(std::int32_t guildID) const
{
    // A guild without a request passes at once, and that test also guards at(), which needs a
    // stored entry. The stored time is when cancelling opens: with a cooldown of 60 seconds, a
    // request made at 12:00:00 passes only after 12:01:00.
    return !IsJoinGuild(guildID) || DateTimeHelper::Now() > m_joinGuildList->at(guildID);
}

bool UserCache::CheckGuildJoinTime(engine::TimeSpan& remaining) const
{
    remaining = {};
    // Without a known withdrawal the remaining time stays zero, which means free to join.
    // Otherwise it is the withdrawal time plus the wait, minus now: leaving at 10:00 with a wait
    // of 24 hours and asking at 16:00 gives 18 hours and false. Once the wait is over, the value
    // can be negative.
    if (m_userGuildData && m_userGuildData->WithdrawTime)
        remaining = m_userGuildData->WithdrawTime->AddHours(GetGlobalAmount(EGlobalRuleID::GUILD_REJOIN_WAIT_HOUR)) -
                    DateTimeHelper::Now();
    return remaining <= engine::TimeSpan();
}

bool UserCache::CheckSendedJoinList() const
{
    // An empty list still counts as present. Only OnJoinGuildClear brings back the state without a
    // list.
    return m_joinGuildList.has_value();
}

bool UserCache::CheckAnyGuildQuestRewardable() const
{
    // Quest progress counts only if it was set within the current day, counted from the reset
    // hour. If it yields no reward, the weekly guild points are tried next.
    if (DateTimeHelper::CheckSameDayFromResetHour(m_quest.guildQuest.setTime) &&
        QuestProgress::CheckAnyRewardable(m_quest.guildQuest.eachList))
        return true;
    const PointTable* row = nullptr;
    if (!Design().TryFindPoint(EPointType::GuildPoint, row))
        return false;
    const auto points = m_guildPointInfo.find(row->ID);
    if (points == m_guildPointInfo.end() || !DateTimeHelper::CheckSameWeekFromResetHour(points->second->UpdateTime))
        return false;
    // A local copy is adjusted, so the stored track does not change. The points come from the
    // guild's record, and steps rewarded in an earlier week are set back to 0: a track at step 3
    // from last week is checked as if no step had been taken.
    UserPointStepData track = GetPointStep(row->ID);
    track.NowValue = points->second->PointValue;
    if (!DateTimeHelper::CheckSameWeekFromResetHour(track.UpdateTime))
        track.RewardedStep = 0;
    return QuestProgress::CheckNextStepRewardable(track);
}

bool UserCache::CheckGuildErrorRefresh() const
{
    return m_guildErrorRefresh;
}

void UserCache::UpdateGuildBundleInfo(const UserGuildData& updateValue, double time)
{
    // The time is stored as given and later compared with the clock directly, so the caller has to
    // pass the moment when the next refresh is due.
    m_guildBundleRefreshTime = time;
    m_userGuildData = updateValue;
    // Set after the copy, so the level derived from Exp replaces the one that came with
    // updateValue.
    m_userGuildData->GuildLevel = GuildLevelOf(updateValue.GuildInfo);
}

void UserCache::UpdateGuildInfo(const std::optional<Shared::CGuildInfo>& updateValue)
{
    if (!m_userGuildData)
        m_userGuildData.emplace();
    // No guild counts as ID 0, so joining, leaving and switching each show up as a changed ID. A
    // mere update of the same guild keeps the refresh time.
    const auto idOf = [](const std::optional<Shared::CGuildInfo>& guild) { return guild ? guild->GuildID : 0; };
    if (idOf(updateValue) != idOf(m_userGuildData->GuildInfo))
        m_guildBundleRefreshTime = 0; // its members are not known yet
    m_userGuildData->GuildInfo = updateValue;
    m_userGuildData->GuildLevel = GuildLevelOf(updateValue);
}

void UserCache::UpdateGuildInfo(std::int16_t emblemID, std::int16_t emblemBGID, Shared::EGuildJoinType joinType,
                                std::int16_t minStage, Shared::EGuildLanguageType language, const std::string& notice)
{
    if (!m_userGuildData || !m_userGuildData->GuildInfo)
        return;
    // A reference into the cached record, so the fields are edited in place. Exp is not among
    // them, and therefore GuildLevel needs no new calculation.
    Shared::CGuildInfo& guild = *m_userGuildData->GuildInfo;
    guild.IconTableID = emblemID;
    guild.BackgroundTableID = emblemBGID;
    guild.JoinType = joinType;
    guild.MinStage = minStage;
    guild.Language = language;
    guild.Notice = notice;
}

void UserCache::UpdateGuildName(const std::string& guildName)
{
    if (m_userGuildData && m_userGuildData->GuildInfo)
        m_userGuildData->GuildInfo->Name = guildName;
}

void UserCache::UpdateGuildPointInfo(const std::vector<Shared::CGuildPointInfo>& updateValue)
{
    for (const Shared::CGuildPointInfo& point : updateValue)
        Hold(m_guildPointInfo, point.PointID, point);
}

void UserCache::OnJoinGuildAdd(std::int32_t guildID)
{
    // The entry below holds the time from which the request may be cancelled, which is now plus
    // the cooldown. A repeated request for the same guild starts the cooldown again.
    if (!m_joinGuildList)
        m_joinGuildList.emplace();
    (*m_joinGuildList)[guildID] =
        DateTimeHelper::Now().AddSeconds(GetGlobalAmount(EGlobalRuleID::GUILD_JOIN_REQUEST_CANCEL_COOLTIME));
}

void UserCache::OnJoinGuildRemove(std::int32_t guildID)
{
    if (m_joinGuildList)
        m_joinGuildList->erase(guildID);
}

void UserCache::OnJoinGuildClear()
{
    m_joinGuildList.reset();
}

void UserCache::SetJoinGuildList(const std::vector<std::int32_t>& sendedJoinGuildlist)
{
    ByID<engine::DateTime> requests;
    // Guilds absent from the given list drop out, since a new map is built. A request already
    // known keeps its cancel time, and an unknown one gets the smallest date, so CheckCancelTime
    // lets it be cancelled at once. The old map is still read here, so it may be replaced only
    // after the loop.
    for (const std::int32_t guildID : sendedJoinGuildlist)
        requests[guildID] = IsJoinGuild(guildID) ? m_joinGuildList->at(guildID) : engine::DateTime::Smallest();
    m_joinGuildList = std::move(requests);
}

void UserCache::SetGuildRecommendListData(std::vector<Shared::CGuildInfo> guildlist, double time)
{
    // New recommendations also empty the search results.
    ClearSearchList();
    m_guildRecommendListData = std::move(guildlist);
    // The cooldown is added here, unlike for the bundle time. With a time of 100 and a cooldown of
    // 30, IsGuildRecommendRefreshTime is true from 130 on.
    m_guildRecommendRefreshTime = time + GetGlobalAmount(EGlobalRuleID::GUILD_RECOMMAND_COOLTIME);
}

void UserCache::SetGuildSearchListListData(std::vector<Shared::CGuildInfo> guildList)
{
    m_guildSearchListData = std::move(guildList);
}

void UserCache::ClearSearchList()
{
    // Emptied but not reset, so a search list that was once set stays present with no entries.
    if (m_guildSearchListData)
        m_guildSearchListData->clear();
}

void UserCache::SetGuildJoinMemberData(std::vector<Shared::CGuildMemberInfo> memberList)
{
    m_receivedJoinMemberInfos = std::move(memberList);
}

void UserCache::OnGuildJoinMemberListRemove(std::int64_t memberID)
{
    // The ID may belong to an applicant or to a member, so both lists are searched.
    if (m_receivedJoinMemberInfos)
        EraseMember(*m_receivedJoinMemberInfos, memberID);
    // The order of the conditions matters: the member is erased even when there is no guild info,
    // and the count drops only after a member was really removed. An applicant who was turned down
    // therefore leaves MemberCount alone.
    if (m_userGuildData && EraseMember(m_userGuildData->GuildMemberInfo, memberID) && m_userGuildData->GuildInfo)
        --m_userGuildData->GuildInfo->MemberCount;
}

void UserCache::UpdateMemberClass(std::int64_t userID, Shared::EGuildMemberClass memberClass)
{
    if (!m_userGuildData)
        return;
    // Naming a Leader takes a second step below, where the local user, known by the ID in the
    // login cookie, becomes a Member. Without it the cached list would show two leaders until the
    // next bundle. An ID that is not in the list changes no entry.
    SetClass(m_userGuildData->GuildMemberInfo, userID, memberClass);
    // Only the leader can name another one.
    if (memberClass == Shared::EGuildMemberClass::Leader)
        SetClass(m_userGuildData->GuildMemberInfo, UserHandler::Instance()->Local()->GetLoginCookie().UserID,
                 Shared::EGuildMemberClass::Member);
}

void UserCache::UpdateGuildHistoryInfo(std::vector<Shared::CGuildHistoryInfo> historyList)
{
    m_guildHistoryInfo = std::move(historyList);
}

void UserCache::UpdateGuildErrorRefresh(bool isError)
{
    m_guildErrorRefresh = isError;
}

}
