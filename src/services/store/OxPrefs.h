#pragma once

#include "engine/Preferences.h"
#include "engine/Record.h"

#include <any>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace Tarnwick {

// The way to the device's encrypted preferences. Each write is on the device at once, so none belongs into a frame
// loop. For the main thread.
class OxPrefs
{
public:
    static bool GetBool(std::string_view key, bool defaultValue) { return Get(key, defaultValue); }
    static std::int32_t GetInt(std::string_view key, std::int32_t defaultValue) { return Get(key, defaultValue); }
    static std::int64_t GetLong(std::string_view key, std::int64_t defaultValue) { return Get(key, defaultValue); }
    static float GetFloat(std::string_view key, float defaultValue) { return Get(key, defaultValue); }
    static std::string GetString(std::string_view key, std::string_view defaultValue)
    {
        return engine::Preferences::Encrypted().GetText(key, defaultValue);
    }
    static engine::DateTime GetDateTime(std::string_view key, engine::DateTime defaultValue)
    {
        return Get(key, defaultValue);
    }

    static void SetBool(std::string_view key, bool value) { Set(key, value); }
    static void SetInt(std::string_view key, std::int32_t value) { Set(key, value); }
    static void SetLong(std::string_view key, std::int64_t value) { Set(key, value); }
    static void SetFloat(std::string_view key, float value) { Set(key, value); }
    static void SetString(std::string_view key, std::string_view value) { Set(key, std::optional(std::string(value))); }
    static void SetDateTime(std::string_view key, engine::DateTime value) { Set(key, value); }

    // Any described value: an enumeration, a list, or a std::shared_ptr to a record. Reads between two scene loads
    // answer the same instance. An absent key gets the default as its value, which reaches the device with the next
    // write. What cannot be read is the empty value; another type than was written throws.
    template <class T>
    static T GetObject(std::string_view key, T defaultValue)
    {
        if (!HasKey(key))
            Keep(key, std::move(defaultValue));
        std::any& remembered = Remembered(key);
        if (!remembered.has_value()) {
            T value{};
            if (!Read(key, engine::ValueTypeOf<T>(), &value))
                value = T{};
            remembered = std::move(value);
        }
        return std::any_cast<T>(remembered);
    }
    template <class T>
    static void SetObject(std::string_view key, T value)
    {
        Keep(key, std::move(value));
        engine::Preferences::Encrypted().Save();
    }

    static bool HasKey(std::string_view key);
    static void DeleteAll();

private:
    template <class T>
    static T Get(std::string_view key, T defaultValue)
    {
        return engine::Preferences::Encrypted().Get(key, defaultValue);
    }
    template <class T>
    static void Set(std::string_view key, T value)
    {
        engine::Preferences& preferences = engine::Preferences::Encrypted();
        preferences.Set(key, std::move(value));
        preferences.Save();
    }

    // Until the next write, in this run only.
    template <class T>
    static void Keep(std::string_view key, T value)
    {
        Write(key, engine::ValueTypeOf<T>(), &value);
        Remembered(key) = std::move(value);
    }

    static std::any& Remembered(std::string_view key);
    static bool Read(std::string_view key, const engine::ValueType& type, void* value);
    static void Write(std::string_view key, const engine::ValueType& type, const void* value);
};

}
