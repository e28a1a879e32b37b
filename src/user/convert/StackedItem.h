#pragma once

#include "resources/items/PureItemData.h"

#include <cstdint>
#include <type_traits>

namespace Tarnwick {

// The ID and the count of an item; the count is null for kinds that do not stack.
template <class Count>
struct StackedItem
{
    std::int32_t id = 0;
    Count* count = nullptr;
};

// Item is IPureItemData, const or not.
template <class Item>
auto GetStackedItem(Item& item)
{
    using Count = std::conditional_t<std::is_const_v<Item>, const std::int32_t, std::int32_t>;
    const auto stack = [&]<class Kind>(std::int32_t Kind::* id) {
        auto& kind = static_cast<std::conditional_t<std::is_const_v<Item>, const Kind, Kind>&>(item);
        return StackedItem<Count>{kind.*id, &kind.Count};
    };
    switch (item.ItemType()) {
    case EItemType::Material:
        return stack(&PureItemMatData::ItemMatID);
    case EItemType::Ticket:
        return stack(&PureItemTicketData::ItemTicketID);
    case EItemType::Package:
        return stack(&PureItemPackageData::ItemPackID);
    case EItemType::IdleReward:
        return stack(&PureItemIdleRewardData::ItemIdleRewardID);
    case EItemType::Point:
        return stack(&PureItemPointData::PointID);
    case EItemType::Currency:
        return stack(&PureItemCurrencyData::CurrencyID);
    default:
        return StackedItem<Count>();
    }
}

}
