/*
 * Turns the keys held down into started, performed and cancelled events of named actions. One
 * shared router keeps the list of held keys and picks the one component that hears them. Each
 * frame Route first settles who listens, then feeds in the key events one by one. Every step hands
 * the listener the full set of held keys, from which it works out each binding's value anew and
 * raises events only for differences.
 */
#include "engine/ui/InputActions.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ControlEvent.h"
#include "engine/ui/InputField.h"
#include "engine/ui/InputRouter.h"
#include "engine/ui/OpacityGroup.h"

#include <algorithm>
#include <array>

namespace engine {

// Knows who hears the keys.
struct ActionRouter
{
    std::vector<Ref<InputActions>> enabled; // in the order of enabling
    Ref<InputActions> listener;
    std::vector<KeyEvent> held;

    InputActions* FindListener() const
    {
        if (dynamic_cast<InputField*>(InputRouter::Selected()) != nullptr)
            return nullptr;
        const auto orderOf = [](const Ref<InputActions>& actions) {
            const Canvas* canvas = actions->GetComponentInParent<Canvas>();
            return canvas != nullptr ? canvas->SortingOrder() : 0;
        };
        // Searching from the back lets the latest win among equals, since max_element keeps the
        // first maximum: with A on order 0 and B, then C on order 1, C is found. If its group
        // forbids interaction, nobody listens, not even A.
        const auto front = std::ranges::max_element(enabled.rbegin(), enabled.rend(), {}, orderOf);
        return front != enabled.rend() && OpacityGroup::AllowInteraction((*front)->Object()) ? front->Get() : nullptr;
    }

    void Tell(const KeyEvent* pressed)
    {
        const Ref<InputActions> former = std::exchange(listener, FindListener());
        // Following no keys at all brings every started action of the former listener back to zero
        // and so cancels it.
        if (former && former != listener)
            former->Follow({}, {});
        if (!listener)
            return;
        InputActions::Keys keys;
        for (const KeyEvent& key : held)
            keys.set(static_cast<std::size_t>(listener->MeantBy(key)));
        listener->Follow(keys, pressed != nullptr ? std::optional(listener->MeantBy(*pressed)) : std::nullopt);
    }

    void Take(const KeyEvent& event)
    {
        // Drops repeats of a key that is down already and releases of one that never went down.
        // The list is kept up even while nobody listens, so a later listener knows what is held.
        const auto key = std::ranges::find(held, event.key, &KeyEvent::key);
        if ((key != held.end()) == event.isDown)
            return;
        if (event.isDown)
            held.push_back(event);
        else
            held.erase(key);
        Tell(event.isDown ? &event : nullptr);
    }
};

namespace {

Global<ActionRouter> s_actions;

}

ENGINE_DESCRIBE(ActionBinding, "engine.ActionBinding")
{
    ENGINE_MEMBERS(action, keys, up, down, left, right);
}

ENGINE_DESCRIBE(InputActions, "engine.InputActions")
{
    record.Base<Element>();
    ENGINE_MEMBER_AS(m_bindings, "bindings");
}

Event<const ActionContext&>& InputActions::Action(const std::string& name)
{
    if (std::ranges::find(m_bindings, name, &ActionBinding::action) == m_bindings.end())
        throw Error(Object().Name() + " binds no keys to the action " + name);
    return m_states[name].changed;
}

void InputActions::Route()
{
    // Without a pressed key, a change of listener since the last frame starts directions from held
    // keys, but no buttons.
    s_actions->Tell(nullptr);
    for (const InputEvent& event : Input::Events()) {
        if (const auto* key = std::get_if<KeyEvent>(&event))
            s_actions->Take(*key);
    }
}

void InputActions::OnEnabled()
{
    s_actions->enabled.emplace_back(this);
}

void InputActions::OnDisabled()
{
    std::erase_if(s_actions->enabled, [this](const Ref<InputActions>& other) { return !other || other == this; });
}

EKey InputActions::MeantBy(const KeyEvent& event) const
{
    const auto isBound = [&event](const ActionBinding& binding) {
        return std::ranges::any_of(std::array{&binding.keys, &binding.up, &binding.down, &binding.left, &binding.right},
                                   [&event](const auto* keys) { return std::ranges::count(*keys, event.key) > 0; });
    };
    // With only W bound, a Z in the place of W counts as W; once Z is bound itself, it stays Z.
    return std::ranges::any_of(m_bindings, isBound) ? event.key : event.place.value_or(event.key);
}

void InputActions::Follow(Keys held, std::optional<EKey> pressed)
{
    const auto share = [&held](const std::vector<EKey>& keys) {
        return std::ranges::any_of(keys, [&held](EKey key) { return held.test(static_cast<std::size_t>(key)); }) ? 1.0f
                                                                                                                 : 0.0f;
    };
    for (const ActionBinding& binding : m_bindings) {
        State& state = m_states[binding.action];
        if (binding.keys.empty()) {
            // Opposite keys cancel out: right and left give 0, while right and up give (1, 1),
            // shortened to length 1.
            const Vector2 way{share(binding.right) - share(binding.left), share(binding.up) - share(binding.down)};
            Change(state, way.Normalized());
        } else if (state.value != Vector2() || (pressed && std::ranges::count(binding.keys, *pressed) > 0)) {
            Change(state, {share(binding.keys), 0});
        }
    }
}

void InputActions::Change(State& state, Vector2 value)
{
    const Vector2 former = std::exchange(state.value, value);
    if (former == value)
        return;
    // From (0, 0) to (1, 0) raises Started and then Performed; back to (0, 0) raises Cancelled
    // alone.
    if (former == Vector2())
        RaiseControlEvent(*this, {}, state.changed, {EActionPhase::Started, value});
    RaiseControlEvent(*this, {}, state.changed,
                      {value == Vector2() ? EActionPhase::Cancelled : EActionPhase::Performed, value});
}

}
