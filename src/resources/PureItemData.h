/*
 * Describes items of mixed kinds so that one list can hold them all. A list entry is a shared
 * pointer to the common base; a reader asks it for its kind and casts to the struct that names
 * that kind in its template argument. These structs only carry values: they look nothing up and
 * check nothing, and their numeric fields start at 0 until someone fills them.
 */
#pragma once

#include "gamedesign/tables/EItemType.h"
#include "gamedesign/tables/ItemETCTable.h"
#include "gamedesign/tables/ItemKeyTable.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Tarnwick {

// An item by kind, ID and amount and nothing more: what answers, reward rolls and costs carry.
struct IPureItemData
{
    // Lets an item be deleted through a pointer to the base.
    virtual ~IPureItemData() = default;
    virtual EItemType ItemType() const = 0;

    std::int32_t Grade = 0;
};

using PureItemList = std::vector<std::shared_ptr<IPureItemData>>;

// The kind is part of the type and not a stored field, so nobody can set it to disagree with the
// struct.
template <EItemType Kind>
struct PureItemData : IPureItemData
{
    EItemType ItemType() const override { return Kind; }
};

// One piece; it has no count.
struct PureItemEquipData : PureItemData<EItemType::Equip>
{
    std::int32_t ItemEquipID = 0;
    std::int32_t Level = 0;
};

struct PureItemMatData : PureItemData<EItemType::Material>
{
    std::int32_t ItemMatID = 0;
    std::int32_t Count = 0;
};

struct PureItemTicketData : PureItemData<EItemType::Ticket>
{
    std::int32_t ItemTicketID = 0;
    std::int32_t Count = 0;
};

struct PureItemPackageData : PureItemData<EItemType::Package>
{
    std::int32_t ItemPackID = 0;
    std::int32_t Count = 0;
};

struct PureItemIdleRewardData : PureItemData<EItemType::IdleReward>
{
    std::int32_t ItemIdleRewardID = 0;
    std::int32_t Count = 0;
};

struct PureItemCurrencyData : PureItemData<EItemType::Currency>
{
    std::int32_t CurrencyID = 0;
    std::int32_t Count = 0;
};

struct PureItemPointData : PureItemData<EItemType::Point>
{
    std::int32_t PointID = 0;
    std::int32_t Count = 0;
};

struct PureItemPlayerData : PureItemData<EItemType::Player>
{
    std::int32_t ItemPlayerID = 0;
    std::int32_t PlayerID = 0; // the character's actor ID
    std::int32_t Count = 0;
};

// Like equipment and subscriptions, it has no Count, so code that adds up amounts must treat these
// kinds apart.
struct PureItemPassPortData : PureItemData<EItemType::PassPort>
{
    std::int32_t BattlePassID = 0;
};

struct PureItemSubscriptionData : PureItemData<EItemType::Subscription>
{
    std::int32_t SubscriptionID = 0;
};

struct PureItemKeyData : PureItemData<EItemType::Key>
{
    std::int32_t KeyID = 0;
    EKeyType KeyType = EKeyType::None;
    std::int32_t Count = 0;
};

struct PureItemProfileItem : PureItemData<EItemType::Profile>
{
    std::int32_t ProfileID = 0;
    std::int32_t Count = 0;
};

// The default SubType is a real one, not a "none" value, so whoever fills this must set it.
struct PureItemEtcData : PureItemData<EItemType::Etc>
{
    EEtcSubType SubType = EEtcSubType::NormalRouletteBonus;
    std::int32_t ID = 0;
    std::int32_t Count = 0;
};

}
