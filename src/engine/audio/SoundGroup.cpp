/*
 * Lists for the record system the members of a variation, a group and a playlist, under their own
 * names.
 */
#include "engine/audio/SoundGroup.h"

namespace engine {

ENGINE_DESCRIBE(SoundVariation, "engine.SoundVariation")
{
    ENGINE_MEMBERS(file, weight, length);
}

ENGINE_DESCRIBE(SoundGroup, "engine.SoundGroup")
{
    ENGINE_MEMBERS(name, variations, limit, volume);
}

ENGINE_DESCRIBE(Playlist, "engine.Playlist")
{
    ENGINE_MEMBERS(name, clips);
}

}
