#pragma once

#include "engine/Ref.h"
#include "engine/assets/AssetField.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

#include <map>

namespace engine {
class Image;
}

namespace Tarnwick {

// Shows one of its authored sprites, picked by name, on its object's image.
class ImageListHolder : public engine::Component
{
public:
    std::vector<engine::AssetField<engine::Sprite, engine::LoadSprite>> sprites;

    engine::Image& Image();
    // At the sprite's own size. A name that it lacks changes nothing.
    void Set(std::string_view key);

private:
    std::map<std::string, std::shared_ptr<const engine::Sprite>, std::less<>> m_spriteByNames; // from the first Set on
    engine::Ref<engine::Image> m_image;
};
ENGINE_RECORD(ImageListHolder);

}
