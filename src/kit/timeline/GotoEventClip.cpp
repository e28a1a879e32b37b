/*
 * Sets the player's time to gotoTime whenever the clip begins, without a count or condition, so a
 * jump back repeats until something else moves or stops the player.
 */
#include "kit/timeline/GotoEventClip.h"

#include "engine/Log.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/scene/SceneObject.h"

namespace CorvexSDK {

ENGINE_DESCRIBE(GotoEventClip, "CorvexSDK.GotoEventClip")
{
    record.Base<engine::TimelineClip>();
    ENGINE_MEMBERS(gotoTime);
}

ENGINE_DESCRIBE(TimeMachineTrack, "CorvexSDK.TimeMachineTrack")
{
    record.Base<engine::Component>();
}

void GotoEventClip::OnCreated()
{
    engine::Log::Information(Object().Name());
}

void GotoEventClip::OnBegin(engine::TimelinePlayer& director)
{
    director.SetTime(gotoTime);
}

}
