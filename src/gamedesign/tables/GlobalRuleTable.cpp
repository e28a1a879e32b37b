/*
 * Describes rules whose key is a text instead of a number.
 */
#include "gamedesign/tables/GlobalRuleTable.h"

ENGINE_DESCRIBE(GlobalRuleTable, "GlobalRuleTable")
{
    record.Base<CorvexSDK::GameDesignData_String>();
    ENGINE_MEMBERS(value);
}
