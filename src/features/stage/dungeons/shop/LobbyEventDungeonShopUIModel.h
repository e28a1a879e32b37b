/*
 * Holds what the event dungeon shop shows and the lobby calls its view can make. The calls to
 * IOutGameManager are bound as the model is built, the player's data and the reset record arrive
 * with Read, and the view adds its own callback for results.
 */
#pragma once

#include "features/shop/offers/SellingModel.h"
#include "screens/core/ETextViewType.h"
#include "user/records/UserEvents.h"

namespace Tarnwick::UI {

// The shop that takes the coins of the event dungeons.
struct LobbyEventDungeonShopUIModel : ScreenModel<UIManager::EUIType::LobbyEventDungeonShopUI, SellingModel>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    // Leads back to the event dungeons' sub-screen instead of only closing this one.
    void TryClose() override { TryEnterSubUI(LobbySubUI::EventDungeonMode); }

    UserEventDungeonModeData userEventDungeonModeData; // as of the last refresh

    std::function<void(UIManager::EUIType)> OnCloseImmediately = Bind(&IOutGameManager::OnCloseImmediately);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void()> NoticeAfterResetTime = Bind(&IOutGameManager::NoticeAfterResetTime);
    std::function<void(std::string_view title, std::string_view text, std::function<void()> ok,
                       std::function<void()> cancel, ETextViewType)>
        PopupOk = Bind(&IOutGameManager::PopupOnlyOk);
    // Empty until Read has bound it to the player's local store.
    std::function<void(engine::DateTime visit)> RegisterEventDungeonShopPrevResetTime;
    // Installed by the view.
    std::function<void()> OnResultShopProduct;
    std::function<void()> OnOftenEventDungeon;
};

}
