/*
 * Describes a playable character's row on top of ActorTable; the members shared with other actors
 * come from that base and are not repeated.
 */
#include "gamedesign/tables/PlayerActorTable.h"

ENGINE_DESCRIBE(PlayerActorTable, "PlayerActorTable")
{
    record.Base<ActorTable>();
    ENGINE_MEMBERS(grade, imageName, BGName, areaRadius, randomModuleID, unlockStoreProduckID, unlockConsumeID,
                   unlockShortCutEx, unlockShortCutExValue, replaceRewardID, unlockIAPShopID, introduceID,
                   unlockShortCutExDescription, buyRecoverRewardID);
}
