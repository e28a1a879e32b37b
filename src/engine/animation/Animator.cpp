/*
 * Plays states on a few layers and writes their mix to the bones through one Pose. Prepare copies
 * the controller's states and binds their clips at the first use; the questions about states and
 * layers pass through it. A layer holds the index of its state, which counts in m_states and
 * m_bound alike, so both lists must grow and change together. Begin sets a layer's state, Step
 * advances the layers, and Show mixes them into the pose.
 */
#include "engine/animation/Animator.h"

#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(Animator, "engine.Animator")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_controller, "controller");
    ENGINE_MEMBER_AS(m_speed, "speed");
}

void Animator::SetController(std::shared_ptr<const AnimationController> controller)
{
    // The layers let go of what was bound before the pose is cleared. With m_isPrepared false, the
    // next Prepare copies states and weights from the new controller.
    m_controller.Set(std::move(controller));
    EmptyLayers();
    m_pose.Clear();
    m_isPrepared = false;
    ShowIfEnabled();
}

std::span<const AnimationState> Animator::States()
{
    Prepare();
    return m_states;
}

bool Animator::HasState(std::string_view state)
{
    return FindState(state) != NoState;
}

float Animator::LengthOf(std::string_view state)
{
    const std::size_t index = FindState(state);
    return index != NoState ? m_states[index].clip->length : 0;
}

float Animator::FirstClipLength()
{
    // States() is asked first, as it prepares m_states.
    return States().empty() ? 0 : m_states.front().clip->length;
}

bool Animator::WillCall(std::string_view state, std::string_view operation)
{
    const std::size_t index = FindState(state);
    return index != NoState && Playback::Calls(*m_states[index].clip, operation, *this);
}

void Animator::Override(std::string_view state, std::shared_ptr<const AnimationClip> clip)
{
    std::size_t index = FindState(state);
    if (index == NoState) {
        index = m_states.size();
        // Added at the end, so that the indices held by layers stay right; m_bound grows with it.
        m_states.push_back({std::string(state)});
        m_bound.emplace_back();
    }
    m_states[index].clip = clip ? std::move(clip) : std::make_shared<AnimationClip>();
    m_bound[index] = m_pose.Bind(m_states[index].clip, Object());
    // A layer playing this state goes on at the same second in the new clip. What is fading out is
    // left as it was.
    for (Layer& layer : Layers()) {
        if (layer.state == index)
            layer.playing.Start(m_bound[index], layer.playing.Time());
    }
}

void Animator::Play(std::string_view state, int layer, std::optional<float> normalizedTime)
{
    CrossFade(state, 0, layer, normalizedTime);
}

void Animator::CrossFade(std::string_view state, float seconds, int layer, std::optional<float> normalizedTime)
{
    Layer* found = FindLayer(layer);
    if (found == nullptr || state.empty())
        return;
    // OnEnabled would otherwise put the first state in place of what is played now.
    m_restartsWhenEnabled = false;
    const std::size_t index = FindState(state);
    if (index == NoState)
        Log::WarningOnce("The animator of " + Object().Name() + " has no state " + std::string(state));
    else if (index == found->state && !normalizedTime && !found->playing.HasEnded())
        return;
    // An unknown state arrives here as NoState and empties the layer, with the same fade as any
    // other.
    Begin(*found, index, seconds, normalizedTime.value_or(0));
    ShowIfEnabled();
}

void Animator::Begin(Layer& layer, std::size_t state, float fadeSeconds, float normalizedTime)
{
    // Of two that are mixed, the one that shows more fades out.
    if (layer.fade >= 0.5f)
        layer.fading = layer.playing;
    layer.fade = fadeSeconds > 0 ? 0 : 1;
    layer.fadeSpeed = fadeSeconds > 0 ? 1 / fadeSeconds : 0;
    layer.state = state;
    if (state == NoState)
        return layer.playing.Start({}, 0);
    // Half of a clip of 3 seconds starts at 1.5; a value above 1 counts further lengths.
    layer.playing.Start(m_bound[state], static_cast<double>(normalizedTime) * m_states[state].clip->length);
}

void Animator::Stop()
{
    // Makes a start that is still due now; otherwise the next Prepare would make it and undo the
    // stop.
    Prepare();
    EmptyLayers();
    m_pose.LetGo();
}

void Animator::EmptyLayers()
{
    for (Layer& layer : Layers())
        Begin(layer, NoState, 0, 0);
}

std::string_view Animator::StateName(int layer)
{
    const Layer* found = FindLayer(layer);
    return found != nullptr && found->state != NoState ? m_states[found->state].name : std::string_view();
}

float Animator::StateLength(int layer)
{
    const Layer* found = FindLayer(layer);
    return found != nullptr ? found->playing.Length() : 0;
}

float Animator::NormalizedTime(int layer)
{
    const float length = StateLength(layer);
    // A length above 0 means that the layer exists, so the second search cannot give null. Length
    // 0 counts as ended and is not divided by.
    return length > 0 ? static_cast<float>(FindLayer(layer)->playing.Time() / length) : 1;
}

