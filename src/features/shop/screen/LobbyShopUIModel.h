/*
 * Holds what the shop's screen draws and the lobby calls it can make, so the view and its slots
 * need only this model. The actions are std::function members preset through Bind to features of
 * the lobby, while the last two start empty and wait for the view. ShopLobby opens the screen with
 * this model and, when the offers change, finds the open one again and passes it the player's
 * state. The slots ask it for offers and prices and send their clicks back through it.
 */
#pragma once

#include "features/gacha/boxes/BoxLobby.h"
#include "features/quests/QuestLobby.h"
#include "features/shop/offers/SellingModel.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "lobby/core/CellRedDotData.h"
#include "lobby/core/Interests.h"
#include "lobby/home/figure/FigureLobby.h"
#include "lobby/home/guides/HelpLobby.h"
#include "user/records/UserShop.h"
#include "user/records/UserSubscriptions.h"
#include "user/state/ICheckExpectedIdleReward.h"

namespace Tarnwick::UI {

struct LobbyShopUIModel : ScreenModel<UIManager::EUIType::LobbyShopUI, SellingModel>, IShowsOffers
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    // ShopLobby::RefreshShop calls this on the model of the open shop. After a successful draw of
    // the market the currency has already been updated by then.
    void OnOffersChanged(const IUserHandler& player) override;

    UserShopState UserShop;
    // Must be set before a slot shows a product with an idle reward, since ShopCurrencySlotUI
    // calls it without a null test.
    std::shared_ptr<const ICheckExpectedIdleReward> checkIdleReward;
    // A missing entry means that the buff is not active: the currency slots then hide their
    // subscription tag.
    engine::OrderedMap<EEntryBuffType, EntryBuffState> buffState;
    std::pair<bool, engine::TimeSpan> buffExpiredTime; // until the first subscription ends
    std::string CountryCode;                           // of the login
    ShopSubUI openOrderSubUI = ShopSubUI::None;        // the tab that opens; the view keeps it
    bool Scrolled = false;                             // to the gold

    std::function<std::shared_ptr<GoodsRandomBoxSlotUIModel>(const ShopRandomBoxTable&)> BoxModelOf =
        Bind(&BoxLobby::SlotModelOf);
    std::function<RerollPrice()> GetRerollPrice = Bind(&ShopLobby::GetRerollPrice);
    std::function<void()> TryRerollOpen = Bind(&ShopLobby::TryRerollOpen);
    // With true the order goes out as the player's own; with false it is dropped while an equal
    // one is still pending.
    std::function<void(bool isManual)> TryDailyRefresh = Bind(&ShopLobby::TryDailyRefresh);
    std::function<void()> NoteMarketSeen = Bind(&ShopLobby::NoteMarketSeen);
    std::function<void(EHelpCenter)> TryHelpCenterOpen = Bind(HelpLobby::OpenTopic);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(ERedDotCase, const CellRedDotData&)> RegisterRedDotCell =
        Bind(&IOutGameManager::RegisterRedDotCellData);
    std::function<void(ERedDotCase)> UnRegisterRedDotCell = Bind(&IOutGameManager::UnRegisterRedDotCellData);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySideUI = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(EContentJoinType)> OnContentsJoin = Bind(&QuestLobby::TryContentsJoin);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    std::function<void()> ReadAnew = Bind(&ShopLobby::RefreshShop);
    std::function<std::shared_ptr<const void>()> KeepMainLightOff = Bind(&FigureLobby::KeepMainLightOff);

    // Installed by the view.
    std::function<void()> ForceUpdate;
    // Empty until the view sets it, so the slots go through CallIfSet.
    std::function<void()> ForceRedDotUpdate; // of the tabs
};

}
