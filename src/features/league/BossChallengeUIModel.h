/*
 * Carries data and actions between the league's main screen and the rest of the lobby. The
 * optional records hold what the server has sent about the player's standing, the round and the
 * ranking. The bound functions lead out to the lobby and its features, and the unbound ones
 * further down lead back into the view. JoinBossChallenge, for example, goes through LeagueLobby
 * to LeagueMaster, which sends the order. The notice that follows makes LeagueLobby refresh
 * OnOftenBossChallengeparticipation, so the view learns of the new standing through that callback
 * and not through a return value.
 */
#pragma once

#include "features/league/LeagueLobby.h"
#include "features/league/ranking/LeagueRankingLobby.h"
#include "features/stage/select/StageSelectLobby.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "screens/core/CellContentsData.h"
#include "screens/core/ETextViewType.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserAccount.h"
#include "user/records/UserBossChallenge.h"

#include <memory>
#include <optional>
#include <vector>

namespace Tarnwick {
struct UserItemKeyData;
}

namespace Tarnwick::UI {

// The main screen of the league.
struct BossChallengeUIModel : ScreenModel<UIManager::EUIType::BossChallengeUI>, IShowsCurrencies
{
    // The boss's figure has a model of its own. It is made here on the same lobby, so the pointer
    // is set from the start.
    explicit BossChallengeUIModel(IOutGameManager& lobby)
        : ScreenModel(lobby), actorProfileUIModel(std::make_shared<ActorProfileUIModel>(lobby))
    {
    }

    void Read(const IUserHandler& player) override;
    void OnCurrenciesChanged(const IUserHandler& player) override;
    void TryClose() override;

    std::shared_ptr<ActorProfileUIModel> actorProfileUIModel; // of the boss
    CommonCostState commonCostState;
    // Shared and const: the screen can look at the keys but cannot change them through this
    // pointer.
    std::shared_ptr<const HeldRecords<std::int32_t, UserItemKeyData>> userItemKeyData; // live
    // None until the server has sent it.
    std::optional<UserBossChallengeParticipationData> userBossChallengeParticipation;
    std::optional<std::vector<UserBossChallengeRankingData>> userBossChallengeRanker; // the best
    // Test it before use: a player without a record for the round is a normal case, as it is for
    // the standing above.
    std::optional<UserBossChallengeRoundRecordData> userBossChallengeRoundRecord;
    // From the ranking, if the player has looked at it.
    std::optional<std::vector<UserBossChallengeRankingData>> userBossChallengeRankingList;
    // The player's own entry, kept apart from the list because the search answer brings it
    // separately.
    std::optional<UserBossChallengeRankingData> userMyBossChallengeRankingData;

    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(EContentsType)> RunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    // Only sends the order and returns. The answer comes later, and a refusal is shown as a toast
    // by LeagueMaster.
    std::function<void()> JoinBossChallenge = Bind(&LeagueLobby::TryJoinBossChallenge);
    std::function<void(const UserDungeonInfo&)> OpenStageInfo = Bind(&StageSelectLobby::OpenStageInfoUI);
    std::function<void()> OpenBossChallengeQuickRaid = Bind(&LeagueLobby::OpenBossChallengeQuickRaid);
    std::function<void(std::function<void()> close)> OpenBossChallengeSeasonAlert =
        Bind(&LeagueLobby::OpenBossChallengeSeasonAlert);
    std::function<void(std::function<void()> close)> OpenBossChallengeTierPromotion =
        Bind(&LeagueLobby::OpenBossChallengeTierPromotion);
    // The target screen is fixed in the binding, so the view calls it without arguments. The
    // ranking below works the same way.
    std::function<void()> OpenBossChallengeShop = Bind(&IOutGameManager::TryEnterSubUI, LobbySubUI::BossChallengeShop);
    std::function<void()> OpenBossChallengeRanking =
        Bind(&IOutGameManager::TryEnterSubUI, LobbySubUI::BossChallengeRanking);
    std::function<void()> OpenBossChallengeSeasonRewardPreview =
        Bind(&LeagueRankingLobby::OpenBossChallengeSeasonRewardPreview);
    std::function<void()> OpenBossChallengeRoundRewardPreview =
        Bind(&LeagueRankingLobby::OpenBossChallengeRoundRewardPreview);
    std::function<void(const UserBossChallengeRankingData&)> OpenRankingUserInfo =
        Bind(&LeagueRankingLobby::OpenRankingUserInfo);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);
    std::function<void(std::string_view title, std::string_view text, std::function<void()> ok,
                       std::function<void()> cancel, ETextViewType)>
        PopupOnlyOk = Bind(&IOutGameManager::PopupOnlyOk);
    // Of the local store.
    std::function<engine::DateTime()> GetBossChallengeLastJoinTime;
    // Like its neighbours it has no binding here and starts empty. It must be filled before the
    // view calls it, since calling an empty std::function throws.
    std::function<engine::DateTime()> GetBossChallengeLastSearchTime;
    std::function<std::int32_t()> GetBossChallengeGuideComplete;
    std::function<void(std::int32_t step)> RegisterBossChallengeGuideComplete;

    // Installed by the view.
    std::function<void()> OnOftenBossChallengeparticipation;
    // LeagueLobby refreshes this one when a notice about the round record arrives.
    std::function<void()> OnOftenBossChallengeRoundRecord;
    // Called after a successful quick raid, once the rewards have been handed to the lobby and the
    // quick raid popup has had its own refresh.
    std::function<void()> ResultSweepBossChallenge;
    std::function<void()> UpdateCallCommonState;
    std::function<void()> OnLeave; // for home
};

}
