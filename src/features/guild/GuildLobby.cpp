/*
 * Handles the player's own guild in the lobby. Requests go to GuildMaster, some after local checks
 * such as IsBusy or HasRoom, and the answers come back through the Result methods, which open,
 * refresh or close screens from what User() then holds. ResultGuildBundleInfo is the centre: it
 * picks the main screen or the start screen by whether an own guild is known. Accepting applicants
 * ends in a forced bundle request, which leads through that choice again with new data.
 */
#include "features/guild/GuildLobby.h"

#include "engine/text/RichText.h"
#include "features/guild/GuildMaster.h"
#include "features/guild/GuildMembers.h"
#include "features/guild/GuildModels.h"
#include "features/guild/LobbyGuildMainUIModel.h"
#include "features/guild/settings/GuildSettingLobby.h"
#include "features/guild/shop/GuildShopLobby.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/OutGameManager.h"
#include "net/packets/EErrorCode.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

using Shared::EGuildMemberClass;
using EUIType = UIManager::EUIType;

// Adds the models of the main, start, joining, information and applicants' screens. The shop,
// quest, dungeon and setting screens that later methods test or close are not among them.
GuildLobby::GuildLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::LobbyGuildMainUIModel>();
    lobby.AddScreen<UI::LobbyGuildMainStartUIModel>();
    lobby.AddScreen<UI::LobbyGuildJoinPopupUIModel>();
    lobby.AddScreen<UI::LobbyGuildJoinListPopupUIModel>();
    lobby.AddScreen<UI::LobbyGuildInfoPopupUIModel>();
    lobby.AddScreen<UI::LobbyGuildRequestPopupUIModel>();
}

void GuildLobby::TryGuildInfoRequest()
{
    Master<GuildMaster>().GuildInfoRequest();
}

void GuildLobby::EnterGuild()
{
    CompleteGuide(EContentsType::TryOpenGuild);
    // Opens from the cache only when a request is due. Otherwise the call below goes straight to
    // ResultGuildBundleInfo, which opens the fitting screen itself.
    if (User().IsGuildBundleRefreshTime()) // the answer may take a while
        Lobby().OpenUI(User().GetMyGuildInfo() ? EUIType::LobbyGuildMainUI : EUIType::LobbyGuildMainStartUI);
    TryGuildBundleRequest(false);
}

void GuildLobby::TryGuildBundleRequest(bool isForce)
{
    // When nothing is asked, the result method runs before this returns, so callers must expect
    // screens to change during the call.
    if (isForce || User().IsGuildBundleRefreshTime())
        Master<GuildMaster>().GuildBundleRequest(false);
    else
        ResultGuildBundleInfo(EGuildBundle::Known);
}

void GuildLobby::CompleteGuide(EContentsType step)
{
    // Keeps the highest step reached, so repeating an early one takes nothing back: with 5 stored,
    // step 3 leaves 5 and step 7 stores 7. This relies on the numeric order of EContentsType. The
    // pointer below is removed in either case.
    if (Local().GetGuildGuideCompleted() < static_cast<std::int32_t>(step))
        Local().RegisterGuildGuideCompleted(static_cast<std::int32_t>(step));
    Lobby().UnRegisterContentsGuideCellData(step);
}

// The screen that fits: the own guild, or the ways into one. An answer may come after the player has gone elsewhere.

void GuildLobby::ResultGuildBundleInfo(EGuildBundle bundle)
{
    // Read before any screen changes, so that closing the applicants' popup at the end depends on
    // the state in which the answer arrived.
    const bool isErrorRefresh = User().CheckGuildErrorRefresh();
    if (const std::optional<Shared::CGuildInfo> guild = User().GetMyGuildInfo())
        ShowOwnGuild(*guild, bundle);
    else
        ShowStart(bundle);
    if (isErrorRefresh)
        Lobby().CloseUI(EUIType::LobbyGuildRequestPopupUI);
}

