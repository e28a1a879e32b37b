/*
 * Opens the guild's settings popup and its four small popups, and asks the player before a member
 * is kicked or given another class. Each opening creates a model, fills in the starting values and
 * the callback, and then passes it to the lobby. A small popup's choice goes straight back to the
 * caller's callback; nothing is sent to the server from here. The two member actions send their
 * requests through GuildLobby, once the player has agreed.
 */
#include "features/guild/settings/GuildSettingLobby.h"

#include "engine/text/RichText.h"
#include "features/guild/GuildLobby.h"
#include "features/guild/GuildMembers.h"
#include "features/guild/settings/GuildSettingPopupModels.h"
#include "features/guild/settings/LobbyGuildSettingPopupUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/state/IUserCacheReader.h"

#include <utility>

namespace Tarnwick {

using Shared::CGuildMemberInfo;
using Shared::EGuildMemberClass;

GuildSettingLobby::GuildSettingLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::LobbyGuildSettingPopupUIModel>();
    lobby.AddScreen<UI::LobbyGuildSettingEmblemPopupUIModel>();
    lobby.AddScreen<UI::LobbyGuildSettingTitlePopupUIModel>();
    lobby.AddScreen<UI::LobbyGuildSettingNoticePopupUIModel>();
    lobby.AddScreen<UI::LobbyGuildSettingLanguagePopupUIModel>();
}

void GuildSettingLobby::OpenGuildSettingPopup(bool isCreate)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingPopupUIModel>();
    model->IsCreate = isCreate;
    // Founding keeps the model's own starting values. For an existing guild they are replaced as a
    // whole by what the guild has now, and a player without a guild gets no popup at all, because
    // the return comes before OpenUI.
    if (!isCreate) {
        const std::optional<Shared::CGuildInfo> guild = User().GetMyGuildInfo();
        if (!guild)
            return;
        model->GuildClientData = {.guildID = guild->GuildID,
                                  .emblemID = guild->IconTableID,
                                  .emblemBGID = guild->BackgroundTableID,
                                  .guildName = guild->Name,
                                  .isFreeJoin = guild->JoinType == Shared::EGuildJoinType::Free,
                                  .demandStage = guild->MinStage,
                                  .selectLanguageType = EnumConvert::ChangeGuildLanguage(guild->Language),
                                  .guildNotice = guild->Notice};
    }
    Lobby().OpenUI(model->UIType(), model);
}

void GuildSettingLobby::ShowName(const std::string& name)
{
    // The name is handed to the settings popup if it is open. The view sets OnChangeName when it
    // opens, so a model without it is passed over quietly.
    if (const auto model = Lobby().OpenModel<UI::LobbyGuildSettingPopupUIModel>())
        UI::CallIfSet(model->OnChangeName, name);
}

void GuildSettingLobby::OpenGuildSelectEmblemPopup(std::int32_t emblemID, std::int32_t emblemBGID,
                                                   std::function<void(std::int32_t, std::int32_t)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingEmblemPopupUIModel>();
    // The IDs are written after the model is made and before it opens, so the popup starts from
    // the caller's choice and not from the default emblem that the model's Read puts in.
    model->CurrentEmblemID = emblemID;
    model->CurrentEmblemBGID = emblemBGID;
    model->OnChageEmblem = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildSettingLobby::OpenGuildSettingTitlePopup(const std::string& name, bool isCreate,
                                                   std::function<void(const std::string&)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingTitlePopupUIModel>();
    model->CurrentGuildName = name;
    // The popup uses this flag to hide the price, to skip the check of the player's money and to
    // close itself after the answer.
    model->IsCreate = isCreate;
    model->SetGuildName = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildSettingLobby::OpenGuildSettingNoticePopup(const std::string& notice,
                                                    std::function<void(const std::string&)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingNoticePopupUIModel>();
    model->CurrentNotice = notice;
    model->SetNotice = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildSettingLobby::OpenGuildSettingLanguagePopup(ELaunguageType current,
                                                      std::function<void(ELaunguageType)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingLanguagePopupUIModel>();
    // As with the emblem, this replaces the game's own language, which the model's Read puts in.
    model->CurrentLaunguage = current;
    model->SetLaunguage = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildSettingLobby::OnClickKick(const CGuildMemberInfo& member)
{
    const std::optional<Shared::CGuildInfo> guild = User().GetMyGuildInfo();
    if (IsBusy() || !guild)
        return;
    // Both IDs are copied into the handler, because it runs after this call has returned, when the
    // member's record may be gone. The guild is the one that the player had when he was asked.
    const auto expel = [this, guildID = guild->GuildID, userID = member.UserID] {
        Lobby().Get<GuildLobby>().TryGuildDeleteMemberRequest(guildID, userID);
    };
    // The name is text that a player chose, so its tags are escaped before it goes into the
    // message. Otherwise a name could change how the message looks.
    Lobby().PopupOkAndNo(UI::Translated("[UI_GUILD_POPUP_TITLE_WITHDRAWAL_TEXT]"),
                         StringConvert::SafeStringFormat(UI::Translated("[UI_GUILD_POPUP_DESC_WITHDRAWAL_TEXT]"),
                                                         engine::EscapeTags(UI::NameOf(member))),
                         expel, {}, UI::ETextViewType::Normal);
}

void GuildSettingLobby::OnClickClass(const CGuildMemberInfo& member, EGuildMemberClass memberClass)
{
    const std::optional<Shared::CGuildInfo> guild = User().GetMyGuildInfo();
    // Choosing the class that the member already has asks nothing and sends nothing.
    if (IsBusy() || !guild || member.Class == memberClass)
        return;
    // The new class is copied along with the IDs, so the request matches the one named in the
    // question.
    const auto change = [this, guildID = guild->GuildID, userID = member.UserID, memberClass] {
        Lobby().Get<GuildLobby>().TryGuildChangeClassRequest(guildID, userID, memberClass);
    };
    Lobby().PopupOkAndNo(UI::Translated("[UI_GUILD_POPUP_TITLE_POSITION_TEXT]"),
                         StringConvert::SafeStringFormat(UI::Translated("[UI_GUILD_POPUP_DESC_POSITION_TEXT]"),
                                                         engine::EscapeTags(UI::NameOf(member)),
                                                         StringConvert::GetGuildClass(memberClass)),
                         change, {}, UI::ETextViewType::Normal);
}

}
