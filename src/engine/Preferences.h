#pragma once

#include "engine/DateTime.h"

#include <concepts>
#include <cstdint>
#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>

namespace engine {

// "No text" is a value of its own, distinct from an empty text. New kinds go to the end: files hold their number.
using PreferenceValue = std::variant<bool, std::int32_t, std::int64_t, float, std::optional<std::string>, DateTime>;

template <class T>
concept PreferenceType =
    std::same_as<T, bool> || std::same_as<T, std::int32_t> || std::same_as<T, std::int64_t> || std::same_as<T, float> ||
    std::same_as<T, std::optional<std::string>> || std::same_as<T, DateTime>;

// Small values under text keys that survive restarts. Changes reach the device with Save. For the main thread.
class Preferences
{
public:
    // The two stores of the program, in the device's data folder; the second can be read on this device only.
    static Preferences& Plain();
    static Preferences& Encrypted();

    // With a key file, which is made when needed, the store is encrypted. A file that cannot be read is kept under
    // another name, and the store starts empty.
    explicit Preferences(std::filesystem::path file, std::filesystem::path keyFile = {});

    bool Has(std::string_view key) const { return m_values.contains(key); }
    // The default when the key is absent or holds a value of another kind.
    template <PreferenceType T>
    T Get(std::string_view key, T defaultValue) const
    {
        const auto found = m_values.find(key);
        const T* value = found != m_values.end() ? std::get_if<T>(&found->second) : nullptr;
        return value != nullptr ? *value : std::move(defaultValue);
    }
    // "No text" reads as empty.
    std::string GetText(std::string_view key, std::string_view defaultValue = {}) const;

    template <PreferenceType T>
    void Set(std::string_view key, T value)
    {
        Write(key, PreferenceValue(std::in_place_type<T>, std::move(value)));
    }
    void SetText(std::string_view key, std::string_view value);

    void Delete(std::string_view key);
    void DeleteAll();
    // A failure is logged and leaves on the device what was there before.
    void Save();

private:
    void Write(std::string_view key, PreferenceValue value);
    void Load();

    std::filesystem::path m_file;
    std::filesystem::path m_keyFile;
    std::map<std::string, PreferenceValue, std::less<>> m_values;
    bool m_isSaved = true;
};

}
