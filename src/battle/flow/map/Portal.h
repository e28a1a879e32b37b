#pragma once

#include "battle/flow/map/ObjectVisibleHandler.h"
#include "engine/physics/ITriggerListener.h"
#include "engine/scene/Component.h"

#include <optional>
#include <vector>

class MonsterActor;

// What the monsters of a defence stage walk into: a trigger that takes all those inside it at once, a while after the
// first has entered, and has the player call out when it is crowded. It runs on the physics step, in the stage's time.
class Portal final : public engine::Component, public engine::ITriggerListener
{
public:
    struct SpeechBubbleCondition
    {
        std::string key;          // empty: no bubbles
        float repeatInterval = 3; // seconds
        float checkDistance = 5;
        std::int32_t checkCount = 5; // normal monsters within that distance
    };

    // It is open while Visible.
    ObjectVisibleHandler::EVisibleState CurrentState() const { return m_objectVisibleHandler.CurrentState(); }
    bool EnableCollision() const { return enableCollision; }

    void OnTriggerEnter(engine::Collider& other) override;
    void OnTriggerExit(std::int32_t otherID) override;

private:
    ENGINE_DESCRIBES_PRIVATE(Portal);

    struct Inside
    {
        std::int32_t colliderID = 0;
        engine::Ref<MonsterActor> monster;
    };

    void OnEnabled() override;
    void OnDisabled() override { m_objectVisibleHandler.Disable(); }
    void OnFixedStep() override;

    void UpdateDelete(float dt);
    void UpdateDeleteFX(float dt);
    void UpdateSpeechBubbleCondition(float dt);
    bool IsCrowded();
    std::uint32_t PlayEffect(const std::string& name) const;
    void StopTimeFX();

    float m_monsterDeleteInterval = 0.5f; // seconds
    std::string m_portalEffect;
    std::string m_timerEffect;
    std::string m_monsterDeleteEffect;
    ObjectVisibleHandler m_objectVisibleHandler;
    SpeechBubbleCondition m_speechBubbleCondition;
    bool enableCollision = true;

    std::vector<Inside> m_monsterDeleteSet;
    std::optional<std::uint32_t> m_timerFXKey;
    // Seconds that each of the three waits has run; none while it does not.
    std::optional<float> m_deleteAccTime;
    std::optional<float> m_fxDelayAccTime;
    std::optional<float> m_nextCheckAccTime;
    std::vector<engine::Collider*> m_speechBubbleCheckColliders;
};
ENGINE_RECORD(Portal);
ENGINE_RECORD(Portal::SpeechBubbleCondition);
