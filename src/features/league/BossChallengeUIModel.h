#pragma once

#include "lobby/core/ScreenModel.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "user/records/UserAccount.h"
#include "user/records/UserBossChallenge.h"

#include <memory>
#include <optional>
#include <vector>

namespace Tarnwick::UI {

// The main screen of the league.
struct BossChallengeUIModel : ScreenModel<UIManager::EUIType::BossChallengeUI>
{
    explicit BossChallengeUIModel(IOutGameManager& lobby)
        : ScreenModel(lobby), actorProfileUIModel(std::make_shared<ActorProfileUIModel>(lobby))
    {
    }

    void Read(const IUserHandler& player) override;

    std::shared_ptr<ActorProfileUIModel> actorProfileUIModel; // of the boss
    CommonCostState commonCostState;
    // None until the server has sent it.
    std::optional<UserBossChallengeParticipationData> userBossChallengeParticipation;
    std::optional<std::vector<UserBossChallengeRankingData>> userBossChallengeRanker; // the best
    std::optional<UserBossChallengeRoundRecordData> userBossChallengeRoundRecord;
};

}
