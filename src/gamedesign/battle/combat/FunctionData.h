/*
 * Defines the parameter records for functions, one struct per kind, with no behaviour beyond
 * telling their kind. Code that holds a Base asks Type() and then treats the object as the
 * matching struct. The Function template ties each struct to its value of EType, so the two cannot
 * drift apart. Many kinds follow one pattern: an enumeration chooses how a value is meant, and the
 * fields beside it supply the operands. Fields without a useful default start at zero, empty or
 * the first choice.
 */
#pragma once

#include "engine/Math.h"
#include "gamedesign/battle/actors/EActorStatusDataType.h"
#include "gamedesign/battle/actors/PlayerSkillData.h"
#include "gamedesign/battle/combat/Hit.h"
#include "gamedesign/battle/combat/PassiveData.h"
#include "gamedesign/battle/flow/CameraEffectData.h"
#include "gamedesign/json/EffectSetting.h"
#include "gamedesign/json/PassiveID.h"
#include "gamedesign/tables/SpawnTable.h"
#include "gamedesign/tables/WaveTable.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// Functions: the small effects that hits, timelines and passives carry in lists. FunctionProcessor runs them.
namespace FunctionData {

// Values follow from the order, starting with DamageProcess at 0 and ending with CameraTarget at
// 22. The enumerators share their names with the structs below, so they are written with EType::
// in front.
ENGINE_ENUM(EType, std::int32_t, "FunctionData+EType", DamageProcess, AppendStatus, Effect, RemovePassive, Reaction,
            PlaySkill, NormalProjectile, ReflectWhilePushing, SpawnMonster, ObjectHide, SkillCooltimeReduction, AddGold,
            KillAllEnemy, Heal, IgnoreTarget, PlayerAddExp, PlayerPullItem, PowerUp, ApplyPlayerModulePassive,
            AddTimeLimit, ShowSpeechBubble, CameraEffect, CameraTarget);

// Whose values a calculation uses, or over whom a speech bubble stands.
ENGINE_ENUM(EFunctionTarget, std::int32_t, "FunctionData+EFunctionTarget", FunctionGiver = 0, FunctionTaker = 1,
            PassiveCaster = 2);

// Common parent, so that different kinds can sit in one list of pointers.
struct Base
{
    // Virtual so that deleting a kind through a pointer to Base also frees its strings and
    // vectors.
    virtual ~Base() = default;
    // A struct that derives from Base directly and does not override this passes for
    // DamageProcess; deriving from Function avoids that.
    virtual EType Type() const { return EType::DamageProcess; }
};
ENGINE_RECORD(Base);

// Supplies Type() from the template argument. AddGold derives from Function<EType::AddGold>, for
// instance, and needs no override of its own.
template <EType Kind>
struct Function : Base
{
    EType Type() const override { return Kind; }
};

struct DamageProcess : Function<EType::DamageProcess>
{
    ENGINE_NESTED_ENUM(DealTo, std::int32_t, "FunctionData+DamageProcess+DealTo",
                       Base = 0, // the shield if there is one, else HP
                       OnlyHP = 1, OnlyShield = 2, Both = 3);
    // What `value` is a factor of; None: it is the damage itself.
    ENGINE_NESTED_ENUM(CalculationType, std::int32_t, "FunctionData+DamageProcess+CalculationType", None = 0,
                       Calculate = 1, // of calculateStatus
                       AttackDamage = 2, HitDamage = 3, HP = 4, Shield = 5);

    // Starts as Base, the value 0, not as Both.
    DealTo dealTo{};
    CalculationType calculationType{};
    // Whose values are taken for the calculation; with None there is nothing to look up, since the
    // value is the damage itself.
    EFunctionTarget calculationTarget{};
    // Matters to Calculate; the other choices name their own source.
    EActorStatusDataType calculateStatus{};
    // Its meaning changes with calculationType: 30 is 30 damage under None, but thirty times the
    // source under the others, where 0.3 would give three tenths.
    float value = 0;
    std::string hitEffectKey = "Slash";
    bool showDamageText = true;
    bool onEvent = false;
};
ENGINE_RECORD(DamageProcess);

struct AppendStatus : Function<EType::AppendStatus>
{
    ENGINE_NESTED_ENUM(CalculationType, std::int32_t, "FunctionData+AppendStatus+CalculationType", None = 0,
                       Rate = 1,       // of the statistic itself
                       Calculate = 2); // of baseStatus

