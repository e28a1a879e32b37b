#pragma once

#include "lobby/core/ScreenModel.h"
#include "user/records/UserBossChallenge.h"

#include <optional>

namespace Tarnwick {
struct CellClickData;
}

namespace Tarnwick::UI {

// What the two popups have in common that tell what the league pays.
struct RewardPreviewModel : ScreenModelBase
{
    using ScreenModelBase::ScreenModelBase;

    void Read(const IUserHandler& player) override;

    std::optional<UserBossChallengeParticipationData> userBossChallengeParticipationData;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
};

// By rank, at the end of the round.
struct BossChallengeRoundRewardPreviewUIModel
    : ScreenModel<UIManager::EUIType::BossChallengeRoundRewardPreviewUI, RewardPreviewModel>
{
    using ScreenModel::ScreenModel;
};

// By tier, at the end of the season.
struct BossChallengeSeasonRewardPreviewUIModel
    : ScreenModel<UIManager::EUIType::BossChallengeSeasonRewardPreviewUI, RewardPreviewModel>
{
    using ScreenModel::ScreenModel;
};

}
