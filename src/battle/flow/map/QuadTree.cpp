/*
 * Stores rectangles in a tree that splits into quarters, so that a point lookup tests only the
 * obstacles near it. A node keeps its own list until it splits and from then on only passes
 * rectangles down.
 */
#include "battle/flow/map/QuadTree.h"

#include <utility>

namespace {

constexpr std::size_t MaxObstacles = 4;
constexpr int MaxDepth = 8; // five rectangles over one point would split for ever

}

// A rectangle that crosses a border, or just touches it, goes into every quarter it meets, so a
// lookup needs to follow only quarters that hold the point.
void QuadTree::Insert(const RectClass& obstacle)
{
    for (QuadTree& node : m_nodes) {
        if (node.m_bound.Overlap(obstacle))
            node.Insert(obstacle);
    }
    if (!m_nodes.empty())
        return;
    m_obstacles.push_back(obstacle);
    if (m_obstacles.size() > MaxObstacles && m_depth < MaxDepth)
        Split();
}

void QuadTree::Split()
{
    const float width = m_bound.Width() / 2;
    const float height = m_bound.Height() / 2;
    for (const engine::Vector2 offset : {engine::Vector2{width, 0}, {0, 0}, {0, height}, {width, height}})
        m_nodes.emplace_back(RectClass(m_bound.left + offset.x, m_bound.bottom + offset.y, width, height), m_depth + 1);
    // The quarters must exist by now, so that Insert hands the old rectangles down instead of
    // storing them here again.
    for (const RectClass& obstacle : std::exchange(m_obstacles, {}))
        Insert(obstacle);
}

// The result points into the tree and is valid only until the tree is changed or replaced.
const RectClass* QuadTree::FindObstacle(engine::Vector2 point) const
{
    for (const RectClass& obstacle : m_obstacles) {
        if (obstacle.Contains(point))
            return &obstacle;
    }
    for (const QuadTree& node : m_nodes) {
        if (const RectClass* obstacle = node.m_bound.Contains(point) ? node.FindObstacle(point) : nullptr)
            return obstacle;
    }
    return nullptr;
}
