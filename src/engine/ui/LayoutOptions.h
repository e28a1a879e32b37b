#pragma once

#include "engine/ui/Element.h"

#include <optional>

namespace engine {

// What one object asks of the layout group it lies in.
class LayoutOptions : public Element
{
public:
    // The place of its parent at which the object lies, in its preferred size and moved by its anchored position.
    std::optional<EAlignment> At() const { return m_at; }
    // The group passes over the object, as it does over one with such a place.
    bool IsIgnored() const { return m_isIgnored || m_at; }
    void SetIgnored(bool ignored);
    // Below 0 on an axis: what the contents need. Otherwise it is also kept across a group, unless the object is
    // flexible there.
    Vector2 Preferred() const { return m_preferred; }
    void SetPreferred(EAxis axis, float size);
    // The object's part of the room that is left over, in proportion to the others'; 0 keeps its size.
    Vector2 Flexible() const { return m_flexible; }
    void SetFlexible(EAxis axis, float part);

protected:
    void OnEnabled() override { TakePart(&UiParts::options); }
    void OnDisabled() override { LeavePart(&UiParts::options); }

private:
    ENGINE_DESCRIBES_PRIVATE(LayoutOptions);

    bool m_isIgnored = false;
    Vector2 m_preferred{-1, -1};
    Vector2 m_flexible;
    std::optional<EAlignment> m_at;
};
ENGINE_RECORD(LayoutOptions);

}
