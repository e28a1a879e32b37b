#pragma once

#include "engine/DateTime.h"

#include <concepts>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

// "No text" is a value of its own, distinct from an empty text.
using PreferenceValue = std::variant<bool, std::int32_t, std::int64_t, float, std::optional<std::string>, DateTime>;

template <class T>
concept PreferenceType =
    std::same_as<T, bool> || std::same_as<T, std::int32_t> || std::same_as<T, std::int64_t> || std::same_as<T, float> ||
    std::same_as<T, std::optional<std::string>> || std::same_as<T, DateTime>;

// Small values under text keys that survive restarts. Changes reach the device with Save. For the main thread.
class Preferences
{
public:
    Preferences(Preferences&&) noexcept;
    ~Preferences();

    // A readable file, and one that only this device can read.
    static Preferences& Plain();
    static Preferences& Encrypted();

    bool Has(std::string_view key) const;
    // The default when the key is absent or holds a value of another kind.
    template <PreferenceType T>
    T Get(std::string_view key, T defaultValue) const
    {
        const PreferenceValue* value = Find(key);
        const T* typed = value != nullptr ? std::get_if<T>(value) : nullptr;
        return typed != nullptr ? *typed : defaultValue;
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
    // A failure is logged, and leaves what was stored before.
    void Save();

private:
    class IFile;
    explicit Preferences(std::unique_ptr<IFile> file);

    const PreferenceValue* Find(std::string_view key) const;
    void Write(std::string_view key, PreferenceValue value);

    std::unique_ptr<IFile> m_file;
    std::map<std::string, PreferenceValue, std::less<>> m_values;
};

}
