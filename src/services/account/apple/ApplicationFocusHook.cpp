/*
 * Waits on a scene object for the program to regain focus and then runs the stored callback one
 * time, unless Cancel has disarmed it first.
 */
#include "services/account/apple/ApplicationFocusHook.h"

#include "engine/Global.h"
#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"

namespace Tarnwick::AppleLogin {

namespace {

engine::Global<engine::Ref<ApplicationFocusHook>> g_instance;

}

ENGINE_DESCRIBE(ApplicationFocusHook, "ApplicationFocusHook")
{
    record.Base<engine::Component>();
}

void ApplicationFocusHook::Create(std::function<void()> callback)
{
    engine::Ref<ApplicationFocusHook>& instance = *g_instance;
    if (!instance)
        instance = &engine::SceneObject::Create("ApplicationFocusHook").AddComponent<ApplicationFocusHook>();
    instance->m_callback = std::move(callback);
}

void ApplicationFocusHook::Cancel()
{
    // g_instance is emptied first, so a Create in the same frame makes a new object instead of
    // arming the dying one.
    if (const engine::Ref<ApplicationFocusHook> instance = std::exchange(*g_instance, {})) {
        instance->m_callback = nullptr; // the object lasts until the end of the frame
        instance->Object().Destroy();
    }
}

void ApplicationFocusHook::OnFocus(bool hasFocus)
{
    // Emptied before the call, so the callback may itself call Create or Cancel.
    if (hasFocus && m_callback)
        std::exchange(m_callback, nullptr)();
}

}
