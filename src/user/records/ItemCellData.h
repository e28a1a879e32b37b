/*
 * Defines small tagged records that tell what an item slot holds. Code that has only the base
 * interface asks Type() for the kind and can then cast to the matching struct to read its numbers.
 * The User kinds carry just an identifier, while most Pure kinds also carry a count, or a grade
 * and level.
 */
#pragma once

#include "engine/Enumeration.h"
#include "user/records/EquipmentUid.h"

#include <cstdint>

namespace Tarnwick {

ENGINE_ENUM(EItemCellData, std::int32_t, "Tarnwick.EItemCellData", Empty, UserEquip, UserStackItem, UserCurrency,
            PureEquip, PureStackItem, PureCurrency, PurePoint, SkillIcon, PurePlayer, ProfileItem, Etc);

// What an item slot shows, so that a click on it can say which item it was.
struct IItemCellData
{
    // Lets a cell be destroyed correctly through a pointer to the interface.
    virtual ~IItemCellData() = default;
    virtual EItemCellData Type() const = 0;
};

// Ties the tag to the type at compile time, so a derived cell neither stores its kind nor
// overrides Type() itself.
template <EItemCellData Kind>
struct ItemCellData : IItemCellData
{
    EItemCellData Type() const override { return Kind; }
};

struct ItemCellEmpty : ItemCellData<EItemCellData::Empty>
{
};

struct ItemCellUserEquip : ItemCellData<EItemCellData::UserEquip>
{
    // Names one owned piece, unlike EquipID in ItemCellPureEquip, which comes with its own grade
    // and level.
    EquipmentUid EquipUID = 0;
};

struct ItemCellUserStackItem : ItemCellData<EItemCellData::UserStackItem>
{
    std::int32_t ItemID = 0;
};

struct ItemCellUserCurrency : ItemCellData<EItemCellData::UserCurrency>
{
    std::int32_t CurrencyID = 0;
};

struct ItemCellPureEquip : ItemCellData<EItemCellData::PureEquip>
{
    std::int32_t EquipID = 0;
    std::int32_t Grade = 0;
    std::int32_t Level = 0;
};

// A material, ticket, package, idle reward, character or key.
struct ItemCellPureStackItem : ItemCellData<EItemCellData::PureStackItem>
{
    std::int32_t ItemID = 0;
    std::int32_t Count = 0;
};

struct ItemCellPureCurrency : ItemCellData<EItemCellData::PureCurrency>
{
    std::int32_t CurrencyID = 0;
    std::int32_t Count = 0;
};

struct ItemCellPurePoint : ItemCellData<EItemCellData::PurePoint>
{
    std::int32_t PointID = 0;
    std::int32_t Count = 0;
};

// Carries no number, so a reader learns the kind of cell but not which skill.
struct ItemCellSkillIcon : ItemCellData<EItemCellData::SkillIcon>
{
};

struct ItemCellProfileItem : ItemCellData<EItemCellData::ProfileItem>
{
    std::int32_t ItemID = 0;
};

struct ItemCellEtcItem : ItemCellData<EItemCellData::Etc>
{
    std::int32_t ItemID = 0;
    std::int32_t Count = 0;
};

}
