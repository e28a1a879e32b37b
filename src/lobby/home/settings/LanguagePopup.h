#pragma once

#include "engine/OrderedMap.h"
#include "engine/ui/Label.h"
#include "lobby/core/ScreenView.h"
#include "resources/ELaunguageType.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

// A button for each language that the template offers.
class LanguagePopup : public UIBase
{
public:
    using OxButton = CorvexSDK::Legacy::UI::OxButton;

    struct ButtonGroup
    {
        engine::Ref<OxButton> m_btn;
        engine::Ref<engine::Label> m_text;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageHolder; // Normal for the chosen one
    };

protected:
    void ShowLanguages(ELaunguageType chosen) const;
    void Mark(ELaunguageType chosen) const;

    engine::OrderedMap<ELaunguageType, ButtonGroup> m_buttonGroups;
    engine::Ref<OxButton> m_btnDimed;
    engine::Ref<OxButton> m_btnClose;

private:
    ENGINE_DESCRIBES_PRIVATE(LanguagePopup);
};
ENGINE_RECORD(LanguagePopup);
ENGINE_RECORD(LanguagePopup::ButtonGroup);

template <class Model>
class LanguagePopupView : public ScreenView<Model, LanguagePopup>
{
protected:
    void Bind() override
    {
        this->On(this->m_btnClose->Clicked(), &Model::TryClose);
        this->On(this->m_btnDimed->Clicked(), &Model::TryClose);
        for (const auto& [language, group] : this->m_buttonGroups)
            this->On(group.m_btn->Clicked(), [this, chosen = language] { OnLanguage(chosen); });
    }

    void InitOpenState() override { this->ShowLanguages(this->m_model->CurrentLaunguage); }

    virtual void OnLanguage(ELaunguageType language)
    {
        CallIfSet(this->m_model->SetLaunguage, language);
        this->Mark(language);
    }
};

}
