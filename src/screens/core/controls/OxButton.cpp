/*
 * Adds sound, swelling, looks and a guard against double taps to the engine's button. A press is
 * judged in OnPointerDown, and OnClicked then passes the click on or drops it; OnClick, added to
 * the click event at creation, plays the effects.
 */
#include "screens/core/controls/OxButton.h"

#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "screens/core/controls/PressPunch.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"

#include <utility>

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(OxButton, "CorvexSDK.Legacy.UI.OxButton")
{
    record.Base<engine::Button>();
    ENGINE_MEMBERS(m_audioClipName, m_useSound, m_useNestedSound, m_useButtonScale, m_clickAddScale, m_restSeconds,
                   m_useImageHolder, m_image, m_parts, m_normal, m_disable, m_lack, m_displayState);
}

void OxButton::OnCreated()
{
    Clicked().Add(this, &OxButton::OnClick);
}

void OxButton::OnEnabled()
{
    m_restEnd = engine::Time::Real() + m_restSeconds;
    Button::OnEnabled();
}

void OxButton::OnDisabled()
{
    // Ends a running swelling properly instead of leaving it half done.
    m_buttonScaleHandle.Complete();
    Button::OnDisabled();
}

void OxButton::OnStateChanged(engine::ESelectionState state)
{
    Button::OnStateChanged(state);
    if (state == engine::ESelectionState::Normal)
        m_isClicked = false;
}

bool OxButton::IsResting() const
{
    return engine::Time::Real() < m_restEnd;
}

void OxButton::OnPointerDown(const engine::PointerTouch& touch)
{
    // Judged at the press, not the release: with a rest of 0.5 from second 10, a press at 10.4
    // released at 10.6 is still dropped.
    m_isSecondTap = IsResting();
    Button::OnPointerDown(touch);
}

void OxButton::OnClicked()
{
    if (!std::exchange(m_isSecondTap, false))
        Button::OnClicked();
}

void OxButton::OnClick()
{
    if (m_useSound)
        OnSound();
    if (m_useButtonScale)
        OnScale();
    // Set after the sound, since OnSound needs to know whether an earlier click came before this
    // one.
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
    if (m_displayState != EUIDisplayState::Disable)
        PressPunch(m_buttonScaleHandle, GetTransform(), m_clickAddScale);
}

void OxButton::DoSetMode(EUIDisplayState state, float duration)
{
    // Disable silences the sound and the swelling, but does not itself hold back clicks.
    m_displayState = state;
    if (DisplayLook* look = LookOf(state, m_normal, m_disable, m_lack))
        ShowLook(*look, duration);
}

void OxButton::ShowLook(DisplayLook& look, float duration)
{
    // A colour change still running would go on writing over the new look.
    m_colorChange.Kill();
    if (m_useImageHolder)
        m_colorChange = ApplyLook(look, m_parts, *m_image, duration);
}

}
