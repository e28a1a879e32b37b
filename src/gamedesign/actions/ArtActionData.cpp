/*
 * Describes to the engine an art action's ID, animation, duration and events.
 */
#include "gamedesign/actions/ArtActionData.h"

namespace CorvexSDK::Legacy::Action::Art {

ENGINE_DESCRIBE(ArtActionData, "CorvexSDK.Legacy.Action.Art.ArtActionData")
{
    ENGINE_MEMBERS(ID, animationName, duration, eventDataArray);
}

}
