/*
 * Takes a component from creation to its end and calls its hooks on the way. Create runs OnCreated
 * once the object is active, UpdateRunning turns changes of state into OnEnabled and OnDisabled,
 * and DestroyNow disables, ends and unlinks the component. The flags are set before the hooks run,
 * so a hook that calls back in finds the new state.
 */
#include "engine/scene/Component.h"

#include "engine/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneUpdates.h"

#include <algorithm>

namespace engine {

namespace {

// Makes a routine's failure one error line as soon as it happens.
Task<> Watch(Task<> routine, const RecordType& type)
{
    try {
        co_await routine;
    } catch (const Cancelled&) {
        // Cancellation passes on unlogged. Any other exception ends below, and the routine then
        // finishes normally.
        throw;
    } catch (...) {
        Log::CurrentException("A routine of " + std::string(type.Name()));
    }
}

}

ENGINE_DESCRIBE(Component, "engine.Component")
{
    ENGINE_MEMBER_AS(m_isEnabled, "enabled");
}

Component::~Component() = default;

Transform& Component::GetTransform() const
{
    return m_object->GetTransform();
}

void Component::SetEnabled(bool enabled)
{
    m_isEnabled = enabled;
    UpdateRunning();
}

bool Component::IsActiveAndEnabled() const
{
    return m_isEnabled && m_object != nullptr && m_object->IsActiveInHierarchy();
}

void Component::Create()
{
    if (m_isCreated || m_isDestroyed || !m_object->IsActiveInHierarchy())
        return;
    m_isCreated = true;
    SceneUpdates::Instance().OnComponentCreated(*this);
    CallHook(*this, "OnCreated", [this] { OnCreated(); });
}

void Component::UpdateRunning()
{
    // Before Create this stays false, so SetEnabled then changes just the flag.
    const bool isRunning = m_isCreated && !m_isDestroyed && IsActiveAndEnabled();
    if (isRunning == m_isRunning)
        return;
    m_isRunning = isRunning;
    if (isRunning) {
        SceneUpdates::Instance().OnComponentEnabled(*this);
        CallHook(*this, "OnEnabled", [this] { OnEnabled(); });
    } else {
        CallHook(*this, "OnDisabled", [this] { OnDisabled(); });
    }
}

void Component::End()
{
    StopAllRoutines();
    if (std::exchange(m_isCreated, false))
        CallHook(*this, "OnDestroyed", [this] { OnDestroyed(); });
}

void Component::CheckIsNoTransform() const
{
    if (m_object->m_transform == this)
        throw Error("The transform of " + m_object->Name() + " ends only with its object");
}

void Component::Destroy()
{
    CheckIsNoTransform();
    SceneUpdates::Instance().Mark(*this);
}

void Component::DestroyNow()
{
    if (m_isDestroyed)
        return;
    CheckIsNoTransform();
    // Set first, so that UpdateRunning calls OnDisabled on a running component ahead of
    // OnDestroyed, and a hook that calls DestroyNow again returns at once.
    m_isDestroyed = true;
    UpdateRunning();
    End();
    EndReferencesForGood();
    std::erase(m_object->m_components, this);
    SceneUpdates::Instance().Bury(*this);
}

bool Component::CanStartRoutine() const
{
    // m_isEnabled is left out: a disabled component can start routines, and UpdateRunning stops
    // none.
    return !m_isDestroyed && m_object != nullptr && m_object->IsActiveInHierarchy();
}

Routine Component::Bind(Task<> task)
{
    std::erase_if(m_routines, [](const Task<>& routine) { return routine.IsDone(); });
    const Task<> routine = Watch(std::move(task), *m_type);
    m_routines.push_back(routine);
    if (!CanStartRoutine()) // the routine itself has just ended that
        StopAllRoutines();
    return Routine(routine);
}

void Component::StopRoutine(Routine& routine)
{
    if (routine.IsRunning()) {
        routine.m_task.Stop();
        SceneUpdates::Instance().OnRoutineStopped();
    }
    routine = Routine();
}

void Component::StopAllRoutines()
{
    for (Task<>& routine : m_routines) {
        if (!routine.IsDone()) {
            routine.Stop();
            SceneUpdates::Instance().OnRoutineStopped();
        }
    }
    m_routines.clear();
}

bool Component::Invoke(std::string_view name)
{
    const Operation* operation = m_type->FindOperation(name);
    if (operation == nullptr)
        return false;
    // The operation takes the address of the class that describes it.
    const RecordType* owner = m_type;
    // Climbs to the highest base that still finds the same operation. If A describes it, B derives
    // from A and C from B, a C ends at A, unless B describes its own of that name.
    while (owner->Base() != nullptr && owner->Base()->FindOperation(name) == operation)
        owner = owner->Base();
    // The cast to void* gives the start of the whole object, from which ToBase finds the part that
    // is the owner.
    operation->invoke(m_type->ToBase(dynamic_cast<void*>(this), *owner));
    return true;
}

}
