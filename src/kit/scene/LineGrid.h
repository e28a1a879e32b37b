#pragma once

#include "engine/world/LineRenderer.h"

// A grid on the ground at its own height, drawn as one line that snakes along z and then along x.
class LineGrid : public engine::Component
{
public:
    // Draws the authored grid, unless it has no cells either way.
    void Invalidate();
    // Rows count cells along x, columns along z.
    void MakeGrid(engine::LineRenderer& renderer, float startX, float startZ, std::int32_t rows,
                  std::int32_t columns) const;

private:
    ENGINE_DESCRIBES_PRIVATE(LineGrid);

    engine::Ref<engine::LineRenderer> m_lineRenderer;
    float m_sr = 0; // x of the start
    float m_sc = 0; // its z
    std::int32_t m_rowCount = 0;
    std::int32_t m_colCount = 0;
    engine::Vector2 m_gridSize; // of a cell, along x and z
};
ENGINE_RECORD(LineGrid);
