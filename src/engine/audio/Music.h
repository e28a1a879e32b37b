#pragma once

#include "engine/audio/SoundGroup.h"

#include <span>
#include <string>
#include <string_view>

namespace engine {

// The one piece of music that plays, round and round until another is started. Fades run on real frame time, with or
// without a device, and stand still in a pause.
class Music
{
public:
    // They stay for good, each in the place of one of the same name.
    static void AddPlaylists(std::span<const Playlist> playlists);

    // From its beginning, also if it plays already, while the last piece fades out; a pause ends. False, and nothing
    // changes, when its file is broken or the playlist lacks it, which warns once.
    static bool Start(std::string_view playlist, std::string_view clip);
    // Of the last start; empty before the first.
    static const std::string& ClipName();

    // Seconds, for the starts that follow; 1 at first.
    static float CrossFadeTime();
    static void SetCrossFadeTime(float seconds);

    // The music's own volume, 0 to 1, beside the player's. It holds for later pieces too. A new fade ends the last one.
    static void FadeTo(float volume, float seconds);
    // How loud the piece of that name is now, with its fades and the player's volume.
    static float Heard(std::string_view clip);

    static void Pause();
    static void Resume();
};

}
