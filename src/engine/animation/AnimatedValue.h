#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/animation/AnimationClip.h"

#include <optional>

namespace engine {

class Component;
class SceneObject;

// One property of one object, as clips see it: finds the component that has it, remembers its resting value and writes
// what tracks give. For Pose.
class AnimatedValue
{
public:
    using Numbers = std::array<float, 3>;

    // None when the object has nothing with that property.
    static std::optional<AnimatedValue> Find(SceneObject& object, EAnimated property);

    bool Is(const SceneObject& object, EAnimated property) const;
    EAnimated Property() const { return m_property; }
    // What a track would give to leave it at rest.
    Numbers Neutral() const;

    // These do nothing once the object is gone. Sprite null: the resting one.
    void Write(const Numbers& numbers);
    void WriteSprite(const std::shared_ptr<const Sprite>* sprite) const;

private:
    AnimatedValue(Component& target, EAnimated property, bool isUi);

    void WriteUi(Component& target, Vector3 value);
    void WriteMaterial(Component& renderer, Vector3 value) const;

    Ref<Component> m_target;
    EAnimated m_property;
    bool m_isUi;
    Vector3 m_rest;
    Quaternion m_restRotation;
    Vector2 m_written; // position and size of a rectangle: what differs from it was set by others
    std::shared_ptr<const Sprite> m_restSprite;
};

}
