#pragma once

#include "battle/flow/spawning/Spawner.h"

// Places monsters at random in rectangles, one to a cell of the map's grid, in each quadrant in turn.
class RectangleSpawner : public Spawner
{
public:
    std::vector<SpawnPointInfo> MakeSpawnPoints(const ReadyDesc& desc) final;

protected:
    struct Area
    {
        engine::Vector2 leftBottom;
        engine::Vector2 rightTop;
        engine::Vector2 ignoreSize; // of a rectangle in its middle that stays free
        bool isSidesOnly = false;   // that rectangle reaches from top to bottom
        bool passesRestOn = false;  // what it has no room for goes to the next area
    };

private:
    virtual void CollectAreas(const std::string& key, const ReadyDesc& desc, std::vector<Area>& areas) const = 0;

    engine::Vector3 GetRandomPosition(const Area& area);

    int m_nextQuadrant = 0; // upper left, upper right, lower left, lower right
};
