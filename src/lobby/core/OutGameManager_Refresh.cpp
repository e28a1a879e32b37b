#include "features/inventory/GoodsInventoryUIModel.h"
#include "lobby/core/Interests.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/rewards/MultipleOpenResultUIModel.h"
#include "modes/IGameMasterHandler.h"
#include "user/rules/AccountLevel.h"
#include "user/rules/CoreHelper.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

void OutGameManager::UpdateAccountExp()
{
    TellOpen(&IShowsCurrencies::OnCurrenciesChanged);
}

void OutGameManager::UpdateStamina()
{
    TellOpen(&IShowsCurrencies::OnCurrenciesChanged);
    UpdateLobbyStageStamina();
}

void OutGameManager::UpdateCurrency()
{
    TellOpen(&IShowsCurrencies::OnCurrenciesChanged);
    UpdateStackItems();
}

void OutGameManager::UpdateStackItems()
{
    for (const ERedDotCase tab : {ERedDotCase::BottomShop, ERedDotCase::BottomEquip, ERedDotCase::BottomCore})
        RefreshRedDotCase(tab);
}

void OutGameManager::UpdateQuestUI()
{
    TellOpen(&IShowsQuests::OnQuestsChanged);
    RefreshBottomUIRedDot();
}

void OutGameManager::CheckCoreFirstUnlock()
{
    CoreHelper::RegisterReachedCores(UserHandler());
}

void OutGameManager::UpdateGoodsInventoryState()
{
    Refresh(&UI::GoodsInventoryUIModel::ForceUpdate);
}

bool OutGameManager::TryGetUserAccountExp(std::int64_t totalExp, AccountExpState& state) const
{
    state = AccountExpOf(totalExp);
    return state.NowLevel != -1;
}

void OutGameManager::TryChangeNetStateUIVisible(bool visible)
{
    Master().ChangeNetStateUIVisible(visible);
}

// While many draws are being shown, their popup decides whether the overlay may cover it.
void OutGameManager::OnNetStateUIOpen(bool isOpen)
{
    std::shared_ptr<UI::MultipleOpenResultUIModel> result;
    if (isOpen && TryGetManagedModel(EUIType::MultipleOpenResultUI, result) && result->NetStateUICondition)
        TryChangeNetStateUIVisible(result->NetStateUICondition());
}

}
