/*
 * Tells the engine's record system the type names and fields of the authored timelines: groups
 * hold actions, and actions hold events.
 */
#include "gamedesign/actions/ActionDataGroup.h"

namespace CorvexSDK::Action {

ENGINE_DESCRIBE(Art::ArtEventData, "CorvexSDK.Action.Art.ArtEventData")
{
    // These fields are inherited from TimedEventData and listed again for each event type, as no
    // base is described.
    ENGINE_MEMBERS(time, disable, sortIndex);
}

ENGINE_DESCRIBE(GameDesign::GameDesignEventData, "CorvexSDK.Action.GameDesign.GameDesignEventData")
{
    ENGINE_MEMBERS(time, disable, sortIndex);
}

ENGINE_DESCRIBE(Art::ArtActionDataGroup, "CorvexSDK.Action.Art.ArtActionDataGroup")
{
    ENGINE_MEMBERS(dataGroup);
}

ENGINE_DESCRIBE(GameDesign::GameDesignActionDataGroup, "CorvexSDK.Action.GameDesign.GameDesignActionDataGroup")
{
    ENGINE_MEMBERS(dataGroup);
}

}

namespace CorvexSDK::Action::Art {

ENGINE_DESCRIBE(ArtActionData, "CorvexSDK.Action.Art.ArtActionData")
{
    ENGINE_MEMBERS(ID, animationName, duration, timeScale, eventDataArray);
}

}

namespace CorvexSDK::Action::GameDesign {

ENGINE_DESCRIBE(GameDesignActionData, "CorvexSDK.Action.GameDesign.GameDesignActionData")
{
    // This half has no animation, duration or time scale, only its events.
    ENGINE_MEMBERS(ID, eventDataArray);
}

}
