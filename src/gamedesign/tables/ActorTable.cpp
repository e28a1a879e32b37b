/*
 * Describes the shared actor part as a record, its base first, then the names, the collider and
 * the movement values in the struct's order.
 */
#include "gamedesign/tables/ActorTable.h"

ENGINE_DESCRIBE(ActorTable, "ActorTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(name, templateName, constantsName, actionName, statusID, scale, colliderCenter_x, colliderCenter_y,
                   colliderCenter_z, colliderRadius, colliderHeight, baseMoveSpeed, rotateSpeed, pushRotateSpeed,
                   baseMoveActionSpeed, mass);
}
