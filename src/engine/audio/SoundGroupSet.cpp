/*
 * Describes the component's two lists as record members and, on creation, hands the groups to
 * Sounds, then the playlists to Music.
 */
#include "engine/audio/SoundGroupSet.h"

#include "engine/audio/Music.h"
#include "engine/audio/Sounds.h"

namespace engine {

ENGINE_DESCRIBE(SoundGroupSet, "engine.SoundGroupSet")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_groups, "groups");
    ENGINE_MEMBER_AS(m_playlists, "playlists");
}

void SoundGroupSet::OnCreated()
{
    Sounds::AddGroups(m_groups);
    Music::AddPlaylists(m_playlists);
}

}
