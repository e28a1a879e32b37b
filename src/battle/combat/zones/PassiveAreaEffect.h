#pragma once

#include "battle/combat/zones/ActorAreaEffectBase.h"
#include "gamedesign/json/PassiveID.h"

// Gives a passive to those who enter, and again at intervals. Unless it is to run its own time, it lasts just as long
// as they stay.
class PassiveAreaEffect final : public ActorAreaEffectBase
{
private:
    bool OnInit() override;
    void CheckArea(float frameTime) override;
    void OnAreaEnter(Actor& actor) override;
    void OnAreaStay(Actor& actor) override;
    void OnAreaExit(Actor& actor) override;

    const PassiveAreaEffectData* m_data = nullptr;
    PassiveID m_passiveID;
    float m_timer = 0; // seconds since all inside last got it
};
ENGINE_RECORD(PassiveAreaEffect);
