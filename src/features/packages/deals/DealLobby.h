#pragma once

#include "features/packages/deals/HotDeal.h"
#include "lobby/core/LobbyFeature.h"

#include <vector>

namespace Tarnwick {

// Offers that the server makes a player for some hours.
class DealLobby final : public LobbyFeature
{
public:
    explicit DealLobby(OutGameManager& lobby);

    // Those that can be bought now, in their order.
    std::vector<HotDeal> GetHotDeals() const;
    // Opens nothing when there is none.
    void OnOpenShopHotDeal(const HotDealPopupParams& params);
    // A new deal has its own popup, also at a later start, until the player has seen it.
    void AnnounceHotDeal(std::int32_t shopID);
    void OnExperiencePeriodShop(std::int32_t shopID);

    // Told by DealMaster.
    void AlertShopHotDeal(const std::vector<std::int32_t>& shopIDs);
    // One has come or ended: the screens that count them are drawn anew.
    void RefreshHotDeals();
};

}
