#include "lobby/core/OxButton.h"

#include "battle/flow/ISoundHandler.h"
#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "kit/core/SimpleTweener.h"
#include "services/ManagerHandler.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(OxButton, "CorvexSDK.Legacy.UI.OxButton")
{
    record.Base<engine::Button>();
    ENGINE_MEMBERS(m_audioClipName, m_useSound, m_useNestedSound, m_useButtonScale, m_clickAddScale, m_useImageHolder, m_image, m_parts, m_normal, m_disable, m_lack, m_displayState);
}

void OxButton::OnCreated()
{
    Clicked().Add(this, &OxButton::OnClick);
}

void OxButton::OnDisabled()
{
    EndScale();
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
    EndScale();
    m_restingScale = GetTransform().LocalScale();
    m_buttonScaleHandle = StartRoutine([this] { return Swell(); });
}

void OxButton::EndScale()
{
    if (!m_buttonScaleHandle.IsRunning())
        return;
    StopRoutine(m_buttonScaleHandle);
    GetTransform().SetLocalScale(m_restingScale);
}

engine::Task<> OxButton::Swell()
{
    constexpr float Rise = 0.1f / 3; // seconds
    constexpr float Fall = 0.1f - Rise;
    const double begin = engine::Time::Now();
    const engine::Vector3 added = engine::Vector3::One() * m_clickAddScale;
    for (float time = 0; time < Rise + Fall; time = static_cast<float>(engine::Time::Now() - begin)) {
        const float share = time < Rise ? SimpleTweener::Quad::Out(time, 0, 1, Rise)
                                        : SimpleTweener::Quad::Out(time - Rise, 1, -1, Fall);
        GetTransform().SetLocalScale(m_restingScale + added * share);
        co_await engine::NextFrame();
    }
    GetTransform().SetLocalScale(m_restingScale);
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
    if (m_useImageHolder)
        ApplyLook(look, m_parts, *m_image);
}

void OxButton::ShowLook(DisplayLook& look, float duration)
{
    if (!m_useImageHolder || duration <= 0 || !m_parts.color)
        return ShowLook(look);
    if (m_parts.sprite)
        m_image->SetSprite(look.sprite.Get());
    StartRoutine([this, &look, duration] { return ChangeColor(look.color, duration); });
}

engine::Task<> OxButton::ChangeColor(engine::Color color, float duration)
{
    const double begin = engine::Time::Now();
    const engine::Color from = m_image->GetColor();
    float time = 0;
    while (time < duration) {
        m_image->SetColor(engine::Lerp(from, color, SimpleTweener::Quad::Out(time, 0, 1, duration)));
        co_await engine::NextFrame();
        time = static_cast<float>(engine::Time::Now() - begin);
    }
    m_image->SetColor(color);
}

}
