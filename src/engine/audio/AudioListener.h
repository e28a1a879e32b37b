#pragma once

#include "engine/Math.h"
#include "engine/audio/AudioDevice.h"
#include "engine/scene/Component.h"

namespace engine {

// Where the player's ears are; the game moves its object under the camera or the hero. Only its place counts: left and
// right are those of the world, as on the screen, however the hero turns.
class AudioListener : public Component
{
public:
    // The one enabled last of those that still are; null when there is none.
    static AudioListener* Current();

    // Of a sound at that place of the world.
    AudioLevel LevelOf(Vector3 position) const;

private:
    ENGINE_DESCRIBES_PRIVATE(AudioListener);

    void OnEnabled() override;
    void OnDisabled() override;

    float m_nearDistance = 8; // full volume up to here
    float m_farDistance = 40; // from which it falls evenly to silence here
};
ENGINE_RECORD(AudioListener);

}
