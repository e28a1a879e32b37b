#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct AnimationClip;
class Animator;

}

namespace CorvexSDK::Legacy::Action::GameDesign {

// Loads clips into the forty slots of one layer of a player's animator, in the order of their first use.
class AnimationClipOverrider
{
public:
    static constexpr std::size_t SlotCount = 40;

    explicit AnimationClipOverrider(int layerIndex) : m_layerIndex(layerIndex) {}

    // Null when there is no such asset: not every action has a clip.
    static std::shared_ptr<const engine::AnimationClip> LoadClip(std::string_view address);

    // The state that has the clip; empty when none has.
    std::string_view FindState(std::string_view clipName) const;
    // Gives the state. When all are taken, the last one's clip gives way.
    std::string_view OverrideAnimation(std::string_view clipName, engine::Animator& animator);

private:
    struct Slot
    {
        std::string stateName;
        std::string clipName;
    };

    int m_layerIndex;
    std::vector<Slot> m_slots;
};

}
