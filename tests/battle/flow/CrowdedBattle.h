#pragma once

#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "engine/physics/Arena.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "support/game/battle/SampleBattle.h"

// Grunts crowd round the hero and both sides fight, but nobody falls. The hero's shots fly for a second and pierce.
// They start all over the crowd and as far again round it, equally dense whatever their number.
class CrowdedBattle
{
    NormalProjectileData m_shot; // both outlive the battle
    ReactionInfo m_reaction;

public:
    static constexpr float ShotRadius = 0.3f;
    static constexpr int FlightSteps = 60;

    // It runs until the crowd has closed in and the pools are warm.
    CrowdedBattle(int monsters, int shots, const std::set<Tarnwick::UIManager::EUIType>& realScreens = {})
        : m_shots(shots)
    {
        if (!realScreens.empty()) {
            battle.UseRealScreens(realScreens);
            battle.stage.TakeShipped("tuning/SettingConstants.json");
        }
        m_shot.moveType = NormalProjectileData::EMoveType::Fly;
        m_shot.flySpeed = 10;
        m_shot.duration = m_shot.interval = (FlightSteps - 1.5f) * engine::Arena::StepLength;
        m_shot.radius = ShotRadius;
        m_shot.effect = "FX_Common_SpawnAlert";
        m_reaction.dealDamage.IsEnabled = true;
        for (const std::size_t row : {0, 1})
            battle.stage.SetCells("DefaultStatusTable", row, {{"maxHP", "100000000"}});
        battle.StartQuiet();
        battle.Player().MC().SetPosition({});
        for (int number = 0; number < monsters; ++number)
            battle.Spawn(SampleBattle::Grunt, engine::Arena::OnSpiral(number, 0.6f));
        m_counting = GlobalSkillEventManager::Instance().HitEvent.Subscribe([this](auto&&...) { ++hits; });
        for (int step = 0; step < 10 * FlightSteps; ++step)
            FireAndStep();
    }

    // Replaces the shots that have ended.
    void FireAndStep()
    {
        for (int number = m_steps++ % FlightSteps; number < m_shots; number += FlightSteps) {
            battle.Logic().CreateProjectile(
                {.caster = &battle.Player(),
                 .projectileData = &m_shot,
                 .reactionInfo = &m_reaction,
                 .addPos = engine::Arena::OnSpiral(number, 0.8f).WithY(1),
                 .addRot = engine::Quaternion::FromEuler(0, static_cast<float>(number * 83 % 360), 0)});
        }
        battle.Step();
    }

    SampleBattle battle;
    int hits = 0; // on either side

private:
    int m_shots;
    int m_steps = 0;
    engine::Subscription m_counting;
};
