/*
 * Describes an event hub by its name, icon and alert text.
 */
#include "gamedesign/tables/EventGroupTable.h"

ENGINE_DESCRIBE(EventGroupTable, "EventGroupTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(name, iconName, newEventDesc);
}
