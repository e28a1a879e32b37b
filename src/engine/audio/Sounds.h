#pragma once

#include "engine/audio/SoundGroup.h"
#include "engine/audio/Voice.h"

#include <memory>
#include <span>
#include <string_view>

namespace engine {

// Plays sound effects by the names of their groups. Voices run on real frame time, with or without a device.
class Sounds
{
public:
    // They stay for good, each in the place of one of the same name. Throws Error for a group that cannot be played,
    // and then adds none.
    static void AddGroups(std::span<const SoundGroup> groups);

    // Null when the group is at its limit or its file is broken, and for an unknown name, which warns once unless it is
    // empty.
    static std::shared_ptr<Voice> Play(std::string_view group, float volume = 1);
    static std::shared_ptr<Voice> PlayAt(std::string_view group, Vector3 position);
    // When the transform is destroyed, the voice goes on where it was.
    static std::shared_ptr<Voice> PlayFollowing(std::string_view group, const Transform& followed);
    // Flat, and in no group.
    static std::shared_ptr<Voice> PlayClip(const std::shared_ptr<const AudioClip>& clip, float volume);

private:
    struct State;
    static State& Current();
    static std::shared_ptr<Voice> PlayGroup(std::string_view name, float volume, std::optional<Vector3> position);
    static std::shared_ptr<Voice> Start(const std::shared_ptr<const AudioClip>& clip, double length, float volume,
                                        std::optional<Vector3> position);
};

}
