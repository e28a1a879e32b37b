#pragma once

#include "engine/OrderedMap.h"
#include "engine/ui/Label.h"
#include "lobby/core/UIView.h"
#include "lobby/core/controls/ImageHolder.h"
#include "lobby/core/controls/OxButton.h"
#include "lobby/home/settings/LanguageUIModel.h"

namespace Tarnwick::UI {

// A button for each language that its template offers. A tap switches at once, and the popup stays open.
class LanguageUI : public UIView<LanguageUIModel>
{
public:
    using OxButton = CorvexSDK::Legacy::UI::OxButton;

    struct ButtonGroup
    {
        engine::Ref<OxButton> m_btn;
        engine::Ref<engine::Label> m_text;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageHolder; // Normal for the language in use
    };

    UIManager::EUIType UIType() const override { return UIManager::EUIType::LanguageUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(LanguageUI);

    void Bind() override;
    void InitOpenState() override;

    void OnLanguage(ELaunguageType language) const;
    void Mark(ELaunguageType chosen) const;

    engine::OrderedMap<ELaunguageType, ButtonGroup> m_buttonGroups;
    engine::Ref<OxButton> m_btnDimed;
    engine::Ref<OxButton> m_btnClose;
};
ENGINE_RECORD(LanguageUI);
ENGINE_RECORD(LanguageUI::ButtonGroup);

}