    // Several statistics can share one entry, with the same calculation and value for each.
    std::vector<EActorStatusDataType> status;
    CalculationType calculationType{};
    EFunctionTarget calculationTarget{};
    // The source for Calculate. Rate takes the statistic being changed instead: a value of 0.1 is
    // a tenth of that statistic under Rate and a tenth of baseStatus under Calculate.
    EActorStatusDataType baseStatus{};
    float value = 0;
};
ENGINE_RECORD(AppendStatus);

struct Effect : Function<EType::Effect>
{
    EffectSetting effectSetting;
};
ENGINE_RECORD(Effect);

struct RemovePassive : Function<EType::RemovePassive>
{
    ENGINE_NESTED_ENUM(RemoveType, std::int32_t, "FunctionData+RemovePassive+RemoveType", PassiveType = 0,
                       PassiveSubType = 1, PassiveID = 2);

    // Chooses which of the three selectors below applies. Its enumerator PassiveID is scoped, so
    // the vector below still means the type of that name.
    RemoveType removeType{};
    PassiveData::EPassiveType passiveType{};
    PassiveData::ESubType passiveSubType{};
    std::vector<PassiveID> passiveIDs;
};
ENGINE_RECORD(RemovePassive);

struct Reaction : Function<EType::Reaction>
{
    // Null until set. The hit may be shared with other holders and cannot be changed through this
    // pointer.
    std::shared_ptr<const Hit> hitInfo;
};
ENGINE_RECORD(Reaction);

struct PlaySkill : Function<EType::PlaySkill>
{
    std::string skillID;
};
ENGINE_RECORD(PlaySkill);

struct NormalProjectile : Function<EType::NormalProjectile>
{
    std::string projectileKey;
};
ENGINE_RECORD(NormalProjectile);

// Carries no parameters; Type() says all there is to say.
struct ReflectWhilePushing : Function<EType::ReflectWhilePushing>
{
};
ENGINE_RECORD(ReflectWhilePushing);

struct SpawnMonster : Function<EType::SpawnMonster>
{
    // What the monster takes over from the one that calls it; flags.
    ENGINE_NESTED_ENUM(EInheritanceType, std::int32_t, "FunctionData+SpawnMonster+EInheritanceType", None = 0,
                       HPRate = 1, Cooltime = 2, IgnoreStartingPassive = 4, All = 7);

    std::int32_t monsterID = 0;
    WaveTable::ELevelApplyType levelApplyType{};
    std::int32_t baseLevel = 1;
    // Starts at 0, unlike baseLevel, so a count has to be given.
    std::int16_t spawnCount = 0;
    WaveTable::ESpawnCountMethod spawnAreaMethod{};
    SpawnTable::ESpawnType spawnType{};
    std::vector<std::string> spawnAreaKeys;
    // Matched to spawnAreaKeys by index: with two keys and the numbers 0 and 2, the first area may
    // use any ring and the second its ring 2.
    std::vector<std::uint8_t> circleAreaNumber; // ring of each key's area, from 1; 0: any
    SpawnTable::ELookPlayerType lookPlayer{};
    bool lookCircleDirection = false;
    // Values combine by bits: HPRate with Cooltime is 1 + 2 = 3, and All is 1 + 2 + 4 = 7. Test
    // single bits rather than comparing for equality.
    EInheritanceType inheritanceType{};
};
ENGINE_RECORD(SpawnMonster);

struct ObjectHide : Function<EType::ObjectHide>
{
    ENGINE_NESTED_ENUM(EHideType, std::int32_t, "FunctionData+ObjectHide+EHideType", Disable = 0, Enable = 1);

    std::string objectName;
    EHideType hideType{};
};
ENGINE_RECORD(ObjectHide);

struct SkillCooltimeReduction : Function<EType::SkillCooltimeReduction>
{
    ENGINE_NESTED_ENUM(EReductionType, std::int32_t, "FunctionData+SkillCooltimeReduction+EReductionType", Current = 0,
                       Max = 1);