void Animator::Step(float seconds)
{
    Prepare();
    // A negative speed or time holds the animation.
    seconds = std::max(0.0f, seconds * m_speed);
    for (Layer& layer : Layers()) {
        layer.playing.Advance(seconds);
        if (layer.fade < 1 && seconds > 0) {
            layer.fading.Advance(seconds);
            layer.fade = std::min(1.0f, layer.fade + seconds * layer.fadeSpeed);
        }
    }
    // The bones are written before the events, so that whoever is called finds the new pose.
    Show();
    // Count and destruction are looked at again for each layer, since a called operation may
    // change both.
    for (std::size_t index = 0; index < m_layerCount && !IsDestroyed(); ++index)
        m_layers[index].playing.CallEvents(*this);
}

void Animator::Show()
{
    for (const Layer& layer : Layers()) {
        const bool isFirst = &layer == m_layers.data();
        const float weight = isFirst ? 1 : layer.weight;
        if (!isFirst)
            m_pose.NextLayer();
        if (layer.fade < 1)
            layer.fading.MixInto(m_pose, weight * (1 - layer.fade));
        layer.playing.MixInto(m_pose, weight * layer.fade);
    }
    m_pose.Show();
}

void Animator::ShowIfEnabled()
{
    if (!IsActiveAndEnabled())
        return;
    Prepare();
    Show();
}

int Animator::LayerCount()
{
    Prepare();
    return static_cast<int>(m_layerCount);
}

float Animator::LayerWeight(int layer)
{
    const Layer* found = FindLayer(layer);
    return found != nullptr ? found->weight : 0;
}

void Animator::SetLayerWeight(int layer, float weight)
{
    if (Layer* found = FindLayer(layer))
        found->weight = Clamp01(weight);
}

void Animator::Sample(std::shared_ptr<const AnimationClip> clip, float time)
{
    // Binds the states first, before this clip has moved the bones.
    Prepare();
    m_pose.Mix(m_pose.Bind(std::move(clip), Object()), time, 1);
    m_pose.Show();
}

// Unlike SetController, this leaves m_isPrepared alone and binds m_states again, so overrides and
// layer weights survive.
void Animator::Rebind()
{
    Prepare();
    EmptyLayers();
    m_pose.Clear();
    BindStates();
    StartAnew();
    ShowIfEnabled();
}

float Animator::Number(std::string_view name) const
{
    const auto found = m_parameters.find(name);
    return found != m_parameters.end() ? found->second : 0;
}

void Animator::SetNumber(std::string_view name, float value)
{
    m_parameters.insert_or_assign(std::string(name), value);
}

void Animator::OnEnabled()
{
    Prepare();
    // If Prepare has just started anew because of an activation, the flag is already down and
    // nothing starts twice.
    if (m_restartsWhenEnabled)
        StartAnew();
    Show();
}

void Animator::OnAnimate()
{
    Step(static_cast<float>(Time::Delta()));
}

void Animator::Prepare()
{
    if (std::exchange(m_isPrepared, true)) {
        // The count tells of an activation since the last start, even when the animator is
        // disabled and gets no OnEnabled.
        if (m_activation != Object().ActivationCount())
            StartAnew();
        return;
    }
    const std::shared_ptr<const AnimationController> given = Controller();
    // A copy, so that Override changes this object's states and not the shared asset. Without a
    // controller there are no states and one layer.
    const AnimationController controller = given ? *given : AnimationController();
    m_states = controller.states;
    m_layerCount = std::min(controller.layerWeights.size(), m_layers.size());
    for (std::size_t index = 0; index < m_layerCount; ++index)
        m_layers[index].weight = Clamp01(controller.layerWeights[index]);
    // Must precede StartAnew, which plays from m_bound.
    BindStates();
    StartAnew();
}

// All at once, before code has had a hand in the bones.
void Animator::BindStates()
{
    m_bound.clear();
    for (const AnimationState& state : m_states)
        m_bound.push_back(m_pose.Bind(state.clip, Object()));
}

void Animator::StartAnew()
{
    // Noted here so that the next Prepare does not start again for the same activation.
    m_activation = Object().ActivationCount();
    m_restartsWhenEnabled = false;
    EmptyLayers();
    if (!m_states.empty())
        Begin(m_layers[0], 0, 0, 0);
}

Animator::Layer* Animator::FindLayer(int layer)
{
    // LayerCount prepares first, so a start that is due happens before the caller changes the
    // layer.
    return layer >= 0 && layer < LayerCount() ? &m_layers[static_cast<std::size_t>(layer)] : nullptr;
}

// Prepares by way of States(). The index stays valid when Override adds a state, but not after
// another controller is set.
std::size_t Animator::FindState(std::string_view name)
{
    const std::span<const AnimationState> states = States();
    const auto found = std::ranges::find(states, name, &AnimationState::name);
    return found != states.end() ? static_cast<std::size_t>(found - states.begin()) : NoState;
}

}
