#pragma once

#include "engine/Record.h"
#include "engine/Task.h"
#include "engine/scene/SceneNode.h"

#include <string_view>
#include <vector>

namespace engine {

class Transform;

// A coroutine bound to a component; see Component::StartRoutine.
class Routine
{
public:
    Routine() = default;
    bool IsRunning() const { return !m_task.IsDone(); }

private:
    friend class Component;
    explicit Routine(Task<> task) : m_task(std::move(task)) {}

    Task<> m_task;
};

// A part of a scene object that carries behaviour. Each class is described as a record with this class as its base; the
// described members are the fields that templates author and that clones copy.
//
// Classes override the private hooks they need. An exception in a hook is one error line, and the rest runs on.
class Component : public SceneNode
{
public:
    Component() = default; // the object is not known yet: begin in OnCreated
    ~Component() override;

    SceneObject& Object() const { return *m_object; }
    Transform& GetTransform() const;
    const RecordType& Type() const { return *m_type; }

    // The component's own switch.
    bool IsEnabled() const { return m_isEnabled; }
    void SetEnabled(bool enabled);
    // Together with that of its object and the object's parents.
    bool IsActiveAndEnabled() const;

    void Destroy() override;
    void DestroyNow() override;

    // Calls start, which returns a Task<> and runs at once up to its first wait:
    //     StartRoutine([this] { return Blink(); });
    // The routine ends without a word when the component is destroyed or its object becomes inactive, by itself or
    // through a parent, but not when only the component is disabled. On an inactive object nothing starts.
    //
    // Its locals end before the component does.
    template <class Start>
    Routine StartRoutine(Start&& start)
    {
        return CanStartRoutine() ? Bind(start()) : Routine();
    }
    void StopRoutine(Routine& routine);
    void StopAllRoutines();

    // Calls an operation that the class describes. False when there is none of that name.
    bool Invoke(std::string_view operation);

    // Shorthands for those of the object; include SceneObject.h.
    template <class T>
    T* GetComponent() const;
    template <class T>
    T* GetComponentInChildren(ESearch search = ESearch::Active) const;
    template <class T>
    T* GetComponentInParent(ESearch search = ESearch::Active) const;

private:
    friend class SceneObject;
    friend class SceneManager;
    friend class SceneUpdates;
    friend class SceneCopy;
    friend class Transform;
    ENGINE_DESCRIBES_PRIVATE(Component);

    // Once, at the first activation, inside the call that instantiates, adds or activates.
    virtual void OnCreated() {}
    // Whenever the object with its parents being active and the component being enabled together become true or false.
    virtual void OnEnabled() {}
    virtual void OnDisabled() {}
    // Once, before the first update.
    virtual void OnStart() {}
    // Per frame or fixed step while enabled, never before OnStart.
    virtual void OnUpdate();
    virtual void OnAnimate(); // between the two, for what plays clips
    virtual void OnLateUpdate();
    virtual void OnFixedStep();
    // After OnDisabled; only if OnCreated was called.
    virtual void OnDestroyed() {}
    // The application's life cycle, for created components of active objects.
    virtual void OnPause([[maybe_unused]] bool isPaused) {}
    virtual void OnFocus([[maybe_unused]] bool hasFocus) {}
    virtual void OnQuit() {}

    // The class of transform that its object must have; adding the component brings one. Null: any will do.
    virtual const RecordType* RequiredTransform() const { return nullptr; }

    // Calls OnCreated if its moment has come.
    void Create();
    // Calls OnEnabled or OnDisabled if something changed.
    void UpdateRunning();
    void End();
    void CheckIsNoTransform() const;
    bool CanStartRoutine() const;
    Routine Bind(Task<> task);

    SceneObject* m_object = nullptr;
    const RecordType* m_type = nullptr;
    std::vector<Task<>> m_routines;
    std::int64_t m_enabledInRound = 0; // the round of updates during which it was last enabled
    std::uint8_t m_missingHooks = 0;   // update hooks that its class was found not to override
    bool m_isEnabled = true;
    bool m_isCreated = false;
    bool m_isRunning = false; // between OnEnabled and OnDisabled
    bool m_isStarted = false;
    bool m_awaitsStart = false;
};
ENGINE_RECORD(Component);

}
