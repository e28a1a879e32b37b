/*
 * Connects the profile screens with the requests to the server. The constructor adds the screens
 * that the Open methods show later. Changes of name and decorations are handed to ProfileMaster,
 * and ResultProfile tells open screens when the player's stored profile has changed. Another
 * player's profile is asked for through GuildMaster, and its screen opens only with the answer, on
 * a model filled from it.
 */
#include "features/profile/ProfileLobby.h"

#include "features/guild/GuildMaster.h"
#include "features/profile/NickNameChangeUIModel.h"
#include "features/profile/ProfileCustomizeModels.h"
#include "features/profile/ProfileMaster.h"
#include "features/profile/ProfileUIModel.h"
#include "features/profile/ProfileViewUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "net/orders/GuildResults.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

ProfileLobby::ProfileLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::ProfileUIModel>();
    lobby.AddScreen<UI::ProfileViewUIModel>();
    lobby.AddScreen<UI::NickNameChangeUIModel>();
    lobby.AddScreen<UI::ProfileUICustomizePortraitModel>();
    lobby.AddScreen<UI::ProfileUICustomizeTitleModel>();
}

// Not before the player can meet others, who see it: a new one has more urgent things to learn.
bool ProfileLobby::InvitesToProfile() const
{
    // The saved guide step is compared as a number, so the invitation ends once opening the
    // profile, or any later step, has been recorded.
    return Lobby().FocusSubUI() == LobbySubUI::Stage && User().CheckContentsUnlock(EContentsType::BossChallenge) &&
           Local().GetProfileGuideCompleted() < static_cast<std::int32_t>(EContentsType::TryOpenProfileUI);
}

void ProfileLobby::OpenProfile()
{
    Lobby().OpenUI(UI::ProfileUIModel::Screen);
}

void ProfileLobby::OpenNickNameChange()
{
    Lobby().OpenUI(UI::NickNameChangeUIModel::Screen);
}

void ProfileLobby::OpenProfileUICustomizePortrait()
{
    Lobby().OpenUI(UI::ProfileUICustomizePortraitModel::Screen);
}

void ProfileLobby::OpenProfileUICustomizeTitle()
{
    Lobby().OpenUI(UI::ProfileUICustomizeTitleModel::Screen);
}

bool ProfileLobby::SendChangeNickName(const std::string& name)
{
    // False lets the nickname screen stay open. True says only that the request was handed on, not
    // that the server has accepted the name.
    if (IsBusy())
        return false;
    Master<ProfileMaster>().SendChangeNickName(name);
    return true;
}

void ProfileLobby::SendAttachUserItemProfile(const engine::OrderedMap<EProfileItemSlotType, std::int32_t>& changes)
{
    Master<ProfileMaster>().SendAttachUserItemProfile(changes);
}

void ProfileLobby::ResultProfile()
{
    Lobby().TellOpen(&IShowsProfile::OnProfileChanged);
}

void ProfileLobby::OpenProfileView(std::int64_t userID)
{
    Master<GuildMaster>().GuildUserProfileRequest(userID);
}

void ProfileLobby::ResultGuildUserProfile(const Network::OrderListen::CGuildUserProfileResponse& result)
{
    const auto model = Lobby().NewModel<UI::ProfileViewUIModel>();
    UI::ShownProfile& profile = model->Profile;
    // Level and progress come from this conversion. If it fails, the new model is dropped and no
    // screen opens.
    if (!Lobby().TryGetUserAccountExp(result.Exp, profile.UserProfileState.AccountExp))
        return;
    profile.UserProfileState.UserId = result.UserID;
    // The parts of the answer are optional, and one that is absent leaves the field at its
    // default. Without a nickname, for example, a card shows the user ID.
    if (result.ProfileInfo) {
        profile.NickName = result.ProfileInfo->UserNickname;
        profile.UserRecordInfo = result.ProfileInfo->UserRecordInfo;
    }
    if (result.ItemProfileAttached)
        profile.ProfileItemAttachDictionary = result.ItemProfileAttached->ProfileItemAttachDictionary;
    profile.GuildInfo = result.GuildInfo;
    // Passes the filled model along, whereas the player's own screens are opened by their type
    // alone.
    Lobby().OpenUI(model->UIType(), model);
}

}
