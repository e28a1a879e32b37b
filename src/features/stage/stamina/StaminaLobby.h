#pragma once

#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

class StaminaLobby final : public LobbyFeature
{
public:
    explicit StaminaLobby(OutGameManager& lobby);

    // For a cost that the player lacks: opens the popup, or tells him that today's charges are used up.
    void OfferStamina();
    void TryStaminaByGem();
    void TryStaminaByAds();
    void ResponseChargeStamina();
};

}
