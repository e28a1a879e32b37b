/*
 * Gives the settings popup a few account values and a set of actions, so that the view can work
 * through this one object. The actions are function members bound to SettingLobby, AccountLobby
 * and IOutGameManager, while OnResultChangeLinkAuth and OnSetLanguage run the other way, back into
 * the view.
 */
#pragma once

#include "features/account/AccountLobby.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/settings/SettingLobby.h"
#include "net/packets/AccountRecords.h"
#include "services/store/SettingData.h"

namespace Tarnwick::UI {

// The player's settings, his sign-in, and the ways out to the game's pages.
struct SettingUIModel : ScreenModel<UIManager::EUIType::SettingPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::int64_t UserID = 0;
    bool ExposedCouponEnter = false;
    Shared::EAuthType LinkedState{};
    std::string Versions; // of the program and of its contents

    // The default initializers from here on run for inherited constructors too, so the bindings
    // are in place once the model exists.
    std::function<SettingData()> GetSetting = Bind(&SettingLobby::GetSetting);
    std::function<void(const SettingData&)> RegisterSetting = Bind(&SettingLobby::RegisterSetting);
    // Of the three switches before the lowest quality took them over.
    std::function<SettingData()> GetPrevSetting = Bind(&SettingLobby::GetPrevSetting);
    std::function<void(const SettingData&)> RegisterPrevSetting = Bind(&SettingLobby::RegisterPrevSetting);
    std::function<void()> OpenLanguageUI = Bind(&SettingLobby::OpenLaunguageUI);
    // Asks AccountLobby at the moment of the call, whereas LinkedState is a stored value that does
    // not follow later changes by itself.
    std::function<Shared::EAuthType()> GetLinkedState = Bind(&AccountLobby::GetLinkedState);
    std::function<void(ELoginAuth)> TryLinkAuth = Bind(&AccountLobby::TryLinkAuth);
    std::function<void()> TryLogOut = Bind(&AccountLobby::TryLogOut);
    std::function<void()> ShowTerms = Bind(&AccountLobby::ShowTerms);
    std::function<void()> ShowPrivacy = Bind(&AccountLobby::ShowPrivacy);
    std::function<void()> ShowCoupon = Bind(&AccountLobby::ShowCoupon);
    std::function<void(CommunityPlace)> ShowCommunity = Bind(&AccountLobby::ShowCommunity);
    std::function<void()> OnMail = Bind(&AccountLobby::MailForCS);
    // The key is a view, so its characters must stay alive for the length of the call.
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);

    // Installed by the view.
    std::function<void()> OnResultChangeLinkAuth;
    // Empty until then, and calling an empty std::function throws.
    std::function<void()> OnSetLanguage;
};

}
