#pragma once

#include "engine/Ref.h"
#include "screens/core/UIBase.h"
#include "services/store/SettingData.h"

#include <vector>

namespace engine {
class Button;
class Toggle;
}

namespace Tarnwick::UI {

// The settings over the pause screen: the quality of the graphics, which OK applies and stores. It has no model.
class PauseSettingUI : public UIBase
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::PauseSettingUI; }
    void Open(std::shared_ptr<IUIModelBase> model) override;
    void Close() override;

private:
    ENGINE_DESCRIBES_PRIVATE(PauseSettingUI);

    void OnCreated() override;
    void Choose(EQualityType quality);
    void ApplyQuality() const;

    std::vector<engine::Ref<engine::Toggle>> m_qualityToggles; // by quality, from High
    engine::Ref<engine::Button> m_btnClose;
    engine::Ref<engine::Button> m_btnDimmed;
    engine::Ref<engine::Button> m_btnOK;

    EQualityType m_toggleQualityType{}; // chosen, but not yet applied
    std::vector<engine::Subscription> m_bindings;
};
ENGINE_RECORD(PauseSettingUI);

}
