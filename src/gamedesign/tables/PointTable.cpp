/*
 * Describes a kind of points: the base, then display and guide members.
 */
#include "gamedesign/tables/PointTable.h"

ENGINE_DESCRIBE(PointTable, "PointTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(type, name, icon, description, grade, experienceGuideType, experienceGuideValue);
}
