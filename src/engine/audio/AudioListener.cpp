#include "engine/audio/AudioListener.h"

#include "engine/Global.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(AudioListener, "engine.AudioListener")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_nearDistance, "nearDistance");
    ENGINE_MEMBER_AS(m_farDistance, "farDistance");
}

namespace {

constexpr float PanPerUnit = 0.06f;
constexpr float WidestPan = 0.6f;

Global<std::vector<AudioListener*>> s_enabled;

}

AudioListener* AudioListener::Current()
{
    return s_enabled->empty() ? nullptr : s_enabled->back();
}

AudioLevel AudioListener::LevelOf(Vector3 position) const
{
    const Vector3 offset = position - GetTransform().Position();
    return {1 - InverseLerp(m_nearDistance, m_farDistance, offset.Length()),
            std::clamp(offset.x * PanPerUnit, -WidestPan, WidestPan)};
}

void AudioListener::OnEnabled()
{
    s_enabled->push_back(this);
}

void AudioListener::OnDisabled()
{
    std::erase(*s_enabled, this);
}

}
