#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <string>

// Words that names must not hold, one per language and row.
struct StringFilterTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(StringFilterTable);

    std::string KO;
    std::string EN;
    std::string JA;
    std::string ZH;
    std::string DE;
    std::string ES;
    std::string FR;
    std::string IT;
    std::string PT;
    std::string RU;
    std::string TR;
    std::string HI;
};
ENGINE_RECORD(StringFilterTable);
