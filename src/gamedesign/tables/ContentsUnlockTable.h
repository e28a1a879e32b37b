#pragma once

#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

// When the contents of the lobby unlock. The columns named "review" replace the others while the server group is
// Review.
struct ContentsUnlockTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ContentsUnlockTable);

    Tarnwick::EContentsType contentsType{};
    std::string name;
    std::string description;
    std::string icon;
    Tarnwick::EConditionType conditionType{};
    std::int32_t value = 0;
    bool isNoticeUnlock = false; // the unlock is announced
    Tarnwick::EConditionType reviewConditionType{};
    std::int32_t reviewValue = 0;
    bool isReviewNoticeUnlock = false;
};
ENGINE_RECORD(ContentsUnlockTable);
