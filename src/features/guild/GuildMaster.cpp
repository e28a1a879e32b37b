#include "features/guild/GuildMaster.h"

#include "engine/Clock.h"
#include "features/guild/GuildLobby.h"
#include "master/IGameMasterHandler.h"
#include "master/IGameMasterSlaveOutGame.h"
#include "net/orders/GuildOrders.h"
#include "net/orders/GuildResults.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

bool GuildMaster::IsGuildSuccess(Shared::EErrorCode code) const
{
    if (code == Shared::EErrorCode::SUCCESS)
        return true;
    if (code != Shared::EErrorCode::UNKNOWN)
        ToastRefusal(code);
    else if (IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus())
        lobby->PopupToast(engine::EnumerationText(code));
    return false;
}

void GuildMaster::GuildBundleRequest(bool isErrorRefresh)
{
    UserWriter().UpdateGuildErrorRefresh(isErrorRefresh);
    Master().ShotOrder(std::make_shared<Network::OrderSend::CGuildBundleRequest>());
}

void GuildMaster::GuildBundleResponse(const Result<Listen::CGuildBundleResponse>& result)
{
    constexpr double FreshSeconds = 60;
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().UpdateGuildBundleInfo(result->GuildData.value_or(UserGuildData()),
                                       engine::Time::Real() + FreshSeconds);
    if (auto* lobby = Lobby<GuildLobby>())
        lobby->ResultGuildBundleInfo(true);
}

void GuildMaster::GuildPointRequest(std::int32_t guildID)
{
    auto order = std::make_shared<Network::OrderSend::CGuildPointRequest>();
    order->GuildUID = guildID;
    Master().ShotOrder(std::move(order));
}

void GuildMaster::GuildPointResponse(const Result<Listen::CGuildPointResponse>& result)
{
    if (!IsGuildSuccess(result->ResponseCode))
        return;
    UserWriter().UpdateGuildPointInfo(result->Points);
    if (IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus())
        lobby->UpdateQuestUI();
}

void GuildMaster::GuildInfoRequest()
{
    Master().ShotOrder(std::make_shared<Network::OrderSend::CGuildInfoRequest>());
}

void GuildMaster::GuildInfoResponse(const Result<Listen::CGuildInfoResponse>& result)
{
    if (IsGuildSuccess(result->ResponseCode))
        UserWriter().UpdateGuildInfo(result->GuildInfo);
}

}
