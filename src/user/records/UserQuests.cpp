/*
 * Looks up quests by ID for the achievement, profile and repeat lists, all through one shared
 * linear search.
 */
#include "user/records/UserQuests.h"

#include <algorithm>

namespace Tarnwick {
namespace {

bool TryFind(const std::vector<UserEachQuestData>& quests, std::int32_t questID, const UserEachQuestData*& quest)
{
    const auto found = std::ranges::find(quests, questID, &UserEachQuestData::questId);
    // Points into the vector itself, without a copy. A miss sets the pointer to null, so a value
    // from an earlier search can't linger; of duplicates the first one wins.
    quest = found != quests.end() ? &*found : nullptr;
    return quest != nullptr;
}

}

bool UserAchievementData::TryGetQuest(std::int32_t questID, const UserEachQuestData*& quest) const
{
    return TryFind(eachList, questID, quest);
}

bool UserProfileQuestData::TryGetQuest(std::int32_t questID, const UserEachQuestData*& quest) const
{
    return TryFind(eachList, questID, quest);
}

bool UserRepeatQuestData::TryGetQuest(std::int32_t questID, const UserEachQuestData*& quest) const
{
    return TryFind(eachList, questID, quest);
}

}
