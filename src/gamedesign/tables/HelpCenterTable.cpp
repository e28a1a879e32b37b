/*
 * Describes help pages by topic, title and object template.
 */
#include "gamedesign/tables/HelpCenterTable.h"

ENGINE_DESCRIBE(HelpCenterTable, "HelpCenterTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(type, titleName, templateName);
}
