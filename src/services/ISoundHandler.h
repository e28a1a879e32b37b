#pragma once

#include "engine/Enumeration.h"
#include "engine/Math.h"

#include <cstdint>
#include <string_view>

namespace CorvexSDK::Legacy::Action::Art {

struct SoundEventData;

}

namespace engine {

class SceneObject;
class Transform;

}

namespace Tarnwick {

ENGINE_ENUM(ESoundType, std::int32_t, "Tarnwick.SoundManager+ESoundType", BGM, SFX);
ENGINE_ENUM(EPlaylistType, std::int32_t, "Tarnwick.EPlaylistType", Lobby, Dungeon);

// The sounds of every mode. A sound is known by the key that its start gives; 0 means that nothing plays.
class ISoundHandler
{
public:
    using SoundEventData = CorvexSDK::Legacy::Action::Art::SoundEventData;

    virtual ~ISoundHandler() = default;

    virtual void SetAudioListenerParent(engine::SceneObject* sceneObject) = 0;
    virtual std::uint32_t PlayUISound(std::string_view clipName, std::int32_t repeatCount) = 0;
    virtual std::uint32_t PlaySound(std::string_view clipName, engine::Transform* parent) = 0;
    virtual std::uint32_t PlaySound(std::string_view clipName, engine::Vector3 position) = 0;
    // Ends with the action where the event says so. An attached sound follows the parent.
    virtual std::uint32_t PlayActionSound(std::string_view clipName, engine::Transform* parent,
                                          const SoundEventData* eventData, std::uint32_t actionKey, bool isAttach) = 0;
    virtual void PlayBGM(EPlaylistType playlist, std::string_view clipName, bool useCrossFade) = 0;
    // By how much of the level's experience the player has in this battle.
    virtual void PlayEXPSound() = 0;
    virtual void StopSoundSFX(std::uint32_t soundKey) = 0;
    virtual void StopSoundBGM(float fadeTime) = 0; // seconds
    virtual void OnActionFinish(std::uint32_t actionKey) = 0;

    // 0 to 1.
    virtual void SetMasterVolume(ESoundType type, float volume) = 0;
    virtual void SaveNSetMasterVolume(ESoundType type, float volume) = 0;
    // With saveMute it is stored as well.
    virtual void Mute(ESoundType type, bool saveMute) = 0;
    virtual void Unmute(ESoundType type, bool saveMute) = 0;
};

}
