/*
 * Describes one mail with its text, its read and rewarded flags, its end time and the items it
 * brings.
 */
#pragma once

#include "engine/DateTime.h"
#include "gamedesign/tables/Mail_Template_Table.h"
#include "resources/items/PureItemData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

struct UserMailData
{
    std::int64_t PostUID = 0;
    EPostType PostType = EPostType::None;
    std::string Title;
    std::string Message;
    bool IsRead = false;
    bool IsRewarded = false;
    engine::DateTime EndTime;
    PureItemList RewardInfo;
};

}
