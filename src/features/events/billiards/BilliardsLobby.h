#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

#include <cstdint>

namespace Tarnwick {

// An event in which a ball knocks monsters about; the server pays for the score.
class BilliardsLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    void PlayBilliardsRewardRequest(std::int32_t eventID, std::int32_t score); // asked by the model
    void ResultBilliardsReward(bool isPaid, const PureItemList& rewards);      // told by BilliardsMaster

private:
    void CallbackResultReward();
};

}
