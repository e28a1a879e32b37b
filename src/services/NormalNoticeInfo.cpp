/*
 * Lists a notice's seven fields for the engine's record description.
 */
#include "services/NormalNoticeInfo.h"

namespace Tarnwick {

ENGINE_DESCRIBE(NormalNoticeInfo, "Tarnwick.NormalNoticeInfo")
{
    ENGINE_MEMBERS(ID, Title, StartTime, EndTime, SetTime, Text, URL);
}

}
