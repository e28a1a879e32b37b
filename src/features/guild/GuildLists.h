#pragma once

#include "engine/ui/LayoutRect.h"
#include "net/packets/GuildRecords.h"
#include "screens/core/lists/BaseScrollListSlotUI.h"

#include <cstdint>
#include <functional>
#include <utility>

// The entries of the guild screens' lists. Their actions are the view's: a list may outlive the model it was filled
// from.
namespace Tarnwick::UI {

// A guild that the player may ask to join.
struct CGuildInfoListData : BaseScrollListData
{
    using IsJoin = std::function<bool(std::int32_t guildID)>;
    using JoinAction = std::function<void(std::int32_t guildID, Shared::EGuildJoinType)>;
    using CancelAction = std::function<void(std::int32_t guildID, Shared::EGuildMemberClass)>;

    CGuildInfoListData(Shared::CGuildInfo guild, IsJoin isJoin, JoinAction join, CancelAction cancel)
        : guildInfo(std::move(guild)),
          IsJoinGuild(std::move(isJoin)),
          OnJoinGuild(std::move(join)),
          OnCancelJoinGuild(std::move(cancel))
    {
    }

    Shared::CGuildInfo guildInfo;
    IsJoin IsJoinGuild; // the player has asked to join it
    JoinAction OnJoinGuild;
    CancelAction OnCancelJoinGuild;
};

struct CGuildMemberListData : BaseScrollListData
{
    using SettingAction = std::function<void(engine::LayoutRect& anchor, const Shared::CGuildMemberInfo&)>;

    CGuildMemberListData(Shared::CGuildMemberInfo member, bool canSet, SettingAction clickSetting)
        : guildMemberInfo(std::move(member)), isSetting(canSet), onClickSetting(std::move(clickSetting))
    {
    }

    Shared::CGuildMemberInfo guildMemberInfo;
    bool isSetting; // the player may change this member's class
    SettingAction onClickSetting;
};

// One line of a guild's history, or the date above the lines of a day.
struct CHistoryData : BaseScrollListData
{
    CHistoryData(Shared::CGuildHistoryInfo line, bool isDate, engine::DateTime time)
        : guildHistoryInfo(std::move(line)), isTime(isDate), WriteTime(time)
    {
    }

    Shared::CGuildHistoryInfo guildHistoryInfo;
    bool isTime; // a date
    engine::DateTime WriteTime;
};

// Somebody who has asked to join.
struct CReceivedJoinMemberInfo : BaseScrollListData
{
    using Answer = std::function<void(std::int64_t userID)>;

    CReceivedJoinMemberInfo(Shared::CGuildMemberInfo applicant, Answer accept, Answer refuse)
        : guildMemberInfo(std::move(applicant)), onAcceptAction(std::move(accept)), onDeleteAction(std::move(refuse))
    {
    }

    Shared::CGuildMemberInfo guildMemberInfo;
    Answer onAcceptAction;
    Answer onDeleteAction;
};

}
