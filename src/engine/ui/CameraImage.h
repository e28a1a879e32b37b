#pragma once

#include "engine/ui/Graphic.h"
#include "engine/world/OffScreenImage.h"

#include <memory>

namespace engine {

// Shows an off-screen image, stretched over the rectangle: what the enabled camera sees that has it as its target.
class CameraImage : public Graphic
{
public:
    // Null: nothing is shown.
    const std::shared_ptr<OffScreenImage>& GetImage() const { return m_image; }
    void SetImage(std::shared_ptr<OffScreenImage> image) { m_image = std::move(image); }

    float PreferredSize(EAxis) override { return 0; }
    void Draw(DrawList& list, float alpha) override;

private:
    std::shared_ptr<OffScreenImage> m_image;
};
ENGINE_RECORD(CameraImage);

}
