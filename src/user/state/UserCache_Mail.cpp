/*
 * Holds the user's mail by post UID, merges updates into it and tells whether some mail still
 * needs attention.
 */
#include "user/state/UserCache.h"

#include <algorithm>

namespace Tarnwick {

UserCache::Held<std::int64_t, UserMailData> UserCache::GetMails() const
{
    return Share(m_mail);
}

bool UserCache::CheckAnyUnProcessedMail() const
{
    return std::ranges::any_of(m_mail, [](const auto& entry) {
        const UserMailData& mail = *entry.second;
        // Mail with rewards waits until they are claimed, even if it was read; mail without
        // rewards waits only until it is read.
        return mail.RewardInfo.empty() ? !mail.IsRead : !mail.IsRewarded;
    });
}

void UserCache::UpdateMail(const engine::OrderedMap<std::int64_t, UserMailData>& updateValue)
{
    for (const auto& [postUID, mail] : updateValue) {
        const auto held = m_mail.find(postUID);
        if (held == m_mail.end()) {
            Hold(m_mail, postUID, mail);
            continue;
        }
        // Held mail takes over just its two flags; its contents and rewards stay as first
        // received.
        held->second->IsRead = mail.IsRead;
        held->second->IsRewarded = mail.IsRewarded;
    }
}

void UserCache::DeleteMail(const std::vector<std::int64_t>& deleteValue)
{
    for (const std::int64_t postUID : deleteValue)
        m_mail.erase(postUID);
}

}
