/*
 * Keeps four kinds of spawn areas, circles, squares, grids and groups of grid points, under string
 * keys. A kind has a lookup map, an author's list and an author's map. The Contains methods read
 * the lookup map alone, so an area that stands just in the list or in the map with "m_" is not
 * found.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/battle/flow/SpawnAreaInfo.h"
#include "gamedesign/tables/SpawnTable.h"

#include <string>
#include <vector>

// The areas that spawn rows name by key. The lists and the maps with "m_" are the author's.
struct SpawnerAreaConstants
{
    template <class Area>
    using AreaMap = engine::OrderedMap<std::string, Area>;

    AreaMap<CircleAreaInfo> CircleDict;
    std::vector<CircleAreaInfo> m_circleList;
    AreaMap<CircleAreaInfo> m_circleDict;
    AreaMap<SquareAreaInfo> SquareDict;
    std::vector<SquareAreaInfo> m_squareList;
    AreaMap<SquareAreaInfo> m_squareDict;
    AreaMap<GridAreaInfo> GridAreaDict;
    std::vector<GridAreaInfo> m_gridAreaList;
    AreaMap<GridAreaInfo> m_gridAreaDict;
    AreaMap<GridPointGroupInfo> GridPointGroupDict;
    std::vector<GridPointGroupInfo> m_gridPointGroupList;
    AreaMap<GridPointGroupInfo> m_gridPointGroupDict;

    // Chooses among the four methods below by the type; false for a type that belongs to none of
    // them.
    bool ContainsAreaInfo(SpawnTable::ESpawnType type, const std::string& key) const;
    bool ContainsGridAreaInfo(const std::string& key) const { return GridAreaDict.contains(key); }
    bool ContainsCircleAreaInfo(const std::string& key) const { return CircleDict.contains(key); }
    bool ContainsSquareAreaInfo(const std::string& key) const { return SquareDict.contains(key); }
    bool ContainsGridPointGroupInfo(const std::string& key) const { return GridPointGroupDict.contains(key); }
};
ENGINE_RECORD(SpawnerAreaConstants);
