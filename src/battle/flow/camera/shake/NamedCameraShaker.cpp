#include "battle/flow/camera/shake/NamedCameraShaker.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"

#include <map>

namespace CorvexSDK::Game {

namespace {

struct Shakers
{
    engine::Ref<CameraShaker> current;
    std::map<std::string, engine::Ref<CameraShaker>, std::less<>> byName;
};
engine::Global<Shakers> g_shakers;

}

ENGINE_DESCRIBE(CameraShaker, "CorvexSDK.Game.CameraShaker")
{
    record.Base<Legacy::Game::CameraShaker>();
    ENGINE_MEMBERS(EnabledRotation);
}

CameraShaker* CameraShaker::Instance()
{
    return g_shakers->current.Get();
}

CameraShaker* CameraShaker::GetInstance(std::string_view name)
{
    const auto found = g_shakers->byName.find(name);
    if (found != g_shakers->byName.end() && found->second)
        return found->second.Get();
    engine::Log::Warning("CameraShake " + std::string(name) + " not found!");
    return nullptr;
}

void CameraShaker::Init(const EntityClock& clock, bool enableRotation)
{
    m_clock = &clock;
    EnabledRotation = enableRotation;
    g_shakers->current = g_shakers->byName[Object().Name()] = this;
}

void CameraShaker::CustomUpdate()
{
    if (m_clock != nullptr)
        CustomUpdate(m_clock->DeltaTime());
}

void CameraShaker::CleanUp()
{
    Legacy::Game::CameraShaker::CleanUp();
    m_clock = nullptr;
    *g_shakers = {};
}

CameraShaker::Offsets CameraShaker::Advance(CameraShakeInstance& shake, float dt) const
{
    return {shake.UpdatePlainShake(dt), EnabledRotation ? shake.UpdatePlainShake(dt) : engine::Vector3()};
}

}
