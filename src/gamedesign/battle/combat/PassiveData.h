/*
 * Holds the data model of a passive: what it is, how long it lasts, what it listens to and which
 * effects it applies at each stage of its life. Conditions form a class tree under ConditionBase
 * and tell their kind through Type, so a holder of a base pointer can choose the right handling.
 * Effects are grouped in Satisfied, which names targets, a chance and the passives and functions
 * to apply. PassiveData ties both together in lists for the start, the ticks, met conditions and
 * the end. Conditions, functions and the subtype module are held by pointers to const, so users of
 * a definition share them without changing them through it.
 */
#pragma once

#include "engine/Record.h"
#include "gamedesign/json/EffectSetting.h"
#include "gamedesign/json/PassiveID.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace FunctionData {
// The fixed underlying type makes this a complete type, so CheckFunction can hold a value of it
// without the full definition.
enum class EType : std::int32_t;
// Stays incomplete here, which is enough for a shared_ptr member.
struct Base;
}
namespace SubTypeModuleData {
struct Base;
}

// The authored definition of a passive, shared by all that are made from it.
struct PassiveData
{
    // The numbers follow from the position: CheckAttack is 1, CheckHitBeforeDamage 17 and
    // CheckAppendPassive 22. A new kind belongs at the end, since one put in between would shift
    // all that come after it.
    ENGINE_NESTED_ENUM(EConditionType, std::int32_t, "PassiveData+EConditionType", None, CheckAttack, CheckSkill,
                       CheckHit, CheckDead, CheckKill, CheckHP, CheckPassive, CheckHeal, CheckReactionAttack,
                       CheckReactionHit, CheckFunction, CheckGroggy, CheckGroggyPlayer, CheckNoDamage, CheckWaveClear,
                       CheckSkillFinish, CheckHitBeforeDamage, CheckWeapon, CheckResurrection, CheckPlayerMove,
                       CheckPlayerLevelUp, CheckAppendPassive);
    ENGINE_NESTED_ENUM(EPassiveType, std::int32_t, "PassiveData+EPassiveType", Buff = 0, DeBuff = 1, PassiveSkill = 2,
                       InstantEffect = 3);
    // Names without a number count on from the last one given, so ForceCritical is 10,
    // DealOverTime 101, Death 102 and Pressed 154. The gaps leave room to add to a block without
    // moving the next one.
    ENGINE_NESTED_ENUM(ESubType, std::int32_t, "PassiveData+ESubType", StatusUp = 0, HealOverTime, ComboUp,
                       AddInGameItemDrop, DamageImmune, NarrowEscape, ChangeIngameItemDropGroup, Invincible,
                       SkillValueUp, SkillValueUpPerWeaponType, ForceCritical, ReduceStatus = 100, DealOverTime, Death,
                       Stun = 150, Paralysis, Petrification, SnowBall, Pressed, PassiveSkill = 200);
    // When its owner has one of the same definition, or for the last but one of the same subtype.
    ENGINE_NESTED_ENUM(EOverlap, std::int32_t, "PassiveData+EOverlap", Ignore = 0, Several = 1, Override = 2,
                       Override_SubType = 3, Stack = 4);
    // What passives are named by.
    ENGINE_NESTED_ENUM(ECheckPassiveType, std::int32_t, "PassiveData+ECheckPassiveType", None = 0, PassiveType = 1,
                       PassiveSubType = 2, PassiveID = 3);
    // Flags.
    ENGINE_NESTED_ENUM(ELinkSearchRange, std::int32_t, "PassiveData+ELinkSearchRange", Owner = 2, Caster = 4, All = 6);
    // None is the value a definition starts with; the other two go with casterDistanceValue.
    ENGINE_NESTED_ENUM(ECheckCasterDistance, std::int32_t, "PassiveData+ECheckCasterDistance", None = 0, MoreThan = 1,
                       LessThan = 2);
    ENGINE_NESTED_ENUM(EMainTargetType, std::int32_t, "PassiveData+EMainTargetType",
                       Me = 0, // the owner
                       Caster = 1);
    // The two InRange values are the ones that the range fields of ConditionBase and Satisfied
    // apply to.
    ENGINE_NESTED_ENUM(ESubTargetType, std::int32_t, "PassiveData+ESubTargetType", None = 0, Target_Ally = 1,
                       Target_Enemy = 2, Attacker = 3, Victim = 4, AllyInRange = 5, EnemyInRange = 6);
    ENGINE_NESTED_ENUM(ESortType, std::int32_t, "PassiveData+ESortType", Distance = 0, HPValue = 1, HPRate = 2,
                       AttackPower = 3, Defence = 4,
                       PassiveSubType = 5, // leaves out actors without the passive
                       Passive = 6);       // leaves out actors without the passive
    ENGINE_NESTED_ENUM(ESortOrder, std::int32_t, "PassiveData+ESortOrder", Ascending = 0, Descending = 1, Random = 2);
    // None is 0 and so what a field gets when the data leaves it out; conditions that require a
    // comparison have to be given another value.
    ENGINE_NESTED_ENUM(ECompareMethod, std::int32_t, "PassiveData+ECompareMethod", None = 0, EqualTo = 1,
                       GreaterThan = 2, LessThan = 3, GreaterThanOrEqualTo = 4, LessThanOrEqualTo = 5);
    // Sum is the zero value, but most conditions start from Each, so the initialiser of each field
    // matters.
    ENGINE_NESTED_ENUM(ECountCheckType, std::int32_t, "PassiveData+ECountCheckType", Sum = 0, Each = 1);
    ENGINE_NESTED_ENUM(ESkillType, std::int32_t, "PassiveData+ESkillType", None = 0, Attack = 1, Skill = 2, Evolve = 3);
    ENGINE_NESTED_ENUM(ESkillSubCheckType, std::int32_t, "PassiveData+ESkillSubCheckType", None = 0, SkillSlot = 1,
                       SkillID = 2);
    ENGINE_NESTED_ENUM(ESkillSlot, std::int32_t, "PassiveData+ESkillSlot", None = 0, Slot_1 = 1, Slot_2 = 2, Slot_3 = 3,
                       Slot_4 = 4);
    // And is the zero value, so hitTypeOperator starts as And while reactionTypeOperator starts as
    // Or. Numbers can't be carried over from one operator to the other.
    ENGINE_NESTED_ENUM(EHitTypeOperator, std::int32_t, "PassiveData+EHitTypeOperator", And = 0, Or = 1);
    // Flags.
    ENGINE_NESTED_ENUM(EReaction, std::int32_t, "PassiveData+EReaction", None = 0, Groggy = 2, KnockOut = 4,
                       KnockBack = 8);
    // The reverse of EHitTypeOperator.
    ENGINE_NESTED_ENUM(EReactionTypeOperator, std::int32_t, "PassiveData+EReactionTypeOperator", Or = 0, And = 1);
    // Flags.
    ENGINE_NESTED_ENUM(EMonsterType, std::int32_t, "PassiveData+EMonsterType", None = 0, Normal = 2, Elite = 4,
                       Boss = 8, Chest = 16, All = 30);

