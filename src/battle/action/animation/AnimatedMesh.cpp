/*
 * Steps through a list of baked meshes at a fixed rate and hands them to the renderer. Play picks
 * the list, and CustomUpdate gathers time and shows the next mesh once a full frame time has
 * passed. Until a first Play succeeds, the idle mesh from OnCreated stays.
 */
#include "battle/action/animation/AnimatedMesh.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Renderer.h"
#include "services/store/SettingData.h"

#include <algorithm>

namespace CorvexSDK {

ENGINE_DESCRIBE(AnimatedMesh, "CorvexSDK.AnimatedMesh")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(animatedMeshData);
}

void AnimatedMesh::OnCreated()
{
    m_renderer = GetComponentInChildren<engine::Renderer>(engine::ESearch::All);
    // A rate of 0 or less counts as 1, which keeps the division valid; 20 frames per second give
    // 0.05 seconds.
    if (const auto data = animatedMeshData.Get())
        m_frameTime = 1.0f / static_cast<float>(std::max(data->animationFPS, 1));
    m_isOptimize = GameLogicHandler::SettingData().WantsSimplerMonsters();
    SetDefaultMesh();
}

void AnimatedMesh::Play(std::string_view animationName, bool loop)
{
    m_animationIndex = 0;
    const auto data = animatedMeshData.Get();
    const AnimatedMeshData::MeshList* meshes = nullptr;
    if (!data || !data->TryGetMeshList(animationName, m_isOptimize, meshes))
        return engine::Log::WarningOnce(Object().Name() + " does not have an animation baked for " +
                                        std::string(animationName) + "!");
    // m_timer is left as it is, so the new animation's first mesh waits for the rest of the
    // present frame's time.
    m_isLooping = loop;
    m_animationMeshes = meshes;
}

void AnimatedMesh::CustomUpdate(float dt)
{
    if (m_animationMeshes == nullptr)
        return;
    m_timer += dt;
    if (m_timer < m_frameTime)
        return;
    // Subtracting keeps the remainder: at 0.05 a frame, a step of 0.07 shows one mesh and carries
    // 0.02 over. What a longer step leaves is used up by the following calls, one frame each.
    m_timer -= m_frameTime;
    Show(AnimatedMeshData::Frame(*m_animationMeshes, m_animationIndex));
    // Without looping the index stays on the last frame, whose mesh is then set again each time.
    if (m_animationIndex + 1 < m_animationMeshes->size())
        ++m_animationIndex;
    else if (m_isLooping)
        m_animationIndex = 0;
}

void AnimatedMesh::SetDefaultMesh()
{
    ShowIdleMesh(m_isOptimize);
}

void AnimatedMesh::InitIdleMesh()
{
    if (!ShowIdleMesh(false))
        engine::Log::Error(animatedMeshData.Get() ? "There's no idle animation" : "animatedMeshData is null");
}

bool AnimatedMesh::ShowIdleMesh(bool isLowQuality)
{
    const auto data = animatedMeshData.Get();
    std::shared_ptr<const engine::Mesh> mesh;
    if (!data || !data->TryGetDefaultIdleMesh(isLowQuality, mesh))
        return false;
    Show(std::move(mesh));
    return true;
}

void AnimatedMesh::Show(std::shared_ptr<const engine::Mesh> mesh)
{
    if (m_renderer)
        m_renderer->SetMesh(std::move(mesh));
}

}
