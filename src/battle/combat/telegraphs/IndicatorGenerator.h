#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"
#include "gamedesign/actions/CollisionInfo.h"

class IndicatorBase;
namespace engine {
class Transform;
}

// Shows a circle or a box on the ground that fills in a fixed time. Its owner plays, steps and cleans it up; while it
// shows nothing, all but Play do nothing.
class IndicatorGenerator
{
public:
    struct Desc
    {
        using EShape = CorvexSDK::Legacy::Action::GameDesign::CollisionInfo::EShape;

        EShape shape{};
        float radius = 0;
        engine::Vector3 boxSize; // x is the width, y the length
        float duration = 0;      // seconds
        engine::Vector3 position;
        engine::Quaternion rotation;
        float arcAngle = 0;                  // degrees; 0: the full circle
        engine::Transform* parent = nullptr; // with one, position and rotation are local
    };

    // Replaces what it showed.
    void Play(const Desc& desc);
    // Seconds of its owner's time. The step after it is done hides the warning.
    void CustomUpdate(float dt);
    void CleanUp();
    bool IsDone() const { return m_isDone; }

    // Relative to the parent.
    engine::Vector3 Position() const;
    engine::Quaternion Rotation() const;
    void SetPositionAndRotation(engine::Vector3 position, engine::Quaternion rotation);
    // In the world.
    void SetPosition(engine::Vector3 position);
    void SetRotation(engine::Quaternion rotation);
    void SetScaleRatio(float ratio);

private:
    engine::Ref<IndicatorBase> m_indicator;
    float m_timer = 0; // seconds left
    float m_duration = 0;
    bool m_isDone = true;
};
