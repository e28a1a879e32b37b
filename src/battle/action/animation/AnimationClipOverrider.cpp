/*
 * Gives clips a state of the animator when they are first needed. FindState has to be asked first,
 * because OverrideAnimation does not look for the clip among the slots and would give it a second
 * one.
 */
#include "battle/action/animation/AnimationClipOverrider.h"

#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "engine/text/Format.h"
#include "kit/util/AssetLoader.h"

#include <algorithm>

namespace CorvexSDK::Legacy::Action::GameDesign {

std::shared_ptr<const engine::AnimationClip> AnimationClipOverrider::LoadClip(std::string_view address)
{
    if (!AssetLoader::IsResourceExists<engine::AnimationClip>(address))
        return nullptr;
    return AssetLoader::LoadAsset<engine::AnimationClip>(address);
}

std::string_view AnimationClipOverrider::FindState(std::string_view clipName) const
{
    const auto found = std::ranges::find(m_slots, clipName, &Slot::clipName);
    return found != m_slots.end() ? found->stateName : std::string_view();
}

std::string_view AnimationClipOverrider::OverrideAnimation(std::string_view clipName, engine::Animator& animator)
{
    // State names count from 1: on layer 0 they run from Player_Animation1_0 to
    // Player_Animation40_0.
    if (m_slots.size() < SlotCount)
        m_slots.push_back({engine::Format("Player_Animation{0}_{1}", m_slots.size() + 1, m_layerIndex)});
    else
        engine::Log::Error("애니메이션 인덱스가 최대치를 초과했습니다.");
    Slot& slot = m_slots.back();
    slot.clipName = clipName;
    // A clip without an asset is null here but still takes the slot, so FindState knows it next
    // time.
    animator.Override(slot.stateName, LoadClip(clipName));
    // The view points into m_slots, so it must be used before another slot is added.
    return slot.stateName;
}

}