bool GuildLobby::IsGuildFocused() const
{
    using enum LobbySubUI;
    constexpr LobbySubUI OfGuild[] = {Guild, GuildShop, GuildDungeon, GuildQuest};
    // The four tabs count as one place. While another tab has the focus, an arriving answer opens
    // neither the main nor the start screen.
    return std::ranges::count(OfGuild, Lobby().FocusSubUI()) > 0;
}

void GuildLobby::ShowOwnGuild(const Shared::CGuildInfo& guild, EGuildBundle bundle)
{
    using enum EUIType;
    Lobby().Get<GuildShopLobby>().TryCheckGuildLevelChange(guild.Exp);
    // These are closed on every call that finds an own guild, so a settings popup that is open at
    // that moment goes too.
    for (const EUIType beforeJoining : {LobbyGuildSettingPopupUI, LobbyGuildMainStartUI, LobbyGuildJoinPopupUI,
                                        LobbyGuildJoinListPopupUI, LobbyGuildInfoPopupUI})
        Lobby().CloseUI(beforeJoining);
    // Points are asked for only after a fresh answer. Known and Failed show what was there before
    // and cause no further request.
    if (bundle == EGuildBundle::New)
        Master<GuildMaster>().GuildPointRequest(guild.GuildID);
    // An open shop, quest or dungeon screen stays in front: the main screen is then neither opened
    // nor refreshed.
    for (const EUIType inPlaceOfMain : {LobbyGuildShopUI, LobbyGuildQuestUI, LobbyGuildDungeonUI}) {
        if (Lobby().CheckOpenModel(inPlaceOfMain))
            return;
    }
    if (Lobby().CheckOpenModel(LobbyGuildMainUI))
        RefreshMain();
    else if (IsGuildFocused())
        Lobby().OpenUI(LobbyGuildMainUI);
}

void GuildLobby::ShowStart(EGuildBundle bundle)
{
    // LeaveGuildScreens has to be evaluated first, because closing a screen is what may bring up
    // the start screen that the second half looks for.
    if (LeaveGuildScreens() && Lobby().CheckOpenModel(EUIType::LobbyGuildMainStartUI))
        return; // the guild's tab was entered, which has done all this
    Lobby().CloseUI(EUIType::LobbyGuildMainUI);
    if (IsGuildFocused() && !Lobby().CheckOpenModel(EUIType::LobbyGuildMainStartUI))
        Lobby().OpenUI(EUIType::LobbyGuildMainStartUI);
    // Without a guild the remembered level returns to 0, so the former guild's level is not
    // carried over to the next one.
    Local().RegisterLastGuildLevel(0);
    // A failed answer starts no new request here, which keeps one failure from leading straight
    // into another.
    if (bundle != EGuildBundle::Failed && !User().CheckGuildErrorRefresh() && !User().CheckSendedJoinList())
        Master<GuildMaster>().GuildSendedJoinRequest();
}

// False when none is open.
bool GuildLobby::LeaveGuildScreens()
{
    for (const EUIType type : {EUIType::LobbyGuildShopUI, EUIType::LobbyGuildDungeonUI, EUIType::LobbyGuildQuestUI}) {
        // Stops at the first open screen found, so one call closes at most one.
        if (std::shared_ptr<UI::ScreenModelBase> screen; Lobby().TryGetManagedModel(type, screen)) {
            screen->TryClose();
            return true;
        }
    }
    return false;
}

void GuildLobby::RefreshMain()
{
    Lobby().Refresh(&UI::LobbyGuildMainUIModel::RefreshUI);
}

// Members

void GuildLobby::TryGuildHistoryRequest(std::int32_t guildID)
{
    // An ID of 0 stands for no guild, so there is no history to ask for.
    if (guildID != 0)
        Master<GuildMaster>().GuildHistoryRequest(guildID);
}

