#include "services/pages/LegalPages.h"

#include "engine/text/Format.h"
#include "resources/ITextHandler.h"
#include "services/DeploymentSettings.h"
#include "services/pages/WebviewHelper.h"
#include "user/convert/EnumConvert.h"

namespace Tarnwick::LegalPages {

namespace {

void ShowPage(ITextHandler& texts, std::string_view titleKey, std::string_view page)
{
    WebviewHelper::ShowWebview(texts.GetText(titleKey),
                               engine::Format("{0}/PrivacyAndTerms/{1}_{2}.html",
                                              DeploymentSettings::Current().WebPagesHost, page,
                                              EnumConvert::GetLanguageCode(texts.GetLocale())));
}

}

void ShowTerms(ITextHandler& texts)
{
    ShowPage(texts, "[UI_SETTING_SERVICE_BUTTON_TERMS_TEXT]", "Terms_of_Service");
}

void ShowPrivacy(ITextHandler& texts)
{
    ShowPage(texts, "[UI_SETTING_SERVICE_BUTTON_PRIVACY_TEXT]", "Privacy_Policy");
}

}
