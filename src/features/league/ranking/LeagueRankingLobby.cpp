/*
 * Registers the screens around the boss challenge ranking, opens them, and runs the search for the
 * league's pages. A search works out how many pages the league has, notes that number as missing
 * and asks for each page. Each result counts the number down, and the count decides how much of
 * the open ranking screen is refreshed.
 */
#include "features/league/ranking/LeagueRankingLobby.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/league/LeagueMaster.h"
#include "features/league/ranking/BossChallengeRankingUIModel.h"
#include "features/league/ranking/RankingUserInfoUIModel.h"
#include "features/league/ranking/RewardPreviewModels.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "lobby/core/OutGameManager.h"
#include "user/rules/BossChallengeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::BossChallengeRankingUIModel;
using UI::BossChallengeRoundRewardPreviewUIModel;
using UI::BossChallengeSeasonRewardPreviewUIModel;
using UI::RankingUserInfoUIModel;

LeagueRankingLobby::LeagueRankingLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<BossChallengeRankingUIModel>();
    lobby.AddScreen<BossChallengeRoundRewardPreviewUIModel>();
    lobby.AddScreen<BossChallengeSeasonRewardPreviewUIModel>();
    lobby.AddScreen<RankingUserInfoUIModel>();
}

void LeagueRankingLobby::OpenBossChallengeRoundRewardPreview()
{
    Lobby().OpenUI(BossChallengeRoundRewardPreviewUIModel::Screen);
}

void LeagueRankingLobby::OpenBossChallengeSeasonRewardPreview()
{
    Lobby().OpenUI(BossChallengeSeasonRewardPreviewUIModel::Screen);
}

void LeagueRankingLobby::OpenRankingUserInfo(const UserBossChallengeRankingData& entry)
{
    // The entry is copied into the new model, so the caller's reference need not outlive this
    // call.
    const auto model = Lobby().NewModel<RankingUserInfoUIModel>();
    model->userBossChallengeRankingData = entry;
    Lobby().OpenUI(model->UIType(), model);
}

bool LeagueRankingLobby::IsSearchingRanking() const
{
    return Master<LeagueMaster>().IsSearchingRanking();
}

void LeagueRankingLobby::SearchBossChallengeRanking()
{
    if (IsSearchingRanking())
        return;
    if (const std::int32_t pages = PagesOfLeague(); pages > 0)
        TrySearchBossChallengeRanking(1, pages);
}

// 0 when there is nothing to ask for.
std::int32_t LeagueRankingLobby::PagesOfLeague() const
{
    constexpr std::int32_t PageSize = 50;
    constexpr std::int32_t UsualPages = 4; // of a league without a size
    // Asked first, because the steps below need a running round and would answer 0 between two
    // seasons, when the ranking of the best is still to be fetched.
    if (BossChallengeHelper::CheckNextSeasonPedning())
        return UsualPages;
    const BossChallengeModeTable* round = nullptr;
    if (!Design().TryFindBossChallengeNowSeasonRound(round)) {
        engine::Log::Information("시즌 진행 중이 아닙니다.");
        return 0;
    }
    const auto standing = User().GetBossChallengeParticipation();
    if (!standing) {
        engine::Log::Information("참가 정보가 없습니다.");
        return 0;
    }
    const BossChallengeTierTable* tier = nullptr;
    if (!Design().TryFindBossChallengeTier(round->ID, standing->TierID, tier)) {
        engine::Log::Error(engine::Format("{0}, {1}가 유효하지 않습니다.", round->ID, standing->TierID));
        return 0;
    }
    // Rounded up, so a last page that is partly filled is asked for too: 100 players give 149 / 50
    // = 2 pages, 101 give 150 / 50 = 3.
    return tier->groupUserCount > 0 ? (tier->groupUserCount + PageSize - 1) / PageSize : UsualPages;
}

void LeagueRankingLobby::TrySearchBossChallengeRanking(std::int32_t startPage, std::int32_t endPage)
{
    m_hasSearched = true;
    // Set before the first request goes out, so that each answer counts down from the full number.
    // Pages 1 to 4 give 4.
    m_missingPages = endPage - startPage + 1;
    // The flag is true for the first page of the search and false for those after it.
    for (std::int32_t page = startPage; page <= endPage; ++page)
        Master<LeagueMaster>().TrySearchBossChallengeRanking(page, page == startPage);
}

void LeagueRankingLobby::ResultSearchBossChallengeRanking()
{
    --m_missingPages;
    // A full redraw waits for the last page; until then the own row alone is brought up to date,
    // which spares rebuilding the list for each page.
    Lobby().Refresh(IsRankingWhole() ? &BossChallengeRankingUIModel::ResultSearchBossChallengeRanking
                                     : &BossChallengeRankingUIModel::ShowOwnRank);
}

}
