#pragma once

#include <string>
#include <string_view>

class Actor;

// Loads the clips of a hero's entrance, level-up and victory once a battle, so that they start without a stall.
class ActorAnimationPreloader
{
public:
    // Nothing for a monster.
    static void LoadAnimationClip(const Actor& actor);
    static void LoadPlayerCommonAnimationClip(const Actor& playerActor);
    static bool IsLoadedClip(std::string_view clipName);
    static void Clear();
    static std::string RemoveCloneString(std::string name);
};
