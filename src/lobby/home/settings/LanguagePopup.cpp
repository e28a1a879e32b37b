#include "lobby/home/settings/LanguagePopup.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LanguagePopup::ButtonGroup, "Tarnwick.UI.LanguagePopup+ButtonGroup")
{
    ENGINE_MEMBERS(m_btn, m_text, m_imageHolder);
}

ENGINE_DESCRIBE(LanguagePopup, "Tarnwick.UI.LanguagePopup")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_buttonGroups, m_btnDimed, m_btnClose);
}

void LanguagePopup::ShowLanguages(ELaunguageType chosen) const
{
    for (const auto& [language, group] : m_buttonGroups)
        group.m_text->SetText(Translated(StringConvert::GetLaunguageKeyword(language)));
    Mark(chosen);
    if (!m_buttonGroups.contains(chosen))
        engine::Log::Error(engine::Format("{0}에 대한 버튼이 없습니다.", chosen));
}

void LanguagePopup::Mark(ELaunguageType chosen) const
{
    for (const auto& [language, group] : m_buttonGroups)
        group.m_imageHolder->SetMode(language == chosen ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
}

}
