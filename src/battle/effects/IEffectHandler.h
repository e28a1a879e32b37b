#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <string_view>

class Actor;
struct CameraEffectData;
struct EffectSetting;
struct HitEffectConstants;
namespace CorvexSDK::Legacy::Action::Art {
struct EffectEventData;
}
namespace CorvexSDK::Legacy::Game {
class EffectBehaviour;
class EntityClock;
}
namespace engine {
class Transform;
}

namespace Tarnwick {

// The visual effects of a mode. One is known by the key that its start gives. 0 means none and is no fault: off screen,
// at low quality, in the lobby, for an empty name or a template that cannot be made.
//
// A null clock is the stage's. With a parent, position and rotation are local.
class IEffectHandler
{
public:
    using EffectBehaviour = CorvexSDK::Legacy::Game::EffectBehaviour;
    using EffectEventData = CorvexSDK::Legacy::Action::Art::EffectEventData;
    using EntityClock = CorvexSDK::Legacy::Game::EntityClock;

    virtual ~IEffectHandler() = default;

    // An empty one when the asset is missing.
    virtual const ::HitEffectConstants& HitEffectConstants() const = 0;

    // An actor's effect events and hit effects run on its clock.
    virtual std::uint32_t PlayEffectEvent(Actor& actor, const EffectEventData& data) = 0;
    virtual std::uint32_t PlayHitEffect(Actor& actor, std::string_view templateName) = 0;
    // Forced, PlayEffectFromInGame also shows off screen and at low quality.
    virtual std::uint32_t PlayEffectFromInGame(std::string_view templateName, const EntityClock* clock,
                                               engine::Vector3 position, engine::Quaternion rotation, float scale,
                                               engine::Transform* parent, bool force) = 0;
    virtual std::uint32_t PlayEffectFromInGame(Actor& actor, const EntityClock* clock, const EffectSetting& setting,
                                               bool force) = 0;
    virtual std::uint32_t PlayProjectileEffectFromInGame(std::string_view templateName, const EntityClock* clock,
                                                         engine::Vector3 position, engine::Quaternion rotation,
                                                         float scale, engine::Transform* parent) = 0;
    // Nothing without a parent.
    virtual void PlayShieldHitEffect(Actor& actor, std::string_view templateName, const EntityClock* clock,
                                     engine::Vector3 direction, float scale, engine::Transform* parent) = 0;
    virtual std::uint32_t PlayCameraEffect(const EntityClock* clock, const CameraEffectData& data) = 0;
    // Its lines reach from itself to `end`, wherever that goes.
    virtual std::uint32_t PlayLineEffect(std::string_view templateName, const EntityClock* clock,
                                         engine::Vector3 startPosition, engine::Transform* end, float scale,
                                         engine::Transform* parent) = 0;

    // The effect keeps its pose in the world.
    virtual void SetParent(std::uint32_t key, engine::Transform* parent) = 0;
    // A stopped effect goes back to its pool at the end of the step.
    virtual void StopEffect(std::uint32_t key) = 0;
    virtual void StopAll(const Actor& owner) = 0;
    // Those that are authored to end with their owner's death.
    virtual void StopAllIfOnDead(const Actor& owner) = 0;
    // Null when there is none; a stopped one is still found.
    virtual EffectBehaviour* FindEffect(std::uint32_t key) const = 0;
    virtual void OnActionFinish(std::uint32_t actionKey) = 0;
};

}
