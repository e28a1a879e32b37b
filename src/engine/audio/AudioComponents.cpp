#include "engine/audio/AudioComponents.h"

#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/SoundGroupSet.h"
#include "engine/scene/ComponentRegister.h"

namespace engine {

void RegisterAudioComponents()
{
    ComponentRegister::Add<AudioListener, AudioSource, SoundGroupSet>();
}

}
