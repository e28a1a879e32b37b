#pragma once

#include "engine/scene/SceneObject.h"

#include <utility>

// Keeps at most one routine running for each holder, a member of the component that runs it.
class UtilRoutine
{
public:
    // To be awaited in a routine. The seconds are scaled time.
    static engine::Wait WaitForSeconds(float seconds) { return engine::Seconds(seconds); }
    static engine::Wait FixedStepWait() { return engine::NextFixedStep(); }
    static engine::Wait EndOfFrameWait() { return engine::EndOfFrame(); }

    // Ends the held routine. The new one, see Component::StartRoutine, starts only on an active object.
    template <class Start>
    static void PlayRoutine(engine::Routine& holder, Start&& start, engine::Component& component)
    {
        component.StopRoutine(holder);
        if (component.Object().IsActive())
            holder = component.StartRoutine(std::forward<Start>(start));
    }

    static void ClearRoutine(engine::Routine& holder, engine::Component& component) { component.StopRoutine(holder); }

    // The same for callers that keep the result: `m_blink = PlayRoutine(std::move(m_blink), ...)`.
    template <class Start>
    [[nodiscard]] static engine::Routine PlayRoutine(engine::Routine&& current, Start&& start,
                                                     engine::Component& component)
    {
        component.StopRoutine(current);
        return component.StartRoutine(std::forward<Start>(start));
    }
    [[nodiscard]] static engine::Routine ClearRoutine(engine::Routine&& current, engine::Component& component)
    {
        component.StopRoutine(current);
        return {};
    }
};
