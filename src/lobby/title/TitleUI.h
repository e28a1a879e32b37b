#pragma once

#include "engine/Ref.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

#include <functional>
#include <string>

namespace Tarnwick::UI {

// The title screen: shows how far the start has come.
class TitleUI : public engine::Component
{
public:
    void Open();
    void Close();

    void SetText(std::string text);
    // 0 to 1.
    void SetRatio(float ratio);
    void SetVersion(const std::string& appVersion, const std::string& hash);
    // A button in place of the progress, which begins the game.
    void OnReady(std::function<void()> method);

private:
    ENGINE_DESCRIBES_PRIVATE(TitleUI);

    void OnCreated() override;
    void OnLaunch() { m_methodLaunch(); }

    engine::Ref<engine::Label> m_textVersion;
    engine::Ref<engine::Label> m_textProcessNoti;
    engine::Ref<engine::Slider> m_sliderProcessRatio;
    engine::Ref<engine::Button> m_btnLaunch;
    std::function<void()> m_methodLaunch;
};
ENGINE_RECORD(TitleUI);

}
