/*
 * Sends the league's orders to the server and handles what comes back. Answers arrive later in the
 * response methods: a refusal becomes a toast, and a success is written to the user's records or
 * passed to the lobby. The lobby feature can be absent when a message arrives, so each use of it
 * is tested for null. Records are written before the lobby is told, because the views read them
 * when they refresh.
 */
#include "features/league/LeagueMaster.h"

#include "features/league/LeagueLobby.h"
#include "features/league/ranking/LeagueRankingLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/BossChallengeOrders.h"
#include "net/orders/BossChallengeResults.h"
#include "net/packets/EErrorCode.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

using namespace Network::OrderSend;

// No press asks for it: the league's screen keeps the standing fresh.
void LeagueMaster::TryJoinBossChallenge()
{
    Master().ShotOrder(std::make_shared<CJoinBossChallengeRequest>());
}

void LeagueMaster::TryBossChallengeQuickRaid(std::int32_t dungeonID)
{
    // Sent as the player's own action through ShotByPlayer, unlike joining and searching, which go
    // straight to the master.
    auto order = std::make_shared<CSweepBossChallengeRequest>();
    order->DungeonID = dungeonID;
    ShotByPlayer(std::move(order));
}

// The old list is cleared when the first page is asked for, not when it arrives. Until the answer
// comes the list is therefore empty, and pages after the first leave what is there in place.
void LeagueMaster::TrySearchBossChallengeRanking(std::int32_t pageNo, bool isFirstPage)
{
    if (isFirstPage)
        UserWriter().ClearBossChallengeRankingList();
    auto order = std::make_shared<CSearchBossChallengeRankingRequest>();
    order->PageNo = pageNo;
    Master().ShotOrder(std::move(order));
}

// Lets a caller avoid asking for a page while an earlier search is still under way.
bool LeagueMaster::IsSearchingRanking() const
{
    return Master().HasOrder(Network::EOrderID::SearchBossChallengeRankingRequest);
}

void LeagueMaster::TryBossChallengeRankerInfo(std::int64_t userID)
{
    auto order = std::make_shared<CGetBossChallengeRankerInfoRequest>();
    order->UserID = userID;
    ShotByPlayer(std::move(order));
}

// The notice's content is not used here. It only causes the screen to be refreshed.
void LeagueMaster::OftenBossChallengeParticipation(const Result<Listen::CUserOftenBossChallengeParticipation>&)
{
    if (auto* lobby = Lobby<LeagueLobby>())
        lobby->UpdateBossChallengeParticipation();
}

void LeagueMaster::OftenBossChallengeRoundRecord(const Result<Listen::CUserOftenBossChallengeRoundRecord>&)
{
    // No lobby means no league screen to refresh, so the notice ends here.
    if (auto* lobby = Lobby<LeagueLobby>())
        lobby->UpdateBossChallengeRoundRecord();
}

// The standing itself came with a notice.
void LeagueMaster::JoinBossChallengeResponse(const Result<Listen::CJoinBossChallengeResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
}

// Only a success reaches the lobby, so the rewards are never shown for a refused raid.
void LeagueMaster::SweepBossChallengeResponse(const Result<Listen::CSweepBossChallengeResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (auto* lobby = Lobby<LeagueLobby>())
        lobby->ResultSweepBossChallenge(result->RewardList);
}

void LeagueMaster::SearchBossChallengeRankingResponse(const Result<Listen::CSearchBossChallengeRankingResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ErrorCode);
    // Set only after a success, so a refused search does not count as the last one.
    Local().RegisterBossChallengeLastSearchTime(DateTimeHelper::Now());
    // The league data is optional in the answer. When it is missing, the record stays as it was.
    if (result->UserBossChallengeLeagueData)
        UserWriter().UpdateBossChallengeLeague(*result->UserBossChallengeLeagueData);
    UserWriter().UpdateBossChallengeRankingList(result->UserBossChallengeRankingData);
    UserWriter().UpdateBossChallengeMyRanking(result->MyBossChallengeRankingData);
    // Comes last, so that the ranking screen finds the new page and the player's own entry already
    // in the records.
    if (auto* lobby = Lobby<LeagueRankingLobby>())
        lobby->ResultSearchBossChallengeRanking();
}

// Only a refusal has an effect here. A success needs nothing more from this method.
void LeagueMaster::GetBossChallengeRankerInfoResponse(const Result<Listen::CGetBossChallengeRankerInfoResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
}

}
