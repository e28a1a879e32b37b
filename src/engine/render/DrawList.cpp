/*
 * Keeps a frame's items in order, each with the innermost clip at the time it was added.
 */
#include "engine/render/DrawList.h"

#include <algorithm>

namespace engine {

Rect Overlap(Rect one, Rect other)
{
    const float left = std::max(one.x, other.x);
    const float bottom = std::max(one.y, other.y);
    return {left, bottom, std::max(std::min(one.XMax(), other.XMax()) - left, 0.0f),
            std::max(std::min(one.YMax(), other.YMax()) - bottom, 0.0f)};
}

void DrawList::Clear()
{
    m_items.clear();
    m_clips.assign(1, Everywhere);
}

View& DrawList::FlatView()
{
    const View* last = m_items.empty() ? nullptr : std::get_if<View>(&m_items.back().shape);
    // A clip counts for a whole item, so a view under another clip cannot go on.
    if (last == nullptr || last->lens || m_items.back().clip != Clip())
        Add(View());
    return std::get<View>(m_items.back().shape);
}

void DrawList::PushClip(Rect area)
{
    // Stored already cut to the clip around it.
    m_clips.push_back(Overlap(area, m_clips.back()));
}

}
