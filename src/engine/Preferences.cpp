#include "engine/Preferences.h"

#include "engine/Cryptography.h"
#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/formats/ProtocolBuffers.h"

#include <algorithm>
#include <bit>
#include <vector>

namespace engine {

namespace {

struct StoredPreference
{
    std::string key;
    std::int32_t kind = 0;         // index in PreferenceValue
    std::int64_t number = 0;       // a float's bits, a time's ticks
    std::vector<std::string> text; // none or one
};
ENGINE_RECORD(StoredPreference);

struct StoredPreferences
{
    std::vector<StoredPreference> values;
};
ENGINE_RECORD(StoredPreferences);

ENGINE_DESCRIBE(StoredPreference, "StoredPreference")
{
    ENGINE_MEMBERS(key, kind, number, text);
}

ENGINE_DESCRIBE(StoredPreferences, "StoredPreferences")
{
    ENGINE_MEMBERS(values);
}

struct ToStored
{
    StoredPreference& stored;

    void operator()(float value) const { stored.number = std::bit_cast<std::int32_t>(value); }
    void operator()(DateTime value) const { stored.number = value.Ticks(); }
    void operator()(const std::optional<std::string>& value) const
    {
        if (value)
            stored.text.push_back(*value);
    }
    void operator()(std::integral auto value) const { stored.number = value; }
};

template <std::size_t Kind = 0>
PreferenceValue FromStored(StoredPreference& stored)
{
    if constexpr (Kind == std::variant_size_v<PreferenceValue>) {
        throw Error("it holds a value of an unknown kind");
    } else {
        if (stored.kind != static_cast<std::int32_t>(Kind))
            return FromStored<Kind + 1>(stored);
        using T = std::variant_alternative_t<Kind, PreferenceValue>;
        if constexpr (std::same_as<T, std::optional<std::string>>)
            return stored.text.empty() ? T() : T(std::move(stored.text.front()));
        else if constexpr (std::same_as<T, float>)
            return std::bit_cast<float>(static_cast<std::int32_t>(stored.number));
        else
            return T(stored.number);
    }
}

SealKey ReadKey(const std::filesystem::path& file)
{
    const std::vector<std::uint8_t> bytes = ReadFile(file);
    SealKey key;
    if (bytes.size() != key.size())
        throw Error(file.string() + " is no key");
    std::ranges::copy(bytes, key.begin());
    return key;
}

SealKey ReadOrMakeKey(const std::filesystem::path& file)
{
    if (FileExists(file)) {
        try {
            return ReadKey(file);
        } catch (const Error& error) {
            Log::Exception("A new key takes the place of " + SetFileAside(file).string(), error);
        }
    }
    SealKey key;
    FillRandomly(key);
    ReplaceFile(file, key, EFileReader::Owner);
    return key;
}

struct PlainStore : Preferences
{
    PlainStore() : Preferences(Device::Facts().dataFolder / "preferences") {}
};

struct EncryptedStore : Preferences
{
    EncryptedStore() : Preferences(Device::Facts().dataFolder / "preferences.sealed", Device::Facts().PreferencesKey())
    {
    }
};

Global<PlainStore> plain;
Global<EncryptedStore> encrypted;

}

Preferences& Preferences::Plain()
{
    return *plain;
}

Preferences& Preferences::Encrypted()
{
    return *encrypted;
}

Preferences::Preferences(std::filesystem::path file, std::filesystem::path keyFile)
    : m_file(std::move(file)), m_keyFile(std::move(keyFile))
{
    if (!FileExists(m_file))
        return;
    try {
        Load();
    } catch (const std::exception& exception) {
        m_values.clear();
        Log::Error("The preferences " + m_file.string() + " cannot be read and are now " +
                   SetFileAside(m_file).string() + ": " + exception.what());
    }
}

void Preferences::Load()
{
    std::vector<std::uint8_t> bytes = ReadFile(m_file);
    if (!m_keyFile.empty()) {
        std::optional<std::vector<std::uint8_t>> unsealed = Unseal(ReadKey(m_keyFile), bytes);
        if (!unsealed)
            throw Error("it is damaged or was written with another key");
        bytes = std::move(*unsealed);
    }
    for (StoredPreference& stored : ReadMessage<StoredPreferences>(bytes).values) {
        PreferenceValue value = FromStored(stored);
        m_values.insert_or_assign(std::move(stored.key), std::move(value));
    }
}

void Preferences::Save()
{
    if (m_isSaved)
        return;
    StoredPreferences stored;
    for (const auto& [key, value] : m_values) {
        StoredPreference& entry = stored.values.emplace_back(key, static_cast<std::int32_t>(value.index()));
        std::visit(ToStored{entry}, value);
    }
    try {
        std::vector<std::uint8_t> bytes = WriteMessage(stored);
        if (!m_keyFile.empty())
            bytes = Seal(ReadOrMakeKey(m_keyFile), bytes);
        ReplaceFile(m_file, bytes, EFileReader::Owner);
        m_isSaved = true;
    } catch (const Error& error) {
        Log::Exception("Preferences are not saved", error);
    }
}

std::string Preferences::GetText(std::string_view key, std::string_view defaultValue) const
{
    return Get(key, std::optional<std::string>(defaultValue)).value_or(std::string());
}

void Preferences::SetText(std::string_view key, std::string_view value)
{
    Set(key, std::optional<std::string>(value));
}

void Preferences::Write(std::string_view key, PreferenceValue value)
{
    const auto [entry, isNew] = m_values.try_emplace(std::string(key));
    if (!isNew && entry->second == value)
        return;
    entry->second = std::move(value);
    m_isSaved = false;
}

void Preferences::Delete(std::string_view key)
{
    if (const auto found = m_values.find(key); found != m_values.end()) {
        m_values.erase(found);
        m_isSaved = false;
    }
}

void Preferences::DeleteAll()
{
    m_isSaved = m_isSaved && m_values.empty();
    m_values.clear();
}

}
