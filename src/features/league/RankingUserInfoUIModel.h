/*
 * Holds what the popup about another player shows: his ranking entry and a model for his figure.
 */
#pragma once

#include "lobby/core/ScreenModel.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "user/records/UserBossChallenge.h"

#include <memory>

namespace Tarnwick::UI {

// Another player of the league, and what he fights with.
struct RankingUserInfoUIModel : ScreenModel<UIManager::EUIType::RankingUserInfoUI>
{
    explicit RankingUserInfoUIModel(IOutGameManager& lobby)
        : ScreenModel(lobby), actorProfileUIModel(std::make_shared<ActorProfileUIModel>(lobby))
    {
    }

    std::shared_ptr<ActorProfileUIModel> actorProfileUIModel;
    // Held by value and not optional, so it has to be filled before the popup opens.
    UserBossChallengeRankingData userBossChallengeRankingData;
};

}
