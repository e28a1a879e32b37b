/*
 * Extends the engine's button with a click sound, a short punch of its scale and one look per
 * display state. OnCreated connects OnClick, which plays the effects, while SetMode and DoSetMode
 * store the state and apply its look. The Disable state silences sound and punch here, but does
 * not itself stop clicks.
 */
#include "lobby/core/OxButton.h"

#include "battle/flow/ISoundHandler.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"
#include "services/ManagerHandler.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(OxButton, "CorvexSDK.Legacy.UI.OxButton")
{
    record.Base<engine::Button>();
    ENGINE_MEMBERS(m_audioClipName, m_useSound, m_useNestedSound, m_useButtonScale, m_clickAddScale, m_useImageHolder,
                   m_image, m_parts, m_normal, m_disable, m_lack, m_displayState);
}

void OxButton::OnCreated()
{
    Clicked().Add(this, &OxButton::OnClick);
}

void OxButton::OnDisabled()
{
    // Finishes a running punch so that the button is not left at a scale halfway through.
    m_buttonScaleHandle.Complete();
    Button::OnDisabled();
}

void OxButton::OnStateChanged(engine::ESelectionState state)
{
    Button::OnStateChanged(state);
    if (state == engine::ESelectionState::Normal)
        m_isClicked = false;
}

void OxButton::OnClick()
{
    if (m_useSound)
        OnSound();
    if (m_useButtonScale)
        OnScale();
    // Set after OnSound, which reads it. Without m_useNestedSound, further clicks stay silent
    // until the button returns to Normal.
    m_isClicked = true;
}

void OxButton::OnSound() const
{
    Tarnwick::ISoundHandler* sound = Tarnwick::ManagerHandler::Sound();
    const bool isWanted = (m_useNestedSound || !m_isClicked) && m_displayState != EUIDisplayState::Disable;
    if (sound != nullptr && isWanted)
        sound->PlayUISound(m_audioClipName, 0);
}

void OxButton::OnScale()
{
    if (m_displayState == EUIDisplayState::Disable)
        return;
    // The old punch ends first, so that the new one does not start from an enlarged scale.
    m_buttonScaleHandle.Complete();
    m_buttonScaleHandle =
        engine::Tweens::Punch(GetTransform(), engine::Vector3::One() * m_clickAddScale, 0.1f, 0, 0).Start();
}

void OxButton::SetMode(EUIDisplayState state)
{
    m_displayState = state;
    if (DisplayLook* look = LookOf(state))
        ShowLook(*look);
}

void OxButton::DoSetMode(EUIDisplayState state, float duration)
{
    m_displayState = state;
    if (DisplayLook* look = LookOf(state))
        ShowLook(*look, duration);
}

DisplayLook* OxButton::LookOf(EUIDisplayState state)
{
    switch (state) {
    case EUIDisplayState::Normal:
        return &m_normal;
    case EUIDisplayState::Disable:
        return &m_disable;
    case EUIDisplayState::NonCondition:
        return &m_lack;
    }
    return nullptr;
}

void OxButton::ShowLook(DisplayLook& look)
{
    // A recolouring still under way would otherwise paint over the look applied next.
    m_colorChange.Kill();
    if (m_useImageHolder)
        ApplyLook(look, m_parts, *m_image);
}

void OxButton::ShowLook(DisplayLook& look, float duration)
{
    // Without an image holder, a positive duration or colour among the parts there is nothing to
    // fade, so the look is handled at once.
    if (!m_useImageHolder || duration <= 0 || !m_parts.color)
        return ShowLook(look);
    // Only the colour fades; the sprite changes immediately.
    if (m_parts.sprite)
        m_image->SetSprite(look.sprite.Get());
    m_colorChange = engine::Tweens::Recolor(*m_image, look.color, duration).Start();
}

}
