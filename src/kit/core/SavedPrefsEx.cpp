/*
 * Stores a value in the plain preferences as the Base64 text of an NRBF stream, and keeps it in
 * g_memory as well. Save fills the memory first and then calls Write; Load calls Read when the
 * memory has no value for an existing key. Deleting clears both places.
 */
#include "kit/core/SavedPrefsEx.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Preferences.h"
#include "engine/formats/Base64.h"
#include "engine/formats/Nrbf.h"
#include "kit/core/ObjectMemory.h"

#include <optional>

namespace CorvexSDK {

namespace {

engine::Global<ObjectMemory> g_memory;

}

std::any& SavedPrefsEx::Remembered(std::string_view key)
{
    return g_memory->At(key);
}

void SavedPrefsEx::Write(std::string_view key, const engine::ValueType& type, const void* value)
{
    engine::Preferences& preferences = engine::Preferences::Plain();
    preferences.SetText(key, engine::ToBase64(engine::WriteNrbfValue(type, value)));
    // Follows each write, so that a caller need not call Save() after setting a value.
    preferences.Save();
}

void SavedPrefsEx::Read(std::string_view key, const engine::ValueType& type, void* value)
{
    const auto text = engine::Preferences::Plain().Get<std::optional<std::string>>(key, std::nullopt);
    // The value stays as the caller made it.
    if (!text)
        return;
    const std::optional<std::vector<std::uint8_t>> stream = engine::FromBase64(*text);
    if (!stream)
        throw engine::Error("The preference " + std::string(key) + " is no Base64 text");
    engine::ReadNrbfValue(*stream, type, value);
}

bool SavedPrefsEx::HasKey(std::string_view key)
{
    return engine::Preferences::Plain().Has(key);
}

void SavedPrefsEx::DeleteKey(std::string_view key)
{
    engine::Preferences::Plain().Delete(key);
    // Empties the slot but leaves it in the map; Load takes an empty slot as not remembered and
    // reads again.
    Remembered(key).reset();
}

void SavedPrefsEx::DeleteAll()
{
    engine::Preferences::Plain().DeleteAll();
    Release();
}

void SavedPrefsEx::Save()
{
    engine::Preferences::Plain().Save();
}

void SavedPrefsEx::Release()
{
    g_memory->Clear();
}

}
