/*
 * Answers the yes-or-no questions that conditions ask about an event: how a number compares, and
 * whether a skill, its slot or a monster is of the wanted sort. The functions keep no state, so
 * they can be called in any order. A record that asks for no particular skill type or monster
 * class accepts whatever comes.
 */
#include "battle/combat/passives/conditions/ConditionChecks.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/flow/state/SkillInfo.h"
#include "kit/util/FlagExtensions.h"

namespace ConditionChecks {

// An unknown method gives no value instead of false, so that a caller can tell a bad record from a
// comparison that failed.
std::optional<bool> Compare(PassiveData::ECompareMethod method, double value, double limit)
{
    switch (method) {
    case PassiveData::ECompareMethod::EqualTo:
        return value == limit;
    case PassiveData::ECompareMethod::GreaterThan:
        return value > limit;
    case PassiveData::ECompareMethod::LessThan:
        return value < limit;
    case PassiveData::ECompareMethod::GreaterThanOrEqualTo:
        return value >= limit;
    case PassiveData::ECompareMethod::LessThanOrEqualTo:
        return value <= limit;
    default:
        return std::nullopt;
    }
}

bool IsSkillOfType(PassiveData::ESkillType type, const Actor* user, const SkillInfo* skill)
{
    switch (type) {
    case PassiveData::ESkillType::Attack:
        return skill != nullptr && skill->Type == SkillInfoType::Attack;
    case PassiveData::ESkillType::Skill:
        return skill != nullptr && skill->Type == SkillInfoType::Skill;
    case PassiveData::ESkillType::Evolve: {
        // The cast of a null skill gives null, so the one test below covers both a missing skill
        // and one of another class.
        const auto* playerSkill = dynamic_cast<const PlayerSkillInfo*>(skill);
        return user != nullptr && user->IsPlayerTeam() && playerSkill != nullptr && playerSkill->isEvolveSkill;
    }
    default:
        return true;
    }
}

bool IsSkillInSlot(PassiveData::ESkillSlot slot, const Actor& user, const SkillInfo* skill)
{
    const auto* player = user.GetAI<PlayerAI>();
    // The record's slots are numbered one higher than the player's: slot index 0 matches the value
    // 1.
    return player != nullptr && skill != nullptr &&
           player->GetSkillSlot(skill->ID) + 1 == static_cast<std::int32_t>(slot);
}

bool IsMonsterOfType(PassiveData::EMonsterType types, const Actor& actor)
{
    // Comes before the cast, so that without a wanted class actors that are no monsters pass as
    // well.
    if (types == PassiveData::EMonsterType::None)
        return true;
    const auto* monster = dynamic_cast<const MonsterActor*>(&actor);
    if (monster == nullptr)
        return false;
    // The classes up to Chest have a flag each, in their order.
    const MonsterActorTable::EMonsterType type = monster->MonsterType();
    // The range tests come first, so only classes with a flag are shifted. A class with the number
    // 2 has the flag 2 << 2 = 8.
    return type < MonsterActorTable::EMonsterType::Normal || type > MonsterActorTable::EMonsterType::Chest ||
           FlagExtensions::HasFlag(types, static_cast<PassiveData::EMonsterType>(2 << static_cast<std::int32_t>(type)));
}

}
