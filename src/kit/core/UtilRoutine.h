#pragma once

#include "engine/scene/SceneObject.h"

#include <utility>

// Keeps at most one routine running for each holder, a member of the component that runs it.
class UtilRoutine
{
public:
    // To be awaited in a routine, in scaled time.
    static engine::Wait WaitForSeconds(float seconds) { return engine::Seconds(seconds); }

    // Ends the held routine. The new one, see Component::StartRoutine, starts only on an active object.
    template <class Start>
    static void PlayRoutine(engine::Routine& holder, Start&& start, engine::Component& component)
    {
        component.StopRoutine(holder);
        if (component.Object().IsActive())
            holder = component.StartRoutine(std::forward<Start>(start));
    }

    static void ClearRoutine(engine::Routine& holder, engine::Component& component) { component.StopRoutine(holder); }
};
