#pragma once

#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "resources/AtlasTarget.h"

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <string_view>

namespace engine {
class Image;
}

namespace Tarnwick {
enum class EItemType : std::uint8_t;
}

// What widgets and views do to their authored parts all the time.
namespace Tarnwick::UI {

// A part that is missing is skipped.
inline void SetShown(const engine::Ref<engine::SceneObject>& part, bool shown)
{
    if (part)
        part->SetActive(shown);
}
template <std::derived_from<engine::Component> Part>
void SetShown(const engine::Ref<Part>& part, bool shown)
{
    if (part)
        part->Object().SetActive(shown);
}

// Shows that many of a row of pips, or all if there are fewer, and hides the rest.
void ShowFirst(std::span<const engine::Ref<engine::SceneObject>> pips, std::int32_t count);

// The image keeps its sprite when the atlas lacks that one.
void SetIcon(const engine::Ref<engine::Image>& image, AtlasTarget atlas, std::string_view name);

// Where the icons of that kind of item are.
AtlasTarget AtlasOfItem(EItemType kind);

// What has just come swells for a moment, after the call. Complete the one before first, or it takes the swollen scale
// for its own.
engine::Tween PopIn(engine::Component& widget, std::function<void()> begin);

// The text of a key in the player's language.
std::string Translated(std::string_view key);

// How far below the top edge an object stands, as a share of the screen's height: what a tooltip goes by.
float ShareFromTop(const engine::Transform& transform);

// Calls a copy of the action, if there is one: a click may refill its list, and so replace the action that runs.
template <class Action, class... Arguments>
void CallIfSet(Action action, Arguments&&... arguments)
{
    if (action)
        action(std::forward<Arguments>(arguments)...);
}

}
