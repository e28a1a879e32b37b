/*
 * Declares one operation for each kind of record, all of one shape: the shared Desc first, then
 * the record in its own class. FunctionProcessor.cpp relies on that shape, since its table takes
 * each operation as a template argument and gets the record's class from the second parameter. A
 * new operation needs a row in that table, at the index of its type's number. Choose turns the
 * target that a record names into one of the actors of the Desc.
 */
#pragma once

#include "battle/combat/functions/FunctionProcessor.h"
#include "gamedesign/battle/combat/FunctionData.h"

// What each kind of function does. Only FunctionProcessor calls them, after it has made sure of what the kind needs.
namespace FunctionOperations {

using Desc = FunctionProcessor::Desc;

// Outside a passive, its caster is the giver.
Actor& Choose(const Desc& desc, FunctionData::EFunctionTarget target);

// ActorFunctions.cpp

void DoDamageProcess(const Desc& desc, const FunctionData::DamageProcess& function);
void DoHeal(const Desc& desc, const FunctionData::Heal& function);
// May run where no level design is loaded, as its row asks only for a targetable taker; the next
// two are alike in this.
void DoAppendStatus(const Desc& desc, const FunctionData::AppendStatus& function);
void DoEffect(const Desc& desc, const FunctionData::Effect& function);
void DoRemovePassive(const Desc& desc, const FunctionData::RemovePassive& function);
void DoReaction(const Desc& desc, const FunctionData::Reaction& function);
void DoPlaySkill(const Desc& desc, const FunctionData::PlaySkill& function);
void DoReflectWhilePushing(const Desc& desc, const FunctionData::ReflectWhilePushing& function);
// Its row asks for nothing, so the taker may be one that cannot be targeted; DoIgnoreTarget and
// DoCameraEffect are alike.
void DoObjectHide(const Desc& desc, const FunctionData::ObjectHide& function);
void DoIgnoreTarget(const Desc& desc, const FunctionData::IgnoreTarget& function);
void DoSkillCooltimeReduction(const Desc& desc, const FunctionData::SkillCooltimeReduction& function);

// BattleFunctions.cpp

void DoNormalProjectile(const Desc& desc, const FunctionData::NormalProjectile& function);
void DoSpawnMonster(const Desc& desc, const FunctionData::SpawnMonster& function);
void DoKillAllEnemy(const Desc& desc, const FunctionData::KillAllEnemy& function);
void DoAddGold(const Desc& desc, const FunctionData::AddGold& function);
void DoPlayerAddExp(const Desc& desc, const FunctionData::PlayerAddExp& function);
void DoPlayerPullItem(const Desc& desc, const FunctionData::PlayerPullItem& function);
void DoPowerUp(const Desc& desc, const FunctionData::PowerUp& function);
void DoApplyPlayerModulePassive(const Desc& desc, const FunctionData::ApplyPlayerModulePassive& function);
void DoAddTimeLimit(const Desc& desc, const FunctionData::AddTimeLimit& function);
void DoShowSpeechBubble(const Desc& desc, const FunctionData::ShowSpeechBubble& function);
void DoCameraEffect(const Desc& desc, const FunctionData::CameraEffect& function);
void DoCameraTarget(const Desc& desc, const FunctionData::CameraTarget& function);

}
