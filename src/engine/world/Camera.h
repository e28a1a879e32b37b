#pragma once

#include "engine/scene/Component.h"
#include "engine/world/OffScreenImage.h"

#include <memory>

namespace engine {

// Looks along its object's forward direction, onto the screen or into an off-screen image. Its answers are exact also
// when nothing is drawn.
class Camera : public Component
{
public:
    // The first enabled one without a target: what the screen shows behind the UI. Null when there is none.
    static Camera* Main();
    // The first enabled one with that target; null when there is none.
    static Camera* WithTarget(const OffScreenImage* target);

    // Degrees from the bottom to the top.
    float FieldOfView() const { return m_fieldOfView; }
    void SetFieldOfView(float degrees) { m_fieldOfView = degrees; }
    float Near() const { return m_near; }
    float Far() const { return m_far; }
    Color Background() const { return m_background; }
    void SetBackground(Color color) { m_background = color; }

    // Null: the screen.
    const std::shared_ptr<OffScreenImage>& Target() const { return m_target; }
    void SetTarget(std::shared_ptr<OffScreenImage> target) { m_target = std::move(target); }

    // x and y from the bottom left, in logical pixels or those of the target; z is the depth along the view. Behind the
    // camera the depth is negative, and the point is mirrored through the centre.
    Vector3 WorldToScreen(Vector3 point) const;
    // The same with x and y from 0 to 1.
    Vector3 WorldToViewport(Vector3 point) const;
    // Half the width and height of what it sees at depth 1.
    Vector2 HalfView() const;

private:
    ENGINE_DESCRIBES_PRIVATE(Camera);

    void OnEnabled() override;
    void OnDisabled() override;
    Vector2 PictureSize() const;

    float m_fieldOfView = 40;
    float m_near = 0.5f; // nothing nearer or farther is drawn
    float m_far = 100;
    Color m_background = Color::Black(); // of the screen only
    std::shared_ptr<OffScreenImage> m_target;
};
ENGINE_RECORD(Camera);

}
