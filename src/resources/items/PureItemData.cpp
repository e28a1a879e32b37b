/*
 * Describes the item records to the engine, so that a list of base pointers can hold any of the
 * kinds. The base names its derived types, and each of these names the base in turn and lists its
 * own members. Grade is declared in the base but listed by each kind, since the base's description
 * lists no members. Some records are kept by member name, so renaming a type or member here or in
 * the header affects data already kept.
 */
#include "resources/items/PureItemData.h"

namespace Tarnwick {

ENGINE_DESCRIBE(IPureItemData, "Tarnwick.IPureItemData")
{
    // All thirteen kinds described below stand in this list; a new kind needs its entry here as
    // well as its own description.
    record.Derived<PureItemEquipData, PureItemMatData, PureItemTicketData, PureItemPackageData, PureItemIdleRewardData,
                   PureItemCurrencyData, PureItemPointData, PureItemPlayerData, PureItemPassPortData,
                   PureItemSubscriptionData, PureItemKeyData, PureItemProfileItem, PureItemEtcData>();
}

ENGINE_DESCRIBE(PureItemEquipData, "Tarnwick.PureItemEquipData")
{
    record.Base<IPureItemData>();
    // No Count is listed, because equipment has none; Level takes its place.
    ENGINE_MEMBERS(ItemEquipID, Grade, Level);
}

ENGINE_DESCRIBE(PureItemMatData, "Tarnwick.PureItemMatData")
{
    record.Base<IPureItemData>();
    ENGINE_MEMBERS(ItemMatID, Grade, Count);
}

ENGINE_DESCRIBE(PureItemTicketData, "Tarnwick.PureItemTicketData")
{
    record.Base<IPureItemData>();
    ENGINE_MEMBERS(ItemTicketID, Grade, Count);
}

ENGINE_DESCRIBE(PureItemPackageData, "Tarnwick.PureItemPackageData")
{
    record.Base<IPureItemData>();
    ENGINE_MEMBERS(ItemPackID, Grade, Count);
}

ENGINE_DESCRIBE(PureItemIdleRewardData, "Tarnwick.PureItemIdleRewardData")
{
    record.Base<IPureItemData>();
    ENGINE_MEMBERS(ItemIdleRewardID, Grade, Count);
}

ENGINE_DESCRIBE(PureItemCurrencyData, "Tarnwick.PureItemCurrencyData")
{
    record.Base<IPureItemData>();
    ENGINE_MEMBERS(CurrencyID, Grade, Count);
}

ENGINE_DESCRIBE(PureItemPointData, "Tarnwick.PureItemPointData")
{
    record.Base<IPureItemData>();
    ENGINE_MEMBERS(PointID, Grade, Count);
}

ENGINE_DESCRIBE(PureItemPlayerData, "Tarnwick.PureItemPlayerData")
{
    record.Base<IPureItemData>();
    // Both the item's ID and the character's are kept, so neither has to be looked up from the
    // other.
    ENGINE_MEMBERS(ItemPlayerID, PlayerID, Grade, Count);
}

ENGINE_DESCRIBE(PureItemPassPortData, "Tarnwick.PureItemPassPortData")
{
    record.Base<IPureItemData>();
    // A pass has no count: the record itself stands for one.
    ENGINE_MEMBERS(BattlePassID, Grade);
}

ENGINE_DESCRIBE(PureItemSubscriptionData, "Tarnwick.PureItemSubscriptionData")
{
    record.Base<IPureItemData>();
    ENGINE_MEMBERS(SubscriptionID, Grade);
}

ENGINE_DESCRIBE(PureItemKeyData, "Tarnwick.PureItemKeyData")
{
    record.Base<IPureItemData>();
    // KeyType is an enumeration, listed like the plain numbers.
    ENGINE_MEMBERS(KeyID, KeyType, Grade, Count);
}

ENGINE_DESCRIBE(PureItemProfileItem, "Tarnwick.PureItemProfileItem")
{
    record.Base<IPureItemData>();
    ENGINE_MEMBERS(ProfileID, Grade, Count);
}

ENGINE_DESCRIBE(PureItemEtcData, "Tarnwick.PureItemEtcData")
{
    record.Base<IPureItemData>();
    // SubType is listed before ID here, as it is declared in the struct.
    ENGINE_MEMBERS(SubType, ID, Grade, Count);
}

}
