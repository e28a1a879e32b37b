/*
 * Answers the boss challenge's requests out of what Leagues keeps: joining and sweeping are passed
 * on to it, and its ranking is cut into pages or searched for one player. The table is fetched
 * anew for each request, so two pages asked for one after the other may come from different
 * standings.
 */
#include "net/packets/BossChallengePackets.h"
#include "server/Leagues.h"
#include "server/Operation.h"

#include <algorithm>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;

namespace {

EErrorCode JoinBossChallenge(Turn& turn, const Request::CJoinBossChallengeRequest&, Answer::CJoinBossChallengeResponse&)
{
    Leagues::Join(turn);
    // After Join, so that the standing told already includes what joining changed.
    Leagues::TellStanding(turn);
    return EErrorCode::SUCCESS;
}

EErrorCode SearchRanking(Turn& turn, const Request::CSearchBossChallengeRankingRequest& request,
                         Answer::CSearchBossChallengeRankingResponse& answer)
{
    constexpr std::int64_t PageSize = 50;
    const Leagues::Table table = Leagues::RankingOf(turn);
    // A season of 0 stands for no ranking, and is answered before the page number is looked at.
    if (table.seasonID == 0)
        return EErrorCode::RANKING_NOT_EXISTS_PARTICIPATION_INFO;
    if (request.PageNo < 1)
        return EErrorCode::REQUEST_PARAMETER_ERROR;
    answer.SeasonID = table.seasonID;
    answer.RoundID = table.roundID;
    answer.LeagueUserCount = static_cast<std::int32_t>(table.records.size());
    // Pages count from 1, and both ends are held to the size of the table so that the iterators
    // below stay inside it. Of 120 records, page 3 gives those from 100 up to 120; page 4 begins
    // and ends at 120 and is an empty success.
    const std::int64_t first = std::min((request.PageNo - 1) * PageSize, std::int64_t{answer.LeagueUserCount});
    const std::int64_t last = std::min(first + PageSize, std::int64_t{answer.LeagueUserCount});
    answer.RankingSeasonRecordInfoList.assign(table.records.begin() + first, table.records.begin() + last);
    // Sought in the whole table, not in the page, so the player's own record comes with each page.
    const auto own = std::ranges::find(table.records, turn.player.userID, &Leagues::Record::UserID);
    if (own != table.records.end())
        answer.MyRankingSeasonRecordInfo = *own;
    return EErrorCode::SUCCESS;
}

EErrorCode GetRanker(Turn& turn, const Request::CGetBossChallengeRankerInfoRequest& request,
                     Answer::CGetBossChallengeRankerInfoResponse& answer)
{
    const Leagues::Table table = Leagues::RankingOf(turn);
    const auto ranker = std::ranges::find(table.records, request.TargetUserID, &Leagues::Record::UserID);
    if (ranker == table.records.end())
        return EErrorCode::RANKING_NOT_EXISTS_PARTICIPATION_INFO;
    answer.RankingSeasonRecordInfo = *ranker;
    return EErrorCode::SUCCESS;
}

EErrorCode SweepBossChallenge(Turn& turn, const Request::CSweepBossChallengeStageRequest& request,
                              Answer::CSweepBossChallengeStageResponse& answer)
{
    return Leagues::Sweep(turn, request.StageID, answer.RewardList);
}

}

std::span<const Operation> BossChallengeOperations()
{
    static constexpr Operation operations[] = {
        On<&JoinBossChallenge>(),
        On<&SearchRanking>(),
        On<&GetRanker>(),
        On<&SweepBossChallenge>({GS2CPacket::NotifyMoneyInfo}),
    };
    return operations;
}

}
