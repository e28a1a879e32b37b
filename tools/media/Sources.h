#pragma once

#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Json.h"

#include <filesystem>
#include <string>

namespace media {

// Does the work, and puts the place before the text of an Error that it throws.
auto At(const std::string& place, const auto& work)
{
    try {
        return work();
    } catch (const engine::Error& error) {
        throw engine::Error(place + ": " + error.what());
    }
}

// A record that somebody wrote by hand, where a misspelt member is an Error.
template <class T>
T ReadSource(const std::filesystem::path& file)
{
    T source;
    engine::ReadJson(engine::ReadTextFile(file), engine::RecordOf<T>(), &source,
                     {.unknownMember = [](const engine::RecordType&, std::string_view member) {
                         throw engine::Error("there is no member \"" + std::string(member) + "\"");
                     }});
    return source;
}

}
