#pragma once

#include "battle/presentation/core/UIObject.h"
#include "battle/presentation/world/SpeechBubbleDesc.h"

#include <optional>

namespace engine {
class Label;
}

namespace Tarnwick::UI {

// A line of text that trails its actor. EntityUI hands it out, steps it, and returns it to its pool once it has ended.
class SpeechBubbleUI : public UIObject
{
public:
    void Init() override;
    void Set(const SpeechBubbleDesc& desc);
    void CustomUpdate(float dt) override;
    void CleanUp();

    // Null once it has ended, or the actor is gone.
    Actor* Target() const { return m_desc.target.Get(); }

private:
    ENGINE_DESCRIBES_PRIVATE(SpeechBubbleUI);

    void SetPosition(float lerpValue);
    void KeepInSight() const;

    engine::Ref<engine::LayoutRect> m_bubbleBox;
    engine::Ref<engine::LayoutRect> m_tail;
    engine::Ref<engine::Label> m_messageText;

    SpeechBubbleDesc m_desc;
    std::optional<float> m_authoredFontSize; // from the first Set on
    engine::Vector2 m_boxPosition;           // from the first Set on
    float m_timer = 0;                       // seconds since Set
};
ENGINE_RECORD(SpeechBubbleUI);

}
