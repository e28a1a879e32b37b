/*
 * Hands each frame's input events to the components they concern. A pointer going down fixes the
 * handlers under it, and its later moves and its release go to these, wherever the pointer is by
 * then; keys, text and compositions go to the selected control. The state between frames lies in
 * one shared Router. Failures in the handlers' operations are logged, so that the remaining events
 * still get through.
 */
#include "engine/ui/InputRouter.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/render/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/InputActions.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/PointerHandlers.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <vector>

namespace engine {

namespace {

void LogFailedInput(const Component& component)
{
    Log::CurrentException("Input to " + component.Object().Name());
}

// A component together with the interface by which it is called.
template <class Interface>
class Handler
{
public:
    Handler() = default;

    // The nearest one from the object upwards; none where a group forbids interaction.
    static Handler Find(SceneObject* object)
    {
        for (; object != nullptr; object = object->Parent()) {
            for (Component* component : object->Components()) {
                auto* interface = dynamic_cast<Interface*>(component);
                // The nearest enabled component decides: if its group forbids interaction, the
                // search ends with none, instead of passing the input on to a parent.
                if (interface != nullptr && component->IsActiveAndEnabled())
                    return OpacityGroup::AllowInteraction(*object) ? Handler(*component, *interface) : Handler();
            }
        }
        return {};
    }

    // That one and those above it, from the inside out.
    static std::vector<Handler> FindAll(SceneObject* object)
    {
        std::vector<Handler> all;
        for (Handler next = Find(object); next.Get() != nullptr; next = Find(next.Get()->Object().Parent()))
            all.push_back(next);
        return all;
    }

    Component* Get() const { return m_component.Get(); }

    template <class Question, class Argument>
    bool Ask(Question question, const Argument& argument) const
    {
        return IsListening() && (m_interface->*question)(argument);
    }

    template <class Operation, class... Arguments>
    void Call(Operation operation, const Arguments&... arguments) const
    {
        if (IsListening())
            Finish(operation, arguments...);
    }

    // For the end of what it heard begin: also when it is hidden by now.
    template <class Operation, class... Arguments>
    void Finish(Operation operation, const Arguments&... arguments) const
    {
        // Asks only whether the component still exists, not whether it is enabled, so that whoever
        // heard a press begin also hears its end.
        const Component* component = m_component.Get();
        if (component == nullptr)
            return;
        try {
            (m_interface->*operation)(arguments...);
        } catch (...) {
            LogFailedInput(*component);
        }
    }

private:
    Handler(Component& component, Interface& interface) : m_component(component), m_interface(&interface) {}

    bool IsListening() const { return m_component && m_component->IsActiveAndEnabled(); }

    Ref<Component> m_component;
    // Points into the component, so it may be used only after m_component has proved to be alive.
    Interface* m_interface = nullptr;
};

using PointerHandler = Handler<IPointerHandler>;
using DragHandler = Handler<IDragHandler>;

struct Press
{
    PointerTouch touch;
    PointerHandler pressed;
    std::vector<DragHandler> draggable; // from the inside out
    // Set once by the first move that finds a taker, then kept until the release.
    std::optional<DragHandler> dragged;
    bool isPointerInside = true;
};

class Router
{
public:
    Control* Selected() const { return m_selected.Get(); }

    void Select(Control* control)
    {
        Control* former = m_selected.Get();
        if (former == control)
            return;
        // Stored before anyone is told, so that both controls already see the new state when they
        // ask for the selection.
        m_selected = control;
        if (former != nullptr)
            Tell(*former, [](Control& told) { told.OnDeselected(); });
        // The former control's handlers may have selected something else meanwhile. That nested
        // call has told its own control, and this one must not hear of a selection it doesn't
        // have.
        if (control != nullptr && m_selected == control)
            Tell(*control, [](Control& told) { told.OnSelected(); });
    }

    void BeginFrame()
    {
        m_released.clear();
        // The list is emptied before the presses begin, and no release of the last frame holds
        // them back any more.
        for (const PointerEvent& event : std::exchange(m_late, {}))
            Begin(event);
    }

