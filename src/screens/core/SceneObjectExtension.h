/*
 * Declares helpers that take a reference to a widget and do the test for its presence themselves.
 * Overloads let one name serve objects, components and different kinds of widget, so a call stays
 * the same when a layout swaps one for another. The formatting helper is a template and therefore
 * has its body here.
 */
#pragma once

#include "engine/Event.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "user/convert/StringConvert.h"

#include <functional>

namespace CorvexSDK::Legacy::UI {

// A declaration is enough for a reference to it in a signature; the source file that calls SetText
// includes the full class.
class TextHolder;

}

// Setters for the widgets that a screen's layout may lack: nothing happens to one that is absent or destroyed.
namespace SceneObjectExtension {

// The object's own switch; false when it is missing.
bool IsSafeActvie(const engine::Ref<engine::SceneObject>& object);
// Answers through IsSafeActive, for the transform's object.
bool IsSafeActvie(const engine::Ref<engine::Transform>& transform);
bool IsSafeActive(const engine::Ref<engine::Component>& view);

void SafeSetActive(const engine::Ref<engine::SceneObject>& object, bool active);
// Switches the component's object.
void SafeSetActive(const engine::Ref<engine::Component>& component, bool active);

// The result has to be taken, also when the button is missing and the subscription is empty.
[[nodiscard]] engine::Subscription SafeOnClickEvent(const engine::Ref<engine::Button>& button,
                                                    std::function<void()> action);
[[nodiscard]] engine::Subscription SafeOnClickEvent(const engine::Ref<engine::Toggle>& toggle,
                                                    std::function<void(bool)> action);
// A missing slider is an error line.
[[nodiscard]] engine::Subscription SafeSliderValueChanged(const engine::Ref<engine::Slider>& slider,
                                                          std::function<void(float)> action);

void SafeSliderValue(const engine::Ref<engine::Slider>& slider, float value);
// Its fill amount.
void SafeSliderValue(const engine::Ref<engine::Image>& image, float value);
// The image receives the caller's share of the sprite, which may be null if the caller passes
// none.
void SafeSprite(const engine::Ref<engine::Image>& image, std::shared_ptr<const engine::Sprite> sprite);
// The label gets a string of its own, so the view need not outlive the call.
void SafeText(const engine::Ref<engine::Label>& label, std::string_view text);
void SafeText(const engine::Ref<CorvexSDK::Legacy::UI::TextHolder>& holder, std::string_view text);

using Tarnwick::StringConvert::SafeStringFormat;

// The text is put together only when there is a label, but the arguments themselves are evaluated
// by the caller either way.
template <class... Arguments>
void SafeTextFormat(const engine::Ref<engine::Label>& label, std::string_view format, const Arguments&... arguments)
{
    if (label)
        label->SetText(SafeStringFormat(format, arguments...));
}

}

namespace CorvexSDK::Legacy::SceneObjectExtension {

template <class T>
T& AddComponentIfMissing(engine::SceneObject& object)
{
    return object.GetOrAddComponent<T>();
}

}
