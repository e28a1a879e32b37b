#pragma once

#include "battle/flow/map/RectClass.h"

#include <vector>

// The obstacles of one tile of the map, by place.
class QuadTree
{
public:
    explicit QuadTree(RectClass bound = {}, int depth = 0) : m_bound(bound), m_depth(depth) {}

    const RectClass& Bound() const { return m_bound; }
    void Insert(const RectClass& obstacle);
    // The first that holds the point; null when there is none.
    const RectClass* FindObstacle(engine::Vector2 point) const;

private:
    void Split();

    RectClass m_bound;
    int m_depth;
    std::vector<RectClass> m_obstacles; // of a leaf
    std::vector<QuadTree> m_nodes;      // none or four
};
