/*
 * Draws the view of the camera that targets the image, as a quad over the rectangle, and keeps
 * that view between updates.
 */
#include "engine/ui/CameraImage.h"

#include "engine/render/CalmPace.h"
#include "engine/render/DrawList.h"
#include "engine/world/Camera.h"
#include "engine/world/WorldViews.h"

namespace engine {

ENGINE_DESCRIBE(CameraImage, "engine.CameraImage")
{
    record.Base<Graphic>();
    ENGINE_MEMBER_AS(m_calmPace, "calmPace");
}

void CameraImage::SetImage(std::shared_ptr<OffScreenImage> image)
{
    m_image = std::move(image);
    // The kept view belongs to the old image; without it the next Draw asks for a new one,
    // whatever the pace.
    m_view.reset();
}

void CameraImage::Draw(DrawList& list, float alpha)
{
    const Color color = Shade(GetColor(), alpha);
    const Camera* camera = m_image && !m_image->IsReleased() ? Camera::WithTarget(m_image.get()) : nullptr;
    if (camera == nullptr || color.a <= 0)
        return;
    // When no update is due, the last view is drawn again, at the current place and colour.
    if (!m_view || CalmPace::IsDue(m_calmPace))
        m_view = WorldViews::SeenBy(*camera);
    const Plane plane = GetPlane();
    const Rect rect = GetRect().Rect();
    list.Add(DrawImage{*m_view,
                       m_image->Size(),
                       {plane.At(rect.x, rect.y), plane.At(rect.x, rect.YMax()), plane.At(rect.XMax(), rect.YMax()),
                        plane.At(rect.XMax(), rect.y)},
                       color});
}

}
