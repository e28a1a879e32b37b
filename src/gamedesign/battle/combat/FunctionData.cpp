/*
 * Describes every kind of function so that a list of Base pointers can hold them side by side.
 * Base has no members and names the concrete kinds; each kind names Base as its parent and lists
 * its own parameters. A kind therefore appears in three places that have to agree: EType, the list
 * in Base and its own description here.
 */
#include "gamedesign/battle/combat/FunctionData.h"

namespace FunctionData {

ENGINE_DESCRIBE(Base, "FunctionData+Base")
{
    // The same 23 kinds in the same order as EType, which makes a gap easy to spot when a kind is
    // added.
    record.Derived<DamageProcess, AppendStatus, Effect, RemovePassive, Reaction, PlaySkill, NormalProjectile,
                   ReflectWhilePushing, SpawnMonster, ObjectHide, SkillCooltimeReduction, AddGold, KillAllEnemy, Heal,
                   IgnoreTarget, PlayerAddExp, PlayerPullItem, PowerUp, ApplyPlayerModulePassive, AddTimeLimit,
                   ShowSpeechBubble, CameraEffect, CameraTarget>();
}

ENGINE_DESCRIBE(DamageProcess, "FunctionData+DamageProcess")
{
    // The C++ parent is Function<EType::DamageProcess>, but the description goes straight to Base:
    // the template between them adds no data, only the answer of Type().
    record.Base<Base>();
    ENGINE_MEMBERS(dealTo, calculationType, calculationTarget, calculateStatus, value, hitEffectKey, showDamageText,
                   onEvent);
}

ENGINE_DESCRIBE(AppendStatus, "FunctionData+AppendStatus")
{
    record.Base<Base>();
    ENGINE_MEMBERS(status, calculationType, calculationTarget, baseStatus, value);
}

ENGINE_DESCRIBE(Effect, "FunctionData+Effect")
{
    record.Base<Base>();
    ENGINE_MEMBERS(effectSetting);
}

ENGINE_DESCRIBE(RemovePassive, "FunctionData+RemovePassive")
{
    record.Base<Base>();
    // All three selectors are listed, whichever of them removeType picks.
    ENGINE_MEMBERS(removeType, passiveType, passiveSubType, passiveIDs);
}

ENGINE_DESCRIBE(Reaction, "FunctionData+Reaction")
{
    record.Base<Base>();
    ENGINE_MEMBERS(hitInfo);
}

ENGINE_DESCRIBE(PlaySkill, "FunctionData+PlaySkill")
{
    record.Base<Base>();
    ENGINE_MEMBERS(skillID);
}

ENGINE_DESCRIBE(NormalProjectile, "FunctionData+NormalProjectile")
{
    record.Base<Base>();
    ENGINE_MEMBERS(projectileKey);
}

ENGINE_DESCRIBE(ReflectWhilePushing, "FunctionData+ReflectWhilePushing")
{
    // No members follow, because the kind itself is the whole instruction; PlayerPullItem is the
    // same.
    record.Base<Base>();
}

ENGINE_DESCRIBE(SpawnMonster, "FunctionData+SpawnMonster")
{
    record.Base<Base>();
    // spawnAreaKeys and circleAreaNumber belong together by position, so an edit to one list in
    // the data has to be matched in the other.
    ENGINE_MEMBERS(monsterID, levelApplyType, baseLevel, spawnCount, spawnAreaMethod, spawnType, spawnAreaKeys,
                   circleAreaNumber, lookPlayer, lookCircleDirection, inheritanceType);
}

ENGINE_DESCRIBE(ObjectHide, "FunctionData+ObjectHide")
{
    record.Base<Base>();
    ENGINE_MEMBERS(objectName, hideType);
}

ENGINE_DESCRIBE(SkillCooltimeReduction, "FunctionData+SkillCooltimeReduction")
{
    record.Base<Base>();
    ENGINE_MEMBERS(reductionType, targetSkillSlot, randomCount, value, rate);
}

ENGINE_DESCRIBE(AddGold, "FunctionData+AddGold")
{
    record.Base<Base>();
    ENGINE_MEMBERS(gold, showGoldText);
}

ENGINE_DESCRIBE(KillAllEnemy, "FunctionData+KillAllEnemy")
{
    record.Base<Base>();
    ENGINE_MEMBERS(monsterType, ignoreViewRange, viewXRange, viewYRange, onEvent);
}

ENGINE_DESCRIBE(Heal, "FunctionData+Heal")
{
    record.Base<Base>();
    // The names match those of DamageProcess, but calculationType is Heal's own enumeration, with
    // fewer values.
    ENGINE_MEMBERS(calculationType, calculationTarget, calculateStatus, value, showHealText, onEvent);
}

ENGINE_DESCRIBE(IgnoreTarget, "FunctionData+IgnoreTarget")
{
    record.Base<Base>();
    ENGINE_MEMBERS(switchType);
}

ENGINE_DESCRIBE(PlayerAddExp, "FunctionData+PlayerAddExp")
{
    record.Base<Base>();
    ENGINE_MEMBERS(exp);
}

ENGINE_DESCRIBE(PlayerPullItem, "FunctionData+PlayerPullItem")
{
    record.Base<Base>();
}

ENGINE_DESCRIBE(PowerUp, "FunctionData+PowerUp")
{
    record.Base<Base>();
    ENGINE_MEMBERS(randomModuleTableID, additionalOpenCount);
}

ENGINE_DESCRIBE(ApplyPlayerModulePassive, "FunctionData+ApplyPlayerModulePassive")
{
    record.Base<Base>();
    ENGINE_MEMBERS(moduleRandomID);
}

ENGINE_DESCRIBE(AddTimeLimit, "FunctionData+AddTimeLimit")
{
    record.Base<Base>();
    ENGINE_MEMBERS(time);
}

ENGINE_DESCRIBE(ShowSpeechBubble, "FunctionData+ShowSpeechBubble")
{
    record.Base<Base>();
    ENGINE_MEMBERS(speechBubbleKey, target);
}

ENGINE_DESCRIBE(CameraEffect, "FunctionData+CameraEffect")
{
    record.Base<Base>();
    // The camera settings are a nested record held by value, like effectSetting in Effect.
    ENGINE_MEMBERS(cameraEffectData);
}

ENGINE_DESCRIBE(CameraTarget, "FunctionData+CameraTarget")
{
    record.Base<Base>();
    ENGINE_MEMBERS(eventType, lerpTime);
}

}
