/*
 * Opens the league's screens, passes their requests on to the master and brings the master's news
 * back to them.
 */
#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

#include <functional>

namespace Tarnwick {

// The upper methods are called from the screens, the lower three by LeagueMaster when the server
// has sent something.
class LeagueLobby final : public LobbyFeature
{
public:
    explicit LeagueLobby(OutGameManager& lobby);

    void TryJoinBossChallenge();
    void OpenBossChallengeQuickRaid();
    void TryBossChallengeQuickRaid(std::int32_t dungeonID);
    // Each calls the action when the player has closed it.
    void OpenBossChallengeSeasonAlert(const std::function<void()>& closeCallback);
    void OpenBossChallengeTierPromotion(const std::function<void()>& closeCallback);

    void UpdateBossChallengeParticipation();
    void UpdateBossChallengeRoundRecord();
    void ResultSweepBossChallenge(const PureItemList& rewards);
};

}
