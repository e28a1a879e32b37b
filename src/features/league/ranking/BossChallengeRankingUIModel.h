#pragma once

#include "features/league/ranking/LeagueRankingLobby.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "screens/core/ETextViewType.h"
#include "user/records/UserBossChallenge.h"

#include <array>
#include <memory>
#include <optional>
#include <vector>

namespace Tarnwick::UI {

// The table of the player's league, or between two seasons that of the best.
struct BossChallengeRankingUIModel : ScreenModel<UIManager::EUIType::BossChallengeRankingUI>
{
    explicit BossChallengeRankingUIModel(IOutGameManager& lobby);

    void Read(const IUserHandler& player) override;
    // Not while the table is being fetched.
    void TryClose() override;

    std::array<std::shared_ptr<ActorProfileUIModel>, 3> topModels; // of the heroes on the podium
    // None until the server has sent it.
    std::optional<UserBossChallengeLeagueData> userBossChallengeLeagueData;
    std::optional<UserBossChallengeParticipationData> userBossChallengeParticipationData;
    std::vector<UserBossChallengeRankingData> userBossChallengeRankingDatas; // by rank
    std::optional<UserBossChallengeRankingData> userMyBossChallengeRankingData;
    UserBossChallengeRankingData myself; // name and decorations, for who has not fought yet

    std::function<void()> OpenBossChallenge = Bind(&IOutGameManager::TryEnterSubUI, LobbySubUI::BossChallengeMode);
    std::function<void()> OpenBossChallengeRoundRewardPreview =
        Bind(&LeagueRankingLobby::OpenBossChallengeRoundRewardPreview);
    std::function<void(const UserBossChallengeRankingData&)> OpenRankingUserInfo =
        Bind(&LeagueRankingLobby::OpenRankingUserInfo);
    std::function<void()> SearchBossChallengeRanking = Bind(&LeagueRankingLobby::SearchBossChallengeRanking);
    std::function<bool()> IsRankingWhole = Bind(&LeagueRankingLobby::IsRankingWhole);
    std::function<bool()> IsSearchingRanking = Bind(&LeagueRankingLobby::IsSearchingRanking);
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);
    std::function<void(std::string_view title, std::string_view text, std::function<void()> ok,
                       std::function<void()> cancel, ETextViewType)>
        PopupOnlyOk = Bind(&IOutGameManager::PopupOnlyOk);
    // Of the local store.
    std::function<engine::DateTime()> GetBossChallengeLastJoinTime;
    std::function<engine::DateTime()> GetBossChallengeLastSearchTime;

    // Installed by the view.
    std::function<void()> ShowOwnRank;
    std::function<void()> ResultSearchBossChallengeRanking; // the whole league has come
};

}
