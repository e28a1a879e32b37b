#include "services/local/ServicesLog.h"

#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Log.h"
#include "engine/text/DateTimeText.h"

#include <algorithm>
#include <fstream>

namespace Tarnwick {

ServicesLog::ServicesLog(std::string service) : m_service(std::move(service)), m_file(File()) {}

std::filesystem::path ServicesLog::File()
{
    return engine::Device::Facts().dataFolder / "services.log";
}

void ServicesLog::Write(std::string_view text) const
{
    std::string line = engine::ToText(engine::Clock::UtcNow(), engine::EDateTimeForm::Seconds);
    line.append(" ").append(m_service).append(": ").append(text);
    std::ranges::replace_if(line, [](unsigned char character) { return character < ' '; }, ' ');

    std::error_code failure; // shows when the file is written
    std::filesystem::create_directories(m_file.parent_path(), failure);
    if (!(std::ofstream(m_file, std::ios::app) << line + '\n' << std::flush))
        engine::Log::WarningOnce("Cannot write " + m_file.string());
}

}
