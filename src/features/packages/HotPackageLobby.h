#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

struct ShopTable;

namespace Tarnwick {

enum class ECalendarPeriodType : std::int32_t;

// The shop's packages of the day, the week and the month, and the points that they give. Buying is PurchaseLobby's.
class HotPackageLobby final : public LobbyFeature
{
public:
    explicit HotPackageLobby(OutGameManager& lobby);

    // None leads to those of the day.
    void TryOpenShopHotDealPackage(ECalendarPeriodType period);
    // Says what opens a locked one.
    void NoticeLockPackage(const ShopTable& shop);
    // Claims all steps that the points have reached.
    void TryRewardShopPackageProgress();
    void ResultShopPackageProgressReward(const PureItemList& rewards);
};

}
