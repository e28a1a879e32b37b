/*
 * Contacts set the velocity, and each update damps it, pulls it back towards angle 0 and writes
 * the resulting angle to the target's rotation.
 */
#include "screens/widgets/roulette/RoulettePointer.h"

#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"

#include <algorithm>

ENGINE_DESCRIBE(RoulettePointer, "RoulettePointer")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(strCollisionSound, Target, impactForce, damping, maxAngle, returnSpeed, currentAngle, velocity,
                   minCollisionForce, PointerCollider, m_IsFixedDirection);
}

void RoulettePointer::SetCollider(bool enabled)
{
    if (PointerCollider)
        PointerCollider->SetEnabled(enabled);
}

void RoulettePointer::OnUpdate()
{
    if (!Target)
        return;
    const auto seconds = static_cast<float>(engine::Time::Delta());
    // The loss grows with the frame time: at a damping of 5, a frame of 0.02 seconds takes a tenth
    // of the velocity.
    velocity -= velocity * damping * seconds;
    velocity -= returnSpeed * currentAngle * seconds;
    // The clamp holds the angle alone. At the limit the velocity runs on until damping and spring
    // have turned it round.
    currentAngle = std::max(-maxAngle, std::min(currentAngle + velocity * seconds, maxAngle));
    Target->GetTransform().SetEulerAngles({0, 0, currentAngle});
}

void RoulettePointer::OnContact(const engine::Contact2D& contact)
{
    if (!Target)
        return;
    const bool isClockwise = m_IsFixedDirection || contact.point.x > Target->GetTransform().Position().x;
    // With the defaults, a pin at speed 0.1 counts as 0.5 and kicks with 500 * 0.5 = 250 degrees a
    // second.
    const float kick = impactForce * std::max(contact.relativeVelocity.Length(), minCollisionForce);
    // The kick replaces the velocity, so contacts in quick succession do not add up.
    velocity = isClockwise ? -kick : kick;
    if (Tarnwick::ISoundHandler* sound = Tarnwick::ManagerHandler::Sound())
        sound->PlayUISound(strCollisionSound, 0);
}
