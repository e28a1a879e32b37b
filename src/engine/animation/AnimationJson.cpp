/*
 * Checks what is read from JSON and gives errors their place: each ReadMembers on the way out adds
 * its member's name.
 */
#include "engine/animation/AnimationJson.h"

#include <cmath>

namespace engine {

void ReadMembers(const JsonValue& object, FunctionRef<void(std::string_view name, JsonValue value)> read)
{
    if (!object.IsObject())
        throw Error("expected an object");
    object.ForEachMember([read](std::string_view name, JsonValue value) {
        try {
            read(name, value);
        } catch (const Error& error) {
            // Nested calls build up a path, like "tracks": "Arm": "scale.w": there is no such
            // axis.
            throw Error('"' + std::string(name) + "\": " + error.what());
        }
    });
}

float ReadNumber(std::string_view text)
{
    const auto number = ReadJson<float>(text);
    // Written as a negation so that NaN fails too.
    if (!(std::abs(number) <= 1e6f))
        throw Error("a number must lie within a million");
    return number;
}

float ReadSeconds(std::string_view text)
{
    const float seconds = ReadNumber(text);
    if (seconds < 0)
        throw Error("a time must not be negative");
    return seconds;
}

}
