/*
 * Holds what the hot package screen knows of the player and the actions it can ask for. Read
 * copies the login country, purchases and points into plain fields, and the view calls the lobby
 * only through the bound functions, so it needs no lobby class itself. News of the offers comes
 * back through RefreshHotDealPackage.
 */
#pragma once

#include "features/packages/HotPackageLobby.h"
#include "features/quests/QuestLobby.h"
#include "features/shop/PurchaseLobby.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"
#include "user/convert/EnumConvert.h"
#include "user/records/UserQuests.h"
#include "user/records/UserShop.h"

struct PointTable;

namespace Tarnwick::UI {

struct LobbyHotDealPackageUIModel : ScreenModel<UIManager::EUIType::LobbyHotDealPackageUI>, IShowsOffers
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override;
    // Closing means going to the stage screen of the lobby, not just taking this one away.
    void TryClose() override { GoToLobbyStage(); }

    // Set it before the screen opens, because the view looks at it only then. None leads to the
    // daily tab.
    ECalendarPeriodType initTargetPeriod = ECalendarPeriodType::None; // the tab that opens
    std::string countryCode;                                          // of the login
    // A copy from the last Read. Its counts may belong to a period that is over, so compare them
    // with the set time of their period first.
    UserPackageShopState PackageShopState;
    const PointTable* Point = nullptr; // what the packages give besides; null when the tables lack it
    UserPointStepData PointStep;

    std::function<OfferPrice(const ShopProductTable&, engine::DateTime lastAdTime)> PriceOf =
        Bind(&PurchaseLobby::PriceOf);
    std::function<void(std::int32_t shopID)> TryShopProudct = Bind(&PurchaseLobby::TryShopProduct);
    std::function<void(const ShopTable&)> NoticeLockPackage = Bind(&HotPackageLobby::NoticeLockPackage);
    std::function<void()> TryRewardShopPackageProgress = Bind(&HotPackageLobby::TryRewardShopPackageProgress);
    std::function<bool(EConditionType, std::int32_t value)> CheckSatisfyCondition =
        Bind(&IOutGameManager::CheckSatisfyCondition);
    std::function<void(std::string_view key)> PopupToast = Bind(&IOutGameManager::PopupToastLocal);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void()> GoToLobbyStage = Bind(&IOutGameManager::TryEnterSubUI, LobbySubUI::Stage);
    std::function<void()> OnRunExperienceContents =
        Bind(&IOutGameManager::RunExperienceContents, EContentsType::ShopPackageTable);
    std::function<void()> OnRunContentsJoin = Bind(&QuestLobby::RunContentsJoin, EContentJoinType::Package);
    std::function<void()> OnContentsJoin = Bind(&QuestLobby::TryContentsJoin, EContentJoinType::Package);

    // Empty until the view opens, hence the call through CallIfSet.
    std::function<void()> RefreshHotDealPackage; // installed by the view
};

}
