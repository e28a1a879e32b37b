/*
 * Keeps the pieces of music that sound at the moment, several while they cross over, and mixes
 * their loudness. Start finds the clip, sends the older pieces towards silence and adds a new one
 * that rises from 0. A step in the Clocks phase then moves the fades, gives each channel its level
 * and pause, and drops the pieces that have gone silent. A piece's level is its own fade times the
 * music's volume times the player's volume.
 */
#include "engine/audio/Music.h"

#include "engine/Clock.h"
#include "engine/Global.h"
#include "engine/Loop.h"
#include "engine/Math.h"
#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioVolumes.h"

#include <filesystem>
#include <map>

namespace engine {

namespace {

constexpr float VolumeFadeTime = 0.1f; // seconds; a volume that jumps ticks

// A volume on its way to another, evenly.
struct Fade
{
    float value = 1;
    float target = 1;
    float secondsLeft = 0;

    // Starts from the present value, so a fade that interrupts another does not jump. With 0
    // seconds the Step lands on the target at once.
    void To(float volume, float seconds)
    {
        target = volume;
        secondsLeft = seconds;
        Step(0);
    }

    void Step(float seconds)
    {
        // The share is taken of the time left, which keeps the pace even: from 0 to 1 in 1 second,
        // a step of 0.25 gives 0.25, and the next covers a third of the remaining 0.75 and gives
        // 0.5.
        value = seconds < secondsLeft ? Lerp(value, target, seconds / secondsLeft) : target;
        secondsLeft -= seconds;
    }
};

struct MusicPiece
{
    std::string name;
    Fade fade;
    AudioChannel channel;
};

struct MusicPlayer
{
    std::map<std::pair<std::string, std::string>, AssetField<AudioClip>> clips; // by playlist and name
    std::string clipName;
    std::vector<MusicPiece> pieces; // all but the last are fading out
    Fade volume;
    Fade playersVolume; // follows AudioVolumes
    float crossFadeTime = 1;
    bool isPaused = false;

    MusicPlayer()
    {
        Loop::Instance().AddPhaseStep(EPhase::Clocks, [this] { Step(static_cast<float>(Time::UnscaledDelta())); });
    }

    float Heard(const MusicPiece& piece) const { return piece.fade.value * volume.value * playersVolume.value; }

    void Step(float seconds)
    {
        seconds = isPaused ? 0 : seconds;
        volume.Step(seconds);
        playersVolume.Step(seconds);
        // Only now, since the frame that has changed it may have been long, as when a screen opens.
        if (const float wanted = AudioVolumes::Heard(EAudioKind::Music); wanted != playersVolume.target)
            playersVolume.To(wanted, pieces.empty() ? 0 : VolumeFadeTime);
        for (MusicPiece& piece : pieces) {
            piece.fade.Step(seconds);
            piece.channel.SetLevel({Heard(piece)});
            piece.channel.SetPaused(isPaused);
        }
        // A new piece may also have the value 0, but its target is 1, so it stays.
        std::erase_if(pieces, [](const MusicPiece& piece) { return piece.fade.target == 0 && piece.fade.value == 0; });
    }

    std::shared_ptr<const AudioClip> Find(const std::string& playlist, const std::string& clip)
    {
        if (const auto found = clips.find({playlist, clip}); found != clips.end())
            return found->second.Get();
        Log::WarningOnce("There is no music " + clip + " in the playlist " + playlist);
        return nullptr;
    }
};

Global<MusicPlayer> s_player;

}

void Music::AddPlaylists(std::span<const Playlist> playlists)
{
    for (const Playlist& playlist : playlists) {
        // Clips that the new list lacks must not stay behind under its name.
        std::erase_if(s_player->clips, [&playlist](const auto& entry) { return entry.first.first == playlist.name; });
        for (const AssetField<AudioClip>& clip : playlist.clips)
            s_player->clips[{playlist.name, std::filesystem::path(clip.address).stem()}] = clip;
    }
}

bool Music::Start(std::string_view playlist, std::string_view clip)
{
    MusicPlayer& player = *s_player;
    const std::shared_ptr<const AudioClip> file = player.Find(std::string(playlist), std::string(clip));
    if (!file)
        return false;
    player.clipName = clip;
    player.isPaused = false;

    for (MusicPiece& last : player.pieces) {
        // A piece already on its way out keeps its own fade unless that would outlast the new one.
        if (last.fade.target > 0 || last.fade.secondsLeft > player.crossFadeTime)
            last.fade.To(0, player.crossFadeTime);
    }
    // Comes before the new piece joins: with no pieces left, a changed volume of the player is
    // taken over at once instead of fading.
    player.Step(0);
    MusicPiece& piece = player.pieces.emplace_back(player.clipName, Fade{.value = 0});
    piece.fade.To(1, player.crossFadeTime);
    piece.channel = AudioDevice::Play(file, {player.Heard(piece)}, true);
    return true;
}

const std::string& Music::ClipName()
{
    return s_player->clipName;
}

float Music::CrossFadeTime()
{
    return s_player->crossFadeTime;
}

void Music::SetCrossFadeTime(float seconds)
{
    s_player->crossFadeTime = seconds;
}

void Music::FadeTo(float volume, float seconds)
{
    s_player->volume.To(Clamp01(volume), seconds);
}

float Music::Heard(std::string_view clip)
{
    float heard = 0;
    // A clip that was started again can be in several pieces, so their levels are summed.
    for (const MusicPiece& piece : s_player->pieces)
        heard += piece.name == clip ? s_player->Heard(piece) : 0;
    return heard;
}

void Music::Pause()
{
    s_player->isPaused = true;
}

void Music::Resume()
{
    s_player->isPaused = false;
}

}
