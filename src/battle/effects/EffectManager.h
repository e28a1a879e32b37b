#pragma once

#include "battle/effects/EffectBehaviour.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/EGameLogicMode.h"

#include <map>
#include <memory>

struct SettingConstants;

namespace Tarnwick {

class IObjectPool;

// Spawns, places, steps and returns all effects, and keeps their number down. The game master owns it; each mode calls
// Init when it wakes, CustomUpdate after each step of its logic, and CleanUp when it goes to sleep.
class EffectManager final : public IEffectHandler
{
public:
    using Desc = EffectBehaviour::Desc;

    explicit EffectManager(IObjectPool& objectPool);

    void Init(EGameLogicMode mode);
    void CustomUpdate();
    void CleanUp();

    const ::HitEffectConstants& HitEffectConstants() const override { return *m_hitEffectConstants; }
    std::uint32_t PlayEffectEvent(Actor& actor, const EffectEventData& data) override;
    std::uint32_t PlayHitEffect(Actor& actor, std::string_view templateName) override;
    std::uint32_t PlayEffectFromInGame(std::string_view templateName, const EntityClock* clock,
                                       engine::Vector3 position, engine::Quaternion rotation, float scale,
                                       engine::Transform* parent, bool force) override;
    std::uint32_t PlayEffectFromInGame(Actor& actor, const EntityClock* clock, const EffectSetting& setting,
                                       bool force) override;
    std::uint32_t PlayProjectileEffectFromInGame(std::string_view templateName, const EntityClock* clock,
                                                 engine::Vector3 position, engine::Quaternion rotation, float scale,
                                                 engine::Transform* parent) override;
    void PlayShieldHitEffect(Actor& actor, std::string_view templateName, const EntityClock* clock,
                             engine::Vector3 direction, float scale, engine::Transform* parent) override;
    std::uint32_t PlayCameraEffect(const EntityClock* clock, const CameraEffectData& data) override;
    std::uint32_t PlayLineEffect(std::string_view templateName, const EntityClock* clock, engine::Vector3 startPosition,
                                 engine::Transform* end, float scale, engine::Transform* parent) override;

    void SetParent(std::uint32_t key, engine::Transform* parent) override;
    void StopEffect(std::uint32_t key) override;
    void StopAll(const Actor& owner) override;
    void StopAllIfOnDead(const Actor& owner) override;
    EffectBehaviour* FindEffect(std::uint32_t key) const override;
    void OnActionFinish(std::uint32_t actionKey) override;

private:
    struct Entry
    {
        // An effect ends with a parent that is destroyed; then this reads as none.
        engine::Ref<engine::SceneObject> object;
        EffectBehaviour* effect;
        std::uint32_t key;
    };
    using Family = std::vector<Entry>; // oldest first

    struct Place
    {
        engine::Vector3 position;
        engine::Quaternion rotation;
        engine::Transform* parent = nullptr;
    };

    bool CheckInsideViewPort(const Actor* actor, engine::Vector3 position) const;
    bool IsEffectAtMax(const Family& family, const Actor* actor) const;
    // For the effects that belong to battles alone.
    bool MayShow(const Actor* actor, engine::Vector3 position, bool force) const;
    // False when the actor's earlier effect of the template stays in place of a new one.
    bool ApplyCreationRule(const Actor& actor, const EffectEventData& data);

    Family& KeyedFamily(std::string_view templateName);
    // Null when there is no such template.
    EffectBehaviour* StartNew(Family& family, const Desc& desc, const Place& place);
    // At the cap, one of the template that is there starts anew in its place. `counted` decides on exceptions.
    EffectBehaviour* StartCapped(const Actor* counted, const Desc& desc, const Place& place);
    EffectBehaviour* Start(Entry& entry, Desc desc);

    // The finished effects go back to their pool.
    void Return(bool alsoRunning);
    template <class Visit>
    void ForEachKeyed(Visit visit) const;

    IObjectPool& m_objectPool;
    EGameLogicMode m_gameLogicMode = EGameLogicMode::InGame;
    std::uint32_t m_UIDIssuer = 0; // the last key
    std::shared_ptr<const ::HitEffectConstants> m_hitEffectConstants;
    std::shared_ptr<const SettingConstants> m_settingConstants;
    std::map<std::string, Family, std::less<>> m_effects; // the keyed ones, by template; only these have owners
    Family m_projectileEffects;
    Family m_cameraEffects;
    Family m_lineEffects;
};

}
