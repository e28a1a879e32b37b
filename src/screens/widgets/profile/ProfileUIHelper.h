#pragma once

#include <string_view>

struct ItemProfileTable;

namespace engine {

class Image;
class SceneObject;

}

namespace Tarnwick::ProfileUIHelper {

// Shows the picture of a decoration in an image. A name with "gif_" in it is that of an animated template: then the
// image is disabled and the caller gets a new object in it, which it destroys before it shows another picture. Null for
// a sprite, and when there is no name, image or template.
engine::SceneObject* GetProfileResource(std::string_view icon, engine::Image* image);
engine::SceneObject* GetProfileResource(const ItemProfileTable* row, engine::Image* image);

}
