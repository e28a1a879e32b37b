#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"
#include "engine/Math.h"
#include "gamedesign/battle/combat/Hit.h"

#include <cstdint>

namespace Tarnwick::BTProcessor {

// The monster's death: it is thrown, plays its death or does neither, then dissolves and has itself removed. It never
// ends its run.
class DeadBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
    void OnUpdate() override;
    void OnAbandon() override;

private:
    enum class EDeadState : std::uint8_t
    {
        KnockoutStart,
        KnockoutLoop,
        KnockoutEnd,
        Dead,
        BeforeDissolve,
        Dissolve
    };

    void StartKnockOut();
    void PickKnockOut();
    void Throw(std::string_view pushKey, engine::Vector3 direction) const;
    void DropLoot() const;
    void UpdateFlight();
    void UpdateDissolve();
    void OnWallContact(engine::Vector3 normal);

    const Hit::KnockOutInfo* m_knockOutInfo = nullptr;
    EDeadState m_deadState = EDeadState::Dead;
    float m_timer = 0; // seconds left of the state
    bool m_isFalling = false;
    bool m_onHitWall = false; // only the first wall counts
};

}
