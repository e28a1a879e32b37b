/*
 * Carries out a timeline's art events on their owner. An event either finishes within OnStart or
 * holds on to something, such as a sound's key, a bone override or a spawned feedback, which OnEnd
 * gives back. The objects are pooled and run again, so OnStart sets anew what OnEnd tests.
 */
#include "battle/action/events/ArtEvents.h"

#include "battle/actors/body/BoneController.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/core/Actor.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/scene/Transform.h"
#include "engine/world/FeedbackPlayer.h"
#include "services/ISoundHandler.h"

namespace CorvexSDK::Legacy::Action {

void EffectEvent::OnStart()
{
    GameLogicHandler::Effect().PlayEffectEvent(Owner(), Data());
    Finish();
}

void SoundEvent::OnStart()
{
    // A key left from an earlier run would make OnEnd stop a sound that is not this run's.
    m_soundKey = 0;
    const std::vector<std::string>& clips = Data().audioClipName;
    if (clips.empty())
        return Finish();
    const auto count = static_cast<std::int32_t>(clips.size());
    // A single clip is taken without a roll.
    const std::int32_t index = count > 1 ? GameLogicHandler::Logic().RollDice(0, count) : 0;
    const std::uint32_t key = GameLogicHandler::Sound().PlayActionSound(
        clips[static_cast<std::size_t>(index)], &Owner().GetTransform(), &Data(), Info().key, true);
    // Only a sound of the Duration type keeps its key and is stopped by OnEnd; the others are left
    // to the sound handler.
    if (Data().destructionType != Game::EDestructionType::Duration)
        return Finish();
    m_soundKey = key;
    m_duration = Data().duration;
}

void SoundEvent::OnUpdate(float dt)
{
    m_duration -= dt;
    // Unlike in CountDown, exactly 0 is not the end yet.
    if (m_duration < 0)
        Finish();
}

void SoundEvent::OnEnd()
{
    if (m_soundKey != 0)
        GameLogicHandler::Sound().StopSoundSFX(m_soundKey);
}

void ScaleEvent::OnStart()
{
    BoneController::BoneModifier* modifier = Owner().BC().GetModifier(Data().boneName);
    m_boneOverride = modifier != nullptr ? modifier->CreateOverride<LocalScaleBoneOverride>() : nullptr;
    if (!m_boneOverride)
        return Finish();
    // The blend starts from the scale the bone has now, read before this event sets its own.
    m_startScale = modifier->Bone().LocalScale();
    m_lerpState = ELerpState::In;
    m_elapsed = 0;
    if (!Data().useLerp)
        m_boneOverride->Set(Data().scale);
}

void ScaleEvent::OnUpdate(float dt)
{
    m_elapsed += dt;
    if (Data().useLerp && m_boneOverride)
        Blend();
    if (m_elapsed >= Data().duration)
        Finish();
}

void ScaleEvent::Blend()
{
    const Art::ScaleEventData& data = Data();
    // An empty or reversed span counts as complete, which avoids dividing by zero: with
    // lerpDuration.x at 0, the first update sets inScale.
    const auto progress = [this](float from, float to) { return to > from ? (m_elapsed - from) / (to - from) : 1; };
    // lerpDuration holds points in time, not lengths. With x 0.2, y 0.8 and a duration of 1, the
    // scale reaches inScale at 0.2, holds until 0.8, and is halfway to outScale at 0.9. The state
    // moves on by one per call at most, so after a long step Out takes further calls.
    switch (m_lerpState) {
    case ELerpState::In:
        m_boneOverride->Set(Lerp(m_startScale, data.inScale, progress(0, data.lerpDuration.x)));
        if (m_elapsed >= data.lerpDuration.x)
            m_lerpState = ELerpState::Hold;
        break;
    case ELerpState::Hold:
        if (m_elapsed >= data.lerpDuration.y)
            m_lerpState = ELerpState::Out;
        break;
    case ELerpState::Out:
        m_boneOverride->Set(Lerp(data.inScale, data.outScale, progress(data.lerpDuration.y, data.duration)));
        break;
    }
}

void ScaleEvent::OnEnd()
{
    if (LocalScaleBoneOverride* scale = m_boneOverride.Get()) {
        // Restore comes first, while the override still belongs to this event.
        scale->Restore();
        scale->Release();
    }
}

void HideMeshEvent::Switch(bool isOn)
{
    // Showing again lets go of the priority, or no weaker request would be heard any more.
    SwitcherDesc request{ESwitcherType::Visible, !isOn, Data().priority};
    request.IsUndo = !isOn;
    Owner().SC().TrySetSwitch(request);
    GameLogicHandler::Logic().IEntityUI().ShowHPUI(Owner(), !isOn);
}

void HideColliderEvent::Switch(bool isOn)
{
    // On means hidden, so the collider's switch gets the opposite value.
    Owner().SC().TrySetSwitch({ESwitcherType::EnableCollider, !isOn, EPrioirty::ActionEvent});
}

void FeedbackEvent::OnStart()
{
    m_feedback = GameLogicHandler::ObjectPool().Spawn<engine::FeedbackPlayer>(Data().feedbackName, {}, {},
                                                                              &Owner().GetTransform());
    if (!m_feedback)
        return Finish();
    // The length comes from the feedback itself, not from the event's data.
    m_duration = m_feedback->Duration();
    m_feedback->Play();
}

void FeedbackEvent::OnEnd()
{
    // Null after a failed spawn, since OnEnd also follows an OnStart that finished early.
    if (m_feedback)
        GameLogicHandler::ObjectPool().Despawn(*m_feedback);
}

}
