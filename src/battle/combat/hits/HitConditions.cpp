/*
 * Tests a hit against an actor's list of conditions, which are held and compared by address.
 */
#include "battle/combat/hits/HitConditions.h"

#include "battle/combat/shots/ProjectileBase.h"

#include <algorithm>

bool ReflectableProjectileCondition::CheckCondition(const HitProcessor::Desc& desc) const
{
    return desc.projectile != nullptr && desc.projectile->IsReflectableType();
}

void HitConditions::Remove(const HitConditionBase& condition)
{
    // Takes out the first entry for this very object; if there is none, the list stays as it is.
    if (const auto first = std::ranges::find(m_conditions, &condition); first != m_conditions.end())
        m_conditions.erase(first);
}

bool HitConditions::CheckConditions(const HitProcessor::Desc& desc) const
{
    return std::ranges::all_of(m_conditions,
                               [&desc](const HitConditionBase* condition) { return condition->CheckCondition(desc); });
}
