#pragma once

#include "engine/assets/AssetField.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Graphic.h"

namespace engine {

// How a part of the picture is shown: from one side on, or like the hand of a clock from the top on.
ENGINE_ENUM(EFill, std::uint8_t, "engine.EFill", Whole, LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise,
            CounterClockwise);

// A sprite, or a plain area without one, stretched over the rectangle. A sprite's borders keep their size.
class Image : public Graphic
{
public:
    std::shared_ptr<const Sprite> GetSprite() { return m_sprite.Get(); }
    void SetSprite(std::shared_ptr<const Sprite> sprite);
    // Gives the rectangle the sprite's own size.
    void SetNativeSize();

    void SetFill(EFill fill) { m_fill = fill; }
    // 0 to 1; without effect while the fill is Whole.
    float FillAmount() const { return m_fillAmount; }
    void SetFillAmount(float amount) { m_fillAmount = Clamp01(amount); }

    float PreferredSize(EAxis axis) override;
    void Draw(DrawList& list, float alpha) override;

private:
    ENGINE_DESCRIBES_PRIVATE(Image);
    class Painter;

    AssetField<Sprite, LoadSprite> m_sprite;
    EFill m_fill = EFill::Whole;
    float m_fillAmount = 1;
};
ENGINE_RECORD(Image);

}
