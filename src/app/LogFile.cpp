#include "app/LogFile.h"

#include "engine/Files.h"
#include "engine/Log.h"

#include <array>
#include <cstdio>
#include <fstream>
#include <memory>
#include <mutex>

namespace app {

namespace {

constexpr std::streamoff LargestSize = 8 << 20; // bytes
constexpr std::array Prefixes{"", "Warning: ", "Error: ", "Exception: "};

struct Sink
{
    std::mutex mutex; // any thread may log
    std::ofstream stream;
};

}

engine::Subscription WriteLogFile(const std::filesystem::path& file, ELogEcho echo)
{
    const auto sink = std::make_shared<Sink>();
    try {
        if (engine::FileExists(file))
            engine::MoveFileInPlace(file, file.string() + ".old");
        engine::ReplaceFile(file, "", engine::EFileReader::Owner);
        sink->stream.open(file);
    } catch (const std::exception& failure) {
        engine::Log::Exception("The log has no file", failure);
    }
    return engine::Log::Written().Subscribe([sink, echo](const engine::LogLine& line) {
        const std::string text = Prefixes.at(static_cast<std::size_t>(line.level)) + std::string(line.text) + '\n';
        if (echo == ELogEcho::Faults && line.level != engine::ELogLevel::Information && !engine::Log::IsEnabled())
            std::fputs(text.c_str(), stderr);
        const std::scoped_lock lock(sink->mutex);
        if (sink->stream.tellp() < LargestSize)
            sink->stream << text << std::flush;
    });
}

}
