#pragma once

#include "engine/animation/AnimationController.h"
#include "engine/animation/Playback.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/Component.h"

#include <map>
#include <span>

namespace engine {

// Plays the states of an AnimationController on its object and the children, its bones. Nothing changes a state but
// Play and CrossFade; one that does not loop stays on its last pose.
//
// Enabled, it is stepped by frame time between Update and LateUpdate, also while a battle is paused. Disabled, it moves
// only by Step: so actors step it within their own step, and what they write to bones afterwards stays.
//
// Whenever the object becomes active, the first state starts anew on layer 0 and the other layers are emptied: play
// after showing. Enabling does the same, unless something was played since it was disabled.
//
// Times are seconds; a normalised time counts lengths of the clip. A layer that does not exist plays nothing.
class Animator : public Component
{
public:
    // Null when there is none.
    std::shared_ptr<const AnimationController> Controller() { return m_controller.Get(); }
    // Drops the overrides and starts anew.
    void SetController(std::shared_ptr<const AnimationController> controller);

    // With this object's overrides. Valid until the next Override or SetController.
    std::span<const AnimationState> States();
    bool HasState(std::string_view state);
    // 0 when there is no such state.
    float LengthOf(std::string_view state);
    float FirstClipLength();
    // Whether the state has an event with this operation, and a component would hear it.
    bool WillCall(std::string_view state, std::string_view operation);
    // For this object only, the state plays another clip, an empty one for null. A state that does not exist is made.
    void Override(std::string_view state, std::shared_ptr<const AnimationClip> clip);

    // These act at once: the next question tells of the new state. Without a time, a state that is playing goes on, and
    // one that has ended starts again. An empty name does nothing. An unknown one warns once and counts as a clip of
    // length 0 that has ended. A disabled animator shows the new pose with its next Step.
    void Play(std::string_view state, int layer = 0, std::optional<float> normalizedTime = {});
    void CrossFade(std::string_view state, float seconds, int layer = 0, std::optional<float> normalizedTime = {});
    // Empties all layers; the bones stay as they are.
    void Stop();

    // Of the layer's present state: empty, 0 and 1 when it has none.
    std::string_view StateName(int layer = 0);
    float StateLength(int layer = 0);
    // 1 or more once it has ended; a loop counts its rounds.
    float NormalizedTime(int layer = 0);

    // Advances by the time × Speed, writes the bones, then calls the events passed; the object may be destroyed or
    // hidden in them. 0 only shows what was set. Allocates nothing.
    void Step(float seconds);
    float Speed() const { return m_speed; }
    // 0 holds it; it never runs backwards.
    void SetSpeed(float speed) { m_speed = speed; }

    // A layer covers those below by its weight, 0 to 1, in the values that its clip moves. Layer 0 always counts fully.
    int LayerCount();
    float LayerWeight(int layer);
    void SetLayerWeight(int layer, float weight);

    // Shows any clip at that time, until the next step; the states go on unchanged.
    void Sample(std::shared_ptr<const AnimationClip> clip, float time);
    // After bones came, went or were given another resting pose, which are otherwise looked at only once. Starts anew.
    void Rebind();

    // Parameters are only held, and start no state. One that was never set is 0 or false.
    float Number(std::string_view name) const;
    void SetNumber(std::string_view name, float value);
    bool Flag(std::string_view name) const { return Number(name) != 0; }
    void SetFlag(std::string_view name, bool value) { SetNumber(name, value ? 1 : 0); }
    // A flag that is raised.
    void SetTrigger(std::string_view name) { SetFlag(name, true); }

private:
    ENGINE_DESCRIBES_PRIVATE(Animator);
    static constexpr std::size_t NoState = SIZE_MAX;

    struct Layer
    {
        std::size_t state = NoState;
        float weight = 0;
        float fade = 1;      // share of `playing`; the rest is that of `fading`
        float fadeSpeed = 0; // per second
        Playback playing;
        Playback fading;
    };

    void OnEnabled() override;
    void OnDisabled() override { m_restartsWhenEnabled = true; }
    void OnAnimate() override;

    // Takes the controller at the first use, and starts anew if the object has become active since the last.
    void Prepare();
    void BindStates();
    void StartAnew();
    void EmptyLayers();
    void Begin(Layer& layer, std::size_t state, float fadeSeconds, float normalizedTime);
    void Show();
    void ShowIfEnabled();
    std::span<Layer> Layers() { return {m_layers.data(), m_layerCount}; }
    Layer* FindLayer(int layer);
    std::size_t FindState(std::string_view name);

    AssetField<AnimationController> m_controller;
    float m_speed = 1;

    bool m_isPrepared = false;
    bool m_restartsWhenEnabled = false;
    std::uint32_t m_activation = 0; // of the object, when the first state last started
    std::size_t m_layerCount = 0;
    Pose m_pose;
    std::array<Layer, AnimationController::MaxLayers> m_layers;
    std::vector<AnimationState> m_states;
    std::vector<Pose::Bound> m_bound; // for each state
    std::map<std::string, float, std::less<>> m_parameters;
};
ENGINE_RECORD(Animator);

}
