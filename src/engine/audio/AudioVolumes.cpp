#include "engine/audio/AudioVolumes.h"

#include "engine/Global.h"
#include "engine/Preferences.h"

#include <algorithm>
#include <array>

namespace engine {

namespace {

struct Setting
{
    const char* volumeKey;
    const char* muteKey;
    float volume = 1;
    bool isMuted = false;
};

struct Settings
{
    std::array<Setting, 2> ofKind{
        {{"Audio.EffectsVolume", "Audio.EffectsMuted"}, {"Audio.MusicVolume", "Audio.MusicMuted"}}};
};

Global<Settings> s_settings;

Setting& SettingOf(EAudioKind kind)
{
    return s_settings->ofKind[static_cast<std::size_t>(kind)];
}

template <class T>
void Store(const char* key, T value)
{
    Preferences::Plain().Set(key, value);
    Preferences::Plain().Save();
}

template <class T>
std::optional<T> Stored(const char* key, T ofAnotherKind)
{
    return Preferences::Plain().Has(key) ? std::optional(Preferences::Plain().Get(key, ofAnotherKind)) : std::nullopt;
}

}

float AudioVolumes::Volume(EAudioKind kind)
{
    return SettingOf(kind).volume;
}

void AudioVolumes::SetVolume(EAudioKind kind, float volume)
{
    SettingOf(kind).volume = volume > 0 ? std::min(volume, 1.0f) : 0; // what is no number is silence
}

bool AudioVolumes::IsMuted(EAudioKind kind)
{
    return SettingOf(kind).isMuted;
}

void AudioVolumes::SetMuted(EAudioKind kind, bool isMuted)
{
    SettingOf(kind).isMuted = isMuted;
}

float AudioVolumes::Heard(EAudioKind kind)
{
    return IsMuted(kind) ? 0 : Volume(kind);
}

void AudioVolumes::StoreVolume(EAudioKind kind, float volume)
{
    SetVolume(kind, volume);
    Store(SettingOf(kind).volumeKey, Volume(kind));
}

void AudioVolumes::StoreMuted(EAudioKind kind, bool isMuted)
{
    SetMuted(kind, isMuted);
    Store(SettingOf(kind).muteKey, isMuted);
}

std::optional<float> AudioVolumes::StoredVolume(EAudioKind kind)
{
    return Stored(SettingOf(kind).volumeKey, 1.0f);
}

std::optional<bool> AudioVolumes::StoredMuted(EAudioKind kind)
{
    return Stored(SettingOf(kind).muteKey, false);
}

}
