#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"
#include "battle/actors/movement/NavmeshPathFinding.h"
#include "engine/Math.h"

#include <optional>

namespace Tarnwick::BTProcessor {

// The steps of the behaviours that walk. A monster walks the way it faces while it turns to where it wants to go.
class WalkingBTProcessor : public BaseBTProcessor
{
public:
    WalkingBTProcessor(MonsterActor& actor, EndCallback endAction);

protected:
    bool CannotWalk() const;
    bool IsFacing(engine::Vector3 direction) const;
    // False when it faces that way already, and has stopped turning.
    bool TurnToward(engine::Vector3 direction) const;
    void WalkAhead(float speed) const;
    // Answers the action's length; none when it plays already.
    std::optional<float> PlayMove() const;
    std::optional<float> PlayLoop(const std::string& actionID, float speed) const;

    NavmeshPathFinding m_pathFinding;

private:
    const std::string& m_moveActionName;
};

}
