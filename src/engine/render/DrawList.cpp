#include "engine/render/DrawList.h"

#include <algorithm>

namespace engine {

void DrawList::Clear()
{
    m_items.clear();
    m_clips.assign(1, Everywhere);
}

View& DrawList::FlatView()
{
    const View* last = m_items.empty() ? nullptr : std::get_if<View>(&m_items.back().shape);
    if (last == nullptr || last->lens || m_items.back().clip != Clip())
        Add(View());
    return std::get<View>(m_items.back().shape);
}

void DrawList::PushClip(Rect area)
{
    const Rect& around = m_clips.back();
    const float left = std::max(area.x, around.x);
    const float bottom = std::max(area.y, around.y);
    m_clips.push_back({left, bottom, std::max(std::min(area.XMax(), around.XMax()) - left, 0.0f),
                       std::max(std::min(area.YMax(), around.YMax()) - bottom, 0.0f)});
}

}
