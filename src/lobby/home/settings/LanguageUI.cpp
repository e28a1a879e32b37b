#include "lobby/home/settings/LanguageUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "lobby/widgets/WidgetParts.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LanguageUI::ButtonGroup, "Tarnwick.UI.LanguageUI+ButtonGroup")
{
    ENGINE_MEMBERS(m_btn, m_text, m_imageHolder);
}

ENGINE_DESCRIBE(LanguageUI, "Tarnwick.UI.LanguageUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_buttonGroups, m_btnDimed, m_btnClose);
}

void LanguageUIModel::Read(const IUserHandler&)
{
    CurrentLaunguage = ResourceHandler::Instance()->Text().GetLocale();
}

void LanguageUI::Bind()
{
    On(m_btnClose->Clicked(), &LanguageUIModel::TryClose);
    On(m_btnDimed->Clicked(), &LanguageUIModel::TryClose);
    for (const auto& [language, group] : m_buttonGroups)
        On(group.m_btn->Clicked(), [this, chosen = language] { OnLanguage(chosen); });
}

void LanguageUI::InitOpenState()
{
    for (const auto& [language, group] : m_buttonGroups)
        group.m_text->SetText(Translated(StringConvert::GetLaunguageKeyword(language)));
    Mark(m_model->CurrentLaunguage);
    if (!m_buttonGroups.contains(m_model->CurrentLaunguage))
        engine::Log::Error(engine::Format("{0}에 대한 버튼이 없습니다.", m_model->CurrentLaunguage));
}

void LanguageUI::OnLanguage(ELaunguageType language) const
{
    m_model->SetLaunguage(language);
    Mark(language);
}

void LanguageUI::Mark(ELaunguageType chosen) const
{
    for (const auto& [language, group] : m_buttonGroups)
        group.m_imageHolder->SetMode(language == chosen ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
}

}
