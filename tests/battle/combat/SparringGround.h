#pragma once

#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/combat/ShootingRange.h"
#include "battle/combat/hits/HitProcessor.h"
#include "battle/combat/passives/Passive.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/formats/Json.h"
#include "gamedesign/battle/combat/FunctionData.h"
#include "gamedesign/tables/ModuleTable.h"

using EStatus = ActorStatus::EType;

// The shooting range with one grunt, 3 in front of the hero, and the means to author functions and passives as JSON.
// The texts that its functions take are the members of an object, without the braces.
class SparringGround : public ShootingRange
{
protected:
    static constexpr std::size_t HeroRow = 0; // of DefaultStatusTable
    static constexpr std::size_t GruntRow = 1;
    static constexpr std::int32_t GruntHP = 2000000;

    SparringGround()
    {
        FailOnWarnings();
        battle.stage.Replace("tuning/Weapon/Sword01Constants.json", R"("Resurrect":)",
                             R"("Slash": [{"__type__": "PlayerAI+NormalSkillData", "__value__": {}}],
                                "Stab": [{"__type__": "PlayerAI+NormalSkillData", "__value__": {}}], "Resurrect":)");
    }

    void Start()
    {
        ShootingRange::Start();
        grunt = &Opponent({0, 0, 3});
    }

    // A grunt that has made its entrance, whose end would reset its states.
    MonsterActor& Opponent(Vector3 position)
    {
        MonsterActor& monster = battle.Spawn(SampleBattle::Grunt, position);
        battle.RunUntil([&monster] { return monster.CanTarget(); });
        return monster;
    }

    void SetStatistics(std::size_t row, const SampleStage::Cells& cells)
    {
        battle.stage.SetCells("DefaultStatusTable", row, cells);
    }

    void TuneGrunts(const std::string& members) const
    {
        battle.stage.Replace("tuning/Monster/GruntConstants.json", R"("UseSimpleBT")", members + R"(, "UseSimpleBT")");
    }

    static void Add(const Actor& actor, EStatus type, float value)
    {
        actor.Status().AppendAdditionalValue(ActorStatus::GenerateAttributeKey(), type, value, true, true);
    }

    // Into the next free slot.
    const PlayerSkillInfo& Learn(const std::string& skill) const
    {
        Logic().Cache().BuildPlayerSkill("Sword01_" + skill, 1, {}, {}, ModuleTable::EModuleType::Active, false);
        return *Logic().Cache().GetPlayerSkillInfo("Sword01_" + skill);
    }

    // With `reaction`. Answers the HP that it cost.
    std::int32_t Attack(Actor& attacker, Actor& victim, const SkillInfo* skill = nullptr) const
    {
        const std::int32_t before = victim.Status().HP();
        HitProcessor::Desc hit{&attacker, &victim, &reaction, skill, nullptr, 0, Logic().GenerateUID(), true, true};
        HitProcessor::Do(hit);
        return before - victim.Status().HP();
    }

    // For a grunt that has endurability.
    void MakeGroggy() const
    {
        grunt->TryGroggyHit({.groggyPoint = 1000}, &Hero());
        grunt->SetGroggyLoopAni(true);
    }

    template <class Record>
    static Record Read(const std::string& text)
    {
        return engine::ReadJson<Record>(text, engine::ETypeHints::On);
    }

    static std::string Hinted(const std::string& type, const std::string& members)
    {
        return R"({"__type__": ")" + type + R"(", "__value__": {)" + members + "}}";
    }
    static std::string Function(const std::string& kind, const std::string& members = "")
    {
        return Hinted("FunctionData+" + kind, members);
    }

    // A function that leaves a mark on its taker, and how many an actor has.
    static std::string Mark() { return Function("AppendStatus", R"("status": [7], "value": 1)"); }
    static std::int32_t Marks(const Actor& actor) { return actor.Status().GetAppendedValue(EStatus::AddComboDmg); }

    // A block for the passive's owner.
    static std::string OnOwner(const std::string& functions = Mark())
    {
        return R"({"mainTargetType": [0], "functions": [)" + functions + "]}";
    }

    // Without a module or an end, unless the members say otherwise; its ID is its own.
    const PassiveData& Define(const std::string& members)
    {
        return Make<PassiveData>() = Read<PassiveData>(R"({"ID": "P)" + std::to_string(++m_definitions) +
                                                       R"(", "subType": 200, "duration": -1, )" + members + "}");
    }

    // Cast by the hero.
    const PassiveData& Apply(Actor& owner, const std::string& members)
    {
        const PassiveData& data = Define(members);
        owner.AppendPassiveData(&Hero(), data);
        return data;
    }

    static std::string Module(const std::string& kind, const std::string& members = "")
    {
        return R"("subType": 0, "subTypeModule": )" + Hinted("SubTypeModuleData+" + kind + "Data", members);
    }

    // Watches the owner, unless the members name other targets.
    static std::string Condition(const std::string& kind, const std::string& members = "")
    {
        const bool hasTargets = members.find("mainTargetType") != std::string::npos;
        const std::string targets = hasTargets        ? ""
                                    : members.empty() ? R"("mainTargetType": [0])"
                                                      : R"("mainTargetType": [0], )";
        return Hinted("PassiveData+" + kind, targets + members);
    }
    static std::string When(const std::string& condition, const std::string& block = OnOwner())
    {
        return R"("conditions": [{"condition": )" + condition + R"(, "satisfied": )" + block + "}]";
    }

    static int CountPassives(Actor& actor)
    {
        int count = 0;
        actor.ForEachPassive([&count](Passive&) { ++count; });
        return count;
    }

    MonsterActor* grunt = nullptr;

private:
    int m_definitions = 0;
};