void GuildLobby::ResultGuildHistory()
{
    if (const auto model = Lobby().OpenModel<UI::LobbyGuildMainUIModel>()) {
        // The model takes over the user data before the history is opened, which then shows the
        // new lines. If the main screen has been left meanwhile, the answer changes nothing on
        // screen.
        model->Read(Lobby().UserHandler());
        UI::CallIfSet(model->OpenHistory, true);
    }
}

void GuildLobby::AskToLeave()
{
    const auto guild = User().GetMyGuildData();
    if (IsBusy() || guild == nullptr || !guild->GuildInfo)
        return;
    const auto self = User().GetGuildMemberInfo(Local().GetLoginCookie().UserID);
    // A player missing from the member list counts as None and gets the text for ordinary members,
    // with the hours to wait before joining again.
    const EGuildMemberClass ownClass = self ? self->Class : EGuildMemberClass::None;
    const bool isLeader = ownClass == EGuildMemberClass::Leader;
    const std::string text =
        isLeader ? UI::Translated("[UI_GUILD_POPUP_DESC_DISPERSE_TEXT]")
                 : StringConvert::SafeStringFormat(UI::Translated("[UI_GUILD_POPUP_DESC_EXPULSION_TEXT]"),
                                                   Design().GetGlobalRuleValue(EGlobalRuleID::GUILD_REJOIN_WAIT_HOUR));
    // The ID and hasOthers are copied, so the answer does not depend on cached guild data that may
    // be replaced while the popup is open. They describe the guild as it was when the question was
    // asked.
    const auto leave = [this, ownClass, guildID = guild->GuildInfo->GuildID,
                        hasOthers = guild->GuildMemberInfo.size() > 1] {
        // A leader can dissolve only a guild that he is alone in. With three members he gets the
        // error toast and nothing is sent; with one, the request goes out.
        if (ownClass == EGuildMemberClass::Leader && hasOthers)
            Lobby().PopupToastError(Shared::EErrorCode::GUILD_CANCEL_MEMBER_CAN_CANCEL_ONLY_ONE);
        else
            TryGuildCancelMemberRequest(guildID, ownClass);
    };
    Lobby().PopupOkAndNo(
        UI::Translated(isLeader ? "[UI_GUILD_POPUP_TITLE_DISPERSE_TEXT]" : "[UI_GUILD_POPUP_TITLE_EXPULSION_TEXT]"),
        text, leave, {}, UI::ETextViewType::Normal);
}

void GuildLobby::TryGuildChangeClassRequest(std::int32_t guildID, std::int64_t userID, EGuildMemberClass memberClass)
{
    Master<GuildMaster>().GuildChangeClassRequest(guildID, userID, memberClass);
}

void GuildLobby::ResultGuildChangeClass(std::int64_t)
{
    RefreshMain();
}

void GuildLobby::TryGuildDeleteMemberRequest(std::int32_t guildID, std::int64_t userID)
{
    Master<GuildMaster>().GuildDeleteMemberRequest(guildID, userID);
}

void GuildLobby::ResultGuildDeleteMember(const std::optional<Shared::CGuildMemberInfo>& member)
{
    // If the applicants' popup could be refreshed, that was all there was to do. Otherwise the
    // toast and the refresh are meant for the main screen and are left out when it is closed.
    if (Lobby().Refresh(&UI::LobbyGuildRequestPopupUIModel::RefereshUI) ||
        !Lobby().CheckOpenModel(EUIType::LobbyGuildMainUI))
        return;
    // The name is chosen by a player, so its tags are escaped before it goes into text that may be
    // read as rich text.
    if (member)
        Lobby().PopupToast(StringConvert::SafeStringFormat(UI::Translated("[UI_GUILD_POPUP_COMPLETE_WITHDRAWAL_TEXT]"),
                                                           engine::EscapeTags(UI::NameOf(*member))));
    RefreshMain();
}

// Settings

void GuildLobby::TryGuildChangeNameRequest(std::int32_t guildID, const std::string& name)
{
    Master<GuildMaster>().GuildChangeNameRequest(guildID, name);
}

