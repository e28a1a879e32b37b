#pragma once

#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/formats/Json.h"

#include <filesystem>
#include <string>
#include <string_view>
#include <utility>

namespace Tarnwick {

// What a stand-in remembers between runs: one record as JSON in the data folder, which only its owner may read. A file
// that the system cannot read or write throws Error.
template <class Record>
class StandInFile
{
public:
    explicit StandInFile(std::string_view name) : m_path(engine::Device::Facts().dataFolder / "services" / name) {}

    // A missing file reads as the default, and so does a damaged one, which is set aside.
    Record Read() const
    {
        if (!engine::FileExists(m_path))
            return {};
        const std::string text = engine::ReadTextFile(m_path);
        try {
            return engine::ReadJson<Record>(text);
        } catch (const engine::Error&) { // may quote a secret
            m_setAside = engine::SetFileAside(m_path);
            engine::Log::Warning(m_path.string() + " is damaged; it is kept as " + m_setAside.string());
            return {};
        }
    }
    // Where the last damaged file is kept, once; empty when there was none.
    std::filesystem::path TakeSetAside() const { return std::exchange(m_setAside, {}); }

    void Write(const Record& record) const
    {
        engine::ReplaceFile(m_path, engine::WriteJson(record), engine::EFileReader::Owner);
    }

private:
    std::filesystem::path m_path;
    mutable std::filesystem::path m_setAside;
};

}
