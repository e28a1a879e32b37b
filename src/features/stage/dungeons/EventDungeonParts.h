#pragma once

#include "engine/DateTime.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "user/rules/EventDungeonRules.h"

#include <string>
#include <string_view>

// What the screens of the event dungeons have in common.
namespace Tarnwick::UI::EventDungeonParts {

// What tells the three kinds of dungeon apart.
struct Kind
{
    EHelpCenter help;
    std::string_view recordText; // the key of what its best record counts
};
// Null, with a line in the log, for a dungeon of another type.
const Kind* KindOf(const DungeonTable& dungeon);

// "1 / 2", with the first number in red unless it is full.
std::string KeysText(const EventDungeonRules::KeyState& keys);
std::string AdsLeftText(const EventDungeonModeTable& season, const UserEventDungeonAdsData& ads);

std::string TimeLeftText(engine::TimeSpan left);

}
