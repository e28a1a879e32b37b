#pragma once

#include "engine/render/Sprite.h"

#include <optional>

namespace engine {

// How content describes a sprite.
struct SpriteRecord
{
    std::string name;
    std::string picture;      // an address; empty in an atlas: that of the atlas
    std::optional<Rect> area; // none: the whole picture
    SpriteBorder border;
    float pixelsPerUnit = 100;
};
ENGINE_RECORD(SpriteRecord);

// What the build writes beside the picture that it has drawn for an atlas.
struct SpriteAtlasRecord
{
    std::string picture; // for sprites that name none of their own
    std::vector<SpriteRecord> sprites;
};
ENGINE_RECORD(SpriteAtlasRecord);

}
