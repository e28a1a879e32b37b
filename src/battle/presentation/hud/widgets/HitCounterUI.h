#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

namespace engine {
class Animator;
class Image;
class Label;
class LayoutOptions;
class OpacityGroup;
}

namespace Tarnwick::UI {

struct MainUIModel;

// The streak of hits on the HUD: its number, and for a second the picture or the marks that it has just earned. Its
// animations move only with the HUD's step.
class HitCounterUI : public engine::Component
{
public:
    static constexpr float HideHitDuration = 1; // seconds that the pictures stay after the last hit

    void CleanUp();
    void Hide();
    void CustomUpdate(const MainUIModel& model, float dt);
    // Whether it has another number of digits than the streak shown.
    bool IsCarryDigit(std::int32_t hit) const;

private:
    ENGINE_DESCRIBES_PRIVATE(HitCounterUI);

    void SetHit(const MainUIModel& model);
    void ShowEarned(const MainUIModel& model);
    void HideImages();

    engine::Ref<engine::LayoutOptions> m_hitRect; // keeps its size while the number keeps its digits
    engine::Ref<engine::OpacityGroup> m_hitGroup;
    engine::Ref<engine::Label> m_hitText;
    engine::Ref<engine::Image> m_hitImage;
    std::vector<engine::Ref<engine::SceneObject>> m_hitSubImages;
    engine::Ref<engine::Animator> m_hitTextAnimator;
    engine::Ref<engine::Animator> m_hitImageAnimator;

    std::int32_t m_digitCount = 0;
    bool m_hidesImages = false;
    float m_hideTimer = 0; // seconds since the last hit
};
ENGINE_RECORD(HitCounterUI);

}
