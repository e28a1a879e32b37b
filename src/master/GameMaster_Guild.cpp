#include "master/GameMaster.h"
#include "net/orders/GuildOrders.h"
#include "net/orders/GuildResults.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

bool GameMaster::IsGuildSuccess(Shared::EErrorCode code) const
{
    if (code == Shared::EErrorCode::SUCCESS)
        return true;
    if (code == Shared::EErrorCode::UNKNOWN)
        LobbyToast(engine::EnumerationText(code));
    else
        ToastPopup(ServerErrorText(code));
    return false;
}

void GameMaster::GuildInfoRequest()
{
    ShotOrder(std::make_shared<Network::OrderSend::CGuildInfoRequest>());
}

void GameMaster::GuildInfoResponse(const Result<Listen::CGuildInfoResponse>& result)
{
    if (IsGuildSuccess(result->ResponseCode))
        UserWriter().UpdateGuildInfo(result->GuildInfo);
}

}
