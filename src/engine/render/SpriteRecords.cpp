/*
 * Names the members of both sprite records under which content describes them.
 */
#include "engine/render/SpriteRecords.h"

namespace engine {

ENGINE_DESCRIBE(SpriteRecord, "engine.Sprite")
{
    ENGINE_MEMBERS(name, picture, area, border, pixelsPerUnit);
}

ENGINE_DESCRIBE(SpriteAtlasRecord, "engine.SpriteAtlas")
{
    ENGINE_MEMBERS(picture, sprites);
}

}
