#pragma once

#include "features/gacha/probability/ProbabilityParam.h"
#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

// The chances of everything random, and the wish lists of boxes.
class ProbabilityLobby final : public LobbyFeature
{
public:
    explicit ProbabilityLobby(OutGameManager& lobby);

    void ShowChances(UI::Probability::Param source);
    void TryViewBoxProbability(std::int32_t boxID);
    // With wishes that are not saved yet.
    void PreviewWishes(std::int32_t boxID, const std::vector<RandomBoxPickData>& wishes);
    void ShowPackage(const ItemPackageTable& package);

    void TryEnterWishUI(std::int32_t boxID);
    void TryUpdatePickRandomBox(std::int32_t boxID, const std::vector<RandomBoxPickData>& wishes);
    void ResultPickRandomResponse();
};

}