void GuildLobby::ResultGuildChangeName()
{
    Lobby().CloseUI(EUIType::LobbyGuildSettingTitlePopupUI);
    RefreshMain();
    // The name is taken from the cache, so the cache must hold the new one before this method is
    // called.
    if (const std::optional<Shared::CGuildInfo> guild = User().GetMyGuildInfo())
        Lobby().Get<GuildSettingLobby>().ShowName(guild->Name);
}

void GuildLobby::TryGuildChangeInfoRequest(const CGuildSettingClientData& settings)
{
    Master<GuildMaster>().GuildChangeInfoRequest(settings);
}

void GuildLobby::ResultGuildChangeInfo()
{
    Lobby().CloseUI(EUIType::LobbyGuildSettingPopupUI);
    RefreshMain();
}

// Applicants

void GuildLobby::TryGuildReceivedJoinRequest(std::int32_t guildID)
{
    if (!IsBusy())
        Master<GuildMaster>().GuildReceivedJoinRequest(guildID);
}

void GuildLobby::ResultGuildReceivedJoinResponse()
{
    if (User().GetMyGuildInfo())
        Lobby().OpenUI(EUIType::LobbyGuildRequestPopupUI);
}

bool GuildLobby::ShowsApplicants() const
{
    return Lobby().CheckOpenModel(EUIType::LobbyGuildRequestPopupUI);
}

bool GuildLobby::HasRoom()
{
    const std::optional<Shared::CGuildInfo> guild = User().GetMyGuildInfo();
    std::int16_t level = 0;
    std::int32_t maxMember = 0;
    // Room is assumed when there is no guild or no level for its experience, which leaves the
    // decision to the request. With a maximum of 30, a guild of 29 passes; one of 30 brings the
    // toast and false.
    if (!guild || !Design().TryGetGuildLevel(guild->Exp, level, maxMember) || guild->MemberCount < maxMember)
        return true;
    Lobby().PopupToastError(Shared::EErrorCode::GUILD_ACCEPT_MEMBER_ALREADY_MAX_MEMBER);
    return false;
}

void GuildLobby::TryGuildAcceptMemberRequest(std::int32_t guildID, std::int64_t userID)
{
    // IsBusy comes first, so a dropped tap does not also bring up the toast about a full guild.
    if (!IsBusy() && HasRoom())
        Master<GuildMaster>().GuildAcceptMemberRequest(guildID, userID);
}

void GuildLobby::ResultGuildAcceptMember()
{
    // Forced, because the cached member list has just become out of date and the usual interval
    // could leave it so.
    TryGuildBundleRequest(true);
    Lobby().Refresh(&UI::LobbyGuildRequestPopupUIModel::RefereshUI);
}

void GuildLobby::TryGuildAcceptMemberAllRequest(std::int32_t guildID)
{
    // One free place is enough to pass; the number of applicants is not compared with the room
    // left.
    if (!IsBusy() && HasRoom())
        Master<GuildMaster>().GuildAcceptMemberAllRequest(guildID);
}

void GuildLobby::ResultGuildAllAccetp()
{
    Lobby().CloseUI(EUIType::LobbyGuildRequestPopupUI);
    Lobby().PopupToastLocal("[UI_GUILD_TOASTPOPUP_REQUEST_LIST_ALL_SIGN_END_TEXT]");
    TryGuildBundleRequest(true);
}

void GuildLobby::TryGuildDeleteReceiveJoinAllRequest()
{
    Master<GuildMaster>().GuildDeleteReceiveJoinAllRequest();
}

void GuildLobby::ResultGuildAllDelete()
{
    // Refusing applicants leaves the membership as it was, so unlike accepting them it needs no
    // new bundle.
    Lobby().CloseUI(EUIType::LobbyGuildRequestPopupUI);
    Lobby().PopupToastLocal("[UI_GUILD_TOASTPOPUP_REQUEST_LIST_ALL_CANCEL_END_TEXT]");
}

}
