#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

namespace Tarnwick {

class StoreLobby final : public LobbyFeature
{
public:
    explicit StoreLobby(OutGameManager& lobby);

    // Each time the stage screen opens: asks for goods that were paid for and have not come.
    void TryRestoreStoreIAP();
    // Nothing new is sold before those have come. Leads to the stage screen.
    void MoveToIAP_Restore();

    // The reward that every player who has paid once can claim.
    void OnOpenFirstPurchase();
    void TryFirstIAPReward();
    void ResultFirstIAPReward(const PureItemList& rewards);
};

}
