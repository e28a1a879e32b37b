#pragma once

#include "lobby/core/LobbyFeature.h"

#include <cstdint>

namespace Tarnwick {

struct UserBossChallengeRankingData;

// The players of the league beside each other, what they fight with, and what their places earn.
class LeagueRankingLobby final : public LobbyFeature
{
public:
    explicit LeagueRankingLobby(OutGameManager& lobby);

    void OpenBossChallengeRoundRewardPreview();
    void OpenBossChallengeSeasonRewardPreview();
    void OpenRankingUserInfo(const UserBossChallengeRankingData& entry);

    // Asks for the whole league, if the player is in one, and if that is not under way already.
    void SearchBossChallengeRanking();
    // False also when a page was refused: the next search begins from the first one.
    bool IsRankingWhole() const { return m_hasSearched && m_missingPages == 0; }
    bool IsSearchingRanking() const;
    // Another page has come.
    void ResultSearchBossChallengeRanking();

private:
    std::int32_t PagesOfLeague() const;
    void TrySearchBossChallengeRanking(std::int32_t startPage, std::int32_t endPage);

    bool m_hasSearched = false;
    std::int32_t m_missingPages = 0; // of the last search
};

}
