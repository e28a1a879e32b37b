#pragma once

#include "battle/actors/monsters/processors/skills/ChargeSkillBTProcessor.h"
#include "engine/navigation/Navigation.h"

namespace Tarnwick::BTProcessor {

// What the two homing charges share: they turn while they rush, and a wall throws them back. Their follow-up is looked
// up, but does not become the AI's chosen skill.
class SteeredChargeBTProcessor : public ChargeSkillBTProcessor
{
public:
    SteeredChargeBTProcessor(MonsterActor& actor, EndCallback endAction);

protected:
    bool Begin(const MonsterSkillData& data) override;
    // A step of homing, which ends the rush at a wall, at its goal or when its time is up.
    void Home();

private:
    void Aim() const final;
    const MonsterSkillInfo* TakeComboSkill(std::string_view skillKey) final;

    virtual void TurnToGoal(float speed) const = 0;
    virtual bool HasArrived() const { return false; }

    void ProcessHitBG();
    engine::Vector3 PathDirection();

    const MonsterChargeHomingSkillData* m_homing = nullptr;
    engine::NavigationPath m_navMeshPath;
    std::uint32_t m_areaMask;
};

}