    // What a passive listens to. One of this very class has no kind and is passed over.
    struct ConditionBase
    {
        // Lets a condition of any kind be destroyed through a pointer to this base.
        virtual ~ConditionBase() = default;
        // Kinds override this; a class in between that doesn't, such as StrikeCondition, still
        // answers None.
        virtual EConditionType Type() const { return EConditionType::None; }

        // Empty by default, which leaves the test without an origin.
        std::vector<EMainTargetType> mainTargetType; // origins of the target test
        std::vector<ESubTargetType> subTargetType;   // further actors accepted relative to each origin
        float range = 0;                             // for those in range; 0 or less: any distance
        bool exceptMainTarget = false;
        float conditionCheckCooltime = 0;     // seconds after each time it is met
        // 1000 is certain and 250 is one time in four. Satisfied has a field of the same name in
        // percent, where 250 would mean something else.
        std::int32_t probabilityValue = 1000; // per mille
        // Holds at most 255, as do the other counts of this type.
        std::uint8_t activeCount = 0;         // times until the passive ends; 0: no limit
    };

    // Supplies Type for a kind that derives straight from ConditionBase. Kinds below
    // StrikeCondition, HitCondition or PassiveCondition can't use it as well, because they would
    // then contain ConditionBase twice; they override Type themselves.
    template <EConditionType Kind>
    struct ConditionOf : ConditionBase
    {
        EConditionType Type() const override { return Kind; }
    };

