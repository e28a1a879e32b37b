#pragma once

#include "engine/render/Sprite.h"
#include "engine/world/Renderer.h"

namespace engine {

// Holds the sprite that a clip has reached, for whoever shows it in an image. The world has no textures: there it is
// drawn as its mesh, if it has one.
class SpriteRenderer : public Renderer
{
public:
    std::shared_ptr<const Sprite> GetSprite() { return m_sprite.Get(); }
    void SetSprite(std::shared_ptr<const Sprite> sprite) { m_sprite.Set(std::move(sprite)); }

private:
    ENGINE_DESCRIBES_PRIVATE(SpriteRenderer);

    AssetField<Sprite, LoadSprite> m_sprite;
};
ENGINE_RECORD(SpriteRenderer);

}
