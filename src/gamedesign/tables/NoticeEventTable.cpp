/*
 * Describes a banner row of the notice popup, base first.
 */
#include "gamedesign/tables/NoticeEventTable.h"

ENGINE_DESCRIBE(NoticeEventTable, "NoticeEventTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(order, startTime, endTime, navRoute, image, text1, text2, shortCutEx, shortCutExValue);
    // No field has this name; texts() builds the pair from text1 and text2.
    record.NullMember<std::vector<std::string>>("_texts");
}
