/*
 * Defines the row that ties a help topic to its title and page template.
 */
#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// Values count up from None at 0, so a topic put in the middle renumbers those after it.
ENGINE_ENUM(EHelpCenter, std::int32_t, "Tarnwick.EHelpCenter", None, Equip, Summon, Merge, Patrol, Core, Character,
            EventDungeon, BossChallenge, GoldRush, Defence, CandyDrop, NormalRoulette);

}

// The pages of the help centre.
struct HelpCenterTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(HelpCenterTable);

    Tarnwick::EHelpCenter type{};
    std::string titleName;
    std::string templateName;
};
ENGINE_RECORD(HelpCenterTable);
