/*
 * Defines the mail record carried by CNotifyPostInfo, with its attached rewards held as
 * CNotifyItemInfo entries.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "gamedesign/tables/Mail_Template_Table.h"
#include "net/packets/ItemRecords.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick::Shared {

ENGINE_ENUM(ERestorePostMsgType, std::uint8_t, "Tarnwick.Shared.ERestorePostMsgType", None, Shop, Character);

struct CPostInfo
{
    std::int64_t PostID = 0;
    EPostType PostType{};
    std::string Title;
    std::string Message;
    /* Reading and claiming are tracked by separate flags, so a mail can be read while its reward
       is still unclaimed. */
    bool IsRead = false;
    bool IsRewarded = false;
    /* Empty when the mail holds no expiry time, so check it before comparing dates. */
    std::optional<engine::DateTime> ExpiredTime;
    std::vector<CNotifyItemInfo> RewardInfo;
};
ENGINE_RECORD(CPostInfo);

struct CRestorePostMsg
{
    ERestorePostMsgType Type{};
    std::int32_t ID = 0;
};

}