    void Take(const PointerEvent& event)
    {
        if (const auto late = std::ranges::find(m_late, event.id, &PointerEvent::id); late != m_late.end()) {
            // A waiting press follows its pointer and begins where that is at the next frame.
            // Down, up and down in one frame leave a press waiting; one more up removes it.
            late->position = event.position;
            if (event.action != EPointerAction::Move)
                m_late.erase(late);
            return;
        }
        const auto press = std::ranges::find(m_presses, event.id, [](const Press& other) { return other.touch.id; });
        if (event.action == EPointerAction::Down) {
            if (std::ranges::count(m_released, event.id) != 0)
                m_late.push_back(event);
            else if (press == m_presses.end())
                Begin(event);
        } else if (press == m_presses.end()) {
            // Without a press only the mouse has a place worth following; other pointers are
            // ignored until they go down.
            if (event.id == MousePointer)
                Hover(PointerHandler::Find(Canvas::FindAt(event.position)));
        } else {
            // Must be taken before the position is overwritten: from (10, 10) to (14, 10) the
            // movement is (4, 0).
            press->touch.movement = event.position - press->touch.position;
            press->touch.position = event.position;
            if (event.action == EPointerAction::Move) {
                Move(*press);
            } else {
                const Press ended = *press;
                // The erasing ends the life of the entry, so End works on the copy. By then the
                // pointer already counts as released.
                m_presses.erase(press);
                m_released.push_back(event.id);
                End(ended, event.action == EPointerAction::Up);
            }
        }
    }

    void Take(const WheelEvent& event)
    {
        const auto handlers = Handler<IWheelHandler>::FindAll(Canvas::FindAt(event.position));
        // A touchpad's swipe is never quite straight.
        const auto [x, y] = event.steps;
        const Vector2 main = std::abs(x) > std::abs(y) ? Vector2{x, 0} : Vector2{0, y};
        // All handlers are asked about the main direction first, from the inside out, and only
        // then about the other axis. Steps of (0.2, -1) are offered as (0, -1) and then as (1, 0),
        // so a plain wheel can also move something that only goes sideways.
        for (const Vector2 steps : {main, Vector2{-main.y, -main.x}}) {
            for (const Handler<IWheelHandler>& handler : handlers) {
                if (handler.Ask(&IWheelHandler::TakesWheel, steps))
                    return handler.Call(&IWheelHandler::OnWheel, steps);
            }
        }
    }

    void Take(const KeyEvent& event)
    {
        TellSelected([&event](Control& control) { control.OnKey(event); });
    }

    void Take(const TextEvent& event)
    {
        TellSelected([&event](Control& control) { control.OnText(event.text); });
    }

    void Take(const CompositionEvent& event)
    {
        TellSelected([&event](Control& control) { control.OnComposition(event); });
    }

private:
    void Begin(const PointerEvent& event)
    {
        SceneObject* object = Canvas::FindAt(event.position);
        const Press press{
            {event.id, event.position, {}, event.position}, PointerHandler::Find(object), DragHandler::FindAll(object)};
        // The handlers below are called through the local press, not the stored one, so changes to
        // the list can't disturb them.
        m_presses.push_back(press);
        press.pressed.Call(&IPointerHandler::OnPointerDown, press.touch);
        press.pressed.Call(&IPointerHandler::OnPointerEntered);
        for (const DragHandler& handler : press.draggable)
            handler.Call(&IDragHandler::OnTouched);
        if (event.id == MousePointer)
            Hover({});
        auto* control = dynamic_cast<Control*>(press.pressed.Get());
        // Judged after the handlers have run, since one of them may have disabled the control. A
        // press on anything else takes the selection away.
        const bool isUsable = control != nullptr && control->IsActiveAndEnabled() && control->IsInteractable();
        Select(isUsable ? control : nullptr);
    }

    static std::optional<DragHandler> FindDragged(const Press& press)
    {
        for (const DragHandler& handler : press.draggable) {
            // A component that is both pressed and draggable gets the drag without being asked;
            // others must accept the movement so far. The innermost taker wins.
            const bool isPressed = handler.Get() != nullptr && handler.Get() == press.pressed.Get();
            if (isPressed || handler.Ask(&IDragHandler::TakesDrag, press.touch))
                return handler;
        }
        return std::nullopt;
    }

