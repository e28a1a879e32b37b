#pragma once

#include "user/records/UserShop.h"

#include <cstdint>
#include <memory>
#include <vector>

struct EventLuckyDrawTable;
struct ItemPackageTable;

// Whose chances are shown.
namespace Tarnwick::UI::Probability {

struct BaseParam
{
    virtual ~BaseParam() = default;
};

struct ItemPackageParam : BaseParam
{
    const ItemPackageTable* ItemPackage = nullptr;
};

// The lucky reward of the event's board.
struct EventLuckyDrawParam : BaseParam
{
    const EventLuckyDrawTable* EventLuckyDraw = nullptr;
};

struct BoxParam : BaseParam
{
    std::int32_t BoxID = 0;
    engine::OrderedMap<std::int32_t, UserPickRandomBox> pickRandomBoxData; // by box
};

// A box with wishes that are not saved yet.
struct WishParam : BaseParam
{
    std::int32_t BoxID = 0;
    std::vector<RandomBoxPickData> pickDataList;
};

struct RouletteSlotParam : BaseParam
{
    std::int32_t RouletteTableID = 0;
};

using Param = std::shared_ptr<const BaseParam>;

}
