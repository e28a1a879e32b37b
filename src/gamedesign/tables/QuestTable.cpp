/*
 * Describes one step of a quest, base first.
 */
#include "gamedesign/tables/QuestTable.h"

ENGINE_DESCRIBE(QuestTable, "QuestTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(questType, step, description, conditionType, conditionValue, conditionValue2, conditionValue3,
                   goalCount, rewardID, highlight);
    // No field has this name; conditionValues() returns conditionValue2 and conditionValue3, so
    // conditionValue is not among them.
    record.NullMember<std::vector<std::int32_t>>("_conditionValues");
}
