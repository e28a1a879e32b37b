#include "app/Presses.h"

#include "engine/render/Input.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"

#include <algorithm>
#include <optional>

namespace app {

namespace {

constexpr std::int32_t Finger = 1;

// The middle of the first such button, unless something else is before it.
std::optional<engine::Vector2> FindPlace(const std::string& name)
{
    const engine::SceneObject* button = engine::SceneManager::Find(name);
    if (button == nullptr || button->GetComponent<engine::Control>() == nullptr)
        return std::nullopt;
    const engine::Vector2 middle = engine::LayoutRect::Of(*button)->WorldBounds().Center();
    const engine::SceneObject* touched = engine::Canvas::FindAt(middle);
    return touched != nullptr && touched->IsBelow(*button) ? std::optional(middle) : std::nullopt;
}

// Looks at what the frame has drawn: before their first layout, the buttons of a new screen are somewhere else.
engine::Task<> PressWhenShown(std::string name, std::vector<std::string> unlessShown = {})
{
    const auto isShown = [](const std::string& other) { return FindPlace(other).has_value(); };
    std::optional<engine::Vector2> place;
    while (!place || std::ranges::any_of(unlessShown, isShown)) {
        co_await engine::NextFrame();
        co_await engine::EndOfFrame();
        place = FindPlace(name);
    }
    for (const engine::EPointerAction action : {engine::EPointerAction::Down, engine::EPointerAction::Up}) {
        engine::Input::Queue(engine::PointerEvent{action, Finger, *place});
        co_await engine::NextFrame();
    }
}

}

engine::Task<> Press(std::vector<std::string> names)
{
    for (const std::string& name : names)
        co_await PressWhenShown(name);
}

engine::Task<> Confirm(std::vector<std::string> others)
{
    while (true)
        co_await PressWhenShown("m_buttonOk", others);
}

}
