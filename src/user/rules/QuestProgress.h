#pragma once

#include "user/records/UserQuests.h"

#include <vector>

struct QuestTable;

// Which rewards of quests and point tracks wait to be taken. What has reached its goal counts already while the server
// still calls it proceeding.
namespace Tarnwick::QuestProgress {

// The quest's present step if its reward waits, else null.
const QuestTable* FindRewardableStep(const UserEachQuestData& quest);
bool CheckAnyRewardable(const std::vector<UserEachQuestData>& quests);
// Looks at the step after the last one taken.
bool CheckNextStepRewardable(const UserPointStepData& track);

}
