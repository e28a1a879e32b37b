#pragma once

#include "battle/combat/hits/HitProcessor.h"

#include <vector>

// Names a kind of hit.
class HitConditionBase
{
public:
    virtual ~HitConditionBase() = default;
    virtual bool CheckCondition(const HitProcessor::Desc& desc) const = 0;
};

// Hits by a shot that can be reflected.
class ReflectableProjectileCondition final : public HitConditionBase
{
public:
    bool CheckCondition(const HitProcessor::Desc& desc) const override;
};

// The hits that do not hurt an actor: those that meet all conditions of its list. The list does not own them.
class HitConditions
{
public:
    // One that is added twice must be removed twice.
    void Add(const HitConditionBase& condition) { m_conditions.push_back(&condition); }
    void Remove(const HitConditionBase& condition);
    void Clear() { m_conditions.clear(); }
    bool Any() const { return !m_conditions.empty(); }
    // True for an empty list as well.
    bool CheckConditions(const HitProcessor::Desc& desc) const;

private:
    std::vector<const HitConditionBase*> m_conditions;
};