    // What the conditions on a strike have, on either side of it.
    struct StrikeCondition : ConditionBase
    {
        // Flags.
        ENGINE_NESTED_ENUM(EHitType, std::int32_t, "PassiveData+CheckAttack+EHitType", None = 0, Basic = 2,
                           Critical = 4, Dodge = 8);

        // None by default, unlike the skill type of CheckSkill, which starts as Skill.
        ESkillType skillType{};
        // The values are bits and can be combined: Basic with Critical is 2 + 4 = 6. The enum is
        // registered under the name of CheckAttack although it is declared here, and the hit
        // conditions use it too.
        EHitType hitType{};
        EHitTypeOperator hitTypeOperator{};
        bool checkGroggy = false; // the older form of checkReaction with Groggy
        ECompareMethod checkHP{};
        // The share of HP that checkHP compares with; 0.1 is a tenth.
        float checkHPRate = 0.1f; // 0 to 1
        ECountCheckType countCheckType = ECountCheckType::Each;
        // Chooses how the attacker's passive is named: by attackerPassiveType, by
        // attackerPassiveIDs, or by a subtype, which the derived classes hold.
        ECheckPassiveType checkAttackerPassive{};
        EPassiveType attackerPassiveType{};
        // A single PassiveID despite the plural name, as is victimPassiveIDs; the lists of IDs are
        // found in PassiveCondition, Satisfied and PassiveData.
        PassiveID attackerPassiveIDs;
        // For PassiveType and PassiveSubType the values to compare are in the derived classes,
        // since this struct has only the ID for the victim.
        ECheckPassiveType checkVictimPassive{};
        PassiveID victimPassiveIDs;
        bool checkReaction = false;
        // Bits that can be combined: Groggy with KnockBack is 2 + 8 = 10. reactionTypeOperator
        // then says whether one of them is enough or all are needed.
        EReaction checkRectionType{};
        EReactionTypeOperator reactionTypeOperator{};
        std::string checkSkillID;
    };

    // The attacking side of a strike. It adds tests on the victim and on the attack itself to
    // those of StrikeCondition.
    struct CheckAttack : StrikeCondition
    {
        // Flags.
        ENGINE_NESTED_ENUM(EActorType, std::int32_t, "PassiveData+CheckAttack+EActorType", None = 0, Player = 2,
                           Monster = 4);

        EConditionType Type() const override { return EConditionType::CheckAttack; }

        bool checkShield = false;
        std::uint8_t attackCount = 0;
        ESubType attackerPassiveESubType{};
        EPassiveType victimEPassiveType{};
        ESubType victimPassiveESubType{};
        EActorType victimActorType{};
        bool checkHitUpCount = false;
        std::int32_t hitUpCount = 0;
        ESkillSlot checkSlot{};
        // Bits again; All is 30, the sum of 2, 4, 8 and 16, so a new monster type needs its bit
        // added there.
        EMonsterType monsterType{};
    };

    struct CheckSkill : ConditionOf<EConditionType::CheckSkill>
    {
        ESkillType eSkillType = ESkillType::Skill;
        // Chooses what narrows the skill down further: skilllSlot for SkillSlot, checkSkillID for
        // SkillID, neither for None.
        ESkillSubCheckType subCheckType{};
        ESkillSlot skilllSlot{};
        std::string checkSkillID;
        std::uint8_t skillCount = 0;
        ECountCheckType countCheckType = ECountCheckType::Each;
        float checkDelay = 0; // seconds
    };

    // The receiving side of a strike. It doesn't override Type, so it is no kind by itself and
    // serves only as a base for the two hit conditions.
    struct HitCondition : StrikeCondition
    {
        bool ignoreHitCountWhenSkillUse = false;
        std::uint8_t hitCount = 0;
        ESubType attackerPassiveSubType{};
        EPassiveType victimPassiveType{};
        ESubType victimPassiveSubType{};
    };

