#pragma once

#include "features/quests/QuestLobby.h"
#include "features/shop/PurchaseLobby.h"
#include "features/shop/screen/ShopLobby.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "lobby/core/CellRedDotData.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/guides/HelpLobby.h"
#include "lobby/widgets/items/ItemClicks.h"
#include "user/records/UserShop.h"
#include "user/records/UserSubscriptions.h"
#include "user/state/ICheckExpectedIdleReward.h"

namespace Tarnwick::UI {

struct LobbyShopUIModel : ScreenModel<UIManager::EUIType::LobbyShopUI>, IShowsOffers
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override;

    UserShopState UserShop;
    std::shared_ptr<const ICheckExpectedIdleReward> checkIdleReward;
    engine::OrderedMap<EEntryBuffType, EntryBuffState> buffState;
    std::pair<bool, engine::TimeSpan> buffExpiredTime; // until the first subscription ends
    std::string CountryCode;                           // of the login
    ShopSubUI openOrderSubUI = ShopSubUI::None;        // the tab that opens; the view keeps it
    bool Scrolled = false;                             // to the gold

    std::function<std::shared_ptr<ITargetShopProductDetail>(const ShopTable&)> OfferOf = Bind(&ShopLobby::OfferOf);
    std::function<OfferPrice(const ShopProductTable&, engine::DateTime lastAdTime)> PriceOf =
        Bind(&PurchaseLobby::PriceOf);
    std::function<void(std::int32_t shopID)> TryShopProduct = Bind(&PurchaseLobby::TryShopProduct);
    std::function<void(std::int32_t shopID)> OpenPurchaseCurrencyUI = Bind(&ShopLobby::OpenPurchaseCurrencyUI);
    std::function<void()> TryRerollOpen = Bind(&ShopLobby::TryRerollOpen);
    std::function<void(bool isManual)> TryDailyRefresh = Bind(&ShopLobby::TryDailyRefresh);
    std::function<void()> NoteMarketSeen = Bind(&ShopLobby::NoteMarketSeen);
    std::function<bool(EConditionType, std::int32_t value)> CheckSatisfyCondition =
        Bind(&IOutGameManager::CheckSatisfyCondition);
    std::function<void(EHelpCenter)> TryHelpCenterOpen = Bind(HelpLobby::OpenTopic);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(ERedDotCase, const CellRedDotData&)> RegisterRedDotCell =
        Bind(&IOutGameManager::RegisterRedDotCellData);
    std::function<void(ERedDotCase)> UnRegisterRedDotCell = Bind(&IOutGameManager::UnRegisterRedDotCellData);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySideUI = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(EContentJoinType)> OnContentsJoin = Bind(&QuestLobby::TryContentsJoin);
    std::function<void(std::string_view feature, std::string_view place)> TellNotBuilt =
        Bind(&IOutGameManager::TellNotBuilt);
    std::function<void()> ReadAnew = Bind(&ShopLobby::RefreshShop);

    // Installed by the view.
    std::function<void()> ForceUpdate;
    std::function<void()> ForceRedDotUpdate; // of the tabs
};

}
