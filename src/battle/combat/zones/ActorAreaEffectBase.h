#pragma once

#include "battle/combat/zones/AreaEffectBase.h"
#include "battle/combat/zones/AreaEffectDetector.h"

// A zone that acts on its caster's opponents, or on the sides that its data names; never on the caster.
class ActorAreaEffectBase : public AreaEffectBase, private AreaEffectDetector<Actor>::IDetectHandler
{
protected:
    void CheckArea(float frameTime) override;

    AreaEffectDetector<Actor> m_actorDetector{*this};

private:
    void OnCleanUp() final { m_actorDetector.CleanUp(); }
};