    struct CheckHit : HitCondition
    {
        EConditionType Type() const override { return EConditionType::CheckHit; }

        bool ignoreHitCountWhenHasShield = false;
    };

    // Met before the hit's damage is dealt.
    struct CheckHitBeforeDamage : HitCondition
    {
        EConditionType Type() const override { return EConditionType::CheckHitBeforeDamage; }
    };

    struct CheckDead : ConditionOf<EConditionType::CheckDead>
    {
        std::uint8_t deadCount = 0;
    };

    struct CheckKill : ConditionOf<EConditionType::CheckKill>
    {
        EMonsterType monsterType{};
        ESkillType killedByAttackType{};
        ECountCheckType countCheckType = ECountCheckType::Each;
        std::int32_t killCount = 0;
    };

    struct CheckHP : ConditionOf<EConditionType::CheckHP>
    {
        // Starts as None, so the data has to choose a comparison for hpRate to be measured with.
        ECompareMethod eCompareMethod{};
        float hpRate = 0; // 0 to 1
    };

    // What both conditions on passives have.
    struct PassiveCondition : ConditionBase
    {
        // Chooses which of the three lists below is the one that counts; it starts with
        // passiveTypes.
        ECheckPassiveType checkPassiveType = ECheckPassiveType::PassiveType;
        std::vector<EPassiveType> passiveTypes;
        std::vector<ESubType> passiveSubTypes;
        std::vector<PassiveID> passiveIDs;
        bool checkStack = false;
        // Runs parallel to passiveIDs: with two IDs and the counts 1 and 3, the 3 belongs to the
        // second ID. Keep both lists in the same order and of the same length.
        std::vector<std::int32_t> checkStackCount; // by passiveIDs
    };

    struct CheckPassive : PassiveCondition
    {
        EConditionType Type() const override { return EConditionType::CheckPassive; }

        bool checkEveryFrame = false;
    };

    struct CheckAppendPassive : PassiveCondition
    {
        EConditionType Type() const override { return EConditionType::CheckAppendPassive; }
    };

    struct CheckHeal : ConditionOf<EConditionType::CheckHeal>
    {
        ENGINE_NESTED_ENUM(CheckType, std::int32_t, "PassiveData+CheckHeal+CheckType", GiveHeal = 0, TakeHeal = 1);
        ENGINE_NESTED_ENUM(CheckHealType, std::int32_t, "PassiveData+CheckHeal+CheckHealType", Attack = 0, Skill = 1,
                           HealAll = 2);
        ENGINE_NESTED_ENUM(CheckHealAmount, std::int32_t, "PassiveData+CheckHeal+CheckHealAmount", None = 0, Once = 1,
                           Sum = 2);
        ENGINE_NESTED_ENUM(HealAmountCheckType, std::int32_t, "PassiveData+CheckHeal+HealAmountCheckType", Value = 0,
                           Rate = 1);

        CheckType checkType{};
        // Starts as HealAll, which is 2 and not the zero value, so heals from attacks and skills
        // both count unless the data narrows it.
        CheckHealType checkAttackType = CheckHealType::HealAll;
        bool checkCritical = false;
        CheckHealAmount checkHealAmount{};
        // Tells how value is to be read, as an amount of HP or as a rate.
        HealAmountCheckType healAmountCheckType{};
        std::int32_t value = 0;
        std::uint8_t healCount = 0;
        ECountCheckType countCheckType = ECountCheckType::Sum; // unlike the other counts of events
    };

    struct CheckReactionAttack : ConditionOf<EConditionType::CheckReactionAttack>
    {
        bool checkReaction = false;
        EReaction checkRectionType{};
        EReactionTypeOperator reactionTypeOperator{};
        std::uint8_t attackCount = 0;
        ECountCheckType countCheckType = ECountCheckType::Each;
    };

    struct CheckReactionHit : ConditionOf<EConditionType::CheckReactionHit>
    {
        bool checkReaction = false;
        EReaction checkRectionType{};
        EReactionTypeOperator reactionTypeOperator{};
        std::uint8_t hitCount = 0;
        ECountCheckType countCheckType = ECountCheckType::Each;
    };

