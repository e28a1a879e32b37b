#pragma once

#include "resources/ISpriteHandler.h"

#include <cstdint>

namespace Tarnwick {

// Puts the sprites that rows and screens name on images.
class TextureAssetManager final : public ISpriteHandler
{
public:
    using AtlasTarget = Tarnwick::AtlasTarget;
    // Groups of sprites that are assets of their own.
    ENGINE_NESTED_ENUM(TexTarget, std::int32_t, "Tarnwick.TextureAssetManager+TexTarget", StageIcon);

    void AdjustSprite2Image(AtlasTarget atlas, std::string_view spriteName, engine::Image* image) override;
    void AdjustSprite2Image(std::string_view texKey, engine::Image* image) override;
    std::shared_ptr<const engine::Sprite> GetSprite(AtlasTarget atlas, std::string_view spriteName) override;

    // Empty for a value that names none.
    static std::string_view AddressOf(AtlasTarget atlas);
    static std::string_view AddressOf(TexTarget group);
};

}
