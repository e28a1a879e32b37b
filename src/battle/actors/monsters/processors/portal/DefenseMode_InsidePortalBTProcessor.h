#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"
#include "battle/actors/monsters/processors/portal/ActorFloatUp.h"

namespace Tarnwick::BTProcessor {

// A portal has taken the monster in: it leaves the battle without dying, costs a life after a delay, and is removed
// when it has vanished.
class DefenseMode_InsidePortalBTProcessor final : public BaseBTProcessor
{
public:
    DefenseMode_InsidePortalBTProcessor(MonsterActor& actor, EndCallback endAction);

    void OnStart() override;
    void OnUpdate() override;
    void OnAbandon() override { m_lifeSubDelayAccTime = 0; }

private:
    ActorFloatUp m_actorFloatUp;
    float m_lifeSubDelayAccTime = 0; // seconds since the last life that it has cost
};

}
