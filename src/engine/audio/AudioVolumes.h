#pragma once

#include <cstdint>
#include <optional>

namespace engine {

enum class EAudioKind : std::uint8_t
{
    Effects,
    Music,
};

// How loud the player wants effects and music: volumes from 0 to 1, and a mute that leaves the volume as it is. Both
// begin at full volume, whatever is stored; the game applies that when it sees fit.
class AudioVolumes
{
public:
    static float Volume(EAudioKind kind);
    static void SetVolume(EAudioKind kind, float volume);
    static bool IsMuted(EAudioKind kind);
    static void SetMuted(EAudioKind kind, bool isMuted);
    // The volume, or 0 while muted.
    static float Heard(EAudioKind kind);

    // These set the value and put it into the preferences as well.
    static void StoreVolume(EAudioKind kind, float volume);
    static void StoreMuted(EAudioKind kind, bool isMuted);
    static std::optional<float> StoredVolume(EAudioKind kind);
    static std::optional<bool> StoredMuted(EAudioKind kind);
};

}
