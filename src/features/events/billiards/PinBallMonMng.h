#pragma once

#include "features/events/billiards/PinBallMon.h"

#include <array>
#include <optional>
#include <vector>

// The monsters of a turn, and the plane that they stand in: its middle is that of this object.
class PinBallMonMng : public engine::Component
{
public:
    // Draws the monsters of one turn, and puts each where nothing else is.
    void Spawn(const EventBilliardsConstants& constants, const EventBilliardsConstants::SpawnData& turn,
               const PinBallMon::ScoreMethod& onScore, bool allowCollisionMon);
    void Clear();
    // One of them still slides.
    bool IsDeadMon() const;

    // For the monsters; positions are those of the plane

    static float AnyBetween(float from, float to);
    // A wall or another obstacle is in the way of one that stands there.
    bool CheckObstacle(const PinBallMon& mon, engine::Vector2 position) const;
    // The first that stands nearer to the position than the monster's own radius; null when there is none.
    const PinBallMon* FindNear(const PinBallMon& mon, engine::Vector2 position) const;
    // That far away, in any of the eight directions.
    std::optional<engine::Vector2> GetClearPositionIn8Directions(const PinBallMon& mon, float distance);

private:
    ENGINE_DESCRIBES_PRIVATE(PinBallMonMng);

    const EventBilliardsConstants::MonData* DrawMonData(const EventBilliardsConstants& constants,
                                                        const EventBilliardsConstants::SpawnData& turn);
    engine::Vector2 FindSpawnPosition(const PinBallMon& mon);

    float moveRadius = 300; // of the area in which they appear

    std::vector<engine::Ref<PinBallMon>> allMonsters;
    std::array<engine::Vector2, 8> directions{{{-1, 0},
                                               {1, 0},
                                               {0, 1},
                                               {0, -1},
                                               {0.70710677f, 0.70710677f},
                                               {-0.70710677f, 0.70710677f},
                                               {0.70710677f, -0.70710677f},
                                               {-0.70710677f, -0.70710677f}}};
};
ENGINE_RECORD(PinBallMonMng);
