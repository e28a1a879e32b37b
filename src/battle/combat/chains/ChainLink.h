#pragma once

#include "battle/combat/chains/ChainDispatcherData.h"
#include "engine/scene/Component.h"

class Actor;

// One jump of a chain: an effect that flies from one actor to the next, or a beam between them from its arrival on. Its
// ends follow the actors while they live. Its dispatcher steps it.
class ChainLink final : public engine::Component
{
public:
    enum class EChainState : std::uint8_t
    {
        Progress,
        Arrived, // for one step
        AfterEffect,
        Done,
    };

    struct Desc
    {
        std::int32_t gen;
        Actor* start; // may be null
        Actor* dest;
        engine::Vector3 startPos;
        ChainLinkData data;
        float lifetime; // seconds until it arrives
    };

    void Init(const Desc& desc);
    EChainState CustomUpdate(float dt);
    // Back to its pool.
    void CleanUp();

    EChainState State() const { return m_lastState; }
    std::int32_t Gen() const { return m_gen; }
    // Null once it has died.
    Actor* Dest() const { return m_dest.actor.Get(); }
    engine::Vector3 DestPos() const { return m_dest.position; }
    bool Joins(const Actor& actor) const { return m_start.actor == &actor || m_dest.actor == &actor; }

private:
    ENGINE_DESCRIBES_PRIVATE(ChainLink);

    struct End
    {
        engine::Ref<Actor> actor;
        engine::Vector3 position; // the last one known

        void Follow();
    };

    void OnCreated() override;
    EChainState NextState() const;
    engine::Vector3 EffectPoint(const End& end) const;
    void ShowFlight();
    void PlaceFlight(float ratio);
    void ShowBeam();

    engine::Ref<engine::Transform> startEffectHolder;
    engine::Ref<engine::Transform> destEffectHolder;

    std::int32_t m_gen = 0;
    End m_start;
    End m_dest;
    ChainLinkData m_data;
    float m_lifetime = 0;
    float m_elapsedTime = 0;
    EChainState m_lastState = EChainState::Done;
    std::uint32_t m_effectKey = 0;
};
ENGINE_RECORD(ChainLink);
