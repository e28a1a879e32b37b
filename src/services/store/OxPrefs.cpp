/*
 * Stores described values in the encrypted preferences as Base64 text of an NRBF stream, and keeps
 * the decoded values in g_memory beside them. GetObject calls Read only when the memory has
 * nothing for the key; Keep calls Write and then replaces the remembered value.
 */
#include "services/store/OxPrefs.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/formats/Base64.h"
#include "engine/formats/Nrbf.h"
#include "kit/core/ObjectMemory.h"

#include <optional>
#include <vector>

namespace Tarnwick {

namespace {

engine::Global<CorvexSDK::ObjectMemory> g_memory;

bool IsAbsent(const engine::ValueType& type, const void* value)
{
    const engine::RecordType* concrete = nullptr;
    // A null owned pointer or an empty optional counts as absent; a type that is neither never
    // does.
    return (type.owned != nullptr && type.owned->get(value, concrete) == nullptr) ||
           (type.optional != nullptr && type.optional->get(value) == nullptr);
}

}

bool OxPrefs::HasKey(std::string_view key)
{
    return engine::Preferences::Encrypted().Has(key);
}

void OxPrefs::DeleteAll()
{
    engine::Preferences& preferences = engine::Preferences::Encrypted();
    preferences.DeleteAll();
    preferences.Save();
    g_memory->Clear();
}

std::any& OxPrefs::Remembered(std::string_view key)
{
    return g_memory->At(key);
}

bool OxPrefs::Read(std::string_view key, const engine::ValueType& type, void* value)
{
    const auto text = engine::Preferences::Encrypted().Get<std::optional<std::string>>(key, std::nullopt);
    const std::optional<std::vector<std::uint8_t>> stream = text ? engine::FromBase64(*text) : std::nullopt;
    if (!stream)
        return false;
    try {
        // A throw can leave the value half filled, which is why GetObject resets it when Read
        // returns false.
        engine::ReadNrbfValue(*stream, type, value);
        return true;
    } catch (const std::exception& exception) {
        engine::Log::Exception("The preference " + std::string(key) + " cannot be read", exception);
        return false;
    }
}

void OxPrefs::Write(std::string_view key, const engine::ValueType& type, const void* value)
{
    std::optional<std::string> text;
    if (!IsAbsent(type, value)) {
        try {
            text = engine::ToBase64(engine::WriteNrbfValue(type, value));
        } catch (const std::exception& exception) {
            engine::Log::Exception("The preference " + std::string(key) + " cannot be stored", exception);
        }
    }
    // Also reached with an empty optional, when the value is absent or its encoding threw. Saving
    // is left to SetObject.
    engine::Preferences::Encrypted().Set(key, std::move(text));
}

}
