#include "features/profile/ProfileLobby.h"

#include "features/profile/ProfileViewUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "net/orders/GuildResults.h"

namespace Tarnwick {

ProfileLobby::ProfileLobby(OutGameManager& lobby) : LobbyFeature(lobby) {}

void ProfileLobby::OpenProfileView(std::int64_t)
{
    Lobby().TellNotBuilt("Social", "another player's profile");
}

void ProfileLobby::ResultGuildUserProfile(const Network::OrderListen::CGuildUserProfileResponse& result)
{
    const auto model = Lobby().NewModel<UI::ProfileViewUIModel>();
    if (!Lobby().TryGetUserAccountExp(result.Exp, model->UserProfileState.AccountExp))
        return;
    model->UserProfileState.UserId = result.UserID;
    if (result.ProfileInfo) {
        model->NickName = result.ProfileInfo->UserNickname;
        model->UserRecordInfo = result.ProfileInfo->UserRecordInfo;
    }
    if (result.ItemProfileAttached)
        model->ProfileItemAttachDictionary = result.ItemProfileAttached->ProfileItemAttachDictionary;
    model->GuildInfo = result.GuildInfo;
    Lobby().OpenUI(model->UIType(), model);
}

}
