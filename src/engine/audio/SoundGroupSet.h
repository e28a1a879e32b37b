#pragma once

#include "engine/audio/SoundGroup.h"
#include "engine/scene/Component.h"

namespace engine {

// How content brings sounds: creating it gives its groups to Sounds and its playlists to Music. They stay when the
// object goes with its scene, and creating the same set again does no harm.
class SoundGroupSet : public Component
{
private:
    ENGINE_DESCRIBES_PRIVATE(SoundGroupSet);

    void OnCreated() override;

    std::vector<SoundGroup> m_groups;
    std::vector<Playlist> m_playlists;
};
ENGINE_RECORD(SoundGroupSet);

}
