#pragma once

#include "gamedesign/tables/EConditionType.h"
#include "lobby/core/ETextViewType.h"
#include "lobby/core/IUIModelBase.h"
#include "lobby/core/LobbySides.h"
#include "lobby/core/LobbySubUI.h"
#include "lobby/core/UIManager.h"
#include "user/records/UserEvents.h"
#include "user/records/UserShop.h"

#include <functional>
#include <memory>

namespace Tarnwick {
class IOutGameManager;
struct CellClickData;
struct TargetShopProductDetail;
}

namespace Tarnwick::UI {

// The shop that takes the coins of the event dungeons.
struct LobbyEventDungeonShopUIModel : IUIModelBase
{
    explicit LobbyEventDungeonShopUIModel(IOutGameManager& manager);

    void TryClose() const { TryEnterSubUI(LobbySubUI::EventDungeonMode); }

    UserEventDungeonModeData userEventDungeonModeData; // these two as of the last refresh
    UserShopState userShopState;

    std::function<void(UIManager::EUIType)> OnCloseImmediately;
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide;
    std::function<void(LobbySubUI)> TryEnterSubUI;
    std::function<void(std::int32_t shopID)> TryShopProduct;
    std::function<void(const std::shared_ptr<TargetShopProductDetail>&, std::int32_t sortingOrder)>
        OpenShopProductDetail;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
    std::function<void()> NoticeAfterResetTime;
    std::function<void(std::string_view text)> PopupToast;
    std::function<void(std::string_view title, std::string_view text, std::function<void()> ok,
                       std::function<void()> cancel, ETextViewType)>
        PopupOk;
    std::function<bool(EConditionType, std::int32_t value)> CheckSatisfyCondition;
    std::function<void(engine::DateTime visit)> RegisterEventDungeonShopPrevResetTime;
    // Installed by the view.
    std::function<void()> OnResultShopProduct;
    std::function<void()> OnOftenEventDungeon;
};

}
