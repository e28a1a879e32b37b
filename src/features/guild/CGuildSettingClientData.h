#pragma once

#include "resources/ELaunguageType.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// What the leader chooses for the guild, when founding it and later.
struct CGuildSettingClientData
{
    std::int32_t guildID = 0; // 0: to be founded
    std::int32_t emblemID = 0;
    std::int32_t emblemBGID = 0;
    std::string guildName;
    bool isFreeJoin = true;       // nobody has to accept who joins
    std::int16_t demandStage = 0; // 0: none
    ELaunguageType selectLanguageType{};
    std::string guildNotice;
};

}
