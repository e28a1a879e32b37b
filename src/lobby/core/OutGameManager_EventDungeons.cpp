#include "features/stage/dungeons/EventDungeonModeSelectUIModel.h"
#include "features/stage/dungeons/EventStageTooltipPopupUIModel.h"
#include "features/stage/dungeons/LobbyEventDungeonModeUIModel.h"
#include "features/stage/dungeons/shop/LobbyEventDungeonShopUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

OutGameManager::Model OutGameManager::Get_UIModel_LobbyEventDungeonModeUI()
{
    auto model = std::make_shared<UI::LobbyEventDungeonModeUIModel>(*this);
    model->userEventDungeonModeData = User().GetEventDungeonModeData();
    model->userEventDungeonAdsDatas = User().GetEventDungeonAdsData();
    model->userItemKeyData = User().GetKeyItemList();
    model->entryBuffState = User().GetEntryBuffState();
    model->loginCookie = Local().GetLoginCookie();
    model->RegisterUnlockEventDungeon = std::bind_front(&ILocalDB::RegisterUnlockEventDungeon, &Local());
    model->GetEventDungeonShopResetPrevTime = std::bind_front(&ILocalDB::GetEventDungeonShopPrevResetTime, &Local());
    model->RegisterHighlightViewTime = std::bind_front(&ILocalDB::RegisterHighlightViewTime, &Local());
    model->GetHighlightViewTime = std::bind_front(&ILocalDB::GetHighlightViewTime, &Local());
    model->CheckContentsUnlock = [user = &User()](EContentsType type) { return user->CheckContentsUnlock(type); };
    model->PopupToast = Bind(&OutGameManager::PopupToast);
    return model;
}

OutGameManager::Model OutGameManager::Get_UIModel_EventDungeonModeSelectUI(std::int32_t eventDungeonModeID)
{
    auto model = std::make_shared<UI::EventDungeonModeSelectUIModel>(*this);
    model->eventDungeonModeID = eventDungeonModeID;
    model->userEventDungeonModeData = User().GetEventDungeonModeData();
    model->userEventDungeonAdsDatas = User().GetEventDungeonAdsData();
    model->userItemKeyData = User().GetKeyItemList();
    model->goldRushStageData = User().GetGoldRushDungeonStates();
    model->defenseStageData = User().GetDefenceDungeonStates();
    model->candyDropStageData = User().GetCandyDropDungeonStates();
    model->entryBuffStates = User().GetEntryBuffState();
    model->PopupOk = Bind(&OutGameManager::PopupOnlyOk);
    return model;
}

OutGameManager::Model OutGameManager::Get_UIModel_LobbyEventDungeonShopUI()
{
    auto model = std::make_shared<UI::LobbyEventDungeonShopUIModel>(*this);
    model->userEventDungeonModeData = User().GetEventDungeonModeData();
    model->userShopState = User().GetUserShop();
    model->PopupToast = Bind(&OutGameManager::PopupToast);
    model->PopupOk = Bind(&OutGameManager::PopupOnlyOk);
    model->CheckSatisfyCondition = Bind(&OutGameManager::CheckSatisfyCondition);
    model->RegisterEventDungeonShopPrevResetTime =
        std::bind_front(&ILocalDB::RegisterEventDungeonShopPrevResetTime, &Local());
    return model;
}

void OutGameManager::OpenEventDungeonModeSelect(std::int32_t eventDungeonModeID)
{
    OpenUI(EUIType::EventDungeonModeSelectUI, Get_UIModel_EventDungeonModeSelectUI(eventDungeonModeID));
}

void OutGameManager::OpenEventStageTooltipPopup(const CellExtraInfo& cell, const UserDungeonInfo& dungeonInfo)
{
    auto model = std::make_shared<UI::EventStageTooltipPopupUIModel>(*this);
    model->cellPosRatioX = cell.CellPosRatioX;
    model->cellPosRatioY = cell.CellPosRatioY;
    model->cellSizeX = cell.CellSizeWidth;
    model->cellSizeY = cell.CellSizeHeight;
    model->dungeonInfo = dungeonInfo;
    OpenUI(EUIType::EventStageTooltipPopupUI, model);
}

void OutGameManager::UpdateEventDungeonMode()
{
    std::shared_ptr<UI::LobbyEventDungeonShopUIModel> shop;
    if (!TryGetManagedModel(EUIType::LobbyEventDungeonShopUI, shop))
        return;
    shop->userEventDungeonModeData = User().GetEventDungeonModeData();
    if (shop->OnOftenEventDungeon)
        shop->OnOftenEventDungeon();
}

void OutGameManager::RefreshEventDungeonShop()
{
    std::shared_ptr<UI::LobbyEventDungeonShopUIModel> shop;
    if (!TryGetManagedModel(EUIType::LobbyEventDungeonShopUI, shop))
        return;
    shop->userEventDungeonModeData = User().GetEventDungeonModeData();
    shop->userShopState = User().GetUserShop();
    if (shop->OnResultShopProduct)
        shop->OnResultShopProduct();
}

void OutGameManager::RefreshEventDungeonBuffs()
{
    std::shared_ptr<UI::LobbyEventDungeonModeUIModel> modes;
    if (!TryGetManagedModel(EUIType::LobbyEventDungeonModeUI, modes))
        return;
    modes->entryBuffState = User().GetEntryBuffState();
    if (modes->OnResultSubscriptionReward)
        modes->OnResultSubscriptionReward();
}

}
