#pragma once

#include "battle/action/animation/AnimatedMeshData.h"
#include "engine/scene/Component.h"

namespace engine {

class Renderer;

}

namespace CorvexSDK {

// Shows a baked animation by changing the mesh of the renderer on its object: cheaper than bones, for crowds. The
// actor's AnimatedMeshAnimator steps it.
class AnimatedMesh : public engine::Component
{
public:
    // An unknown name is logged, and starts the present animation anew.
    void Play(std::string_view animationName, bool loop);
    // Advances one frame at most.
    void CustomUpdate(float dt);
    void SetDefaultMesh();
    // In full quality, and says why when it cannot.
    void InitIdleMesh();

    engine::AssetField<AnimatedMeshData> animatedMeshData;

private:
    void OnCreated() override;
    bool ShowIdleMesh(bool isLowQuality);
    void Show(std::shared_ptr<const engine::Mesh> mesh);

    engine::Ref<engine::Renderer> m_renderer;
    const AnimatedMeshData::MeshList* m_animationMeshes = nullptr;
    std::size_t m_animationIndex = 0; // of the next frame
    float m_frameTime = 0;            // seconds
    float m_timer = 0;
    bool m_isLooping = false;
    bool m_isOptimize = false; // low quality
};
ENGINE_RECORD(AnimatedMesh);

}
