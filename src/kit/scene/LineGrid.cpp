/*
 * Covers a whole grid with one unbroken run of points for a line renderer. Invalidate passes the
 * authored values to MakeGrid, which takes cell size and height from the component itself.
 */
#include "kit/scene/LineGrid.h"

#include "engine/scene/Transform.h"

ENGINE_DESCRIBE(LineGrid, "LineGrid")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_lineRenderer, m_sr, m_sc, m_rowCount, m_colCount, m_gridSize);
    record.AddOperation<&LineGrid::Invalidate>("Invalidate");
}

void LineGrid::Invalidate()
{
    // Added in 64 bits, so two large counts cannot overflow.
    if (m_lineRenderer && std::int64_t{m_rowCount} + m_colCount > 0)
        MakeGrid(*m_lineRenderer, m_sr, m_sc, m_rowCount, m_colCount);
}

void LineGrid::MakeGrid(engine::LineRenderer& renderer, float startX, float startZ, std::int32_t rows,
                        std::int32_t columns) const
{
    const float y = GetTransform().Position().y;
    std::vector<engine::Vector3> points;
    std::int32_t row = 0;
    std::int32_t column = 0;
    const auto lineTo = [&](std::int32_t toRow, std::int32_t toColumn) {
        row = toRow;
        column = toColumn;
        points.push_back(
            {startX + m_gridSize.x * static_cast<float>(row), y, startZ + m_gridSize.y * static_cast<float>(column)});
    };

    lineTo(0, 0);
    lineTo(0, columns);
    // With 2 rows and 3 columns, the (row, column) path so far is (0,0), (0,3), (1,3), (1,0),
    // (2,0), (2,3).
    while (row < rows) {
        lineTo(row + 1, column);
        lineTo(row, columns - column);
    }
    lineTo(0, column);
    // The first pass ends at either side, so the second walks away from it: from column 3 down to
    // 0 here.
    const std::int32_t step = column == 0 ? 1 : -1;
    for (std::int32_t drawn = 0; drawn < columns; ++drawn) {
        lineTo(row, column + step);
        lineTo(rows - row, column);
    }
    renderer.SetPoints(std::move(points));
}
