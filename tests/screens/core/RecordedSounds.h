/*
 * A recorder takes the place of the game's sound service while a test runs. Only interface sounds
 * and stopped effects are noted; the other calls do nothing, and those that return a key return 0.
 */
#pragma once

#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"

#include <string>
#include <vector>

// The sound service from its making on. It notes what the screens start and stop; keys count from 1.
class RecordedSounds : public Tarnwick::ISoundHandler
{
public:
    using ESoundType = Tarnwick::ESoundType;

    RecordedSounds() { Tarnwick::ManagerHandler::Register(this); }
    // The service is cleared whatever is registered by then, so no pointer to a dead recorder
    // remains. Two recorders should not overlap: the first to go would leave the other
    // unregistered.
    ~RecordedSounds() override { Tarnwick::ManagerHandler::Sound() = nullptr; }

    std::vector<std::string> played;
    std::vector<std::uint32_t> stopped;

    std::uint32_t PlayUISound(std::string_view clipName, std::int32_t) override
    {
        played.emplace_back(clipName);
        // The key is the position in the list, counted after adding, so the third sound gets 3.
        // Clearing the list would hand out the same keys again.
        return static_cast<std::uint32_t>(played.size());
    }
    void StopSoundSFX(std::uint32_t soundKey) override { stopped.push_back(soundKey); }

    void SetAudioListenerParent(engine::SceneObject*) override {}
    std::uint32_t PlaySound(std::string_view, engine::Transform*) override { return 0; }
    std::uint32_t PlaySound(std::string_view, engine::Vector3) override { return 0; }
    std::uint32_t PlayActionSound(std::string_view, engine::Transform*, const SoundEventData*, std::uint32_t,
                                  bool) override
    {
        return 0;
    }
    void PlayBGM(Tarnwick::EPlaylistType, std::string_view, bool) override {}
    void PlayEXPSound() override {}
    void StopSoundBGM(float) override {}
    void OnActionFinish(std::uint32_t) override {}
    void SetMasterVolume(ESoundType, float) override {}
    void SaveNSetMasterVolume(ESoundType, float) override {}
    void Mute(ESoundType, bool) override {}
    void Unmute(ESoundType, bool) override {}
};
