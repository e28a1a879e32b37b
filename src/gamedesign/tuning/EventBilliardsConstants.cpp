/*
 * Describes the billiards mini-game from the inside out: animations belong to monsters, and spawn
 * chances belong to schedule entries. The two sides meet only by number, as MonSpawnData holds the
 * ID of a MonData.
 */
#include "gamedesign/tuning/EventBilliardsConstants.h"

ENGINE_DESCRIBE(EventBilliardsConstants::AniData, "EventBilliardsConstants+AniData")
{
    ENGINE_MEMBERS(AniType, AniName);
}

ENGINE_DESCRIBE(EventBilliardsConstants::MonData, "EventBilliardsConstants+MonData")
{
    ENGINE_MEMBERS(ID, Template, Weight, Scale, MoveSpeed, ColliderRadius, RewardDropCount, Drag, Friction, Bounciness,
                   StopMinThreshold, AniDatas);
}

ENGINE_DESCRIBE(EventBilliardsConstants::MonSpawnData, "EventBilliardsConstants+MonSpawnData")
{
    // With chances of 60 and 30, the remaining 10 percent bring no monster.
    ENGINE_MEMBERS(ID, SpawnProbability);
}

ENGINE_DESCRIBE(EventBilliardsConstants::SpawnData, "EventBilliardsConstants+SpawnData")
{
    // If two entries have a ScheduleCount of 3 and 2, the first covers turns 1 to 3, the second
    // turns 4 and 5, and turn 6 is back at the first.
    ENGINE_MEMBERS(ScheduleCount, MonSpawnCount, MonSpawnDatas);
}

ENGINE_DESCRIBE(EventBilliardsConstants, "EventBilliardsConstants")
{
    ENGINE_MEMBERS(AutoShotTime, LauncherRotateSpeed, BulletColliderRadius, BulletForce, BulletColliderCount,
                   BulletDrag, BulletFriction, BulletBounciness, WallFriction, WallBounciness, BulletStopMinThreshold,
                   BulletCollisionScaleRate, MinBallSize, MonDatas, SpawnDatas);
}
