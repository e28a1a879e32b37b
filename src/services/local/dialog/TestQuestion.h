#pragma once

#include "services/local/StandInSettings.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Tarnwick {

// What a stand-in shows in place of a provider's own screen. The keys are those of TestService.json among the texts.
struct TestQuestion
{
    std::string_view icon; // a sprite's address
    std::string_view headingKey;
    std::string_view messageKey;
    std::string subject;              // shown as it is, if at all
    std::string detail;               // shown as it is, if at all
    std::optional<std::string> input; // what a text field begins with; it cannot be accepted empty

    // A button for each that is not empty.
    std::string_view acceptKey;
    std::string_view refuseKey;
    std::string_view leaveKey;

    double acceptsAfterSeconds = 0; // real time, shown by a gauge; 0: never by itself
    std::function<void()> onAccept; // if set, accepting calls it and the dialog stays
};

struct TestReply
{
    ETestAnswer answer = ETestAnswer::Leave; // never Ask
    std::string input;
};

}
