#pragma once

#include "engine/scene/Component.h"

namespace engine {

// The root of a template that an action shows for a while as feedback. What is seen are the components below it.
class FeedbackPlayer : public Component
{
public:
    float Duration() const { return m_duration; }
    // Only remembered, until it is switched off.
    void Play() { m_isPlaying = true; }
    bool IsPlaying() const { return m_isPlaying; }

private:
    ENGINE_DESCRIBES_PRIVATE(FeedbackPlayer);

    void OnDisabled() override { m_isPlaying = false; }

    float m_duration = 0; // seconds
    bool m_isPlaying = false;
};
ENGINE_RECORD(FeedbackPlayer);

}
