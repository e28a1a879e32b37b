/*
 * Carries the player from looking for a guild to joining one. Founding, joining and automatic
 * joining pass IsBusy and then MayJoin before GuildMaster is asked. Answers that bring guilds are
 * copied into a popup's model, which is filled before the popup opens because the view reads it
 * while opening. After a change in the sent requests, OnRefreshJoinList redraws the open list and,
 * if the own guild changed, asks for the bundle.
 */
#include "features/guild/GuildLobby.h"
#include "features/guild/GuildMaster.h"
#include "features/guild/GuildModels.h"
#include "lobby/core/OutGameManager.h"
#include "net/orders/GuildResults.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

// The language follows the locale of the game's texts and serves both recommendations and
// automatic joining.
Shared::EGuildLanguageType OwnLanguage()
{
    return EnumConvert::ChangeGuildLanguage(ResourceHandler::Instance()->Text().GetLocale());
}

}

bool GuildLobby::MayJoin()
{
    engine::TimeSpan wait;
    // The check also fills in the time left, which the toast shows when the answer is no.
    if (User().CheckGuildJoinTime(wait))
        return true;
    Lobby().PopupToast(
        StringConvert::BuildRemainTimeText(wait, UI::Translated("[UI_GUILD_TOASTPOPUP_REJOIN_TIME_TEXT]")));
    return false;
}

void GuildLobby::TryGuildRecommendRequest(bool isForce)
{
    const auto known = User().GetGuildRecommendList();
    // The null test stands before the use of *known below. A list still fresh enough is handed on
    // as if just received, with false, so an open popup starts its wait anew and clears the search
    // word.
    if (isForce || known == nullptr || User().IsGuildRecommendRefreshTime())
        Master<GuildMaster>().GuildRecommendRequest(OwnLanguage());
    else
        ResultGuildRecommend(*known, false);
}

void GuildLobby::TryGuildSearchRequest(const std::string& searchWord)
{
    Master<GuildMaster>().GuildSearchRequest(searchWord);
}

void GuildLobby::ResultGuildRecommend(const std::vector<Shared::CGuildInfo>& guilds, bool isSearch)
{
    // An open popup keeps its model and gets the new guilds through its hook, so its search field
    // and countdown live on. Without one, a new model is made.
    if (const auto open = Lobby().OpenModel<UI::LobbyGuildJoinPopupUIModel>()) {
        open->RecommendedGuildInfos = guilds;
        return UI::CallIfSet(open->RefereshUI, isSearch);
    }
    const auto model = Lobby().NewModel<UI::LobbyGuildJoinPopupUIModel>();
    model->RecommendedGuildInfos = guilds;
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::TryGuildCreate(const CGuildSettingClientData& settings)
{
    if (!IsBusy() && MayJoin())
        Master<GuildMaster>().GuildCreateRequest(settings);
}

void GuildLobby::TryGuildAutoJoinRequest()
{
    if (!IsBusy() && MayJoin())
        Master<GuildMaster>().GuildAutoJoinRequest(OwnLanguage());
}

void GuildLobby::TryGuildJoinMemberRequest(std::int32_t guildID, Shared::EGuildJoinType joinType)
{
    if (!IsBusy() && MayJoin())
        Master<GuildMaster>().GuildJoinMemberRequest(guildID, joinType);
}

void GuildLobby::TryGuildCancelMemberRequest(std::int32_t guildID, Shared::EGuildMemberClass memberClass)
{
    if (IsBusy())
        return;
    // Only withdrawing a request is held back by the cancel time. A member or leader who leaves
    // passes a different class and skips this test.
    if (memberClass == Shared::EGuildMemberClass::SendJoin && !User().CheckCancelTime(guildID))
        return Lobby().PopupToastLocal("[UI_GUILD_TOASTPOPUP_JOIN_REQUEST_CANCEL_COOLTIME_TEXT]");
    Master<GuildMaster>().GuildCancelMemberRequest(guildID, memberClass);
}

void GuildLobby::TryGuildSendJoinListRequest()
{
    if (!IsBusy())
        Master<GuildMaster>().GuildSendedJoinRequest();
}

void GuildLobby::ResultGuildJoinList(const std::vector<Shared::CGuildInfo>& guilds)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildJoinListPopupUIModel>();
    model->SendedJoinGuildInfos = guilds;
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::TryGuildCancelSendJoinAllRequest()
{
    Master<GuildMaster>().GuildCancelSendJoinAllRequest();
}

void GuildLobby::TryGuildInfoByGuildUIDRequest(std::int32_t guildID)
{
    Master<GuildMaster>().GuildInfoByGuildUIDRequest(guildID);
}

void GuildLobby::ResultGuildInfo(const Network::OrderListen::CGuildInfoByGuildUIDResponse& result)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildInfoPopupUIModel>();
    model->GuildInfo = result.GuildInfo;
    model->GuildMemberInfo = result.GuildMemberInfo;
    Lobby().OpenUI(model->UIType(), model);
}

bool GuildLobby::IsJoinGuild(std::int32_t guildID) const
{
    return User().IsJoinGuild(guildID);
}

void GuildLobby::OnRefreshJoinList(bool isOwnGuildChanged)
{
    // Passing true redraws the rows without restarting the wait for recommendations. The list of
    // sent requests is refreshed only when the joining popup is not open.
    if (const auto open = Lobby().OpenModel<UI::LobbyGuildJoinPopupUIModel>())
        UI::CallIfSet(open->RefereshUI, true);
    else
        Lobby().Refresh(&UI::LobbyGuildJoinListPopupUIModel::RefereshUI);
    // Comes last: the rows first show what is already known, while the answer to this may close
    // both popups.
    if (isOwnGuildChanged)
        TryGuildBundleRequest(true);
}

}
