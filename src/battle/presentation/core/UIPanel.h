#pragma once

#include "engine/ui/Element.h"

namespace engine {
class OpacityGroup;
}

namespace Tarnwick::UI {

// Seen and touched, or neither; its object stays active.
void SetGroupVisible(engine::OpacityGroup& group, bool isVisible);

// A part of a screen that is only shown or hidden, by the opacity group of its object.
class UIPanel : public engine::Element
{
public:
    engine::LayoutRect& LayoutRect() const { return GetRect(); }
    engine::OpacityGroup& OpacityGroup() const;

    bool Visible() const;
    void SetVisible(bool isVisible) { SetGroupVisible(OpacityGroup(), isVisible); }
};
ENGINE_RECORD(UIPanel);

}
