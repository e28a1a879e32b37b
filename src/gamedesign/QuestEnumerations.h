/*
 * Numbers the kinds of quest and battle pass; a zeroed EQuestType is Daily, while a zeroed
 * EBattlePassType is None.
 */
#pragma once

#include "engine/Enumeration.h"

namespace Tarnwick {

ENGINE_ENUM(EQuestType, std::int32_t, "Tarnwick.EQuestType", Daily = 0, Weekly, Achievement, DailyProgress,
            WeeklyProgress, Guide, EventQuest, EventRelayQuest, ProfileQuest, GuildQuest, GuildProgress);
ENGINE_ENUM(EBattlePassType, std::int32_t, "Tarnwick.EBattlePassType", None = 0, SeasonPass, SupportPass, EventPass);

}
