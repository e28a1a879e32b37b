#pragma once

#include "engine/Event.h"

#include <exception>
#include <string_view>

namespace engine {

enum class ELogLevel : std::uint8_t
{
    Information,
    Warning,
    Error,
    Exception
};

struct LogLine
{
    ELogLevel level;
    std::string_view text;
};

// The process log. Lines go to the error output; any thread may write.
class Log
{
public:
    static void Information(std::string_view text);
    static void Warning(std::string_view text);
    // Not if the same text has been warned of this way before: for faults of the content that many objects share.
    static void WarningOnce(std::string_view text);
    static void Error(std::string_view text);
    static void Exception(std::string_view context, const std::exception& exception);
    // The exception being handled; call it inside a catch block.
    static void CurrentException(std::string_view context);

    // Silences the output. Listeners still hear every line.
    static void SetEnabled(bool enabled);
    static bool IsEnabled();
    static Event<const LogLine&>& Written();

private:
    static void Write(ELogLevel level, std::string_view text);
};

}
