/*
 * Takes the title view from progress to launch. OnCreated hides the launch button and connects it,
 * Open resets text and gauge, and OnReady puts the button in their place. OnReady stores the
 * method before it shows the button, so that a press finds it there.
 */
#include "lobby/title/TitleUI.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "user/convert/RatioConvert.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(TitleUI, "Tarnwick.UI.TitleUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textVersion, m_textProcessNoti, m_sliderProcessRatio, m_btnLaunch);
}

void TitleUI::OnCreated()
{
    RatioConvert::AdjustLoadingRatio(GetComponent<engine::Canvas>());
    m_btnLaunch->Object().SetActive(false);
    m_btnLaunch->Clicked().Add(this, &TitleUI::OnLaunch);
}

void TitleUI::Open()
{
    Object().SetActive(true);
    m_textProcessNoti->SetText("");
    m_sliderProcessRatio->SetValue(0);
}

void TitleUI::Close()
{
    Object().SetActive(false);
}

void TitleUI::SetText(std::string text)
{
    m_textProcessNoti->SetText(std::move(text));
}

void TitleUI::SetRatio(float ratio)
{
    // Values outside the range stop at its nearer end: 1.2 gives a full gauge.
    m_sliderProcessRatio->SetValue(std::clamp(ratio, 0.0f, 1.0f));
}

void TitleUI::SetVersion(const std::string& appVersion, const std::string& hash)
{
    // The tag breaks the line, with the version above the hash.
    m_textVersion->SetText(appVersion + "<br>" + hash);
}

void TitleUI::OnReady(std::function<void()> method)
{
    m_methodLaunch = std::move(method);
    m_textProcessNoti->Object().SetActive(false);
    m_sliderProcessRatio->Object().SetActive(false);
    m_btnLaunch->Object().SetActive(true);
}

}
