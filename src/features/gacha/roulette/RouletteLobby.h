#pragma once

#include "lobby/core/LobbyFeature.h"
#include "net/packets/EventRecords.h"
#include "resources/items/PureItemData.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace Tarnwick {

namespace Network::OrderListen {
struct CSpinRouletteResponse;
}

// The wheel that gives a few spins a day.
class RouletteLobby final : public LobbyFeature
{
public:
    explicit RouletteLobby(OutGameManager& lobby);

    // Whether a spin is ready: the red dot of its button on the home screen.
    bool CheckAbleNormalRoulette() const;
    bool CheckNormalRouletteRunning() const;

    void SpinRouletteRequest(std::int32_t eventID, Shared::ERouletteSpinType type);
    void ResultRoulette(const std::shared_ptr<const Network::OrderListen::CSpinRouletteResponse>& result);
    void ResultRouletteReward(const PureItemList& rewards, std::function<void()> close);
    void TryViewRouletteProbability(std::int32_t rouletteID);
};

}
