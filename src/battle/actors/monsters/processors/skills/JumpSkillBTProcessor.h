#pragma once

#include "battle/actors/monsters/processors/skills/SkillBTProcessor.h"
#include "battle/combat/telegraphs/IndicatorGenerator.h"
#include "engine/Math.h"

#include <cstdint>

struct MonsterJumpSkillData;

namespace Tarnwick::BTProcessor {

// A crouch, a leap at the target and a landing, with a warning on the ground that follows the predicted spot.
class JumpSkillBTProcessor final : public SkillBTProcessor
{
public:
    using SkillBTProcessor::SkillBTProcessor;

    void OnAbandon() override { m_indicatorGenerator.CleanUp(); }

private:
    using CollisionInfo = CorvexSDK::Legacy::Action::GameDesign::CollisionInfo;

    enum class EActionState : std::uint8_t
    {
        Ready,
        Jump,
        Finish
    };

    std::string_view TaskName() const override;
    bool Begin(const MonsterSkillData& data) override;
    void Advance() override;
    void OnInterrupted() override;
    void Leave() override;

    float CrouchSpeed() const;
    void Crouch();
    void Fly();
    bool IsPredictionDue();
    // Both draw the leap's forces anew.
    void PredictLeap();
    void Leap();
    void PredictRunningLeap(float step);
    float SimulationStep() const;

    const CollisionInfo* FindAttackShape();
    void ShowIndicator();
    void MoveIndicator();
    engine::Vector3 IndicatorPosition() const;

    const MonsterJumpSkillData* m_skillData = nullptr;
    EActionState m_actionState = EActionState::Ready;
    std::int32_t m_frameCnt = 0; // updates since the last prediction
    engine::Vector3 m_landing;   // of the last prediction
    float m_flightTime = 0;      // seconds
    IndicatorGenerator m_indicatorGenerator;
    const CollisionInfo* m_collisionInfo = nullptr; // null: no warning
};

}
