#pragma once

#include "engine/Record.h"

#include <any>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

namespace CorvexSDK {

// Values of any described type in the device's plain preferences: numbers, texts and records. What was saved or loaded
// since the last scene load is answered from memory. Reading another type than was saved throws.
class SavedPrefsEx
{
public:
    static void SetInt(std::string_view key, std::int32_t value) { Save(key, value); }
    static void SetFloat(std::string_view key, float value) { Save(key, value); }
    static void SetString(std::string_view key, std::string value) { Save(key, std::move(value)); }
    static std::int32_t GetInt(std::string_view key, std::int32_t defaultValue) { return Load(key, defaultValue); }
    static float GetFloat(std::string_view key, float defaultValue) { return Load(key, defaultValue); }
    static std::string GetString(std::string_view key, std::string defaultValue)
    {
        return Load(key, std::move(defaultValue));
    }

    template <class T>
    static void Save(std::string_view key, T value)
    {
        std::any& remembered = Remembered(key);
        remembered = std::move(value);
        Write(key, engine::ValueTypeOf<T>(), std::any_cast<T>(&remembered));
    }
    // The default, which is saved then, when the key is absent.
    template <class T>
    static T Load(std::string_view key, T defaultValue)
    {
        if (!HasKey(key))
            Save(key, std::move(defaultValue));
        std::any& remembered = Remembered(key);
        if (!remembered.has_value()) {
            T value{};
            Read(key, engine::ValueTypeOf<T>(), &value);
            remembered = std::move(value);
        }
        return std::any_cast<T>(remembered);
    }

    static bool HasKey(std::string_view key);
    static void DeleteKey(std::string_view key);
    // Takes away all plain preferences, also those of others.
    static void DeleteAll();
    static void Save();
    // Forgets what is in memory.
    static void Release();

private:
    static std::any& Remembered(std::string_view key);
    static void Write(std::string_view key, const engine::ValueType& type, const void* value);
    static void Read(std::string_view key, const engine::ValueType& type, void* value);
};

namespace Legacy {

using CorvexSDK::SavedPrefsEx;

}

}
