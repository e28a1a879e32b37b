/*
 * Turns one area key into world rectangles for RectangleSpawner, which draws the points. The
 * result is the whole area, nothing when the player is too near, or up to four strips along its
 * edges.
 */
#include "battle/flow/spawning/GridAreaSpawner.h"

#include "battle/flow/map/MapController.h"
#include "gamedesign/tuning/SpawnerAreaConstants.h"

using engine::Vector2;

void GridAreaSpawner::CollectAreas(const std::string& key, const ReadyDesc&, std::vector<Area>& areas) const
{
    const GridAreaInfo* info = FindArea(m_constants->GridAreaDict, key);
    if (info == nullptr)
        return;
    const MapController& map = *m_mapController;
    const auto middleOf = [&map](engine::Vector2Int cell) {
        return map.ConvertWorldPosition(map.ConvertCurrentTileGrid(cell), false).XZ();
    };
    // The cells are given by their middles, so half a cell more on each side covers them fully. A
    // start of 2 with a size of 3 reaches from cell 2 through cell 5.
    const Vector2 from = middleOf(info->startGrid) - map.GridSize() / 2;
    const Vector2 to =
        middleOf({info->startGrid.x + info->areaSize.x, info->startGrid.y + info->areaSize.y}) + map.GridSize() / 2;
    const Area whole{from, to, info->ignoreSize};

    const auto addUnlessNearPlayer = [&, player = PlayerPosition().XZ()](const Area& area) {
        const float margin = info->ignorePlayerRadius;
        const Vector2 size = area.rightTop - area.leftBottom;
        // Growing the rectangle by the margin on every side rejects a player who stands just
        // outside it too.
        if (!RectClass(area.leftBottom.x - margin, area.leftBottom.y - margin, size.x + 2 * margin, size.y + 2 * margin)
                 .Contains(player))
            areas.push_back(area);
    };
    if (!info->ignorePlayerArea) {
        areas.push_back(whole);
    } else if (!info->split4Way) {
        addUnlessNearPlayer(whole);
    } else {
        // The width of the strips around the free middle: 10 across with 4 free leaves 3 on each
        // side. The strips overlap in the corners.
        const Vector2 band = (to - from - info->ignoreSize) / 2;
        addUnlessNearPlayer({from, {from.x + band.x, to.y}});
        addUnlessNearPlayer({{to.x - band.x, from.y}, to});
        addUnlessNearPlayer({{from.x, to.y - band.y}, to});
        addUnlessNearPlayer({from, {to.x, from.y + band.y}});
        // With the player near all four strips the whole area serves, unless an earlier key has
        // already added one.
        if (areas.empty())
            areas.push_back(whole);
    }
}
