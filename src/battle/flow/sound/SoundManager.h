#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "services/ISoundHandler.h"

#include <vector>

namespace engine {

class AudioListener;

}

namespace Tarnwick {

// The sounds and the music of every mode, by keys of its own. The game master owns it; each mode calls Init when it
// wakes, CustomUpdate once per frame, and CleanUp when it goes to sleep, before the pools'.
class SoundManager final : public ISoundHandler
{
public:
    using ESoundType = Tarnwick::ESoundType;
    class SoundInfo;

    static constexpr std::string_view BGM_GROUP = "DSGC_BGM";
    static constexpr std::string_view ACTION_GROUP = "DSGC_Action";
    static constexpr std::string_view UI_GROUP = "DSGC_UI";

    // Takes the scene's listener and the music's cross-fade time as they are now.
    SoundManager();

    void Init();
    void CustomUpdate();
    // What plays goes on, but is not repeated.
    void CleanUp();

    void SetAudioListenerParent(engine::SceneObject* sceneObject) override;
    std::uint32_t PlayUISound(std::string_view clipName, std::int32_t repeatCount) override;
    std::uint32_t PlaySound(std::string_view clipName, engine::Transform* parent) override;
    std::uint32_t PlaySound(std::string_view clipName, engine::Vector3 position) override;
    std::uint32_t PlayActionSound(std::string_view clipName, engine::Transform* parent, const SoundEventData* eventData,
                                  std::uint32_t actionKey, bool isAttach) override;
    void PlayBGM(EPlaylistType playlist, std::string_view clipName, bool useCrossFade) override;
    void PlayEXPSound() override;
    void StopSoundSFX(std::uint32_t soundKey) override;
    void StopSoundBGM(float fadeTime) override;
    void OnActionFinish(std::uint32_t actionKey) override;

    void SetMasterVolume(ESoundType type, float volume) override;
    void SaveNSetMasterVolume(ESoundType type, float volume) override;
    void Mute(ESoundType type, bool saveMute) override;
    void Unmute(ESoundType type, bool saveMute) override;
    // 1 when none is stored.
    static float SavedBGMVolume();
    static float SavedSFXVolume();

private:
    struct Desc;

    std::uint32_t GenerateUID() { return ++m_UIDIssuer; }
    // The new key; 0 when nothing plays.
    std::uint32_t Play(const Desc& desc);
    void InitVolume();
    static void InitMuteOption();

    float m_originCrossFadeTime; // seconds
    engine::Ref<engine::AudioListener> m_audioListener;
    std::vector<engine::Ref<SoundInfo>> m_soundInfoList;
    std::uint32_t m_UIDIssuer = 0; // the last key
    bool m_init = false;
    engine::Subscription m_deviceChange;
};

}
