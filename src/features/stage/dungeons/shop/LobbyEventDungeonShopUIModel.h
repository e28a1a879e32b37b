#pragma once

#include "features/shop/PurchaseLobby.h"
#include "lobby/core/ETextViewType.h"
#include "lobby/core/ScreenModel.h"
#include "user/records/UserEvents.h"
#include "user/records/UserShop.h"

namespace Tarnwick {
struct TargetShopProductDetail;
}

namespace Tarnwick::UI {

// The shop that takes the coins of the event dungeons.
struct LobbyEventDungeonShopUIModel : ScreenModel<UIManager::EUIType::LobbyEventDungeonShopUI>
{
    explicit LobbyEventDungeonShopUIModel(IOutGameManager& lobby);

    void Read(const IUserHandler& player) override;
    void TryClose() override { TryEnterSubUI(LobbySubUI::EventDungeonMode); }

    UserEventDungeonModeData userEventDungeonModeData; // as of the last refresh
    UserShopState userShopState;                       // as of the last refresh

    std::function<void(UIManager::EUIType)> OnCloseImmediately = Bind(&IOutGameManager::OnCloseImmediately);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void(std::int32_t shopID)> TryShopProduct = Bind(&PurchaseLobby::TryShopProduct);
    std::function<void(const std::shared_ptr<TargetShopProductDetail>&, std::int32_t sortingOrder)>
        OpenShopProductDetail;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void()> NoticeAfterResetTime = Bind(&IOutGameManager::NoticeAfterResetTime);
    std::function<void(std::string_view text)> PopupToast = Bind(&IOutGameManager::PopupToast);
    std::function<void(std::string_view title, std::string_view text, std::function<void()> ok,
                       std::function<void()> cancel, ETextViewType)>
        PopupOk = Bind(&IOutGameManager::PopupOnlyOk);
    std::function<bool(EConditionType, std::int32_t value)> CheckSatisfyCondition =
        Bind(&IOutGameManager::CheckSatisfyCondition);
    std::function<void(engine::DateTime visit)> RegisterEventDungeonShopPrevResetTime;
    // Installed by the view.
    std::function<void()> OnResultShopProduct;
    std::function<void()> OnOftenEventDungeon;
};

}
