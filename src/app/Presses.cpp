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

engine::Task<> PressAt(engine::Vector2 place)
{
    engine::Input::Queue(engine::PointerEvent{engine::EPointerAction::Down, Finger, place});
    co_await engine::NextFrame();
    engine::Input::Queue(engine::PointerEvent{engine::EPointerAction::Up, Finger, place});
    co_await engine::NextFrame();
}

bool IsThere(const std::string& name)
{
    return FindPlace(name).has_value();
}

}

engine::Task<> Press(std::vector<std::string> names)
{
    for (const std::string& name : names) {
        co_await engine::Until([&name] { return IsThere(name); });
        co_await PressAt(FindPlace(name).value());
    }
}

engine::Task<> Confirm(std::vector<std::string> others)
{
    const std::string ok = "Ok";
    while (true) {
        co_await engine::Until([&] { return IsThere(ok) && std::ranges::none_of(others, IsThere); });
        co_await PressAt(FindPlace(ok).value());
    }
}

}
