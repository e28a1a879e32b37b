#include "features/guild/GuildLobby.h"

#include "features/guild/GuildMaster.h"
#include "features/guild/GuildPopupModels.h"
#include "features/guild/quests/LobbyGuildQuestUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "user/state/IUserCacheReader.h"

#include <utility>

namespace Tarnwick {

GuildLobby::GuildLobby(OutGameManager& lobby) : LobbyFeature(lobby) {}

void GuildLobby::TryGuildInfoRequest()
{
    Master<GuildMaster>().GuildInfoRequest();
}

void GuildLobby::TryGuildBundleRequest(bool isForce)
{
    if (isForce || User().IsGuildBundleRefreshTime())
        Master<GuildMaster>().GuildBundleRequest(false);
    else
        ResultGuildBundleInfo(false);
}

void GuildLobby::ResultGuildBundleInfo(bool pointRequest)
{
    const std::optional<Shared::CGuildInfo> guild = User().GetMyGuildInfo();
    if (guild && pointRequest)
        Master<GuildMaster>().GuildPointRequest(guild->GuildID);
    if (const auto quests = Lobby().OpenModel<UI::LobbyGuildQuestUIModel>(); quests != nullptr && !guild)
        quests->TryClose();
}

void GuildLobby::OpenGuildSelectEmblemPopup(std::int32_t emblemID, std::int32_t emblemBGID,
                                            std::function<void(std::int32_t, std::int32_t)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingEmblemPopupUIModel>();
    model->CurrentEmblemID = emblemID;
    model->CurrentEmblemBGID = emblemBGID;
    model->OnChageEmblem = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::OpenGuildSettingTitlePopup(const std::string& name, bool isCreate,
                                            std::function<void(const std::string&)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingTitlePopupUIModel>();
    model->CurrentGuildName = name;
    model->IsCreate = isCreate;
    model->SetGuildName = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::OpenGuildSettingNoticePopup(const std::string& notice, std::function<void(const std::string&)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingNoticePopupUIModel>();
    model->CurrentNotice = notice;
    model->SetNotice = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::OpenGuildSettingLanguagePopup(ELaunguageType current, std::function<void(ELaunguageType)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingLanguagePopupUIModel>();
    model->CurrentLaunguage = current;
    model->SetLaunguage = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::OpenGuildBenefitPopupUI(std::int32_t guildLv)
{
    const auto model = Lobby().NewModel<UI::GuildBenefitPopupUIModel>();
    model->guildLv = guildLv;
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::OpenGuildGuidePopup()
{
    Lobby().OpenUI(UIManager::EUIType::LobbyGuildGuideInfoPopupUI);
}

}
