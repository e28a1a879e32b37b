#pragma once

#include "battle/actors/core/Actor.h"
#include "battle/actors/monsters/processors/BaseBTProcessor.h"

#include <cstdint>

namespace Tarnwick::BTProcessor {

// Plays the monster's present reaction to its end: a flinch, a knock-back, a knock-out or an immobilised state. An
// overriding hit, a wall or another immobilisation starts it anew within the run.
class HitReactionBTProcessor final : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() override;
    void OnUpdate() override;
    void OnStop() override;
    void OnAbandon() override;

private:
    void StartReaction();
    void StartImmobilized();
    void StartKnockOut(bool isWallImpact);
    void StartFlinch();
    // True when it has ended the run or started anew.
    bool CheckInterrupt();
    void UpdateKnockBack(float dt);
    void UpdateKnockOut(float dt);
    void Land();
    void FreezePose() const;
    void OnWallContact(engine::Vector3 normal);

    // Of the reaction as it began.
    EImmobilizedState m_immobilizedCache{};
    EHitState m_state{};
    std::string m_actionKey;
    float m_upActionSpeed = 1;
    float m_downActionSpeed = 1;

    // Seconds that are left.
    float m_timer = 0;        // of the first action
    float m_endTimer = 0;     // of the wait after a knock-back, or of getting up
    float m_stopAniTimer = 0; // until the pose freezes; 0: it does not
    bool m_isFalling = false;
    bool m_isKnockOutEnd = false;     // it has landed
    bool m_stopKnockBackAni = false;  // frozen while it slides
    std::int32_t m_reactionCount = 0; // walls met in this run
};

}
