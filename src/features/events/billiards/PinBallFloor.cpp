/*
 * Brakes a ball or monster for as long as it touches the floor's trigger, and halts it once it is
 * slow enough. The description of PinBallHole stands here too.
 */
#include "features/events/billiards/PinBallFloor.h"

#include "engine/Clock.h"
#include "engine/physics2d/Collider2D.h"
#include "engine/scene/SceneObject.h"
#include "features/events/billiards/PinBallHole.h"
#include "user/convert/StringKey.h"

#include <algorithm>

namespace Tag = Tarnwick::StringKey::Tag;

ENGINE_DESCRIBE(PinBallHole, "PinBallHole")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(goEffect);
}

ENGINE_DESCRIBE(PinBallFloor, "PinBallFloor")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(Friction, MinThreshold, CurrentFrictionMode);
}

void PinBallFloor::OnTriggerStay(engine::Collider2D& other)
{
    const std::string& tag = other.Object().Tag();
    engine::Body2D* body = other.GetBody();
    if (body == nullptr || (tag != Tag::PinBall_Ball && tag != Tag::PinBall_SnowMan))
        return;
    // With Friction 0.5 and a step of 0.02 s the other modes keep 1 - 0.01 = 0.99 of the speed;
    // Linear keeps 0.5, whatever the length of the step.
    const float share = CurrentFrictionMode == FrictionMode::Linear
                            ? std::max(1 - Friction, 0.05f)
                            : 1 - engine::Clamp01(Friction * static_cast<float>(engine::Time::FixedStep()));
    const engine::Vector2 velocity = body->Velocity() * share;
    // The limit is scaled with the floor, so a table drawn at half size stops things at half the
    // speed.
    const bool isStopped = velocity.Length() <= MinThreshold * GetTransform().Scale().x;
    body->SetVelocity(isStopped ? engine::Vector2() : velocity);
    if (isStopped)
        body->SetSpin(0);
}
