#pragma once

#include "engine/Error.h"
#include "engine/formats/Json.h"

// What the readers of clips and controllers share. All throw Error.

namespace engine {

// Of an object. A failure gets the member's name in front, so that nested calls name the whole place.
void ReadMembers(const JsonValue& object, FunctionRef<void(std::string_view name, JsonValue value)> read);
// So small that no sum or product of a curve overflows.
float ReadNumber(std::string_view text);
float ReadSeconds(std::string_view text);

}
