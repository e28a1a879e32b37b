#pragma once

#include "engine/Record.h"
#include "engine/assets/AssetField.h"
#include "engine/audio/AudioClip.h"

#include <string>
#include <vector>

namespace engine {

struct SoundVariation
{
    AssetField<AudioClip> file; // none: silence for the length
    float weight = 1;           // its chance against the others of its group
    float length = 0;           // seconds after which it is finished; 0: the file's
};
ENGINE_RECORD(SoundVariation);

// What the game plays by one name: each time one of the variations.
struct SoundGroup
{
    std::string name;
    std::vector<SoundVariation> variations;
    std::int32_t limit = 4; // voices at a time
    float volume = 1;       // 0 to 1
};
ENGINE_RECORD(SoundGroup);

// Pieces of music. A piece's name is the last part of its address, without the ending.
struct Playlist
{
    std::string name;
    std::vector<AssetField<AudioClip>> clips;
};
ENGINE_RECORD(Playlist);

}
