#pragma once

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/state/BattleCache.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

#include <gmock/gmock.h>

using engine::Vector3;
using Tarnwick::EActorStatusType;
using testing::ElementsAre;
using testing::IsEmpty;

// The sample stage with a hero that has every kind of action and a visible sword, and grunts that stand still and take
// any number of hits. The hero's actions last 0.5 s, its entrance 1 s, and those that strike do so after 0.2 s. Its
// skills: "Slash" and "Stab" (2 s of cool-down), "Opener", which goes on with "Finish" once it hits, and the moving
// "Whirl". Change `battle.stage` first, then Start.
class HeroTest : public testing::Test
{
protected:
    static constexpr std::int32_t Pod = 104;
    static constexpr std::string_view WeaponTuning = "tuning/Weapon/Sword01Constants.json";
    static constexpr std::string_view HeroTuning = "tuning/Player/HeroConstants.json";

    HeroTest();

    // The hero has made its entrance, and stands at the origin facing +z.
    void Start();
    // Notes the actions that begin, a loop only once.
    void Step(int count = 1);
    // Until the hero has begun it; gives the steps that it took.
    int StepUntil(std::string_view actionID);
    // Those since the last call.
    std::vector<std::string> TakePlayed() { return std::exchange(m_played, {}); }

    PlayerActor& Hero() const { return *hero; }
    PlayerAI& AI() const { return Hero().PlayerAI(); }
    const CorvexSDK::Legacy::Action::ActionInfo& Action() const { return Hero().ActionPlayer().CurrentActionInfo(); }
    MonsterActor& Grunt(Vector3 position) { return battle.Spawn(SampleBattle::Grunt, position); }
    ESkillSlot Learn(std::string_view skill);
    void Hurt(Actor* attacker, std::int32_t damage) const;
    bool IsSwordShown() const;

    SampleBattle battle;
    PlayerActor* hero = nullptr;

private:
    std::vector<std::string> m_played;
};
