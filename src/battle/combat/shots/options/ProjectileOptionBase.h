#pragma once

#include "gamedesign/battle/combat/ProjectileData.h"
#include "kit/pools/PooledObject.h"

#include <optional>

class Actor;
class ProjectileBase;

// Something that a shot does besides hitting, at the moments that its entry names. It comes from a pool for one shot,
// which tells it of those moments.
class ProjectileOptionBase : public CorvexSDK::PooledObject
{
public:
    using Entry = ProjectileData::ProjectileOptionData;

    // Null, with a log line, for an entry of no kind.
    static ProjectileOptionBase* Start(const Entry& entry, ProjectileBase& shot);

    virtual void CustomUpdate(float dt);
    void OnFinishDuration() { ActOn(ECondition::EndDuration); }
    virtual void OnFinishInterval() { ActOn(ECondition::Interval); }
    virtual void OnHitActor(Actor&) { ActOn(ECondition::HitImpact); }
    // A wall or the floor.
    void OnHitScenery() { ActOn(ECondition::HitImpact); }
    // Back to its pool; what it has not done yet is dropped.
    virtual void CleanUp() { Despawn(); }

protected:
    using ECondition = Entry::EOptionCondition;

    ProjectileBase& Shot() const { return *m_shot; }
    ECondition Condition() const { return m_entry->optionCondition; }
    // Data is the kind that Start chose the option for.
    template <class Data>
    const Data& EntryAs() const
    {
        return static_cast<const Data&>(*m_entry);
    }

private:
    virtual void OnInit() {}
    virtual void Act() = 0;
    virtual bool CanRepeat() const { return false; }

    void Init(const Entry& entry, ProjectileBase& shot);
    void ActOn(ECondition condition);

    const Entry* m_entry = nullptr;
    ProjectileBase* m_shot = nullptr;
    std::optional<float> m_timer; // seconds until it acts by itself
    std::int32_t m_repeatsLeft = 0;
};
