/*
 * Sets up the pools of passives, their modules and their conditions, and hands these out. Modules
 * and conditions are found by kind in a map of their own each; Passive is a single class and needs
 * none. All use NextStep, so what comes back waits for BeginStep before it can be handed out
 * again.
 */
#include "battle/combat/passives/Passive.h"
#include "battle/combat/passives/conditions/ActorConditions.h"
#include "battle/combat/passives/conditions/RunConditions.h"
#include "battle/combat/passives/conditions/StrikeConditions.h"
#include "battle/combat/passives/modules/ImmobilizingModules.h"
#include "battle/combat/passives/modules/OverTimeModules.h"
#include "battle/combat/passives/modules/StateModules.h"
#include "battle/combat/passives/modules/StatusModules.h"
#include "battle/flow/pools/ObjectPool.h"

namespace Tarnwick {

using CorvexSDK::NativeObjectPool;

void ObjectPool::CreatePassivePools()
{
    // Any of them can come back while one of its own calls still runs.
    const auto create = [this]<class T>() {
        return &AddNativePool(NativeObjectPool<T>::Instance(), typeid(T), "Passive", NativePool::EReuse::NextStep);
    };
    // The key is the type in the class's own record, cast to an integer just as the spawn methods
    // cast their argument. Modules and conditions are numbered by different enums, so in a shared
    // map equal numbers would overwrite each other.
    const auto add = [&create]<class... Kinds>(PoolsByKind& pools) {
        ((pools[static_cast<std::int32_t>(typename Kinds::Record().Type())] = create.template operator()<Kinds>()),
         ...);
    };

    // Goes into no map, but must still be created: SpawnPassive draws on this same instance
    // directly.
    create.operator()<Passive>();
    add.operator()<StatusUpModule, HealOverTimeModule, ComboUpModule, AddInGameItemDropModule, DamageImmuneModule,
                   NarrowEscapeModule, ChangeIngameItemDropGroupModule, InvincibleModule, SkillValueUpModule,
                   SkillValueUpPerWeaponTypeModule, ForceCriticalModule, ReduceStatusModule, DealOverTimeModule,
                   DeathModule, StunModule, ParalysisModule, PetrificationModule, PressedModule>(m_modulePools);
    add.operator()<CheckAttackCondition, CheckHitBeforeDamageCondition, CheckHitCondition, CheckSkillCondition,
                   CheckSkillFinishCondition, CheckDeadCondition, CheckKillCondition, CheckHPCondition,
                   CheckPassiveCondition, CheckAppendPassiveCondition, CheckHealCondition, CheckFunctionCondition,
                   CheckGroggyCondition, CheckGroggyPlayerCondition, CheckNoDamageCondition, CheckWaveClearCondition,
                   CheckWeaponCondition, CheckResurrectionCondition, CheckPlayerMoveCondition,
                   CheckPlayerLevelUpCondition, CheckReactionAttackCondition, CheckReactionHitCondition>(
        m_conditionPools);
}

Passive* ObjectPool::SpawnPassive()
{
    return NativeObjectPool<Passive>::Instance().Spawn();
}

void ObjectPool::DespawnPassive(Passive& clone)
{
    clone.Despawn();
}

SubTypeBase* ObjectPool::SpawnPassiveSubTypeModule(PassiveData::ESubType type)
{
    // The unchecked cast holds as long as every class added to m_modulePools derives from
    // SubTypeBase.
    return static_cast<SubTypeBase*>(
        SpawnOfKind(m_modulePools, static_cast<std::int32_t>(type), "PassiveSubTypeModule type not match"));
}

void ObjectPool::DespawnPassiveSubTypeModule(SubTypeBase& clone)
{
    clone.Despawn();
}

PassiveConditionBase* ObjectPool::SpawnPassiveCondition(PassiveData::EConditionType type)
{
    // Likewise, m_conditionPools may hold only classes derived from PassiveConditionBase. An
    // unknown type gives null, which the caller has to expect.
    return static_cast<PassiveConditionBase*>(
        SpawnOfKind(m_conditionPools, static_cast<std::int32_t>(type), "PassiveCondition type not match"));
}

void ObjectPool::DespawnPassiveCondition(PassiveConditionBase& clone)
{
    clone.Despawn();
}

}
