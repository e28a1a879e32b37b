#include "battle/presentation/pause/PauseSettingUI.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "services/device/DynamicApplicationSetting.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(PauseSettingUI, "Tarnwick.UI.PauseSettingUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_qualityToggles, m_btnClose, m_btnDimmed, m_btnOK);
}

void PauseSettingUI::OnCreated()
{
    for (std::int32_t index = 0; const engine::Ref<engine::Toggle>& toggle : m_qualityToggles) {
        const auto quality = static_cast<EQualityType>(index++);
        m_bindings.push_back(toggle->Changed().Subscribe([this, quality](bool) { Choose(quality); }));
    }
    for (engine::Button* button : {m_btnClose.Get(), m_btnDimmed.Get()})
        m_bindings.push_back(button->Clicked().Subscribe([this] { Close(); }));
    m_bindings.push_back(m_btnOK->Clicked().Subscribe([this] {
        ApplyQuality();
        Close();
    }));
}

void PauseSettingUI::Open(std::shared_ptr<IUIModelBase>)
{
    Object().SetActive(true);
    Choose(GameLogicHandler::SettingData().QualityType);
}

void PauseSettingUI::Close()
{
    Object().SetActive(false);
}

// Exactly one toggle is on: a tap on that one leaves it so.
void PauseSettingUI::Choose(EQualityType quality)
{
    m_toggleQualityType = quality;
    for (std::int32_t index = 0; const engine::Ref<engine::Toggle>& toggle : m_qualityToggles)
        toggle->SetOnQuietly(static_cast<EQualityType>(index++) == quality);
}

void PauseSettingUI::ApplyQuality() const
{
    SettingData settings = GameLogicHandler::SettingData();
    if (std::exchange(settings.QualityType, m_toggleQualityType) == m_toggleQualityType)
        return;
    GameLogicHandler::SetSettingData(settings);
    GameLogicHandler::Logic().IEntityUI().OnChangeSetting();
    DynamicApplicationSetting::SetQuality(m_toggleQualityType);
}

}
