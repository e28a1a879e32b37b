/*
 * Splits a drifting zone into common steps and two kinds that differ in data and sign. The base
 * asks Data for range and speed and DirectionFor for the way; both kinds answer the latter through
 * Outwards, which pulling negates. OnInit must have found fitting data before either is asked, as
 * both go through m_data.
 */
#pragma once

#include "battle/combat/zones/ActorAreaEffectBase.h"

// Makes those drift who are inside and within its band of distances. The two kinds below say where to.
class MovingAreaEffect : public ActorAreaEffectBase
{
protected:
    // Away from its centre, or along its forward axis; zero for neither.
    template <class EWay>
    engine::Vector3 Outwards(EWay way, const Actor& actor) const
    {
        // A template because each kind has its own enum for the way; both need only the names
        // Radial and Directional.
        return way == EWay::Radial ? AwayFromCenter(actor) : way == EWay::Directional ? Forward() : engine::Vector3();
    }

private:
    virtual const MovingAreaEffectData& Data() const = 0;
    virtual engine::Vector3 DirectionFor(const Actor& actor) const = 0;

    // Entering pushes at once, instead of waiting for the first stay call in the next step.
    void OnAreaEnter(Actor& actor) final { OnAreaStay(actor); }
    void OnAreaStay(Actor& actor) final;
    void OnAreaExit(Actor& actor) final;

    float SpeedFor(const Actor& actor) const;
    engine::Vector3 AwayFromCenter(const Actor& actor) const;
    engine::Vector3 Forward() const;
};

class PullingAreaEffect final : public MovingAreaEffect
{
private:
    bool OnInit() override { return TryGetData(m_data); }
    const MovingAreaEffectData& Data() const override { return *m_data; }
    // For an actor to the east of the centre, Radial gives east outwards and so west here, towards
    // the centre. Directional pulls against the zone's forward axis.
    engine::Vector3 DirectionFor(const Actor& actor) const override { return -Outwards(m_data->pullingType, actor); }

    const PullingAreaEffectData* m_data = nullptr;
};
ENGINE_RECORD(PullingAreaEffect);

class PushingAreaEffect final : public MovingAreaEffect
{
private:
    bool OnInit() override { return TryGetData(m_data); }
    const MovingAreaEffectData& Data() const override { return *m_data; }
    engine::Vector3 DirectionFor(const Actor& actor) const override { return Outwards(m_data->pushingType, actor); }

    const PushingAreaEffectData* m_data = nullptr;
};
ENGINE_RECORD(PushingAreaEffect);
