#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"

#include <any>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

namespace Tarnwick {

// The way to the device's encrypted preferences. Each write is on the device at once, so none belongs into a frame
// loop. For the main thread.
class OxPrefs
{
public:
    static bool GetBool(std::string_view key, bool defaultValue);
    static std::int32_t GetInt(std::string_view key, std::int32_t defaultValue);
    static std::int64_t GetLong(std::string_view key, std::int64_t defaultValue);
    static float GetFloat(std::string_view key, float defaultValue);
    static std::string GetString(std::string_view key, std::string_view defaultValue);
    static engine::DateTime GetDateTime(std::string_view key, engine::DateTime defaultValue);

    static void SetBool(std::string_view key, bool value);
    static void SetInt(std::string_view key, std::int32_t value);
    static void SetLong(std::string_view key, std::int64_t value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string_view value);
    static void SetDateTime(std::string_view key, engine::DateTime value);

    // Any described value: an enumeration, a list, or a std::shared_ptr to a record. Reads between two scene loads
    // answer the same instance. An absent key gets the default as its value. What cannot be read is the empty value;
    // another type than was written throws.
    template <class T>
    static T GetObject(std::string_view key, T defaultValue)
    {
        if (!HasKey(key))
            SetObject(key, std::move(defaultValue));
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
        Write(key, engine::ValueTypeOf<T>(), &value);
        Remembered(key) = std::move(value);
    }

    static bool HasKey(std::string_view key);
    static void DeleteAll();

private:
    static std::any& Remembered(std::string_view key);
    static bool Read(std::string_view key, const engine::ValueType& type, void* value);
    static void Write(std::string_view key, const engine::ValueType& type, const void* value);
};

}
