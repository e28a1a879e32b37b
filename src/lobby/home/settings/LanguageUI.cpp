#include "lobby/home/settings/LanguagePopup.h"
#include "lobby/home/settings/LanguageUIModel.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick::UI {

void LanguageUIModel::Read(const IUserHandler&)
{
    CurrentLaunguage = ResourceHandler::Instance()->Text().GetLocale();
}

// The language of the game. A tap switches at once, and the popup stays open.
class LanguageUI : public LanguagePopupView<LanguageUIModel>
{
};
ENGINE_RECORD(LanguageUI);

ENGINE_DESCRIBE(LanguageUI, "Tarnwick.UI.LanguageUI")
{
    record.Base<LanguagePopup>();
}

}
