/*
 * Defines the bare item records, one struct for each kind, under a common base that holds only the
 * grade. The kind is fixed by the template argument and answered by ItemType(), so code that walks
 * a PureItemList can ask for it and then cast to the matching struct. IDs and counts have a field
 * name of their own in each struct and cannot be reached through the base. Each type is declared
 * as a record here and described in the source file, and the two must stay in step.
 */
#pragma once

#include "engine/Record.h"
#include "gamedesign/tables/EItemType.h"
#include "gamedesign/tables/ItemETCTable.h"
#include "gamedesign/tables/ItemKeyTable.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Tarnwick {

// An item by kind, ID and amount and nothing more: what answers, reward rolls and costs carry. The device keeps some,
// by the names of their members.
struct IPureItemData
{
    virtual ~IPureItemData() = default;
    virtual EItemType ItemType() const = 0;

    // 0 when no grade was given, as in the records that most display items make of themselves.
    std::int32_t Grade = 0;
};
ENGINE_RECORD(IPureItemData);

using PureItemList = std::vector<std::shared_ptr<IPureItemData>>;

// The kind is part of the type and not a stored field, so a record cannot contradict its own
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
ENGINE_RECORD(PureItemEquipData);

// The usual form: an ID into the kind's table and an amount, both 0 until set.
struct PureItemMatData : PureItemData<EItemType::Material>
{
    std::int32_t ItemMatID = 0;
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemMatData);

struct PureItemTicketData : PureItemData<EItemType::Ticket>
{
    std::int32_t ItemTicketID = 0;
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemTicketData);

struct PureItemPackageData : PureItemData<EItemType::Package>
{
    std::int32_t ItemPackID = 0;
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemPackageData);

struct PureItemIdleRewardData : PureItemData<EItemType::IdleReward>
{
    std::int32_t ItemIdleRewardID = 0;
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemIdleRewardData);

// The currency is given by its ID here, not by its ECurrencyType.
struct PureItemCurrencyData : PureItemData<EItemType::Currency>
{
    std::int32_t CurrencyID = 0;
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemCurrencyData);

struct PureItemPointData : PureItemData<EItemType::Point>
{
    std::int32_t PointID = 0;
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemPointData);

struct PureItemPlayerData : PureItemData<EItemType::Player>
{
    std::int32_t ItemPlayerID = 0;
    std::int32_t PlayerID = 0; // the character's actor ID
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemPlayerData);

// Has no Count, so code that adds up amounts must treat it as a single item.
struct PureItemPassPortData : PureItemData<EItemType::PassPort>
{
    std::int32_t BattlePassID = 0;
};
ENGINE_RECORD(PureItemPassPortData);

// Like the pass, it is an ID without a count.
struct PureItemSubscriptionData : PureItemData<EItemType::Subscription>
{
    std::int32_t SubscriptionID = 0;
};
ENGINE_RECORD(PureItemSubscriptionData);

struct PureItemKeyData : PureItemData<EItemType::Key>
{
    std::int32_t KeyID = 0;
    // None until it is set; ItemKeyInfo fills it from the row's subtype.
    EKeyType KeyType = EKeyType::None;
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemKeyData);

struct PureItemProfileItem : PureItemData<EItemType::Profile>
{
    std::int32_t ProfileID = 0;
    // Can hold any number, though ItemProfileInfo writes 1.
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemProfileItem);

struct PureItemEtcData : PureItemData<EItemType::Etc>
{
    // The default is a real subtype, so a record whose SubType was never set cannot be told from a
    // roulette bonus.
    EEtcSubType SubType = EEtcSubType::NormalRouletteBonus;
    std::int32_t ID = 0;
    std::int32_t Count = 0;
};
ENGINE_RECORD(PureItemEtcData);

}