    EReductionType reductionType{};
    // The candidates; randomCount decides how many of them are taken. With three slots and a
    // randomCount of 1, one of the three is shortened.
    std::vector<ESkillSlot> targetSkillSlot;
    std::uint8_t randomCount = 0; // how many of the slots; 0: all
    float value = 0;              // seconds, besides the rate
    float rate = 0;
};
ENGINE_RECORD(SkillCooltimeReduction);

struct AddGold : Function<EType::AddGold>
{
    std::int32_t gold = 0;
    bool showGoldText = false;
};
ENGINE_RECORD(AddGold);

struct KillAllEnemy : Function<EType::KillAllEnemy>
{
    // Flags.
    ENGINE_NESTED_ENUM(EMonsterType, std::int32_t, "FunctionData+KillAllEnemy+EMonsterType", Normal = 2, Elite = 4,
                       Boss = 8, Chest = 16, Product = 32, All = 62);

    // A set of bits: Elite with Boss is 4 + 8 = 12, and All is 2 + 4 + 8 + 16 + 32 = 62. The
    // initial value is 0, which contains none of the kinds, so it has to be set.
    EMonsterType monsterType{};
    bool ignoreViewRange = false;
    engine::Vector2 viewXRange; // least and greatest viewport position
    engine::Vector2 viewYRange;
    bool onEvent = false;
};
ENGINE_RECORD(KillAllEnemy);

struct Heal : Function<EType::Heal>
{
    ENGINE_NESTED_ENUM(ECalculationType, std::int32_t, "FunctionData+Heal+ECalculationType", None = 0, Calculate = 1);

    // Only a plain amount or a share of calculateStatus can be chosen; the further sources that
    // DamageProcess offers do not exist here.
    ECalculationType calculationType{};
    EFunctionTarget calculationTarget{};
    EActorStatusDataType calculateStatus{};
    float value = 0;
    bool showHealText = true;
    bool onEvent = false;
};
ENGINE_RECORD(Heal);

struct IgnoreTarget : Function<EType::IgnoreTarget>
{
    ENGINE_NESTED_ENUM(ESwitchType, std::int32_t, "FunctionData+IgnoreTarget+ESwitchType", Start = 0, End = 1);

    // Start and End are separate entries of the same kind. One left at its initial value is a
    // Start.
    ESwitchType switchType{};
};
ENGINE_RECORD(IgnoreTarget);

struct PlayerAddExp : Function<EType::PlayerAddExp>
{
    std::int32_t exp = 0;
};
ENGINE_RECORD(PlayerAddExp);

struct PlayerPullItem : Function<EType::PlayerPullItem>
{
};
ENGINE_RECORD(PlayerPullItem);

struct PowerUp : Function<EType::PowerUp>
{
    std::int32_t randomModuleTableID = 0;
    std::int32_t additionalOpenCount = 0;
};
ENGINE_RECORD(PowerUp);

struct ApplyPlayerModulePassive : Function<EType::ApplyPlayerModulePassive>
{
    std::int32_t moduleRandomID = 0; // ModuleRandomTable group
};
ENGINE_RECORD(ApplyPlayerModulePassive);

struct AddTimeLimit : Function<EType::AddTimeLimit>
{
    float time = 0; // seconds
};
ENGINE_RECORD(AddTimeLimit);

struct ShowSpeechBubble : Function<EType::ShowSpeechBubble>
{
    std::string speechBubbleKey;
    // Starts as FunctionGiver, so the bubble stands over the giver unless another target is set.
    EFunctionTarget target{};
};
ENGINE_RECORD(ShowSpeechBubble);

struct CameraEffect : Function<EType::CameraEffect>
{
    // Held by value, so each function has its own copy of the settings, unlike the shared hit in
    // Reaction.
    CameraEffectData cameraEffectData;
};
ENGINE_RECORD(CameraEffect);

struct CameraTarget : Function<EType::CameraTarget>
{
    ENGINE_NESTED_ENUM(EEventType, std::int32_t, "FunctionData+CameraTarget+EEventType", Start = 0, End = 1);

    // Start is the initial value, so the entry that ends the targeting must say End.
    EEventType eventType{};
    float lerpTime = 0; // seconds
};
ENGINE_RECORD(CameraTarget);

}