    struct CheckFunction : ConditionOf<EConditionType::CheckFunction>
    {
        FunctionData::EType function{};
    };

    struct CheckGroggy : ConditionOf<EConditionType::CheckGroggy>
    {
        // The field starts as None, so the data has to set it.
        ECompareMethod countCheckType{}; // None is invalid
        std::int32_t groggyCount = 0;
    };

    struct CheckGroggyPlayer : ConditionOf<EConditionType::CheckGroggyPlayer>
    {
        ECompareMethod countCheckType{}; // None is invalid
        std::int32_t groggyCount = 0;
    };

    struct CheckNoDamage : ConditionOf<EConditionType::CheckNoDamage>
    {
        float checkTime = 0; // seconds
    };

    struct CheckWaveClear : ConditionOf<EConditionType::CheckWaveClear>
    {
        // The default of 0 lies outside this range, so the data has to give a count.
        std::uint8_t waveCount = 0; // 1 or more
    };

    struct CheckSkillFinish : ConditionOf<EConditionType::CheckSkillFinish>
    {
        ESkillType eSkillType = ESkillType::Skill;
        std::uint8_t skillCount = 0;
        ECountCheckType countCheckType = ECountCheckType::Each;
        float checkDelay = 0; // seconds
    };

    struct CheckWeapon : ConditionOf<EConditionType::CheckWeapon>
    {
        ENGINE_NESTED_ENUM(EEquipType, std::int32_t, "PassiveData+CheckWeapon+EEquipType", Sword, Bow, ChainScythe,
                           Gauntlet, Nunchaku, DualBlade, FumaBlade, AccelHammer, Broom, Crossbow, Staff);

        EEquipType equipType{};
    };

    struct CheckResurrection : ConditionOf<EConditionType::CheckResurrection>
    {
        bool checkADResurrection = false;
    };

    struct CheckPlayerMove : ConditionOf<EConditionType::CheckPlayerMove>
    {
        // Starts as Sum, the zero value, while the event counts other than CheckHeal's start as
        // Each.
        ECountCheckType durationCheckType{};
        float duration = 0; // seconds
    };

    struct CheckPlayerLevelUp : ConditionOf<EConditionType::CheckPlayerLevelUp>
    {
        std::int32_t value = 0; // level-ups
    };

    // Effects that are applied together.
    struct Satisfied
    {
        // Empty by default, so a Satisfied without an entry here has no effect, whatever passives
        // and functions it lists.
        std::vector<EMainTargetType> mainTargetType; // none: nobody is reached
        std::vector<ESubTargetType> subTargetType;
        float range = 0;
        std::uint8_t maxCount = 0; // of those in range; 0: all
        ESortType sortType{};
        // Together with sortType it decides who is kept when maxCount is lower than the number in
        // range: with maxCount 2, HPRate and Ascending, the two with the lowest share of HP.
        ESortOrder sortOrder{};
        // Used with sortType PassiveSubType, as sortPassiveID is with Passive.
        ESubType sortESubType{};
        PassiveID sortPassiveID;
        bool exceptMainTarget = false;
        EffectSetting effectSetting;
        std::uint8_t probabilityValue = 100; // percent
        std::vector<PassiveID> passiveIDs;
        std::vector<std::shared_ptr<const FunctionData::Base>> functions;
    };

    struct Condition
    {
        // Const and shared, so anything that changes during a battle, such as counts or a running
        // cooldown, has to be kept outside it.
        std::shared_ptr<const ConditionBase> condition;
        Satisfied satisfied;
    };

