/*
 * Puts the chosen parts of a look on an image, at once or with a gradual change of colour.
 */
#include "screens/core/controls/DisplayLook.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(DisplayLook, "CorvexSDK.Legacy.UI.DisplayLook")
{
    ENGINE_MEMBERS(sprite, color, rotation);
}

ENGINE_DESCRIBE(DisplayLookParts, "CorvexSDK.Legacy.UI.DisplayLookParts")
{
    ENGINE_MEMBERS(sprite, color, rotation);
}

engine::Tween ApplyLook(DisplayLook& look, const DisplayLookParts& parts, engine::Image& image, float duration)
{
    // Only the colour can change gradually. Without that part a duration has no effect: sprite and
    // rotation are set at once below, and the returned tween is empty.
    if (duration > 0 && parts.color) {
        if (parts.sprite)
            image.SetSprite(look.sprite.Get());
        return engine::Tweens::Recolor(image, look.color, duration).Start();
    }
    if (parts.sprite) {
        // Fetched once, so that the sprite tested is the one set.
        if (std::shared_ptr<const engine::Sprite> sprite = look.sprite.Get())
            image.SetSprite(std::move(sprite));
    }
    if (parts.color)
        image.SetColor(look.color);
    if (parts.rotation)
        image.GetTransform().SetLocalEulerAngles(look.rotation);
    return {};
}

}
