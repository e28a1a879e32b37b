#pragma once

#include "battle/combat/hits/HitConditions.h"
#include "battle/combat/zones/AreaEffectBase.h"
#include "battle/combat/zones/AreaEffectDetector.h"

// A zone against the other side's shots. Either it reflects them, and makes its caster's side inside proof against all
// that can be reflected; or it slows them, and may destroy them after a while.
class AntiProjectileAreaEffect final : public AreaEffectBase,
                                       private AreaEffectDetector<ProjectileBase>::IDetectHandler,
                                       private AreaEffectDetector<Actor>::IDetectHandler
{
private:
    using EEffectType = AntiProjectileAreaEffectData::EEffectType;

    struct Slowed
    {
        engine::Ref<ProjectileBase> shot;
        float timeInside = 0; // seconds of the caster's clock
    };

    bool OnInit() override { return TryGetData(m_data); }
    void CheckArea(float frameTime) override;
    void OnCleanUp() override;

    void OnAreaEnter(ProjectileBase& shot) override;
    void OnAreaStay(ProjectileBase& shot) override;
    void OnAreaExit(ProjectileBase& shot) override;
    void OnAreaEnter(Actor& ally) override;
    void OnAreaStay(Actor&) override {}
    void OnAreaExit(Actor& ally) override;

    void Reflect(ProjectileBase& shot) const;
    engine::Vector3 ReflectedDirection(const ProjectileBase& shot) const;
    void DeleteOverdue(float dt);

    const AntiProjectileAreaEffectData* m_data = nullptr;
    AreaEffectDetector<ProjectileBase> m_projectileDetector{*this};
    AreaEffectDetector<Actor> m_actorDetector{*this};
    ReflectableProjectileCondition m_protection; // lent to the allies inside
    std::vector<Slowed> m_slowed;
};
ENGINE_RECORD(AntiProjectileAreaEffect);
