#pragma once

#include "resources/AtlasTarget.h"

#include <memory>
#include <string_view>

namespace engine {

class Image;
struct Sprite;

}

namespace Tarnwick {

// The sprites that rows and screens name. An image keeps its sprite when the new one is missing.
class ISpriteHandler
{
public:
    virtual ~ISpriteHandler() = default;

    virtual void AdjustSprite2Image(AtlasTarget atlas, std::string_view spriteName, engine::Image* image) = 0;
    // A sprite that is an asset of its own, by its address.
    virtual void AdjustSprite2Image(std::string_view texKey, engine::Image* image) = 0;
    // Null when it is missing.
    virtual std::shared_ptr<const engine::Sprite> GetSprite(AtlasTarget atlas, std::string_view spriteName) = 0;
};

}
