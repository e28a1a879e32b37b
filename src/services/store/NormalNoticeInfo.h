#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

namespace Shared {
struct CAdminNoticeInfo;
}

// An administrator's notice as the device keeps it.
struct NormalNoticeInfo
{
    std::int32_t ID = 0;
    std::string Title;
    engine::DateTime StartTime;
    engine::DateTime EndTime;
    engine::DateTime SetTime; // registered by the administrator
    std::string Text;
    std::string URL;

    static NormalNoticeInfo From(const Shared::CAdminNoticeInfo& fetched);
};
ENGINE_RECORD(NormalNoticeInfo);

}
