/*
 * Describes the columns of battlefield items.
 */
#include "gamedesign/tables/InGameItemTable.h"

ENGINE_DESCRIBE(InGameItemTable, "InGameItemTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(name, description, passiveID);
    // The member has an underscore because template is a C++ keyword; ConstructionOrder uses the
    // column name.
    ENGINE_MEMBER_AS(template_, "template");
    ENGINE_MEMBERS(itemType, pushKey);
    ROW_VECTOR(positionOffset);
    ENGINE_MEMBERS(optimization, currencyID);
}
