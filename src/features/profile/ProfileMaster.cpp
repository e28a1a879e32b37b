/*
 * Sends the player's profile changes to the server and stores what it tells. The Send methods put
 * their argument into an order and shoot it. What comes back is written to the user's cached data
 * first, and TellLobby then lets the open screens refresh, so they read the new values. The cache
 * is not touched when a request is sent.
 */
#include "features/profile/ProfileMaster.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/profile/ProfileLobby.h"
#include "modes/IGameMasterHandler.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

void ProfileMaster::SendChangeNickName(const std::string& changeNickName)
{
    auto order = std::make_shared<Network::OrderSend::CChangeUserNicknameRequest>();
    order->ChangeNickname = changeNickName;
    ShotByPlayer(std::move(order));
}

void ProfileMaster::SendAttachUserItemProfile(
    const engine::OrderedMap<EProfileItemSlotType, std::int32_t>& dicChangeInfo)
{
    auto order = std::make_shared<Network::OrderSend::CAttachUserItemProfileRequest>();
    order->DicChangeInfo = dicChangeInfo;
    ShotByPlayer(std::move(order));
}

void ProfileMaster::ChangeUserNicknameResponse(const Result<Listen::CChangeUserNicknameResponse>& result)
{
    engine::Log::Information(engine::Format("ChangeUserNicknameResponse : {0}        isFree : {1}",
                                            result->AfterUserNickname, result->IsAbleFreechange));
    // A refusal ends here with a toast, so the stored name stays as it was.
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    // The right to a free change is stored together with the name; the nickname screen reads both
    // as one pair.
    UserWriter().UpdateProfileData(result->AfterUserNickname, result->IsAbleFreechange);
    TellLobby();
}

void ProfileMaster::AttachUserItemProfileResponse(const Result<Listen::CAttachUserItemProfileResponse>& result)
{
    engine::Log::Information("AttachUserItemProfileResponse : " + engine::EnumerationText(result->ResponseCode));
    // Success needs nothing more here, because the worn items are stored when
    // NotifyUserItemProfileAttachedResponse brings them.
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
}

void ProfileMaster::NotifyUserProfileInfoResponse(const Result<Listen::CNotifyUserProfileInfoResponse>& result)
{
    UserWriter().UpdateProfileData(result->ProfileInfo);
    TellLobby();
}

void ProfileMaster::NotifyUserProfileRecordInfoResponse(
    const Result<Listen::CNotifyUserProfileRecordInfoResponse>& result)
{
    UserWriter().UpdateProfileRecordData(result->RecordInfo);
    TellLobby();
}

void ProfileMaster::NotifyUserItemProfileListInfoResponse(
    const Result<Listen::CNotifyUserItemProfileListInfoResponse>& result)
{
    UserWriter().UpdateProfileItemList(result->ItemInfo); // shown with the reward that it belongs to
}

void ProfileMaster::NotifyUserItemProfileAttachedResponse(
    const Result<Listen::CNotifyUserItemProfileAttachedResponse>& result)
{
    engine::Log::Information("NotifyUserItemProfileAttachedResponse");
    // Stored before the lobby is told: the customizing screens compare this data with what they
    // last saw to find out whether a change went through.
    UserWriter().UpdateProfileAttachedItemList(result->AttachedItemInfo);
    TellLobby();
}

void ProfileMaster::TellLobby() const
{
    // Without a lobby there is no one to tell, and nothing is lost: the data is stored already,
    // and a screen opened later reads it.
    if (auto* lobby = Lobby<ProfileLobby>())
        lobby->ResultProfile();
}

}
