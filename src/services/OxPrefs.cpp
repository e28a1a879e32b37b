/*
 * Reads and writes the encrypted preferences, saving after each write. Plain values go straight
 * through, while described objects are serialised, turned into Base64 and stored as text by Write,
 * and Read takes the same way back. The header's GetObject and SetObject add a memory of live
 * instances, kept here by key until the next scene load. The plain setters do not touch that
 * memory, so a key should be used either with them or with the object calls, not with both.
 */
#include "services/OxPrefs.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "engine/formats/Base64.h"
#include "engine/formats/Nrbf.h"
#include "engine/scene/SceneManager.h"

#include <map>
#include <optional>
#include <vector>

namespace Tarnwick {

namespace {

struct Memory
{
    std::map<std::string, std::any, std::less<>> objects;
    // Captures this, so a Memory must stay where it was made. Declared after objects, the
    // subscription is destroyed first and cannot call back into a dead map.
    engine::Subscription sceneLoaded =
        engine::SceneManager::SceneLoaded().Subscribe([this](const std::string&) { objects.clear(); });
};
engine::Global<Memory> g_memory;

template <class T>
void SetAndSave(std::string_view key, T value)
{
    engine::Preferences& preferences = engine::Preferences::Encrypted();
    preferences.Set(key, std::move(value));
    preferences.Save();
}

// True for an empty owning pointer or an empty optional. The concrete type is an output that get
// asks for and that is not needed here.
bool IsAbsent(const engine::ValueType& type, const void* value)
{
    const engine::RecordType* concrete = nullptr;
    return (type.owned != nullptr && type.owned->get(value, concrete) == nullptr) ||
           (type.optional != nullptr && type.optional->get(value) == nullptr);
}

}

bool OxPrefs::GetBool(std::string_view key, bool defaultValue)
{
    return engine::Preferences::Encrypted().Get(key, defaultValue);
}

std::int32_t OxPrefs::GetInt(std::string_view key, std::int32_t defaultValue)
{
    return engine::Preferences::Encrypted().Get(key, defaultValue);
}

std::int64_t OxPrefs::GetLong(std::string_view key, std::int64_t defaultValue)
{
    return engine::Preferences::Encrypted().Get(key, defaultValue);
}

float OxPrefs::GetFloat(std::string_view key, float defaultValue)
{
    return engine::Preferences::Encrypted().Get(key, defaultValue);
}

std::string OxPrefs::GetString(std::string_view key, std::string_view defaultValue)
{
    return engine::Preferences::Encrypted().GetText(key, defaultValue);
}

engine::DateTime OxPrefs::GetDateTime(std::string_view key, engine::DateTime defaultValue)
{
    return engine::Preferences::Encrypted().Get(key, defaultValue);
}

void OxPrefs::SetBool(std::string_view key, bool value)
{
    SetAndSave(key, value);
}

void OxPrefs::SetInt(std::string_view key, std::int32_t value)
{
    SetAndSave(key, value);
}

void OxPrefs::SetLong(std::string_view key, std::int64_t value)
{
    SetAndSave(key, value);
}

void OxPrefs::SetFloat(std::string_view key, float value)
{
    SetAndSave(key, value);
}

void OxPrefs::SetString(std::string_view key, std::string_view value)
{
    // Stored as an optional string, the same type that Write stores and Read asks for.
    SetAndSave(key, std::optional(std::string(value)));
}

void OxPrefs::SetDateTime(std::string_view key, engine::DateTime value)
{
    SetAndSave(key, value);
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
    g_memory->objects.clear();
}

// A new key gets an empty std::any, which GetObject takes as not read yet. The reference must not
// be kept over a scene load, which clears the map.
std::any& OxPrefs::Remembered(std::string_view key)
{
    return g_memory->objects[std::string(key)];
}

bool OxPrefs::Read(std::string_view key, const engine::ValueType& type, void* value)
{
    const auto text = engine::Preferences::Encrypted().Get<std::optional<std::string>>(key, std::nullopt);
    const std::optional<std::vector<std::uint8_t>> stream = text ? engine::FromBase64(*text) : std::nullopt;
    // Covers an absent key, a stored empty optional and text that does not decode.
    if (!stream)
        return false;
    try {
        engine::ReadNrbfValue(*stream, type, value);
        return true;
    } catch (const std::exception& exception) {
        engine::Log::Exception("The preference " + std::string(key) + " cannot be read", exception);
        // The value may be partly filled by now, which is why GetObject replaces it with an empty
        // one on false.
        return false;
    }
}

void OxPrefs::Write(std::string_view key, const engine::ValueType& type, const void* value)
{
    // Stays empty for an absent value and after a failed serialisation; either way it replaces
    // what was stored before.
    std::optional<std::string> text;
    if (!IsAbsent(type, value)) {
        try {
            text = engine::ToBase64(engine::WriteNrbfValue(type, value));
        } catch (const std::exception& exception) {
            engine::Log::Exception("The preference " + std::string(key) + " cannot be stored", exception);
        }
    }
    SetAndSave(key, std::move(text));
}

}
