#pragma once

#include "engine/Record.h"

#include <string>
#include <string_view>

// Refers to a passive as "type/subtype/ID". Type and subtype name the file that holds its definition, the ID its
// record there; two references are equal when their IDs are.
class PassiveID
{
public:
    PassiveID() = default;
    // What follows a third part is dropped.
    explicit PassiveID(std::string_view path);

    static const PassiveID Null;

    std::string Path;

    // Empty where the path has fewer parts.
    std::string_view Type() const { return Part(0); }
    std::string_view SubType() const { return Part(1); }
    std::string_view ID() const { return Part(2); }

private:
    std::string_view Part(int index) const;
};
ENGINE_RECORD(PassiveID);
