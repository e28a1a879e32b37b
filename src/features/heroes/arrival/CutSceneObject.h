#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <functional>
#include <memory>

namespace engine {
class TimelinePlayer;
}

namespace Tarnwick::UI {

// A cut scene that tells the screen which plays it when it has stopped.
class CutSceneObject : public engine::Component
{
public:
    std::function<void()> OnCompleteMethod; // may be empty

    void Init(std::function<void()> onComplete);
    void Play();
    void Stop();
    // For the events of its clip. The light stays on until the scene is destroyed.
    void ActivateMainLight();

private:
    ENGINE_DESCRIBES_PRIVATE(CutSceneObject);

    engine::Ref<engine::TimelinePlayer> m_playable;
    engine::Subscription m_stopped;
    std::shared_ptr<const void> m_light;
};
ENGINE_RECORD(CutSceneObject);

}
