#include "features/guild/GuildMaster.h"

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
