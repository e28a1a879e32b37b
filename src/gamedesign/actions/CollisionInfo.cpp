/*
 * Describes the hit volume as one flat record, fan and box fields together.
 */
#include "gamedesign/actions/CollisionInfo.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

ENGINE_DESCRIBE(CollisionInfo, "CorvexSDK.Legacy.Action.GameDesign.CollisionInfo")
{
    ENGINE_MEMBERS(shape, offset, rotationAngle, angle, range, height, size, overrideHitActorType);
}

}
