#include "services/local/ServicesLog.h"

#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/Log.h"
#include "engine/text/DateTimeText.h"

#include <algorithm>
#include <fstream>

namespace Tarnwick {

namespace {

constexpr std::uintmax_t LargestSize = 8 << 20; // bytes

}

ServicesLog::ServicesLog(std::string service) : m_service(std::move(service)), m_file(File()) {}

std::filesystem::path ServicesLog::File()
{
    return engine::Device::Facts().dataFolder / "services.log";
}

void ServicesLog::Begin()
{
    std::error_code absent;
    std::filesystem::rename(File(), File().string() + ".old", absent);
}

void ServicesLog::Write(std::string_view text) const
{
    std::string line = engine::ToText(engine::Clock::UtcNow(), engine::EDateTimeForm::Seconds);
    line.append(" ").append(m_service).append(": ").append(text);
    std::ranges::replace_if(line, [](unsigned char character) { return character < ' '; }, ' ');

    std::error_code failure; // shows when the file is written
    if (const std::uintmax_t size = std::filesystem::file_size(m_file, failure); !failure && size >= LargestSize)
        return;
    std::filesystem::create_directories(m_file.parent_path(), failure);
    if (!(std::ofstream(m_file, std::ios::app) << line + '\n' << std::flush))
        engine::Log::WarningOnce("Cannot write " + m_file.string());
}

}
