/*
 * Builds clip names from the name of a hero's object and loads those clips that the asset system
 * knows. Names already tried are kept in one set for all actors, so a second actor of the same
 * name loads nothing until Clear empties it.
 */
#include "battle/actors/body/ActorAnimationPreloader.h"

#include "battle/actors/core/Actor.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/animation/AnimationClip.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"

#include <set>

namespace {

// The transparent std::less<> lets IsLoadedClip search by string_view without building a string.
engine::Global<std::set<std::string, std::less<>>> s_loadedAnimationClip;

}

void ActorAnimationPreloader::LoadAnimationClip(const Actor& actor)
{
    if (actor.IsPlayerTeam())
        LoadPlayerCommonAnimationClip(actor);
}

void ActorAnimationPreloader::LoadPlayerCommonAnimationClip(const Actor& playerActor)
{
    const std::string baseName = RemoveCloneString(playerActor.Object().Name());
    try {
        for (const char* suffix : {"_Appear", "_LevelUp", "_Victory"}) {
            // The name is recorded before the lookup, so IsLoadedClip is also true for a name
            // without a clip.
            const std::string clipName = baseName + suffix;
            // Heroes who share their clips have none of their own name.
            if (s_loadedAnimationClip->insert(clipName).second &&
                engine::Assets::Knows<engine::AnimationClip>(clipName))
                engine::Assets::Load<engine::AnimationClip>(clipName);
        }
    } catch (const std::exception& failure) {
        // An exception skips the remaining suffixes and goes no further than this warning.
        engine::Log::Warning(std::string("LoadPlayerCommonAnimationClip Error: ") + failure.what());
    }
}

bool ActorAnimationPreloader::IsLoadedClip(std::string_view clipName)
{
    return s_loadedAnimationClip->contains(clipName);
}

void ActorAnimationPreloader::Clear()
{
    s_loadedAnimationClip->clear();
}

std::string ActorAnimationPreloader::RemoveCloneString(std::string name)
{
    constexpr std::string_view Clone = "(Clone)";
    // Searches on from where it cut: Knight(Clone)(Clone) becomes Knight(Clone), then Knight.
    for (std::size_t at = name.find(Clone); at != std::string::npos; at = name.find(Clone, at))
        name.erase(at, Clone.size());
    return name;
}
