/*
 * Describes the tuning that battle actors share; compound values such as the reaction status and
 * the virtual bones are named as whole members.
 */
#include "gamedesign/tuning/ActorConstants.h"

ENGINE_DESCRIBE(ActorConstants, "ActorConstants")
{
    ENGINE_MEMBERS(rayCastRadiusRate, UseSimpleBT, GraphName, DisableCollider, UseAnimatedMesh, UseFixedBone,
                   FixedBoneName, EquipWeaponDamage, ReactionStatus, KnockBackAniStopTime, LookAttackerWhenHit,
                   VirtualBoneDict, UseAccumulation, AccumulationDuration, AccumulationTriggerTargetCount, passiveID);
}
