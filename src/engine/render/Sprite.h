#pragma once

#include "engine/Math.h"
#include "engine/assets/AssetKind.h"
#include "engine/render/Picture.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Edges that keep their size when a sprite is drawn larger, in its pixels.
struct SpriteBorder
{
    float left = 0;
    float bottom = 0;
    float right = 0;
    float top = 0;

    friend constexpr bool operator==(const SpriteBorder&, const SpriteBorder&) = default;
};
ENGINE_RECORD(SpriteBorder);

// A picture or a part of one, to be shown by name.
struct Sprite
{
    std::string name;
    std::shared_ptr<const Picture> picture;
    Rect area; // in the picture's pixels, origin top left
    SpriteBorder border;
    float pixelsPerUnit = 100;

    // In canvas units, of which 100 make one of the world's units.
    Vector2 NativeSize() const { return Vector2{area.width, area.height} * (100 / pixelsPerUnit); }
};
ENGINE_ASSET(Sprite);

// By its own address, or as "ATLAS:name". Throws Error when there is none.
std::shared_ptr<const Sprite> LoadSprite(std::string_view address);

// Sprites that share pictures.
class SpriteAtlas
{
public:
    explicit SpriteAtlas(std::vector<std::shared_ptr<const Sprite>> sprites);

    // Null when there is none of that name.
    std::shared_ptr<const Sprite> Find(std::string_view name) const;

private:
    std::map<std::string, std::shared_ptr<const Sprite>, std::less<>> m_sprites;
};
ENGINE_ASSET(SpriteAtlas);

}
