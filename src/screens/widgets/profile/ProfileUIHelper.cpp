/*
 * Puts a decoration's picture into an image, either as a sprite or as an animated object below it,
 * and tells the two apart by the name alone.
 */
#include "screens/widgets/profile/ProfileUIHelper.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "resources/ISpriteHandler.h"
#include "resources/ITemplateHandler.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick::ProfileUIHelper {

engine::SceneObject* GetProfileResource(std::string_view icon, engine::Image* image)
{
    if (icon.empty() || image == nullptr)
        return nullptr;
    const bool isAnimated = icon.find("gif_") != std::string_view::npos;
    // Set for both kinds, so that an image an animation has disabled is enabled again for a
    // sprite. If the template is missing, the image stays disabled.
    image->SetEnabled(!isAnimated);
    if (!isAnimated) {
        ResourceHandler::Instance()->Sprite().AdjustSprite2Image(icon, image);
        return nullptr;
    }

    const std::shared_ptr<const engine::Template> animation =
        ResourceHandler::Instance()->Template().FindTemplate(icon);
    if (animation == nullptr)
        return nullptr;
    engine::SceneObject& object = animation->Instantiate(&image->Object());
    engine::Transform& transform = object.GetTransform();
    // Replaces the template's own position, rotation and scale, so that the object sits squarely
    // on the image.
    transform.SetLocalPosition({});
    transform.SetLocalRotation({});
    transform.SetLocalScale(engine::Vector3::One());
    object.SetSiblingIndex(0);
    return &object;
}

engine::SceneObject* GetProfileResource(const ItemProfileTable* row, engine::Image* image)
{
    return row != nullptr ? GetProfileResource(row->icon, image) : nullptr;
}

}
