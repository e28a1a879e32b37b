/*
 * Defines the kinds of points and the hints on where to get them, and the row that joins one of
 * each with its display texts.
 */
#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EPointType, std::uint8_t, "Tarnwick.EPointType", None, AccountExp, DailyQuest, WeeklyQuest, HotPackage,
            PassPoint, MiragePoint, EventGamePoint, RouletteTurnPoint, GuildPoint);
// AccountExp comes third here but second in EPointType, so convert between the two enums by name,
// not by number. The underlying types differ as well: four bytes here, one there.
ENGINE_ENUM(EItemExperienceGuide, std::int32_t, "Tarnwick.EItemExperienceGuide", None, GoodsInventory, AccountExp,
            Stamina, Gem, Gold, QuestProgress, BattlePass, EventCoin, GuildCoin, EventPoint, EventCurrency, EventTicket,
            RouletteBonus, EventPass);

}

// Points that the player collects.
struct PointTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(PointTable);

    Tarnwick::EPointType type{};
    std::string name;
    std::string icon;
    std::string description;
    std::int32_t grade = 0;
    Tarnwick::EItemExperienceGuide experienceGuideType{}; // tells where to get them
    std::int32_t experienceGuideValue = 0;
};
ENGINE_RECORD(PointTable);
