#pragma once

#include "engine/ui/Graphic.h"
#include "engine/world/OffScreenImage.h"
#include "engine/world/View.h"

#include <memory>
#include <optional>

namespace engine {

// Shows an off-screen image, stretched over the rectangle: what the enabled camera sees that has it as its target.
class CameraImage : public Graphic
{
public:
    // Null: nothing is shown.
    const std::shared_ptr<OffScreenImage>& GetImage() const { return m_image; }
    void SetImage(std::shared_ptr<OffScreenImage> image);

    float PreferredSize(EAxis) override { return 0; }
    void Draw(DrawList& list, float alpha) override;

private:
    ENGINE_DESCRIBES_PRIVATE(CameraImage);

    std::shared_ptr<OffScreenImage> m_image;
    float m_calmPace = 0;       // at which it follows the camera; see CalmPace
    std::optional<View> m_view; // the last one
};
ENGINE_RECORD(CameraImage);

}
