#pragma once

#include "engine/Event.h"
#include "engine/render/Input.h"
#include "engine/ui/Element.h"

#include <bitset>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace engine {

enum class EActionPhase : std::uint8_t
{
    Started,
    Performed, // right after the start, and whenever a direction changes
    Cancelled,
};

struct ActionContext
{
    EActionPhase phase = EActionPhase::Started;
    Vector2 value; // a direction of length 1, or (1, 0) for a button; (0, 0) once cancelled
};

// A button if it has `keys`, else a direction.
struct ActionBinding
{
    std::string action;
    std::vector<EKey> keys;
    std::vector<EKey> up;
    std::vector<EKey> down;
    std::vector<EKey> left;
    std::vector<EKey> right;
};
ENGINE_RECORD(ActionBinding);

// Turns keys into the named actions of one screen. A letter that it does not bind counts as the one that most keyboards
// have in its place, so a French player walks by Z Q S D too. Only the frontmost of these components hears them, by the
// order of its canvas and then the one enabled last; so one without bindings keeps the keys from the screens behind its
// own. Nobody hears them while a text is typed. What has started is always cancelled, also when its screen is gone from
// the front by then.
class InputActions : public Element
{
public:
    // Throws Error for a name without a binding.
    Event<const ActionContext&>& Action(const std::string& name);

    // By the input router, once a frame.
    static void Route();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    ENGINE_DESCRIBES_PRIVATE(InputActions);
    friend struct ActionRouter;

    using Keys = std::bitset<KeyCount>;

    struct State
    {
        Vector2 value;
        Event<const ActionContext&> changed;
    };

    // The key as these bindings know it.
    EKey MeantBy(const KeyEvent& event) const;
    // A button starts only with its own key going down, a direction also with keys that were held before.
    void Follow(Keys held, std::optional<EKey> pressed);
    void Change(State& state, Vector2 value);

    std::vector<ActionBinding> m_bindings;
    std::map<std::string, State> m_states;
};
ENGINE_RECORD(InputActions);

}
