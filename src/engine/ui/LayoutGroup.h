#pragma once

#include "engine/ui/Element.h"

#include <vector>

namespace engine {

struct Padding
{
    float left = 0;
    float right = 0;
    float top = 0;
    float bottom = 0;

    // On both sides together.
    float Along(EAxis axis) const { return axis == EAxis::Horizontal ? left + right : top + bottom; }
    // On the side where arranging begins: left or top.
    float Before(EAxis axis) const { return axis == EAxis::Horizontal ? left : top; }
};
ENGINE_RECORD(Padding);

// Arranges its object's active children.
class LayoutGroup : public Element
{
public:
    // What the children need together.
    virtual float PreferredSize(EAxis axis) = 0;
    // By the layout, the horizontal axis first.
    virtual void Arrange(EAxis axis) = 0;

    void SetPadding(Padding padding);
    void SetAlignment(EAlignment alignment);

protected:
    void OnEnabled() override { TakePart(&UiParts::group); }
    void OnDisabled() override { LeavePart(&UiParts::group); }

    const Padding& GetPadding() const { return m_padding; }
    std::vector<LayoutRect*> Children() const;
    // The room within the padding.
    float Room(EAxis axis) const { return Along(GetRect().Size(), axis) - m_padding.Along(axis); }
    // Where something of that size begins, from the left or the top.
    float Begin(EAxis axis, float size) const;
    static void PlaceChild(LayoutRect& child, EAxis axis, float begin, float size);

private:
    ENGINE_DESCRIBES_PRIVATE(LayoutGroup);

    Padding m_padding;
    EAlignment m_alignment = EAlignment::TopLeft;
};
ENGINE_RECORD(LayoutGroup);

// One child behind the other. Children keep their sizes or get those they ask for, squeezed where the room is too
// small: first those whose contents give their size.
class LineGroup : public LayoutGroup
{
public:
    void SetSpacing(float spacing);
    void SetSizesChildren(EAxis axis, bool sizes);

    float PreferredSize(EAxis axis) override;
    void Arrange(EAxis axis) override;

protected:
    explicit LineGroup(EAxis direction) : m_direction(direction) {}

private:
    ENGINE_DESCRIBES_PRIVATE(LineGroup);

    bool SizesChildren(EAxis axis) const { return axis == EAxis::Horizontal ? m_sizesWidths : m_sizesHeights; }
    float ChildSize(LayoutRect& child, EAxis axis) const;
    static void Squeeze(const std::vector<LayoutRect*>& children, std::vector<float>& sizes, EAxis axis, float room);
    void ArrangeAlong(EAxis axis);
    void ArrangeAcross(EAxis axis);

    EAxis m_direction;
    float m_spacing = 0;
    bool m_sizesWidths = false;
    bool m_sizesHeights = false;
};
ENGINE_RECORD(LineGroup);

class HorizontalGroup : public LineGroup
{
public:
    HorizontalGroup() : LineGroup(EAxis::Horizontal) {}
};
ENGINE_RECORD(HorizontalGroup);

class VerticalGroup : public LineGroup
{
public:
    VerticalGroup() : LineGroup(EAxis::Vertical) {}
};
ENGINE_RECORD(VerticalGroup);

// One child over the other. A child with a size of its own lies in the middle; the others keep their anchors.
class StackGroup : public LayoutGroup
{
public:
    float PreferredSize(EAxis axis) override;
    void Arrange(EAxis axis) override;
};
ENGINE_RECORD(StackGroup);

// Cells of one size, row by row.
class GridGroup : public LayoutGroup
{
public:
    void SetCellSize(Vector2 size);
    void SetSpacing(Vector2 spacing);
    // 0: as many as the width holds.
    void SetColumns(std::int32_t columns);

    float PreferredSize(EAxis axis) override;
    void Arrange(EAxis axis) override;

private:
    ENGINE_DESCRIBES_PRIVATE(GridGroup);

    std::size_t Columns(std::size_t childCount) const;
    float Length(EAxis axis, std::size_t cells) const;

    Vector2 m_cellSize{100, 100};
    Vector2 m_spacing;
    std::int32_t m_columns = 0;
};
ENGINE_RECORD(GridGroup);

}
