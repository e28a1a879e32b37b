/*
 * Calls component hooks from the phases of the main loop and frees ended nodes in its destruction
 * phase. New components enter a list for each update hook, and newly enabled ones wait for
 * OnStart. The fixed-step and update passes each advance the round, run the waiting starts and
 * then call their hook; the animation and late-update passes use the round as it stands. The lists
 * hold plain pointers, so destroyed components must leave them before their memory goes.
 */
#include "engine/scene/SceneUpdates.h"

#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/Loop.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/SceneManager.h"

#include <algorithm>

namespace engine {

namespace {

Global<SceneUpdates> s_updates;

// Separate bits, so that one byte holds a set of hooks: a class without OnUpdate and OnAnimate has
// 1 | 8 = 9.
constexpr std::uint8_t UpdateBit = 1;
constexpr std::uint8_t LateUpdateBit = 2;
constexpr std::uint8_t FixedStepBit = 4;
constexpr std::uint8_t AnimateBit = 8;

}

void LogFailedHook(const Component& component, std::string_view hookName)
{
    Log::CurrentException(std::string(component.Type().Name()) + " of " + component.Object().Name() + ", " +
                          std::string(hookName));
}

// A class that does not override an update hook is found out by its first call, which ends here.
void Component::OnUpdate()
{
    // An override must not call this base version, or Run would take the hook for missing and drop
    // the component from its list.
    m_missingHooks |= UpdateBit;
}

void Component::OnAnimate()
{
    m_missingHooks |= AnimateBit;
}

void Component::OnLateUpdate()
{
    m_missingHooks |= LateUpdateBit;
}

void Component::OnFixedStep()
{
    m_missingHooks |= FixedStepBit;
}

SceneUpdates::SceneUpdates()
    : m_updates{{}, UpdateBit},
      m_animations{{}, AnimateBit},
      m_lateUpdates{{}, LateUpdateBit},
      m_fixedSteps{{}, FixedStepBit}
{
    Loop& loop = Loop::Instance();
    loop.AddPhaseStep(EPhase::FixedSteps, [this] { RunFixedStep(); });
    loop.AddPhaseStep(EPhase::Update, [this] {
        ++m_round;
        RunStarts();
        Run<&Component::OnUpdate>(m_updates, "OnUpdate");
    });
    loop.AddPhaseStep(EPhase::Animation, [this] { Run<&Component::OnAnimate>(m_animations, "OnAnimate"); });
    loop.AddPhaseStep(EPhase::LateUpdate, [this] { Run<&Component::OnLateUpdate>(m_lateUpdates, "OnLateUpdate"); });
    loop.AddPhaseStep(EPhase::Destruction, [this] { CarryOutDestruction(); });
    m_paused = Application::Paused().Subscribe([this](bool isPaused) {
        ForEachActive("OnPause", [isPaused](Component& component) { component.OnPause(isPaused); });
    });
    m_focusChanged = Application::FocusChanged().Subscribe([this](bool hasFocus) {
        ForEachActive("OnFocus", [hasFocus](Component& component) { component.OnFocus(hasFocus); });
    });
    m_quitting = Application::Quitting().Subscribe(
        [this] { ForEachActive("OnQuit", [](Component& component) { component.OnQuit(); }); });
}

SceneUpdates& SceneUpdates::Instance()
{
    return *s_updates;
}

void SceneUpdates::OnComponentCreated(Component& component)
{
    // Components of a class of which nothing is known yet go into all four lists. Where the known
    // bits are 9, only the lists for late updates and fixed steps get the new one.
    const auto known = m_missingHooks.find(&component.Type());
    const std::uint8_t missing = known != m_missingHooks.end() ? known->second : 0;
    for (Updated* updated : {&m_updates, &m_animations, &m_lateUpdates, &m_fixedSteps}) {
        if ((missing & updated->bit) == 0)
            updated->components.push_back(&component);
    }
}

void SceneUpdates::OnComponentEnabled(Component& component)
{
    // Stamped on each enabling, even of a started component: one enabled in round 7 is passed over
    // by Run until the round is 8.
    component.m_enabledInRound = m_round;
    if (component.m_isStarted || component.m_awaitsStart)
        return;
    // Keeps a component that is disabled and enabled again before its start from entering the list
    // twice.
    component.m_awaitsStart = true;
    m_awaitingStart.push_back(&component);
}

// Walks by index up to the count taken beforehand, since a hook that creates components may move
// the list's storage. The new ones have their turn in the next pass.
template <auto Hook>
void SceneUpdates::Run(Updated& updated, std::string_view hookName)
{
    // The list grows while hooks run.
    const std::size_t count = updated.components.size();
    bool hasEmptyPlaces = false;
    for (std::size_t index = 0; index < count; ++index) {
        Component* component = updated.components[index];
        if (!component->m_isRunning || !component->m_isStarted || component->m_enabledInRound == m_round)
            continue;
        CallHook(*component, hookName, [component] { (component->*Hook)(); });
        if ((component->m_missingHooks & updated.bit) != 0) {
            // Noted for the class, so that components created later skip this list. Those already
            // in it are each dropped after their own first call.
            m_missingHooks[&component->Type()] |= updated.bit;
            updated.components[index] = nullptr;
            hasEmptyPlaces = true;
        }
    }
    // Places are only emptied during the walk, to keep the indices valid. They must be gone before
    // FreeDead, which reads through the pointers.
    if (hasEmptyPlaces)
        std::erase(updated.components, nullptr);
}

void SceneUpdates::RunFixedStep()
{
    ++m_round;
    RunStarts(); // or a component's first step would depend on the frame rate
    Run<&Component::OnFixedStep>(m_fixedSteps, "OnFixedStep");
    PhysicsWorld::Step(static_cast<float>(Time::FixedStep()));
}

void SceneUpdates::RunStarts()
{
    std::vector<Component*> starting;
    // An OnStart may enable further components. They enter the emptied member list and start in
    // the next pass, without disturbing this walk.
    starting.swap(m_awaitingStart);
    for (Component* component : starting) {
        component->m_awaitsStart = false;
        if (!component->m_isRunning)
            continue;
        // Set before the call, so an OnStart that throws is not called again.
        component->m_isStarted = true;
        CallHook(*component, "OnStart", [component] { component->OnStart(); });
    }
}

template <class Call>
void SceneUpdates::ForEachActive(std::string_view hookName, Call call)
{
    for (Component* component : SceneManager::FindComponents<Component>()) {
        // Tested right before each call, because an earlier hook may have deactivated the object.
        // A component need not have started to be told.
        if (component->m_isCreated && component->Object().IsActiveInHierarchy())
            CallHook(*component, hookName, [&] { call(*component); });
    }
}

void SceneUpdates::Mark(SceneNode& node)
{
    if (std::exchange(node.m_isMarked, true))
        return;
    m_marked.push_back(&node);
}

void SceneUpdates::Bury(SceneNode& node)
{
    m_dead.emplace_back(&node);
}

void SceneUpdates::CarryOutDestruction()
{
    // Hooks, locals of routines and members of components may end others.
    while (!m_marked.empty() || !m_dead.empty()) {
        EndMarked();
        // Stopped routines end before any memory is freed, as their locals may still refer to dead
        // nodes. The flag is cleared first, so that routines stopped meanwhile lead to another
        // turn.
        if (std::exchange(m_hasStoppedRoutines, false))
            Loop::Instance().EndStoppedTasks();
        else
            FreeDead();
    }
}

void SceneUpdates::EndMarked()
{
    // Ending a node may mark more, which grows the list; walking by index reaches those in the
    // same pass.
    for (std::size_t index = 0; index < m_marked.size(); ++index)
        m_marked[index]->DestroyNow();
    m_marked.clear();
}

void SceneUpdates::FreeDead()
{
    for (std::vector<Component*>* components : {&m_updates.components, &m_animations.components,
                                                &m_lateUpdates.components, &m_fixedSteps.components, &m_awaitingStart})
        std::erase_if(*components, [](const Component* component) { return component->IsDestroyed(); });
    std::vector<std::unique_ptr<SceneNode>> dead;
    // Destructors run when the local list goes, at the end of this function. What they bury lands
    // in the member list and is freed in a later turn of the loop.
    dead.swap(m_dead);
}

}
