#pragma once

#include "engine/Event.h"
#include "engine/scene/Component.h"

#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

// Calls the components' hooks in the phases of the main loop, and carries out destruction at the end of the frame. For
// the scene's own classes.
class SceneUpdates
{
public:
    SceneUpdates();
    static SceneUpdates& Instance();

    void OnComponentCreated(Component& component);
    void OnComponentEnabled(Component& component);
    void OnRoutineStopped() { m_hasStoppedRoutines = true; }

    // Ends the node at the end of the frame.
    void Mark(SceneNode& node);
    // Takes a node that has ended and left the hierarchy; its memory goes at the end of the frame.
    void Bury(SceneNode& node);
    // What happens at the end of the frame.
    void CarryOutDestruction();

private:
    // The components whose classes may override an update hook, in order of creation. Empty places are left by those
    // found not to.
    struct Updated
    {
        std::vector<Component*> components;
        std::uint8_t bit = 0;
    };

    template <auto Hook>
    void Run(Updated& updated, std::string_view hookName);
    void RunFixedStep();
    void RunStarts();
    void EndMarked();
    void FreeDead();
    template <class Call>
    void ForEachActive(std::string_view hookName, Call call);

    // By class, the bits of the hooks that it was found not to override.
    std::unordered_map<const RecordType*, std::uint8_t> m_missingHooks;
    Updated m_updates;
    Updated m_animations;
    Updated m_lateUpdates;
    Updated m_fixedSteps;
    std::vector<Component*> m_awaitingStart;
    std::vector<SceneNode*> m_marked;
    std::vector<std::unique_ptr<SceneNode>> m_dead;
    // Counts the passes of fixed steps and of updates. What was enabled during one waits for the next.
    std::int64_t m_round = 1;
    bool m_hasStoppedRoutines = false;
    Subscription m_paused;
    Subscription m_focusChanged;
    Subscription m_quitting;
};

void LogFailedHook(const Component& component, std::string_view hookName);

// An exception in the hook is one error line.
template <class Call>
void CallHook(const Component& component, std::string_view hookName, Call call)
{
    try {
        call();
    } catch (...) {
        LogFailedHook(component, hookName);
    }
}

}
