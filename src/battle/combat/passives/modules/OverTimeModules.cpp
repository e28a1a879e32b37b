/*
 * Deals damage or heals at a fixed interval. Start calls OnStackUp(1), which sets the stack and
 * restarts the count; Update then drives Advance, which calls the module's Tick when the time is
 * up. Each Tick builds a context with BeginTick, works out its value from a basis and the stack,
 * and hands it to the actors.
 */
#include "battle/combat/passives/modules/OverTimeModules.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/functions/StatusAmounts.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

#include <algorithm>

using StatusAmounts::ESource;

template <class Record>
void OverTimeModule<Record>::OnStackUp(std::uint8_t stack)
{
    m_stack = stack;
    m_tick = this->Data().tick;
    // A tick at time zero uses up one of the allowed ones: with an activeCount of 3, two are left
    // for Advance.
    m_activeCount = this->Data().includeZeroTick ? 1 : 0;
    if (this->Data().includeZeroTick)
        Tick();
}

template <class Record>
bool OverTimeModule<Record>::Advance(float deltaTime)
{
    m_tick -= deltaTime;
    const std::uint8_t limit = this->Data().activeCount;
    // A limit of 0 means no limit. At most one tick falls in an update, however long the step.
    if (m_tick > 0 || (limit != 0 && m_activeCount >= limit))
        return false;
    Tick();
    ++m_activeCount;
    m_tick = this->Data().tick;
    return true;
}

template <class Record>
FunctionContext OverTimeModule<Record>::BeginTick(bool showText) const
{
    FunctionContext context = FunctionContext::Begin(showText, this->Data().onEvent);
    context.critical = this->Caster().Status().GetValue(ActorStatus::EType::CriticalRate) >=
                       GameLogicHandler::Logic().RollDice(1, 1001);
    return context;
}

template <class Record>
float OverTimeModule<Record>::Amount(float basis) const
{
    // A value of 0.1 on a basis of 200 with multiplier 1 gives 60 at stack 3.
    return this->Data().value * basis * this->Data().valueMultiplier * static_cast<float>(m_stack);
}

template <class Record>
const Actor& OverTimeModule<Record>::CalculationActor() const
{
    const auto target = this->Data().calculationTarget;
    return target == decltype(target)::Caster ? this->Caster() : this->Owner();
}

// The member bodies are only visible here, so the header's extern declarations depend on these two
// lines.
template class OverTimeModule<SubTypeModuleData::DealOverTimeData>;
template class OverTimeModule<SubTypeModuleData::HealOverTimeData>;

void DealOverTimeModule::Start()
{
    OnStackUp(1);
    // The tick at time zero may already have ended the passive, and then no effect must be
    // started.
    if (IsRunning())
        Effects().Play(Owner(), Data().activateEffectSetting);
}

void DealOverTimeModule::Update(float deltaTime)
{
    // For a dead owner Advance is not called at all, so the time to the next tick stands still.
    if (!Owner().IsDead() && Advance(deltaTime))
        KeptEffects::PlayOnce(Owner(), Data().overTimeEffectSetting);
}

void DealOverTimeModule::Tick()
{
    FunctionContext context = BeginTick(Data().showDamageText);
    const float basis = StatusAmounts::Current(CalculationActor(), static_cast<ESource>(Data().calculationType),
                                               Data().calculationStatus);
    // Held at zero or above, so a negative basis or value cannot turn damage into its opposite.
    context.value = std::max(StatusAmounts::Ceiling(Amount(basis)), 0);
    Caster().OnAttack(Owner(), context);
    Owner().OnHit(&Caster(), context, "");
}

void HealOverTimeModule::Start()
{
    OnStackUp(1);
    if (IsRunning())
        Effects().Play(Owner(), Data().effectSetting, true);
}

void HealOverTimeModule::Tick()
{
    FunctionContext context = BeginTick(Data().showHealText);
    const bool isCalculated = Data().calculationType == Record::ECalculationType::Calculate;
    const float basis = StatusAmounts::Current(CalculationActor(), isCalculated ? ESource::Status : ESource::None,
                                               Data().calculationStatus);
    const float recoverPower = Owner().Status().GetValueFloat(ActorStatus::EType::RecoverPower);
    // The power is the healed owner's, not the caster's, and applies before rounding: an amount of
    // 60 at a power of 1.5 heals 90.
    context.value = std::max(StatusAmounts::Ceiling(Amount(basis) * recoverPower), 0);
    Owner().OnHeal(&Caster(), context);
}
