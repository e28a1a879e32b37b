#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "net/packets/AccountRecords.h"

#include <cstdint>
#include <string>

namespace Tarnwick::Shared {

// A notice of the game's administrators, as the notice service tells it in JSON.
struct CAdminNoticeInfo
{
    std::int32_t ID = 0;
    EAdminNoticeType NoticeType{};
    engine::DateTime StartTime;
    engine::DateTime EndTime;
    std::string Title;
    std::string Text;
    std::string NoticeURL;
    std::int16_t Order = 0;
    engine::DateTime RegistrationTime;
};
ENGINE_RECORD(CAdminNoticeInfo);

}
