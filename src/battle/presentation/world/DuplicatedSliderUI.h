#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>

namespace engine {
class Animator;
class Image;
class Slider;
struct Sprite;
}

namespace Tarnwick::UI {

// The two bars of the boss's gauge, which take turns in front.
ENGINE_ENUM(ESliderType, std::int32_t, "Tarnwick.BossHPUI+ESliderType", HPFore, HPBack, EOE);

// A gauge from 0 to 1 with a second bar behind it, which catches up now and then and so shows what was just lost. The
// HP bar or the boss bar that has it steps it.
class DuplicatedSliderUI : public engine::Component
{
public:
    engine::Event<ESliderType> OnFinish;

    // Both bars are empty.
    void Init();
    void CustomUpdate(float dt);

    std::int32_t Order() const { return m_order; }
    engine::Slider& SliderOrigin() const { return *m_sliderOrigin; }
    engine::Slider* SliderFollow() const;
    bool UseFollow() const { return static_cast<bool>(m_sliderFollow); }

    float OriginValue() const;
    // A drop plays the animation, unless the bar was full.
    void SetOriginValue(float value);
    void SetOriginFillImageSprite(std::shared_ptr<const engine::Sprite> sprite);

    // The trailing bar becomes full, or as long as the main bar; the next step starts a catch-up.
    void ResetFollow();
    void ImmediateFollow();

private:
    ENGINE_DESCRIBES_PRIVATE(DuplicatedSliderUI);

    void StepFollow(float dt);
    void RestartFollowAt(float value);

    std::int32_t m_order = 0;
    engine::Ref<engine::Slider> m_sliderOrigin;
    engine::Ref<engine::Slider> m_sliderFollow; // may be missing, as may the next
    engine::Ref<engine::Animator> m_animator;
    std::string m_clipName;        // the state that a drop plays
    float m_followInterval = 1;    // seconds between two catch-ups
    float m_followDuration = 0.3f; // seconds of one
    bool m_useFollowInterval = true;

    engine::Ref<engine::Image> m_fillImage;
    float m_followTimer = 0;
    float m_followDurationTimer = 0;
    float m_prevValue = 0; // where the present catch-up began
    float m_goalValue = 0;
    bool m_isFollow = false;
};
ENGINE_RECORD(DuplicatedSliderUI);

}