    std::string ID;
    bool isGroup = false;
    std::string groupID;
    EPassiveType type{};
    ESubType subType{};
    EOverlap overlap{};
    // Counts the first one too, so the default of 2 allows one further stack.
    std::uint8_t stackCount = 2; // most, with Stack
    float duration = 0;          // seconds; below 0: no end; 0: ends at the first update
    float activeDelay = 0;       // seconds
    std::string textID;          // shown over the owner at the start; empty: none
    bool keepWhenResurrection = false;
    bool linkCaster = false; // ends with its caster
    ECheckCasterDistance checkCasterDistance{};
    float casterDistanceValue = 0;
    bool deleteCaster = false;
    // Selects one of the next three fields: linkEPassiveType, linkPassiveESubType or
    // linkPassiveIDs. With None no passive is linked.
    ECheckPassiveType linkPassive{}; // what names the passives that end with this one
    EPassiveType linkEPassiveType{};
    ESubType linkPassiveESubType{};
    std::vector<PassiveID> linkPassiveIDs;
    // Bits: All is 6, Owner with Caster.
    ELinkSearchRange linkSearchRange = ELinkSearchRange::Owner;
    // The exception is tied to subType, not to type; both enums have a PassiveSkill, with the
    // values 200 and 2.
    std::shared_ptr<const SubTypeModuleData::Base> subTypeModule; // needed unless subType is PassiveSkill
    std::vector<Condition> conditions;
    std::vector<Satisfied> activated; // at the start and with each further stack
    // With 0 the number of ticks depends on how often updates come, so effects meant per second
    // need a tick above 0.
    float overTimeTick = 0;           // seconds; 0: every update
    bool includeZeroTick = false;
    // With a tick of 0.5 and a count of 4, the fifth and later ticks do nothing even if the
    // passive lasts longer.
    std::uint8_t overTimeActiveCount = 0; // most ticks that take effect; 0: no limit
    std::vector<Satisfied> overTime;      // at each tick
    // Conditions without effects of their own: meeting one ends the passive, and what is applied
    // then stands in deactivated.
    std::vector<std::shared_ptr<const ConditionBase>> terminateConditions;
    std::vector<Satisfied> deactivated;    // when it ends before its time
    // The counterpart of deactivated: an ending is either early or on time, so one of the two
    // lists applies. A passive with a duration below 0 never runs out and so doesn't reach this
    // one.
    std::vector<Satisfied> timeOutPanelty; // when its time is over
};
// These lines stand after PassiveData because a nested type can't be named from outside until the
// enclosing struct is complete. Each has its ENGINE_DESCRIBE block in PassiveData.cpp, so a new
// record needs both.
ENGINE_RECORD(PassiveData::ConditionBase);
ENGINE_RECORD(PassiveData::StrikeCondition);
ENGINE_RECORD(PassiveData::CheckAttack);
ENGINE_RECORD(PassiveData::CheckSkill);
ENGINE_RECORD(PassiveData::HitCondition);
ENGINE_RECORD(PassiveData::CheckHit);
ENGINE_RECORD(PassiveData::CheckHitBeforeDamage);
ENGINE_RECORD(PassiveData::CheckDead);
ENGINE_RECORD(PassiveData::CheckKill);
ENGINE_RECORD(PassiveData::CheckHP);
ENGINE_RECORD(PassiveData::PassiveCondition);
ENGINE_RECORD(PassiveData::CheckPassive);
ENGINE_RECORD(PassiveData::CheckAppendPassive);
ENGINE_RECORD(PassiveData::CheckHeal);
ENGINE_RECORD(PassiveData::CheckReactionAttack);
ENGINE_RECORD(PassiveData::CheckReactionHit);
ENGINE_RECORD(PassiveData::CheckFunction);
ENGINE_RECORD(PassiveData::CheckGroggy);
ENGINE_RECORD(PassiveData::CheckGroggyPlayer);
ENGINE_RECORD(PassiveData::CheckNoDamage);
ENGINE_RECORD(PassiveData::CheckWaveClear);
ENGINE_RECORD(PassiveData::CheckSkillFinish);
ENGINE_RECORD(PassiveData::CheckWeapon);
ENGINE_RECORD(PassiveData::CheckResurrection);
ENGINE_RECORD(PassiveData::CheckPlayerMove);
ENGINE_RECORD(PassiveData::CheckPlayerLevelUp);
ENGINE_RECORD(PassiveData::Satisfied);
ENGINE_RECORD(PassiveData::Condition);
ENGINE_RECORD(PassiveData);
