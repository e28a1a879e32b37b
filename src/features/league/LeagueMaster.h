#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

// The notices of the league come before the answer that they belong to.
class LeagueMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // Asks for the player's standing, and takes him into the running round.
    void TryJoinBossChallenge();
    void TryBossChallengeQuickRaid(std::int32_t dungeonID);
    // The first page takes the place of all that were received before.
    void TrySearchBossChallengeRanking(std::int32_t pageNo, bool isFirstPage);
    bool IsSearchingRanking() const;
    void TryBossChallengeRankerInfo(std::int64_t userID);

    void OftenBossChallengeParticipation(const Result<Listen::CUserOftenBossChallengeParticipation>& result) override;
    void OftenBossChallengeRoundRecord(const Result<Listen::CUserOftenBossChallengeRoundRecord>& result) override;
    void JoinBossChallengeResponse(const Result<Listen::CJoinBossChallengeResponse>& result) override;
    void SweepBossChallengeResponse(const Result<Listen::CSweepBossChallengeResponse>& result) override;
    void SearchBossChallengeRankingResponse(const Result<Listen::CSearchBossChallengeRankingResponse>& result) override;
    void GetBossChallengeRankerInfoResponse(const Result<Listen::CGetBossChallengeRankerInfoResponse>& result) override;
};

}
