/*
 * Describes the battle half of an action by its ID, duration and events.
 */
#include "gamedesign/actions/GameDesignActionData.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

ENGINE_DESCRIBE(GameDesignActionData, "CorvexSDK.Legacy.Action.GameDesign.GameDesignActionData")
{
    ENGINE_MEMBERS(ID, duration, eventDataArray);
}

}
