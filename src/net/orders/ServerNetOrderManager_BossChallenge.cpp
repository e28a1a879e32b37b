/*
 * Registers handlers that turn boss challenge packets into order results. Answers with a rule for
 * their error codes go through HandleAnswer, while the Notify events go through HandleUpdate. The
 * ranking search is wired by hand, because its result also carries the server's own error code.
 * Where a packet has data to pass on, a small lambda or FillRanking copies it, mostly by way of
 * PacketConvert.
 */
#include "net/orders/BossChallengeResults.h"
#include "net/orders/PacketHandling.h"
#include "net/packets/BossChallengePackets.h"

namespace Tarnwick::Network {

using namespace OrderListen;
using Shared::EErrorCode;

namespace {

void FillRanking(const Packet::GS2CPacketData::CSearchBossChallengeRankingResponse& answer,
                 CSearchBossChallengeRankingResponse& result)
{
    // One conversion yields all three parts, so the league, the rankings and the player's own
    // entry belong to the same season and round. The local is not const because two of its members
    // are moved out below; a const one would be copied instead.
    auto found = PacketConvert::FromSearchBossChallengeRanking(answer.LeagueUserCount, answer.SeasonID, answer.RoundID,
                                                               answer.RankingSeasonRecordInfoList,
                                                               answer.MyRankingSeasonRecordInfo);
    result.UserBossChallengeLeagueData = found.league;
    result.UserBossChallengeRankingData = std::move(found.rankings);
    result.MyBossChallengeRankingData = std::move(found.myRanking);
}

}

void ServerNetOrderManager::SubscribeBossChallenge()
{
    // There is no fill step here: the receiver learns only the outcome. Both ranking server codes
    // keep their own response, so a timeout can be told apart from an unexpected packet.
    HandleAnswer<CJoinBossChallengeResponse>(
        "OnJoinBossChallengeResponse", m_serverNet.JoinBossChallengeResponseEventHandler,
        {.failures = {{EErrorCode::RANKING_SERVER_TIME_OUT, EOrderResponse::RANKING_SERVER_TIME_OUT},
                      {EErrorCode::RANKING_SERVER_RECV_OTHER_PACKET, EOrderResponse::RANKING_SERVER_RECV_OTHER_PACKET}},
         .knowsOtherDevice = false});
    Handle("OnSearchBossChallengeRankingResponse", m_serverNet.SearchBossChallengeRankingResponseEventHandler,
           [this](const auto& answer) {
               const auto result = ResultOf<CSearchBossChallengeRankingResponse>({}, answer, FillRanking);
               // Set after ResultOf has built the object and before ReceivePacket hands it on, so
               // the receiver sees the raw code.
               result->ErrorCode = answer.ErrorCode;
               ReceivePacket(result);
           });
    HandleAnswer<CGetBossChallengeRankerInfoResponse>(
        "OnGetBossChallengeRankerInfoResponse", m_serverNet.GetBossChallengeRankerInfoResponseEventHandler,
        {.knowsOtherDevice = false}, [](const auto& answer, auto& result) {
            result.UserBossChallengeRankingData = PacketConvert::FromGetBossChallengeRanker(
                Needed(answer.RankingSeasonRecordInfo, "RankingSeasonRecordInfo"));
        });
    HandleAnswer<CSweepBossChallengeResponse>(
        "OnSweepBossChallengeStageResponse", m_serverNet.SweepBossChallengeStageResponseEventHandler,
        {.knowsOtherDevice = false}, [](const auto& answer, auto& result) {
            result.RewardList = PacketConvert::FromNotifyItemInfo(answer.RewardList);
        });

    HandleUpdate<CUserOftenBossChallengeParticipation>(
        "OnOftenBossChallengeParticipationInfo", m_serverNet.NotifyBossChallengeParticipationInfoEventHandler,
        [](const auto& notice, auto& result) {
            auto news =
                PacketConvert::FromNotifyBossChallengeParticipation(notice.ParticipationInfo, notice.RankerList);
            result.ParticipationData = news.participation;
            result.RankerData = std::move(news.rankers);
        });
    HandleUpdate<CUserOftenBossChallengeRoundRecord>(
        "OnOftenBossChallengeBestRecordInfo", m_serverNet.NotifyBossChallengeBestRecordInfoEventHandler,
        [](const auto& notice, auto& result) {
            // The packet's Score becomes Record; season and round travel with it, so the receiver
            // can tell which round the score belongs to.
            result.RoundRecordData = {.SeasonID = notice.SeasonID, .RoundID = notice.RoundID, .Record = notice.Score};
        });
}

}
