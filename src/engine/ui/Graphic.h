#pragma once

#include "engine/ui/Element.h"

namespace engine {

class DrawList;

// What an object shows in its rectangle; one per object.
class Graphic : public Element
{
public:
    Color GetColor() const { return m_color; }
    void SetColor(Color color) { m_color = color; }
    void SetAlpha(float alpha) { m_color.a = alpha; }
    // Multiplied with the colour; for the controls that show their state by it.
    void SetTint(Color tint) { m_tint = tint; }

    // Also where it is transparent.
    bool TakesTouches() const { return m_takesTouches; }
    void SetTakesTouches(bool takes) { m_takesTouches = takes; }

    // What the contents need.
    virtual float PreferredSize(EAxis axis) = 0;
    virtual void Draw(DrawList& list, float alpha) = 0;

protected:
    // Where the points of the object's own plane lie on the screen.
    struct Plane
    {
        Vector2 origin;
        Vector2 right;
        Vector2 up;

        Vector2 At(float x, float y) const { return origin + right * x + up * y; }
    };

    void OnEnabled() override { TakePart(&UiParts::graphic); }
    void OnDisabled() override { LeavePart(&UiParts::graphic); }

    Plane GetPlane() const;
    // The color with tint and the opacity of the groups around.
    Color Shade(Color color, float alpha) const;

private:
    ENGINE_DESCRIBES_PRIVATE(Graphic);

    Color m_color = Color::White();
    Color m_tint = Color::White();
    bool m_takesTouches = true;
};
ENGINE_RECORD(Graphic);

}
