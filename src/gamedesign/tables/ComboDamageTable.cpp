/*
 * Describes the damage bonus and the hit stop that belong to one combo count.
 */
#include "gamedesign/tables/ComboDamageTable.h"

ENGINE_DESCRIBE(ComboDamageTable, "ComboDamageTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(baseComboDmgRate, baseAddComboDmg, hitStopDuration, hitStopTimeScale);
}
