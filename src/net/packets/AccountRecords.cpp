/*
 * Gives the shared account records their name strings and member lists, in the order the header
 * declares them.
 */
#include "net/packets/AccountRecords.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CLoginInfo, "Tarnwick.Shared.CLoginInfo")
{
    ENGINE_MEMBERS(LinkID, AuthType, StoreType, BuildVersion, DeviceSyncID, LanguageCode, OSVersion, DeviceModel,
                   DeviceID, PushToken, IsPushOn, IsNightPushOn);
}

ENGINE_DESCRIBE(CBanInfo, "Tarnwick.Shared.CBanInfo")
{
    // ExpireTime is optional in the struct, so a described ban may have no end time.
    ENGINE_MEMBERS(ReasonType, ExpireTime);
}

ENGINE_DESCRIBE(CUserRecordInfo, "Tarnwick.Shared.CUserRecordInfo")
{
    ENGINE_MEMBERS(MaxMainStage, MaxHardStage, MaxCombo, MaxGoldPunchKill, MaxDefenseWaveCount);
}

ENGINE_DESCRIBE(CItemProfileInfo, "Tarnwick.Shared.CItemProfileInfo")
{
    ENGINE_MEMBERS(ItemTableID, SlotType);
}

}
