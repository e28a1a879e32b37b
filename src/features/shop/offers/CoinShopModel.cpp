/*
 * Keeps the common cost state of the coin shops current for their view.
 */
#include "features/shop/offers/CoinShopModel.h"

#include "screens/widgets/WidgetParts.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void CoinShopModel::Read(const IUserHandler& player)
{
    commonCostState = player.User()->GetCommonCostState();
}

void CoinShopModel::OnCurrenciesChanged(const IUserHandler& player)
{
    // Read comes first, so that ForceUpdate draws the new state.
    Read(player);
    CallIfSet(ForceUpdate);
}

}
