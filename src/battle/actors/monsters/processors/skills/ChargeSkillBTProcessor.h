#pragma once

#include "battle/actors/monsters/processors/skills/SkillBTProcessor.h"
#include "engine/Event.h"
#include "gamedesign/battle/actors/MonsterSkillData.h"

#include <cstdint>

class Actor;

namespace Tarnwick::BTProcessor {

// What all charges share: the wind-up, the rush on a push with its impacts and bounces, and the finishing action.
class ChargeSkillBTProcessor : public SkillBTProcessor
{
public:
    using SkillBTProcessor::SkillBTProcessor;

    void OnAbandon() final;

protected:
    using EImpact = MonsterChargeSkillBase::ChargeActorImpactType;
    using EReflectTarget = MonsterSkillData::EReflectTarget;

    enum class ChargePhase : std::uint8_t
    {
        Ready,
        Charge,
        Finish
    };

    void BeginCharge(const MonsterChargeSkillBase& data);
    void Leave() override;
    // Until the run ends, when the data asks for it: OnStruck.
    void ListenForStrikes();

    bool IsCharging() const { return m_phase == ChargePhase::Charge; }
    bool IsRushing() const;
    bool Reflects(EReflectTarget target) const;
    void StartRush(bool probesWalls) const;
    // Backwards, with a hit stop of that name, into the finishing action.
    void Recoil(std::string_view hitStop, bool probesWalls);
    // The charge goes on in that direction.
    void Bounce(engine::Vector3 direction, bool probesWalls) const;
    // False when no wall is within the radius.
    bool TryBounceOffWall(float radius, bool probesWalls) const;
    void BounceOff(const Actor& victim) const;
    void Finish();

    const MonsterChargeSkillBase* m_charge = nullptr;
    float m_reflectUpdateAccTime = 0; // seconds; holds bounces off walls back

private:
    std::string_view TaskName() const final;
    void Advance() final;
    void OnInterrupted() final;

    // When the wind-up is over.
    virtual void Launch() { StartRush(false); }
    // A step of the rush, after the test for contact.
    virtual void Rush() = 0;
    virtual float ContactDistance() const;
    virtual bool ProbesWallsOnRebound() const { return false; }
    // The rush has hit an actor.
    virtual void OnStruck(const Actor& victim) { BounceOff(victim); }

    void TestContact();
    void PushOff(engine::Vector3 direction, bool probesWalls) const;

    ChargePhase m_phase = ChargePhase::Ready;
    float m_sumOfRadius = 0;   // contact is at this distance or less
    bool m_onHitActor = false; // the present contact has had its impact
    bool m_isListening = false;
    engine::Subscription m_strikes;
};

}
