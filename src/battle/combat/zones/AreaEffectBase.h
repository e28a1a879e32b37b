#pragma once

#include "battle/flow/pools/CasterHandle.h"
#include "engine/scene/Component.h"
#include "gamedesign/battle/combat/AreaEffectData.h"

class ProjectileBase;

// The order to start a zone: AreaEffectBase::Desc. All three are required.
struct AreaEffectDesc
{
    Actor* caster = nullptr;
    ProjectileBase* projectile = nullptr;
    const AreaEffectData* data = nullptr;
};

// A zone that a shot carries, and that acts at every step on what is inside. It ends with its time, its shot or its
// caster. The hub makes and steps it, and cleans it up after the pass in which it is done.
class AreaEffectBase : public engine::Component
{
public:
    using Desc = AreaEffectDesc;
    using ESpawnType = EAreaEffectSpawnType;

    // With data that does not fit its kind it is done at once.
    void Init(const Desc& desc);
    // It acts once more in the step in which it ends.
    void CustomUpdate(float frameTime);
    void Done() { m_isDone = true; }
    bool IsDone() const { return m_isDone; }
    // Lets go of all inside, and goes back to its pool.
    void CleanUp();

    const AreaEffectData& BaseData() const { return *m_baseData; }

protected:
    using EHitActorType = CorvexSDK::Legacy::Action::GameDesign::CollisionInfo::EHitActorType;

    // For OnInit: false, with a log line, when the data is of another kind.
    template <class Data>
    bool TryGetData(const Data*& data) const
    {
        data = dynamic_cast<const Data*>(m_baseData);
        if (data == nullptr)
            LogWrongData(engine::RecordOf<Data>());
        return data != nullptr;
    }
    engine::Vector3 Position() const;
    EHitActorType OwnSide() const;
    EHitActorType EnemySide() const;
    // Lasts until the next zone asks.
    const std::vector<Actor*>& FindActors(EHitActorType sides) const;
    static float StageTime(float frameTime);

    CasterHandle m_caster;
    engine::Ref<ProjectileBase> m_projectile;

private:
    virtual bool OnInit() = 0;
    virtual void CheckArea(float frameTime) = 0;
    virtual void OnCleanUp() = 0;

    void LogWrongData(const engine::RecordType& expected) const;
    bool HasEnded() const;
    void FollowProjectile();

    const AreaEffectData* m_baseData = nullptr;
    bool m_isDone = false;
    bool m_isStarted = false;  // its data fits
    float m_durationTimer = 0; // seconds that it has lived
    std::uint32_t m_effectKey = 0;
};
ENGINE_RECORD(AreaEffectBase);
