/*
 * Describes a buff as a kind and one integer whose unit depends on that kind.
 */
#include "gamedesign/tables/BuffBenefitTable.h"

ENGINE_DESCRIBE(BuffBenefitTable, "BuffBenefitTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(type, value);
}
