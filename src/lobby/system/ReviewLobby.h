#pragma once

#include "lobby/core/LobbyFeature.h"

#include <memory>

namespace Tarnwick {

class ReviewManager;

// The question for a rating, and the store's own form.
class ReviewLobby final : public LobbyFeature
{
public:
    explicit ReviewLobby(OutGameManager& lobby);

    void OnOpenReview();
    void OnRate();

private:
    std::shared_ptr<ReviewManager> AndroidReview; // made at its first use
};

}
