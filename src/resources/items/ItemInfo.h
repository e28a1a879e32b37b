/*
 * Pairs design rows with a count and answers display questions from them through one common
 * interface. Equipment and profile decorations implement it directly; the kinds with a row and a
 * count inherit it from CountedItemInfo, which reaches the row through the concrete type's Row().
 * Names, icons and grades are read from the row at each call, not stored. The row pointers start
 * as null and are followed unchecked, so an item must be given its rows before it is used.
 * PureData leads back to the bare record that answers and costs carry.
 */
#pragma once

#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/ItemETCTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ItemIdleRewardTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "gamedesign/tables/ItemMatTable.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/ItemPlayerTable.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "gamedesign/tables/ItemTicketTable.h"
#include "gamedesign/tables/PointTable.h"
#include "resources/items/ItemSlotState.h"
#include "resources/items/PureItemData.h"
#include "user/records/EEquipFilter.h"

#include <cstdint>
#include <memory>
#include <string>

namespace Tarnwick {

// An item ready for display: its design rows, and what they say.
class ItemInfo
{
public:
    // Items are held and passed as ItemInfo, so their destruction has to go through the base.
    virtual ~ItemInfo() = default;

    virtual EItemType ItemType() const = 0;
    virtual std::int32_t Grade() const = 0;
    virtual std::int32_t Count() const = 0;
    // The text is returned by reference into the design row, so it is valid only as long as the
    // row is.
    virtual const std::string& NameKeyword() const = 0;
    virtual const std::string& IconName() const = 0;
    // Without a grade for all kinds but equipment, characters, keys and miscellaneous items.
    virtual std::shared_ptr<IPureItemData> PureData() const = 0;
};

// One piece of equipment. All three rows are there.
struct ItemEquipInfo : ItemInfo
{
    // The ID, name, icon and position come from this row, the grade and the level from the other
    // two. To show a piece at another grade or level, point to another row; the rows are constant.
    const ItemEquipTable* equipTable = nullptr;
    const ItemEquipGradeTable* gradeTable = nullptr;
    const ItemEquipLevelTable* levelTable = nullptr;

    EItemType ItemType() const override { return EItemType::Equip; }
    std::int32_t Grade() const override { return gradeTable->grade; }
    // A piece is single, so two equal pieces are two objects and not a count of 2.
    std::int32_t Count() const override { return 1; }
    const std::string& NameKeyword() const override { return equipTable->name; }
    const std::string& IconName() const override { return equipTable->icon; }
    std::shared_ptr<IPureItemData> PureData() const override;

    std::int32_t ItemID() const { return equipTable->ID; }
    std::int32_t Level() const { return levelTable->level; }
    EEquipFilter Pos() const;
    // The grade in the item's own row, which can differ from Grade(), the one in the grade row.
    std::int32_t OriginGrade() const { return equipTable->originGrade; }
};

// What the kinds with one row and a count share. `Kind` has the row as `Row()`.
template <class Kind, EItemType Type>
struct CountedItemInfo : ItemInfo
{
    // Starts at 0 and is taken as it is, with no check of its range.
    std::int32_t count = 0;

    EItemType ItemType() const override { return Type; }
    // Row() is found at compile time through Self(), so it is not virtual; a kind whose row lacks
    // grade, name or icon does not compile.
    std::int32_t Grade() const override { return Self().Row().grade; }
    std::int32_t Count() const override { return count; }
    const std::string& NameKeyword() const override { return Self().Row().name; }
    const std::string& IconName() const override { return Self().Row().icon; }
    // Not part of ItemInfo, so a caller needs the concrete type to reach it.
    const std::string& DescKeyword() const { return Self().Row().description; }

private:
    // The cast is valid only because each kind passes itself as Kind. Naming another type there
    // would compile in some cases and be undefined behaviour.
    const Kind& Self() const { return static_cast<const Kind&>(*this); }
};

// Shows the pattern of the counted kinds: derive with itself as Kind, hold one row, give it out as
// Row() and build its own record in PureData.
struct ItemMatInfo : CountedItemInfo<ItemMatInfo, EItemType::Material>
{
    // Must be set before any call but ItemType() and Count(), which do not read the row.
    const ItemMatTable* matTable = nullptr;

    const ItemMatTable& Row() const { return *matTable; }
    std::int32_t ItemID() const { return matTable->ID; }
    std::shared_ptr<IPureItemData> PureData() const override;
};

// Its ID goes into ItemTicketID of the record; the row's grade is shown but not carried over.
struct ItemTicketInfo : CountedItemInfo<ItemTicketInfo, EItemType::Ticket>
{
    const ItemTicketTable* ticketTable = nullptr;

