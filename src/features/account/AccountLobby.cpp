/*
 * Handles what the player does with the account in the lobby: linking a sign-in, logging out, and
 * opening pages or a mail outside the game. Linking goes to AccountMaster, whose response comes
 * back through ResultChangeLinkAuth or OfferLinkedAccount. Logging out goes straight to the game
 * master, after a popup.
 */
#include "features/account/AccountLobby.h"

#include "engine/Device.h"
#include "features/account/AccountMaster.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/settings/SettingUIModel.h"
#include "modes/IGameMasterHandler.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "services/DeploymentSettings.h"
#include "services/SupportMail.h"
#include "services/pages/LegalPages.h"
#include "services/pages/WebviewHelper.h"
#include "services/store/ILocalDB.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringKey.h"

#include <array>

namespace Tarnwick {

using UI::Translated;

Shared::EAuthType AccountLobby::GetLinkedState() const
{
    return Lobby().Master().GetLinkedState();
}

// A kind that the account already has is not sent again; the player gets a toast instead. Any kind
// other than Apple gets the Google text there.
void AccountLobby::TryLinkAuth(ELoginAuth kind)
{
    if (IsBusy())
        return;
    if (!EnumConvert::CheckExistLogin(GetLinkedState(), kind))
        Master<AccountMaster>().LinkAuth(kind);
    else
        Lobby().PopupToastLocal(kind == ELoginAuth::Apple ? "[UI_SETTING_ACCOUNT_CONNECTION_BUTTON_APPLE_TEXT]"
                                                          : "[UI_SETTING_ACCOUNT_CONNECTION_BUTTON_GOOGLE_TEXT]");
}

void AccountLobby::TryLogOut()
{
    if (IsBusy())
        return;
    // The answer may come much later, so the callback holds the master itself and does not go
    // through this feature.
    Lobby().PopupOkAndNo(
        "", Translated("[UI_POPUP_LOGOUT_DESC_TEXT]"),
        [&master = Lobby().Master()] { master.LogOut(ELoginAuth::None); }, nullptr, UI::ETextViewType::Normal);
}

// AccountMaster calls this after a successful link with true and after a successful unlink with
// false.
void AccountLobby::ResultChangeLinkAuth(bool isLink)
{
    Lobby().PopupToastLocal(isLink ? "[UI_POPUP_LINKING_COMPLEAT_TEXT]" : "[UI_TOASTPOPUP_LINKING_DISCONNECT_TEXT]");
    Lobby().Refresh(&UI::SettingUIModel::OnResultChangeLinkAuth);
}

void AccountLobby::OfferLinkedAccount(ELoginAuth kind)
{
    const auto stay = [] {}; // with it the popup has a cross
    // Agreeing logs out with the kind that was refused, where TryLogOut passes None.
    Lobby().PopupOnlyOk(
        Translated("[UI_POPUP_NOTI_NAME_TEXT]"), Translated("[UI_POPUP_LOGIN_DESC_TEXT]"),
        [&master = Lobby().Master(), kind] { master.LogOut(kind); }, stay, UI::ETextViewType::Normal);
}

void AccountLobby::ShowTerms()
{
    LegalPages::ShowTerms(ResourceHandler::Instance()->Text());
}

void AccountLobby::ShowPrivacy()
{
    LegalPages::ShowPrivacy(ResourceHandler::Instance()->Text());
}

void AccountLobby::ShowCoupon()
{
    Master<AccountMaster>().ShowCouponPage();
}

void AccountLobby::ShowCommunity(CommunityPlace place)
{
    using namespace StringKey::URL;
    // The place's number is the index, so the order must be that of CommunityPlace: Instagram is
    // third in both. A place added there without an entry here makes at() throw.
    constexpr std::array Pages{Twitter::GetCommunityURL,  Discord::GetCommunityURL, Instagram::GetCommunityURL,
                               Facebook::GetCommunityURL, YouTube::GetCommunityURL, NaverLounge::GetCommunityURL};
    const ELaunguageType language = ResourceHandler::Instance()->Text().GetLocale();
    engine::Device::OpenAddress(std::string(Pages.at(static_cast<std::size_t>(place))(language)));
}

void AccountLobby::OnCSView()
{
    WebviewHelper::ShowWebview("CS", DeploymentSettings::Current().SupportPortal);
}

void AccountLobby::MailForCS()
{
    SupportMail::MailForCS(ResourceHandler::Instance()->Text().GetLocale(), Local().GetLoginCookie().UserID);
}

}
