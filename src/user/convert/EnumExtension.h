#pragma once

#include "gamedesign/tables/BossChallengeTierTable.h"
#include "gamedesign/tables/EActorStatusType.h"

#include <string_view>

namespace Tarnwick::EnumExtension {

// The text keys of the lines in a ranking list that divide the ranks by what becomes of their players.
struct RankLineKeywords
{
    std::string_view tierUp;
    std::string_view tierKeep;
    std::string_view tierDown;
};

// The battle counts the same statistics as the design rows.
constexpr EActorStatusType GetActorStatus(EActorStatusType type)
{
    return type;
}

RankLineKeywords GetKeyword(EEndRankCheckType type);

}
