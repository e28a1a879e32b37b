#pragma once

#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/passives/modules/SubTypeBase.h"

// Acts on its owner at a fixed tick, as many times as the record allows. A stack begins the count anew.
template <class Record>
class OverTimeModule : public ModuleOf<Record>
{
protected:
    void OnStackUp(std::uint8_t stack) final;
    // Answers whether it has ticked.
    bool Advance(float deltaTime);
    // With the draw for a critical tick, which is only marked as one.
    FunctionContext BeginTick(bool showText) const;
    // Of a tick at the present stack, where the record's value is a share of the basis.
    float Amount(float basis) const;
    const Actor& CalculationActor() const;

private:
    virtual void Tick() = 0;

    float m_tick = 0; // seconds to the next
    std::uint8_t m_activeCount = 0;
    std::uint8_t m_stack = 0;
};
extern template class OverTimeModule<SubTypeModuleData::DealOverTimeData>;
extern template class OverTimeModule<SubTypeModuleData::HealOverTimeData>;

// Its damage goes past any shield.
class DealOverTimeModule final : public OverTimeModule<SubTypeModuleData::DealOverTimeData>
{
private:
    void Start() override;
    void Update(float deltaTime) override;
    void Tick() override;
};

class HealOverTimeModule final : public OverTimeModule<SubTypeModuleData::HealOverTimeData>
{
private:
    void Start() override;
    void Update(float deltaTime) override { Advance(deltaTime); }
    void Tick() override;
};
