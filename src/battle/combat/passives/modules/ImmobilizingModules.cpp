/*
 * Immobilises the owner for as long as the passive lasts and undoes it at the end. Each Start goes
 * through TryImmobilize, which asks the actor for the state and then watches for events that end
 * the passive early. CleanUpInternal gives the state back and calls OnReleased, where a module
 * restores the owner's look. Two flags tell it whether there is anything to undo.
 */
#include "battle/combat/passives/modules/ImmobilizingModules.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/body/RendererController.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/clocks/EntityClock.h"
#include "kit/util/ActorHelper.h"

bool ImmobilizingModule::TryImmobilize(EImmobilizedState state, const EffectSetting& effect)
{
    // Reset before asking, so that after a refusal CleanUpInternal finds nothing to undo.
    m_isAccepted = false;
    m_isReplaced = false;
    if (!Owner().TrySetImmobilized({&Caster(), state, PassiveDuration(), true})) {
        EndPassive();
        return false;
    }
    // Those who heard of it may have ended the passive.
    if (!IsRunning()) {
        // m_isAccepted is still false, so clean-up will not take the state off; it has to be done
        // here.
        Owner().ClearImmobilized();
        return false;
    }

    m_isAccepted = true;
    Effects().Play(Owner(), effect, true);
    LocalSkillEventHandler& events = Owner().SkillEventHandler();
    Keep(events.ImmobilizeEvent.Subscribe([this, state](Actor*, Actor&, EImmobilizedState newState, bool isRemoved) {
        if (!IsPaused() && !isRemoved && newState != state) {
            // Set before EndPassive, so that clean-up leaves the newcomer's state in place.
            m_isReplaced = true;
            EndPassive();
        }
    }));
    Keep(events.ReactionEvent.Subscribe([this](Actor*, Actor&, EHitState hitState) {
        if (!IsPaused() && hitState == EHitState::KnockOut)
            EndPassive();
    }));
    return true;
}

void ImmobilizingModule::CleanUpInternal()
{
    if (!m_isAccepted)
        return;
    if (!m_isReplaced)
        Owner().ClearImmobilized();
    // Runs even when the state was replaced, since the look belongs to this module alone.
    OnReleased();
}

void StunModule::Start()
{
    TryImmobilize(EImmobilizedState::Stun, Data().effectSetting);
}

void ParalysisModule::Start()
{
    TryImmobilize(EImmobilizedState::Paralysis, Data().effectSetting);
}

void PetrificationModule::Start()
{
    if (!TryImmobilize(EImmobilizedState::Petrification, Data().effectSetting))
        return;
    Actor& owner = Owner();
    owner.RC().SetMaterialState(EMaterialState::Petrification, true);
    // Speed 0 holds the current action where it stands; an owner already knocked out is given its
    // KnockOut1End action instead.
    if (owner.CurrentHitReaction().state == EHitState::KnockOut)
        owner.ActionPlayer().PlayAction(ActorHelper::MakeActionID(owner.ActionName(), "KnockOut1End"), -1, 1, 0, false,
                                        nullptr);
    else
        owner.ActionPlayer().SetActionSpeed(0);
}

void PetrificationModule::OnReleased()
{
    Owner().RC().SetMaterialState(EMaterialState::Petrification, false);
    Owner().ActionPlayer().ResetAnimationSpeed();
}

void PressedModule::Start()
{
    if (!TryImmobilize(EImmobilizedState::Pressed, Data().effectSetting))
        return;
    // An earlier release may still be moving the scale, which this press is about to read and
    // drive.
    Owner().StopPressRelease();
    m_currentState = EPressState::Press;
    m_startScale = Owner().MC().Scale();
    m_pressProgress = 0;
    m_durationAccTime = 0;
}

void PressedModule::Update(float deltaTime)
{
    m_durationAccTime += deltaTime;
    if (m_currentState == EPressState::Release)
        return;
    if (m_currentState == EPressState::Press && Press()) {
        m_currentState = EPressState::Wait;
    } else if (PassiveDuration() - Data().releaseTime < m_durationAccTime) {
        // With a duration of 3 and a releaseTime of 0.5 this comes once 2.5 seconds have passed,
        // even if the press is unfinished.
        m_currentState = EPressState::Release;
        OnReleased();
    }
}

bool PressedModule::Press()
{
    constexpr engine::Vector3 Flat{1, 0.1f, 1}; // whatever its own size
    const bool isInstant = !(Data().pressTime > 0);
    // With a pressTime of 0.5 a step of 0.1 adds 0.2. A pressTime of zero or less goes straight to
    // 1 and is never divided by.
    m_pressProgress = isInstant ? 1 : m_pressProgress + Owner().Clock().DeltaTime() / Data().pressTime;
    Owner().MC().SetScale(engine::Lerp(m_startScale, Flat, Data().pressCurve.Evaluate(m_pressProgress)));
    return isInstant || m_pressProgress > 1;
}

void PressedModule::OnReleased()
{
    Owner().StartPressRelease(Data().releaseTime, Data().releaseCurve);
}
