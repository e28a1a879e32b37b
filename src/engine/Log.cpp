/*
 * Writes log lines to the error output and hands them to listeners. The public methods for logging
 * meet in Write. The switch and the texts already warned of live in a Global, so ResetGlobals sets
 * them back, while the event for listeners stays.
 */
#include "engine/Log.h"

#include "engine/Global.h"

#include <atomic>
#include <cstdio>
#include <mutex>
#include <set>
#include <string>

namespace engine {

namespace {

struct LogState
{
    std::atomic<bool> enabled = true;
    std::mutex warnedMutex;
    std::set<std::string> warned;
};

Global<LogState> s_log;

// Indexed by ELogLevel, so the order must match the enumerators.
constexpr const char* Prefixes[] = {"", "Warning: ", "Error: ", "Exception: "};

}

void Log::Information(std::string_view text)
{
    Write(ELogLevel::Information, text);
}

void Log::Warning(std::string_view text)
{
    Write(ELogLevel::Warning, text);
}

void Log::WarningOnce(std::string_view text)
{
    std::unique_lock lock(s_log->warnedMutex);
    const bool isNew = s_log->warned.emplace(text).second;
    // Freed before the warning goes out: a listener that calls WarningOnce itself would otherwise
    // block on this mutex.
    lock.unlock();
    if (isNew)
        Warning(text);
}

void Log::Error(std::string_view text)
{
    Write(ELogLevel::Error, text);
}

void Log::Exception(std::string_view context, const std::exception& exception)
{
    Write(ELogLevel::Exception, std::string(context) + ": " + exception.what());
}

void Log::CurrentException(std::string_view context)
{
    try {
        // Rethrown to learn its type; with no exception being handled, this would terminate the
        // program.
        throw;
    } catch (const std::exception& exception) {
        Exception(context, exception);
    } catch (...) {
        Write(ELogLevel::Exception, std::string(context) + ": unknown exception");
    }
}

void Log::SetEnabled(bool enabled)
{
    s_log->enabled = enabled;
}

bool Log::IsEnabled()
{
    return s_log->enabled;
}

Event<const LogLine&>& Log::Written()
{
    // Never ends: what is logged while the globals are reset, or the process exits, is heard too.
    static auto& written = *new Event<const LogLine&>();
    return written;
}

void Log::Write(ELogLevel level, std::string_view text)
{
    if (s_log->enabled) {
        // Put together first and written in one call, so that lines from several threads do not
        // mix.
        const std::string line = Prefixes[static_cast<int>(level)] + std::string(text) + '\n';
        std::fwrite(line.data(), 1, line.size(), stderr);
    }
    // Listeners get the text without prefix, as a view they must copy to keep beyond the call.
    Written().Raise({level, text});
}

}
