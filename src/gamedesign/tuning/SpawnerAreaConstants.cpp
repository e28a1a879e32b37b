/*
 * Answers whether the area that a spawn row names exists, by looking the key up in the map that
 * belongs to the spawn type. The type decides: a key that stands just in CircleDict is not found
 * for SquareArea.
 */
#include "gamedesign/tuning/SpawnerAreaConstants.h"

ENGINE_DESCRIBE(SpawnerAreaConstants, "SpawnerAreaConstants")
{
    ENGINE_MEMBERS(CircleDict, m_circleList, m_circleDict, SquareDict, m_squareList, m_squareDict, GridAreaDict,
                   m_gridAreaList, m_gridAreaDict, GridPointGroupDict, m_gridPointGroupList, m_gridPointGroupDict);
}

bool SpawnerAreaConstants::ContainsAreaInfo(SpawnTable::ESpawnType type, const std::string& key) const
{
    switch (type) {
    case SpawnTable::ESpawnType::GridArea:
        return ContainsGridAreaInfo(key);
    case SpawnTable::ESpawnType::CircleArea:
        return ContainsCircleAreaInfo(key);
    case SpawnTable::ESpawnType::SquareArea:
        return ContainsSquareAreaInfo(key);
    case SpawnTable::ESpawnType::GridPointGroup:
        return ContainsGridPointGroupInfo(key);
    // A type without keyed areas ends here, so false does not tell a missing key from such a type.
    default:
        return false;
    }
}
