/*
 * Supplies the name strings and member lists for the item records declared in ItemRecords.h. The
 * messages in ItemPackets.h, MailPackets.h, QuestPackets.h and ShopPackets.h embed some of these
 * records, so an edit to one list can affect several kinds of message.
 */
#include "net/packets/ItemRecords.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CNotifyItemInfo, "Tarnwick.Shared.CNotifyItemInfo")
{
    ENGINE_MEMBERS(ItemType, ItemTableID, Grade, Level, Quantity);
}

ENGINE_DESCRIBE(CItemEquipInfo, "Tarnwick.Shared.CItemEquipInfo")
{
    ENGINE_MEMBERS(ItemUID, ItemTableID, Grade, Level, IsLock);
}

ENGINE_DESCRIBE(CItemTicketInfo, "Tarnwick.Shared.CItemTicketInfo")
{
    ENGINE_MEMBERS(ItemTableID, Quantity);
}

ENGINE_DESCRIBE(CItemMaterialInfo, "Tarnwick.Shared.CItemMaterialInfo")
{
    ENGINE_MEMBERS(ItemTableID, Quantity);
}

ENGINE_DESCRIBE(CItemPackageInfo, "Tarnwick.Shared.CItemPackageInfo")
{
    ENGINE_MEMBERS(ItemTableID, Quantity);
}

ENGINE_DESCRIBE(CItemKeyInfo, "Tarnwick.Shared.CItemKeyInfo")
{
    // The key record adds UpdateTime to the ItemTableID and Quantity pair used by tickets,
    // materials, packages and ETC items.
    ENGINE_MEMBERS(ItemTableID, Quantity, UpdateTime);
}

ENGINE_DESCRIBE(CItemETCInfo, "Tarnwick.Shared.CItemETCInfo")
{
    ENGINE_MEMBERS(ItemTableID, Quantity);
}

ENGINE_DESCRIBE(CResetCurrencyInfo, "Tarnwick.Shared.CResetCurrencyInfo")
{
    ENGINE_MEMBERS(CurrencyID, Quantity);
}

ENGINE_DESCRIBE(CEquipUpdateInfo, "Tarnwick.Shared.CEquipUpdateInfo")
{
    // The Prev pair comes before the After pair, as in the struct.
    ENGINE_MEMBERS(ItemUID, ItemTableID, PrevGrade, PrevLevel, AfterGrade, AfterLevel);
}

ENGINE_DESCRIBE(CAttachEquipInfo, "Tarnwick.Shared.CAttachEquipInfo")
{
    ENGINE_MEMBERS(EquipSlot, BeforeUID, AfterUID);
}

}
