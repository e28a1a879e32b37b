#pragma once

#include "engine/ui/Element.h"

namespace engine {

// Hides what lies below its object where it leaves the rectangle, from view and from touches.
class ClipArea : public Element
{
protected:
    void OnEnabled() override { TakePart(&UiParts::clip); }
    void OnDisabled() override { LeavePart(&UiParts::clip); }
};
ENGINE_RECORD(ClipArea);

}
