#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "screens/core/EUIDisplayState.h"
#include "screens/core/controls/DisplayLook.h"

namespace CorvexSDK::Legacy::UI {

// The game's button: with a click sound, a short swelling when pressed, and a look for each display state.
class OxButton : public engine::Button
{
public:
    using EUIDisplayState = Tarnwick::EUIDisplayState;

    EUIDisplayState ButtonState() const { return m_displayState; }
    engine::Image* Image() const { return m_image.Get(); }

    void SetMode(EUIDisplayState state) { DoSetMode(state, 0); }
    // The colour changes over a time in seconds.
    void DoSetMode(EUIDisplayState state, float duration);

    // A look without its state.
    void SetNormal() { ShowLook(m_normal); }
    void SetDisable() { ShowLook(m_disable); }
    void SetNonCondition() { ShowLook(m_lack); }
    void DoSetNormal(float duration) { ShowLook(m_normal, duration); }
    void DoSetDisable(float duration) { ShowLook(m_disable, duration); }
    void DoSetNonCondition(float duration) { ShowLook(m_lack, duration); }

    // The swelling alone.
    void OnScale();

    // Whether a press that begins now would be taken for the second of a double tap.
    bool IsResting() const;

    void OnPointerDown(const engine::PointerTouch& touch) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnClicked() override;
    void OnStateChanged(engine::ESelectionState state) override;

private:
    ENGINE_DESCRIBES_PRIVATE(OxButton);

    void OnCreated() override;
    void OnClick();
    void OnSound() const;

    void ShowLook(DisplayLook& look, float duration = 0);

    std::string m_audioClipName;
    bool m_useSound = false;
    bool m_useNestedSound = true; // also for further clicks while the button stays selected
    bool m_useButtonScale = false;
    float m_clickAddScale = 0.1f;
    float m_restSeconds = 0;       // after it has appeared; a press that begins in them is the second of a double tap
    bool m_useImageHolder = false; // whether the states have looks; then the image must be there
    engine::Ref<engine::Image> m_image;
    DisplayLookParts m_parts;
    DisplayLook m_normal;
    DisplayLook m_disable;
    DisplayLook m_lack;
    EUIDisplayState m_displayState = EUIDisplayState::Normal;

    double m_restEnd = 0; // in real time
    bool m_isSecondTap = false;
    engine::Tween m_buttonScaleHandle;
    engine::Tween m_colorChange;
    bool m_isClicked = false; // since the button was last in its normal selection state
};
ENGINE_RECORD(OxButton);

}
