#pragma once

#include "lobby/core/LobbyFeature.h"
#include "net/orders/OrderActions.h"
#include "resources/items/PureItemData.h"

namespace Tarnwick {

class IdleLobby final : public LobbyFeature
{
public:
    explicit IdleLobby(OutGameManager& lobby);

    // Both ask the server for the expected rewards; the answer opens the popup, or refreshes it.
    void OnEnterStageIdle();
    void OnRefreshStageIdle();
    void OnGetStageIdle();
    void OnOpenStageIdleRapid();
    void OnGetStageIdleRapidAds();
    void OnGetStageIdleRapidConsume();

    void RefreshStageIdle(bool isOpenCase, const PureItemList& expectedRewards);
    void ResultStageIdle(EStageIdleAction actionType, const PureItemList& resultItems);
};

}
