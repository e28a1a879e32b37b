/*
 * Small helpers that widgets share: they switch parts on and off, fetch sprites and texts through
 * the ResourceHandler singleton, animate and measure. They keep no state of their own.
 */
#include "screens/widgets/WidgetParts.h"

#include "engine/render/Screen.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"
#include "gamedesign/tables/EItemType.h"
#include "resources/ISpriteHandler.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick::UI {

void ShowFirst(std::span<const engine::Ref<engine::SceneObject>> pips, std::int32_t count)
{
    std::int32_t place = 0;
    // With a count of 2, places 0 and 1 are shown and the rest hidden; a count of 0 or less hides
    // all.
    for (const engine::Ref<engine::SceneObject>& pip : pips)
        SetShown(pip, place++ < count);
}

void SetIcon(const engine::Ref<engine::Image>& image, AtlasTarget atlas, std::string_view name)
{
    ResourceHandler::Instance()->Sprite().AdjustSprite2Image(atlas, name, image.Get());
}

AtlasTarget AtlasOfItem(EItemType kind)
{
    switch (kind) {
    case EItemType::Equip:
        return AtlasTarget::EquipIcon;
    case EItemType::Currency:
        return AtlasTarget::CurrencyIcon;
    default:
        return AtlasTarget::StackItemIcon;
    }
}

engine::Tween PopIn(engine::Component& widget, std::function<void()> begin)
{
    constexpr float Swollen = 1.5f;
    constexpr float Seconds = 0.07f; // each way
    engine::Transform& transform = widget.GetTransform();
    // LocalScale is read while the chain is built, before Start, so the second half returns to the
    // scale of that moment: from 1 to 1.5 and back in 0.14 seconds.
    return engine::Sequence()
        .Call(std::move(begin))
        .Then(engine::Tweens::Scale(transform, Swollen, Seconds))
        .Then(engine::Tweens::Scale(transform, transform.LocalScale(), Seconds))
        .OwnedBy(&widget)
        .Start();
}

std::string Translated(std::string_view key)
{
    return ResourceHandler::Instance()->Text().GetText(key);
}

float ShareFromTop(const engine::Transform& transform)
{
    // Position counts from the bottom edge: y 810 on a screen 1080 high gives 0.25.
    return 1 - transform.Position().y / engine::Screen::Size().y;
}

}