    // Handlers may change the list of presses, hence the copies.
    void Move(Press& press)
    {
        const bool wasInside = press.isPointerInside;
        press.isPointerInside = IsOver(press.pressed, press.touch.position);
        // The assignment is intended: as long as nobody drags, every move asks again, and the
        // first find begins the drag.
        const bool beginsDrag = !press.dragged && (press.dragged = FindDragged(press));
        const bool isTakenAway = beginsDrag && press.dragged->Get() != press.pressed.Get();
        // Copied before the pressed handler is cleared, because the copy still has to tell it of
        // the end. With the stored one empty, the release brings no click: a finger that starts on
        // a button and drags the list around it doesn't press the button.
        const Press copy = press;
        if (isTakenAway)
            press.pressed = {};

        if (copy.isPointerInside != wasInside)
            copy.pressed.Call(wasInside ? &IPointerHandler::OnPointerLeft : &IPointerHandler::OnPointerEntered);
        if (isTakenAway) {
            copy.pressed.Finish(&IPointerHandler::OnPointerUp, copy.touch);
            copy.pressed.Call(&IPointerHandler::OnPointerLeft);
        }
        if (beginsDrag)
            copy.dragged->Call(&IDragHandler::OnDragBegan, copy.touch);
        if (copy.dragged)
            copy.dragged->Call(&IDragHandler::OnDrag, copy.touch);
    }

    void End(const Press& press, bool clicks)
    {
        // Found out before the handlers run, as OnPointerUp may hide or move what lies under the
        // pointer. A cancelled press ends in the same way, but never clicks.
        const bool isOver = IsOver(press.pressed, press.touch.position);
        press.pressed.Finish(&IPointerHandler::OnPointerUp, press.touch);
        if (clicks && isOver)
            press.pressed.Call(&IPointerHandler::OnPointerClick, press.touch);
        if (press.dragged)
            press.dragged->Finish(&IDragHandler::OnDragEnded, press.touch);
        for (const DragHandler& handler : press.draggable)
            handler.Finish(&IDragHandler::OnTouchEnded);
        press.pressed.Call(&IPointerHandler::OnPointerLeft);
        // The mouse stays on the screen after its release, so it hovers over whatever the handlers
        // have left beneath it.
        if (press.touch.id == MousePointer)
            Hover(PointerHandler::Find(Canvas::FindAt(press.touch.position)));
    }

    static bool IsOver(const PointerHandler& handler, Vector2 position)
    {
        // Looks up afresh what the pointer would hit, so a component covered by another one with a
        // handler counts as left.
        return handler.Get() != nullptr && PointerHandler::Find(Canvas::FindAt(position)).Get() == handler.Get();
    }

    void Hover(const PointerHandler& handler)
    {
        if (m_hovered.Get() == handler.Get())
            return;
        // Stored before the calls, so that the state is already right while the handlers run.
        const PointerHandler former = std::exchange(m_hovered, handler);
        former.Call(&IPointerHandler::OnPointerLeft);
        handler.Call(&IPointerHandler::OnPointerEntered);
    }

    template <class Call>
    void TellSelected(Call call) const
    {
        // A control that has become unusable keeps the selection but hears nothing, while Select
        // tells it of losing the selection all the same.
        if (Control* control = m_selected.Get(); control != nullptr && control->IsInteractable())
            Tell(*control, call);
    }

    template <class Call>
    static void Tell(Control& control, Call call)
    {
        try {
            call(control);
        } catch (...) {
            LogFailedInput(control);
        }
    }

    std::vector<Press> m_presses;         // of the pointers that are held down
    std::vector<std::int32_t> m_released; // in this frame
    // Presses that follow a release within one frame. They wait for the next one, and a whole tap is lost: the player
    // has not seen yet what the first one has opened.
    std::vector<PointerEvent> m_late;
    PointerHandler m_hovered; // by the mouse while its button is up
    Ref<Control> m_selected;
};

Global<Router> s_router;

}

Control* InputRouter::Selected()
{
    return s_router->Selected();
}

void InputRouter::Select(Control* control)
{
    s_router->Select(control);
}

void InputRouter::Route()
{
    s_router->BeginFrame();
    for (const InputEvent& event : Input::Events())
        std::visit([](const auto& taken) { s_router->Take(taken); }, event);
    // Comes last, so that actions are judged by the selection that this frame's events have left:
    // a field selected just now already keeps the keys to itself.
    InputActions::Route();
}

}
