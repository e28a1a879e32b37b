#pragma once

#include "gamedesign/battle/actors/PlayerSkillData.h"
#include "gamedesign/battle/actors/SkillEnumerations.h"

#include <cstdint>
#include <string>

struct ItemEquipTable;
struct MonsterSkillData;

// The identity and the numbers of one skill, as every attack carries them. BattleCache owns them: a pointer holds until
// the next battle begins, and a skill that gains a level is changed in place.
struct SkillInfo
{
    using EType = SkillInfoType;

    virtual ~SkillInfo() = default;

    std::string ID;       // a player's: its key in the registry; a monster's: its action
    std::string skillKey; // its name within the weapon's or the monster's tuning
    EType Type = EType::Attack;
    std::int32_t baseDamage = 0;
    std::int32_t groggyPoint = 0;
    float baseValue = 0;
    float rotateSpeed = 0;
    std::int32_t skillLevel = -1;
    std::string baseSkillID;                        // of a follow-up: the skill that begins its chain
    const SkillComboData* skillComboData = nullptr; // null: no follow-up
};

struct PlayerSkillInfo : SkillInfo
{
    ESkillSlot skillSlot = ESkillSlot::Skill1;
    bool isEvolveSkill = false;
    std::string weapon;
    const ItemEquipTable* weaponData = nullptr;
    const PlayerSkillData* skillData = nullptr;
};

struct MonsterSkillInfo : SkillInfo
{
    const MonsterSkillData* skillData = nullptr;
};
