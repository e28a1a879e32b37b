/*
 * Moves one content rectangle behind a viewport by comparing the bounds of both in the viewport's
 * space. Scroller's drags, flings and wheel turns and SetNormalizedPosition all go through
 * MoveContents, so the same limits hold for them. No scroll position is stored: it is computed
 * from where the contents lie.
 */
#include "engine/ui/ScrollArea.h"

#include <algorithm>

namespace engine {

namespace {

struct Span
{
    float begin;
    float end;
    float Length() const { return end - begin; }
};

// How far contents may move so that they still fill the area; what is smaller than it stays at the beginning.
float Limit(Span content, Span area, float movement, bool beginsAtEnd)
{
    // The movement asked for does not matter here. Rows begin at the end of their span, because y
    // points up and the top is the larger value.
    if (content.Length() <= area.Length())
        return beginsAtEnd ? area.end - content.end : area.begin - content.begin;
    // With an area from 0 to 100 and contents from -50 to 200 the movement may be -100 to 50. The
    // check above keeps the lower bound below the upper, as std::clamp requires.
    return std::clamp(movement, area.end - content.end, area.begin - content.begin);
}

float ShareOf(Span content, Span area, float whenAllIsSeen)
{
    // With the same numbers 150 are hidden, 50 of them before the area, which gives a third.
    const float hidden = content.Length() - area.Length();
    return hidden > 0 ? Clamp01((area.begin - content.begin) / hidden) : whenAllIsSeen;
}

Span Columns(Rect rect)
{
    return {rect.x, rect.XMax()};
}

Span Rows(Rect rect)
{
    return {rect.y, rect.YMax()};
}

}

ENGINE_DESCRIBE(ScrollArea, "engine.ScrollArea")
{
    record.Base<Scroller>();
    ENGINE_MEMBER_AS(m_content, "content");
    ENGINE_MEMBER_AS(m_scrollsHorizontally, "scrollsHorizontally");
    ENGINE_MEMBER_AS(m_scrollsVertically, "scrollsVertically");
}

Vector2 ScrollArea::NormalizedPosition() const
{
    if (!m_content)
        return {0, 1};
    const Rect content = m_content->BoundsIn(GetRect());
    const Rect area = GetRect().Rect();
    return {ShareOf(Columns(content), Columns(area), 0), ShareOf(Rows(content), Rows(area), 1)};
}

void ScrollArea::SetNormalizedPosition(Vector2 position)
{
    if (!m_content)
        return;
    const Rect content = m_content->BoundsIn(GetRect());
    const Rect area = GetRect().Rect();
    // Otherwise a fling would carry the contents on from the new place.
    Stop();
    // The way from the present place to the wanted one. MoveContents overrides it on an axis that
    // does not scroll or hides nothing.
    MoveContents({area.x - content.x - position.x * (content.width - area.width),
                  area.y - content.y - position.y * (content.height - area.height)});
}

bool ScrollArea::CanMove(EAxis axis) const
{
    if (!m_content || !(axis == EAxis::Horizontal ? m_scrollsHorizontally : m_scrollsVertically))
        return false;
    const Rect content = m_content->BoundsIn(GetRect());
    return Along({content.width, content.height}, axis) > Along(GetRect().Size(), axis);
}

Vector2 ScrollArea::MoveContents(Vector2 movement)
{
    if (!m_content)
        return {};
    const Rect content = m_content->BoundsIn(GetRect());
    const Rect area = GetRect().Rect();
    movement.x = m_scrollsHorizontally ? Limit(Columns(content), Columns(area), movement.x, false) : 0;
    movement.y = m_scrollsVertically ? Limit(Rows(content), Rows(area), movement.y, true) : 0;
    // Contents already at the edge raise no event. The limited movement is returned so that
    // Scroller can tell when an edge held them back.
    if (movement == Vector2())
        return {};
    m_content->Move(GetRect().VectorToWorld({movement.x, movement.y, 0}));
    RaiseControlEvent(*this, {}, m_scrolled, NormalizedPosition());
    return movement;
}

}
