/*
 * Describes the sprite in addition to what every Renderer records.
 */
#include "engine/world/SpriteRenderer.h"

namespace engine {

ENGINE_DESCRIBE(SpriteRenderer, "engine.SpriteRenderer")
{
    record.Base<Renderer>();
    ENGINE_MEMBER_AS(m_sprite, "sprite");
}

}
