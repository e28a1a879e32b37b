/*
 * Describes to the engine the timing and skill fields that the events share.
 */
#include "gamedesign/actions/ActionEventData.h"

namespace CorvexSDK::Legacy::Action {

ENGINE_DESCRIBE(ActionEventData, "CorvexSDK.Legacy.Action.ActionEventData")
{
    ENGINE_MEMBERS(time, disable, skillKey, levelMin, levelMax);
}

}