    const ItemTicketTable& Row() const { return *ticketTable; }
    std::int32_t ItemID() const { return ticketTable->ID; }
    std::shared_ptr<IPureItemData> PureData() const override;
};

// The row describes the reward item only; the amount is in count.
struct ItemIdleRewardInfo : CountedItemInfo<ItemIdleRewardInfo, EItemType::IdleReward>
{
    const ItemIdleRewardTable* idleRewardTable = nullptr;

    const ItemIdleRewardTable& Row() const { return *idleRewardTable; }
    std::int32_t ItemID() const { return idleRewardTable->ID; }
    std::shared_ptr<IPureItemData> PureData() const override;
};

// Unlike the other counted kinds, it needs its row even to tell its type.
struct ItemPackageInfo : CountedItemInfo<ItemPackageInfo, EItemType::Package>
{
    const ItemPackageTable* packageTable = nullptr;

    const ItemPackageTable& Row() const { return *packageTable; }
    // Replaces the fixed type of the template with the one in the row. PureData still makes a
    // package record, whose own type is Package whatever the row says.
    EItemType ItemType() const override { return packageTable->itemType; }
    std::int32_t ItemID() const { return packageTable->ID; }
    std::shared_ptr<IPureItemData> PureData() const override;
};

// The amount of the currency is the inherited count, and the row tells which currency it is.
struct ItemCurrencyInfo : CountedItemInfo<ItemCurrencyInfo, EItemType::Currency>
{
    const CurrencyTable* currencyTable = nullptr;

    const CurrencyTable& Row() const { return *currencyTable; }
    std::int32_t CurrencyID() const { return currencyTable->ID; }
    // Tells one currency from another; ItemType() is Currency for all of them.
    ECurrencyType Type() const { return currencyTable->type; }
    std::shared_ptr<IPureItemData> PureData() const override;
};

// Points have a table and IDs of their own, so a PointID must not be looked up among the
// currencies.
struct ItemPointInfo : CountedItemInfo<ItemPointInfo, EItemType::Point>
{
    const PointTable* pointTable = nullptr;

    const PointTable& Row() const { return *pointTable; }
    std::int32_t PointID() const { return pointTable->ID; }
    std::shared_ptr<IPureItemData> PureData() const override;
};

// An item that stands for a character, so it has two IDs that must not be mixed up.
struct ItemPlayerInfo : CountedItemInfo<ItemPlayerInfo, EItemType::Player>
{
    const ItemPlayerTable* PlayerTable = nullptr;

    const ItemPlayerTable& Row() const { return *PlayerTable; }
    // The ID of the item row; PlayerActorID() gives that of the character.
    std::int32_t ItemID() const { return PlayerTable->ID; }
    std::int32_t PlayerActorID() const { return PlayerTable->playerID; }
    std::shared_ptr<IPureItemData> PureData() const override;
};

// PureData carries the row's subtype and grade along with the key's ID and count.
struct ItemKeyInfo : CountedItemInfo<ItemKeyInfo, EItemType::Key>
{
    const ItemKeyTable* KeyTable = nullptr;

    const ItemKeyTable& Row() const { return *KeyTable; }
    std::int32_t KeyID() const { return KeyTable->ID; }
    std::shared_ptr<IPureItemData> PureData() const override;
};

// As with keys, the subtype and grade of the row go into the record next to the ID.
struct ItemEtcInfo : CountedItemInfo<ItemEtcInfo, EItemType::Etc>
{
    const ItemETCTable* EtcTable = nullptr;

    const ItemETCTable& Row() const { return *EtcTable; }
    std::int32_t ID() const { return EtcTable->ID; }
    std::shared_ptr<IPureItemData> PureData() const override;
};

// A decoration of the profile: always one, of grade 1.
struct ItemProfileInfo : ItemInfo
{
    const ItemProfileTable* profileTable = nullptr;

    EItemType ItemType() const override { return EItemType::Profile; }
    // Fixed here and not read from the row, as is the count.
    std::int32_t Grade() const override { return 1; }
    std::int32_t Count() const override { return 1; }
    const std::string& NameKeyword() const override { return profileTable->name; }
    const std::string& IconName() const override { return profileTable->icon; }
    std::shared_ptr<IPureItemData> PureData() const override;

    std::int32_t ProfileID() const { return profileTable->ID; }
    // The row's subtype, which tells the slot the decoration belongs to.
    EProfileItemSlotType SlotType() const { return profileTable->subType; }
};

// An item with the marks of its slot.
struct ItemInfoEx
{
    // Shared with any other holder of the item, while the marks belong to this entry alone.
    std::shared_ptr<ItemInfo> itemInfo;
    UI::ItemSlotState exState;
};

}
