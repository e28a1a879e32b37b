#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine {
class Animator;
class Camera;
class CameraImage;
class Label;
class LayoutGroup;
class SizeFitter;
class Slider;
}

namespace Tarnwick {
class ImageListHolder;
}

namespace Tarnwick::UI {

class WaveMarkUI;

struct WaveMarkUIInfo
{
    std::int32_t index = 0;   // the step's number
    std::string progressIcon; // a sprite's name
};

// The banner at the start of a wave's step: a pin travels from the last step's mark to the new one's, under it the
// step's description. The HUD fills and steps it; it closes by itself.
class WaveProgressUI : public engine::Component
{
public:
    struct WaveProgressDesc
    {
        std::vector<WaveMarkUIInfo> WaveMarkUIInfoArray;
        std::string CurrentStepIconName;
        std::string LastStepIconName;
        std::int32_t LastStep = 0;
        std::string Description;       // shown as it stands
        std::int32_t DescDuration = 0; // seconds until the banner closes
        bool IsFirstWave = false;
        std::function<void()> SetWaveText; // called when the pin arrives
    };

    // How a part swells and returns.
    struct Pop
    {
        float scale = 1.25f;
        float growTime = 0.15f;    // seconds
        float shrinkTime = 0.125f; // seconds
    };

    // More entries than marks are an error line, and change nothing.
    void Set(WaveProgressDesc desc);
    void CustomUpdate(float dt);
    void Open();
    void Close();
    void SetActiveProgressGauge(bool active);

private:
    ENGINE_DESCRIBES_PRIVATE(WaveProgressUI);

    void PreparePops();
    void ShowMarks();
    void ShowBars();
    void ShowDescription();
    void StartGauge();
    void StartEffect();
    void ShowEffect(bool isShown);
    void EnableLayout(bool isEnabled);

    std::vector<engine::Ref<WaveMarkUI>> m_waveMarkUIArray;
    std::vector<engine::Ref<ImageListHolder>> WaveHolders; // one for each mark
    engine::Ref<engine::Slider> m_gauge;
    engine::Ref<engine::SceneObject> m_gaugeObject;
    engine::Ref<engine::SceneObject> m_normalDesc;
    engine::Ref<engine::SceneObject> m_bossDesc;
    engine::Ref<engine::Label> m_normalDescText;
    engine::Ref<engine::Label> m_bossDescText;
    engine::Ref<engine::SceneObject> m_ellipsis;
    engine::Ref<engine::SceneObject> m_bar1; // under the gauge
    engine::Ref<engine::SceneObject> m_bar2; // where the ellipsis stands
    engine::Ref<engine::Transform> m_pin;
    engine::Ref<engine::Transform> m_icon1;    // where the pin starts
    engine::Ref<engine::Transform> m_icon2;    // where it arrives
    engine::Ref<engine::Transform> m_stepText; // where it arrives
    engine::Ref<engine::CameraImage> m_effectImage;
    engine::Ref<engine::Camera> m_effectCamera; // with the particles below it
    std::vector<engine::Ref<engine::Animator>> m_animators;
    engine::Ref<engine::LayoutGroup> m_layoutGroup;
    engine::Ref<engine::SizeFitter> m_sizeFitter;
    engine::Color m_disabledIconColor{0.55f, 0.53f, 0.66f, 1}; // of the step that is over
    float m_sliderRange = 1;
    float m_gaugeDuration = 1;  // seconds
    float m_effectDuration = 1; // seconds
    Pop m_pinPop;
    Pop m_iconPop;
    Pop m_textPop;

    WaveProgressDesc m_desc;
    bool m_isOpen = false;
    bool m_arePopsPrepared = false;
    std::optional<float> m_gaugeTimer;  // seconds, while it runs
    std::optional<float> m_effectTimer; // seconds, while it runs
    std::optional<float> m_descTimer;   // seconds, while it runs
    engine::Tween m_startPop;
    engine::Tween m_arrivalPop;
};
ENGINE_RECORD(WaveProgressUI::Pop);
ENGINE_RECORD(WaveProgressUI);

}
