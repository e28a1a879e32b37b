/*
 * Declares the profile's exchange with the server: requests go out through the Send methods, and
 * results arrive through the overrides. The nickname answer and the notices update the user's
 * cached data, and the two direct answers also report refusals.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "master/MasterFeature.h"

#include <string>

namespace Tarnwick {

// The server tells the new name and decorations before it answers, and new decorations before the reward that they are.
class ProfileMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // Only sends; the cached name changes when the server's word arrives.
    void SendChangeNickName(const std::string& changeNickName);
    void SendAttachUserItemProfile(const engine::OrderedMap<EProfileItemSlotType, std::int32_t>& dicChangeInfo);

    void ChangeUserNicknameResponse(const Result<Listen::CChangeUserNicknameResponse>& result) override;
    // Reports a refusal and stores nothing.
    void AttachUserItemProfileResponse(const Result<Listen::CAttachUserItemProfileResponse>& result) override;
    void NotifyUserProfileInfoResponse(const Result<Listen::CNotifyUserProfileInfoResponse>& result) override;
    void
    NotifyUserProfileRecordInfoResponse(const Result<Listen::CNotifyUserProfileRecordInfoResponse>& result) override;
    // The one notice that does not end in TellLobby.
    void NotifyUserItemProfileListInfoResponse(
        const Result<Listen::CNotifyUserItemProfileListInfoResponse>& result) override;
    void NotifyUserItemProfileAttachedResponse(
        const Result<Listen::CNotifyUserItemProfileAttachedResponse>& result) override;

private:
    // To be called after the cache is written, since the screens read it at once.
    void TellLobby() const;
};

}
