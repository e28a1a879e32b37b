#pragma once

#include "engine/Enumeration.h"
#include "resources/ELaunguageType.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Tarnwick {

// PreGame: only the texts that ship with the program. OnGame: the downloaded ones.
ENGINE_ENUM(AppMode, std::int32_t, "Tarnwick.AppMode", PreGame, OnGame, Editor);

// The game's texts in the player's language.
class ITextHandler
{
public:
    virtual ~ITextHandler() = default;

    virtual void Init(AppMode mode) = 0;
    // Keys stand in square brackets; any other text, and a key without a phrase, comes back as it is.
    virtual std::string GetText(std::string_view key) = 0;
    virtual void SetLocale(ELaunguageType language) = 0;
    virtual ELaunguageType GetLocale() = 0;
};

}
