/*
 * Turns display items back into bare records of ID and amount. Each PureData makes a new record of
 * the matching kind, so changing it leaves the item as it was. The kinds with one ID and a count
 * go through MakeEntry; equipment is filled by hand because its record has no count. Characters,
 * keys and miscellaneous items start from MakeEntry and then add their grade and a second mark.
 * The design rows are read without a check and must be set.
 */
#include "resources/items/ItemInfo.h"

#include "user/convert/EnumConvert.h"

namespace Tarnwick {

namespace {

// Data is deduced from the member pointer, so the ID field must be declared in the record itself:
// a pointer to an inherited member such as Grade would deduce the base instead.
template <class Data>
std::shared_ptr<Data> MakeEntry(std::int32_t Data::* idField, std::int32_t id, std::int32_t count)
{
    auto data = std::make_shared<Data>();
    // The raw pointer is needed because shared_ptr offers no operator for member pointers.
    data.get()->*idField = id;
    data->Count = count;
    return data;
}

}

EEquipFilter ItemEquipInfo::Pos() const
{
    return EnumConvert::Equip2EquipFilter(equipTable->equipType);
}

std::shared_ptr<IPureItemData> ItemEquipInfo::PureData() const
{
    auto data = std::make_shared<PureItemEquipData>();
    data->ItemEquipID = ItemID();
    data->Grade = Grade();
    data->Level = Level();
    return data;
}

std::shared_ptr<IPureItemData> ItemMatInfo::PureData() const
{
    return MakeEntry(&PureItemMatData::ItemMatID, ItemID(), count);
}

std::shared_ptr<IPureItemData> ItemTicketInfo::PureData() const
{
    return MakeEntry(&PureItemTicketData::ItemTicketID, ItemID(), count);
}

std::shared_ptr<IPureItemData> ItemIdleRewardInfo::PureData() const
{
    return MakeEntry(&PureItemIdleRewardData::ItemIdleRewardID, ItemID(), count);
}

std::shared_ptr<IPureItemData> ItemPackageInfo::PureData() const
{
    return MakeEntry(&PureItemPackageData::ItemPackID, ItemID(), count);
}

std::shared_ptr<IPureItemData> ItemCurrencyInfo::PureData() const
{
    return MakeEntry(&PureItemCurrencyData::CurrencyID, CurrencyID(), count);
}

std::shared_ptr<IPureItemData> ItemPointInfo::PureData() const
{
    return MakeEntry(&PureItemPointData::PointID, PointID(), count);
}

std::shared_ptr<IPureItemData> ItemProfileInfo::PureData() const
{
    // The item holds no count of its own, so 1 is written here to agree with its Count().
    return MakeEntry(&PureItemProfileItem::ProfileID, ProfileID(), 1);
}

std::shared_ptr<IPureItemData> ItemPlayerInfo::PureData() const
{
    auto data = MakeEntry(&PureItemPlayerData::ItemPlayerID, ItemID(), count);
    // The record carries two IDs: that of the item row and that of the character the row points
    // to.
    data->PlayerID = PlayerActorID();
    data->Grade = Grade();
    return data;
}

std::shared_ptr<IPureItemData> ItemKeyInfo::PureData() const
{
    auto data = MakeEntry(&PureItemKeyData::KeyID, KeyID(), count);
    // The subtype is copied so that the key's type can be told from the record without its design
    // row.
    data->KeyType = KeyTable->subType;
    data->Grade = Grade();
    return data;
}

std::shared_ptr<IPureItemData> ItemEtcInfo::PureData() const
{
    auto data = MakeEntry(&PureItemEtcData::ID, ID(), count);
    data->SubType = EtcTable->subType;
    data->Grade = Grade();
    return data;
}

}
