/*
 * Keeps track of the enabled cameras and projects points of the world into their pictures.
 * WorldToScreen scales what WorldToViewport answers, which in turn rests on HalfView and the size
 * of the screen or target.
 */
#include "engine/world/Camera.h"

#include "engine/Global.h"
#include "engine/render/Frame.h"
#include "engine/render/Screen.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace engine {

namespace {

// In the order of enabling, which decides between cameras with the same target; one that is
// enabled again goes to the end. The pointers own nothing, so OnDisabled must take them out.
Global<std::vector<Camera*>> s_cameras;

}

ENGINE_DESCRIBE(Camera, "engine.Camera")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_fieldOfView, "fieldOfView");
    ENGINE_MEMBER_AS(m_near, "near");
    ENGINE_MEMBER_AS(m_far, "far");
    ENGINE_MEMBER_AS(m_background, "background");
}

Camera* Camera::Main()
{
    return WithTarget(nullptr);
}

Camera* Camera::WithTarget(const OffScreenImage* target)
{
    const auto found =
        std::ranges::find(*s_cameras, target, [](const Camera* camera) { return camera->m_target.get(); });
    return found != s_cameras->end() ? *found : nullptr;
}

void Camera::OnEnabled()
{
    s_cameras->push_back(this);
    Frame::Start();
}

void Camera::OnDisabled()
{
    std::erase(*s_cameras, this);
}

Vector2 Camera::PictureSize() const
{
    if (!m_target)
        return Screen::Size();
    const Vector2Int size = m_target->Size();
    // At least 1, as HalfView divides by the height.
    return {static_cast<float>(std::max(size.x, 1)), static_cast<float>(std::max(size.y, 1))};
}

Vector2 Camera::HalfView() const
{
    const Vector2 size = PictureSize();
    // The limits keep the tangent above 0 and finite. At 90 degrees and 1600 by 800 the result is
    // (2, 1).
    const float height = std::tan(std::clamp(m_fieldOfView, 1.0f, 179.0f) * DegreesToRadians / 2);
    return {height * size.x / size.y, height};
}

Vector3 Camera::WorldToViewport(Vector3 point) const
{
    const Transform& transform = GetTransform();
    const Vector3 seen = transform.DirectionToLocal(point - transform.Position());
    const float depth = seen.z != 0 ? seen.z : 1e-6f; // beside the camera: far outside, but a number
    // With that half view, a point 5 to the right at depth 5 gives 0.5 + 5 / 20 = 0.75 for x,
    // which is 1200 on the screen.
    const Vector2 whole = HalfView() * (2 * depth);
    return {0.5f + seen.x / whole.x, 0.5f + seen.y / whole.y, seen.z};
}

Vector3 Camera::WorldToScreen(Vector3 point) const
{
    const Vector2 size = PictureSize();
    return Scale(WorldToViewport(point), {size.x, size.y, 1});
}

}
