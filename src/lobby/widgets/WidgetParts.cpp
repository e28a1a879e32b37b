/*
 * Small helpers for the lobby's widgets; those for icons and texts go through the shared
 * ResourceHandler.
 */
#include "lobby/widgets/WidgetParts.h"

#include "engine/render/Screen.h"
#include "engine/ui/Image.h"
#include "resources/ISpriteHandler.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick::UI {

void ShowFirst(std::span<const engine::Ref<engine::SceneObject>> pips, std::int32_t count)
{
    std::int32_t place = 0;
    // A count of 3 shows places 0 to 2. Zero or less hides them all, and a count beyond the span
    // shows them all.
    for (const engine::Ref<engine::SceneObject>& pip : pips)
        SetShown(pip, place++ < count);
}

void SetIcon(const engine::Ref<engine::Image>& image, AtlasTarget atlas, std::string_view name)
{
    ResourceHandler::Instance()->Sprite().AdjustSprite2Image(atlas, name, image.Get());
}

std::string Translated(std::string_view key)
{
    return ResourceHandler::Instance()->Text().GetText(key);
}

float ShareFromTop(const engine::Transform& transform)
{
    // Measured from the top: a y of 900 on a screen 1200 high gives 0.25.
    return 1 - transform.Position().y / engine::Screen::Size().y;
}

}
