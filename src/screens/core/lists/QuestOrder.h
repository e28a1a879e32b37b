#pragma once

#include "user/records/UserQuests.h"

#include <vector>

namespace Tarnwick::UI {

// As quest lists show them: first those that have reached their goal and are not complete, then the others; both by
// state, and otherwise as they come.
void SortQuests(std::vector<UserEachQuestData>& quests);

}
