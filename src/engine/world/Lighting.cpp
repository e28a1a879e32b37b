/*
 * Holds one shared lighting that takes its colours from the palette, and hands it out by
 * reference.
 */
#include "engine/world/Lighting.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/assets/Assets.h"
#include "engine/world/Palette.h"

namespace engine {

namespace {

struct UsualLighting : Lighting
{
    UsualLighting()
    {
        try {
            if (!Assets::Knows<Palette>(Palette::Address))
                return;
            // A name that cannot be resolved throws, so colours read before it stay and the later
            // ones keep their defaults.
            color = Palette::ColorOf("Sunlight");
            shade = Palette::ColorOf("Shade");
            shadow = Palette::ColorOf("Shadow");
        } catch (const Error& error) {
            Log::Exception("The light has no colours", error);
        }
    }
};

Global<UsualLighting> s_usual;

}

const Lighting& Lighting::Usual()
{
    return *s_usual;
}

}
