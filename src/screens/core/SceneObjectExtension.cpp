/*
 * Each function tests its reference before it uses the widget behind it. Without a widget the
 * queries answer false, the setters return, and the subscribing functions hand back an empty
 * subscription, so callers need no branch of their own.
 */
#include "screens/core/SceneObjectExtension.h"

#include "engine/Log.h"
#include "screens/core/controls/TextHolder.h"

namespace SceneObjectExtension {

using engine::Ref;

bool IsSafeActvie(const Ref<engine::SceneObject>& object)
{
    return object && object->IsActive();
}

bool IsSafeActvie(const Ref<engine::Transform>& transform)
{
    // Passes as a component, so the transform's object is asked just as for any other component.
    return IsSafeActive(transform);
}

bool IsSafeActive(const Ref<engine::Component>& view)
{
    // This is the switch of the component's object, which the SafeSetActive overload for
    // components sets.
    return view && view->Object().IsActive();
}

void SafeSetActive(const Ref<engine::SceneObject>& object, bool active)
{
    if (object)
        object->SetActive(active);
}

void SafeSetActive(const Ref<engine::Component>& component, bool active)
{
    if (component)
        component->Object().SetActive(active);
}

engine::Subscription SafeOnClickEvent(const Ref<engine::Button>& button, std::function<void()> action)
{
    // The action is moved into the subscription; without a button it is simply dropped.
    return button ? button->Clicked().Subscribe(std::move(action)) : engine::Subscription();
}

engine::Subscription SafeOnClickEvent(const Ref<engine::Toggle>& toggle, std::function<void(bool)> action)
{
    return toggle ? toggle->Changed().Subscribe(std::move(action)) : engine::Subscription();
}

engine::Subscription SafeSliderValueChanged(const Ref<engine::Slider>& slider, std::function<void(float)> action)
{
    if (slider)
        return slider->Changed().Subscribe(std::move(action));
    // Unlike the other helpers, this one reports the missing widget before it returns the empty
    // subscription.
    engine::Log::Error("Slider null!");
    return {};
}

void SafeSliderValue(const Ref<engine::Slider>& slider, float value)
{
    if (slider)
        slider->SetValue(value);
}

void SafeSliderValue(const Ref<engine::Image>& image, float value)
{
    // Lets a bar that is drawn as a filled image be driven by the same call as a real slider.
    if (image)
        image->SetFillAmount(value);
}

void SafeSprite(const Ref<engine::Image>& image, std::shared_ptr<const engine::Sprite> sprite)
{
    if (image)
        image->SetSprite(std::move(sprite));
}

void SafeText(const Ref<engine::Label>& label, std::string_view text)
{
    if (label)
        label->SetText(std::string(text));
}

void SafeText(const Ref<CorvexSDK::Legacy::UI::TextHolder>& holder, std::string_view text)
{
    if (holder)
        holder->SetText(text);
}

}
