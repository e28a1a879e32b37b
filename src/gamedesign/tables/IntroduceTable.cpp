/*
 * Describes introduction popups and the equipment samples nested in them.
 */
#include "gamedesign/tables/IntroduceTable.h"

// The element type of sampleEquip has a record of its own, with plain ID and Grade and no base.
ENGINE_DESCRIBE(IntroduceTable::EquipGroup, "IntroduceTable+EquipGroup")
{
    ENGINE_MEMBERS(ID, Grade);
}

ENGINE_DESCRIBE(IntroduceTable, "IntroduceTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(introduceType, introduceTypeValue, popupStartTime, popupEndTime, popupContentsUnlockID,
                   shortCutExType, shortCutExValue, cutSceneTemplate, titleName, sampleEquip);
}
