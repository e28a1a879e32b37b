/*
 * Describes the notice's fields to the engine's record system.
 */
#include "net/client/CAdminNoticeInfo.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CAdminNoticeInfo, "Tarnwick.Shared.CAdminNoticeInfo")
{
    ENGINE_MEMBERS(ID, NoticeType, StartTime, EndTime, Title, Text, NoticeURL, Order, RegistrationTime);
}

}
