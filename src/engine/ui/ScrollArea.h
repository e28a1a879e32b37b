#pragma once

#include "engine/ui/ControlEvent.h"
#include "engine/ui/Scroller.h"

namespace engine {

// Shows a part of contents that are larger than itself; dragging or the mouse wheel moves them.
class ScrollArea : public Scroller
{
public:
    LayoutRect* Content() const { return m_content.Get(); }
    void SetContent(LayoutRect* content) { m_content = content; }

    // (0, 0) shows the contents' bottom left, (1, 1) their top right. On an axis on which everything is seen it reads
    // as the beginning: left or top.
    Vector2 NormalizedPosition() const;
    void SetNormalizedPosition(Vector2 position);
    // With the normalised position.
    Event<Vector2>& Scrolled() { return m_scrolled; }

protected:
    bool CanMove(EAxis axis) const override;
    Vector2 MoveContents(Vector2 movement) override;

private:
    ENGINE_DESCRIBES_PRIVATE(ScrollArea);

    Ref<LayoutRect> m_content;
    bool m_scrollsHorizontally = false;
    bool m_scrollsVertically = true;
    Event<Vector2> m_scrolled;
};
ENGINE_RECORD(ScrollArea);

}
