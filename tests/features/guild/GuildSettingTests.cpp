#include "engine/ui/InputField.h"
#include "features/guild/settings/GuildSettingLobby.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/GuildOrders.h"
#include "net/orders/GuildResults.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "services/local/LocalWordFilter.h"
#include "services/providers/ServiceProviders.h"

namespace {

using namespace Tarnwick;
using namespace Network::OrderSend;
using Network::OrderListen::CGuildChangeClassResponse;
using Network::OrderListen::CGuildChangeNameResponse;
using Shared::CGuildMemberInfo;
using Shared::EGuildMemberClass;

class GuildSettings : public LobbyTest
{
protected:
    static constexpr EUIType Emblem = EUIType::LobbyGuildSettingEmblemPopupUI;
    static constexpr EUIType Name = EUIType::LobbyGuildSettingTitlePopupUI;
    static constexpr EUIType Notice = EUIType::LobbyGuildSettingNoticePopupUI;
    static constexpr EUIType Language = EUIType::LobbyGuildSettingLanguagePopupUI;

    GuildSettings()
    {
        screen = EUIType::LobbyGuildSettingPopupUI;
        lobby.notices.gem = 1000;
        const auto filter = std::make_shared<LocalWordFilter>();
        filter->AddWords({{"en", {"moderator"}}});
        ServiceProviders::Current().wordFilter.Set(filter);
    }

    void Open(bool isCreate)
    {
        lobby->Get<GuildSettingLobby>().OpenGuildSettingPopup(isCreate);
        lobby.RunFrames(2);
    }

    void JoinGuild(std::vector<CGuildMemberInfo> members = {})
    {
        lobby.User().UpdateGuildBundleInfo({.GuildInfo = Shared::CGuildInfo{.GuildID = 7,
                                                                            .Name = "Bob",
                                                                            .JoinType = Shared::EGuildJoinType::SignUp,
                                                                            .IconTableID = 3,
                                                                            .BackgroundTableID = 103,
                                                                            .MinStage = 10,
                                                                            .Language = Shared::EGuildLanguageType::Jp,
                                                                            .Notice = LongestNotice()},
                                            .GuildMemberInfo = std::move(members)},
                                           1e9);
    }

    void Write(EUIType popup, const std::string& text)
    {
        PartOf(lobby.Screen(popup).Object(), "m_inputField").GetComponent<engine::InputField>()->SetText(text);
        lobby.RunFrames();
        lobby.Tap(popup, "m_btnChange");
        lobby.RunFrames();
    }

    void ChooseEmblem(int place)
    {
        auto& list = *PartOf(lobby.Screen(Emblem).Object(), "m_emblemList").GetComponent<UI::BaseGridScrollViewList>();
        lobby.RunFrames(2);
        lobby.player.Tap(list.WidgetAt(place)->Object());
        lobby.RunFrames();
    }

    static std::string LongestNotice()
    {
        std::string notice; // in full width
        for (int word = 0; word < 14; ++word)
            notice += "우리길드는 ";
        return notice;
    }

    void ExpectToast(std::string_view key)
    {
        EXPECT_EQ(lobby.TakeToast(), lobby.Text(key));
        lobby.RunSeconds(3);
    }
};

TEST_F(GuildSettings, AGuildIsFoundedAsThePlayerWantsIt)
{
    lobby.Start();
    Open(true);
    Look(screen, "founding");
    Press("m_btnCreate");
    ExpectToast("[UI_GUILD_TOASTPOPUP_NAME_NOT_INPUT_TEXT]");

    Press("m_btnTitle");
    Write(Name, "A!");
    ExpectToast("[UI_GUILD_TOASTPOPUP_NAME_LENGTH_TEXT]");
    Look(Name, "founding");
    Write(Name, "The Moderators");
    ExpectToast("[UI_PROFILE_NICKNAME_CHANGE_FAIL_TEXT]");
    Write(Name, "𠮷!");
    EXPECT_FALSE(lobby.IsOpen(Name));
    EXPECT_EQ(Shown("m_textTitle"), "𠮷");

    Press("m_btnEmblem");
    ChooseEmblem(1);
    Look(Emblem, "symbols");
    lobby.Tap(Emblem, "m_btnChange");
    ExpectToast("[UI_GUILD_TOASTPOPUP_EMBLEM_CHANGE_UNABLE_TEXT]");
    ChooseEmblem(4);
    lobby.Tap(Emblem, "m_btnBackgroundTab");
    ChooseEmblem(3);
    Look(Emblem, "shields");
    lobby.Tap(Emblem, "m_btnChange");
    lobby.RunFrames();

    Press("m_btnLanguage");
    Look(Language, "open");
    lobby.Tap(Language, "ES");
    Press("m_btnNotice");
    Write(Notice, LongestNotice());
    Look(screen, "long notice");
    Press("m_btnNotice");
    Look(Notice, "open");
    Write(Notice, "Be <b>kind</b>!");
    Press("m_btnStageLeft");
    EXPECT_EQ(Shown("m_textStage"), "None");
    Press("m_btnStageRight");
    Press("m_btnSignUp");
    Press("m_btnCreate");
    const auto& order = lobby.master.Sent<CGuildCreateRequest>();
    EXPECT_EQ(order.Name, "𠮷");
    EXPECT_EQ(order.IconTableID, 5);
    EXPECT_EQ(order.BackgroundTableID, 104);
    EXPECT_EQ(order.Language, Shared::EGuildLanguageType::Es);
    EXPECT_EQ(order.Notice, "Be <b>kind</b>!");
    EXPECT_EQ(order.MinStage, 5);
    EXPECT_EQ(order.Jointype, Shared::EGuildJoinType::SignUp);
}

TEST_F(GuildSettings, WhoCannotPayFoundsNone)
{
    lobby.notices.gem = 499;
    lobby.Start();
    Open(true);
    Look(screen, "too expensive");
    Press("m_btnCreate");
    ExpectToast("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
}

TEST_F(GuildSettings, AnotherNameIsPaidAtOnceAndAllElseIsSavedTogether)
{
    lobby.Start();
    JoinGuild();
    Open(false);
    Look(screen, "own guild");
    Press("m_btnTitle");
    Look(Name, "paid");
    auto& field = *PartOf(lobby.Screen(Name).Object(), "m_inputField").GetComponent<engine::InputField>();
    field.SetText("Ann");
    Write(Name, "  ");
    ExpectToast("[UI_GUILD_TOASTPOPUP_NAME_LENGTH_TEXT]");
    EXPECT_TRUE(lobby.master.sent.empty()) << "an emptied field does not stand for the name before";

    Write(Name, "Ann");
    EXPECT_EQ(lobby.master.Sent<CGuildChangeNameRequest>().ChangeName, "Ann");
    auto renamed = std::make_shared<CGuildChangeNameResponse>();
    renamed->ChangeName = "Ann";
    lobby.master.Answer(renamed);
    EXPECT_FALSE(lobby.IsOpen(Name));
    EXPECT_EQ(Shown("m_textTitle"), "Ann");

    Press("m_btnChange");
    const auto& order = lobby.master.Sent<CGuildChangeInfoRequest>();
    EXPECT_EQ(order.GuildUID, 7);
    EXPECT_EQ(order.ChangeLanguage, Shared::EGuildLanguageType::Jp);
    EXPECT_EQ(order.ChangeMinStage, 10);
}

TEST_F(GuildSettings, OpenedByTypeAloneSendNothing)
{
    lobby.Start();
    for (const EUIType popup : {screen, Emblem, Name, Notice, Language}) {
        lobby->OpenUI(popup);
        lobby.RunFrames(2);
        lobby.Tap(popup, popup == Language ? "JP" : "m_btnChange");
        lobby->CloseUI(popup);
    }
    EXPECT_TRUE(lobby.master.sent.empty());
}

TEST_F(GuildSettings, ALeaderGivesOutTheRoles)
{
    UnlockAllBut();
    lobby.Start();
    const std::int64_t ownID = lobby.Local().GetLoginCookie().UserID;
    JoinGuild({{.UserID = ownID, .Class = EGuildMemberClass::Leader, .Nickname = "Me"},
               {.UserID = 5, .Class = EGuildMemberClass::Member, .Nickname = "Juniper"}});
    lobby->TryEnterSubUI(LobbySubUI::Guild);
    lobby.RunFrames(2);
    screen = EUIType::LobbyGuildMainUI;
    auto& list = *PartOf(lobby.Screen(screen).Object(), "m_memberList").GetComponent<UI::BaseGridScrollViewList>();
    const auto open = [&] {
        lobby.player.Tap(PartOf(list.WidgetAt(1)->Object(), "m_btnSetting"));
        lobby.RunFrames(2);
    };
    open();
    Look(screen, "roles");
    Press("m_settingBubble/m_btnMember");
    EXPECT_FALSE(lobby.IsOpen(EUIType::SelectPopupUI)) << "that is his role now";
    Press("m_settingBubble/m_btnSubLeader");
    lobby.Tap(EUIType::SelectPopupUI, "m_buttonOk");
    EXPECT_EQ(lobby.master.Sent<CGuildChangeClassRequest>().TargetClass, EGuildMemberClass::SubLeader);
    auto changed = std::make_shared<CGuildChangeClassResponse>();
    changed->TargetUserID = 5;
    changed->ChangedClass = EGuildMemberClass::SubLeader;
    lobby.master.Answer(changed);

    open();
    EXPECT_TRUE(IsShown(lobby.Screen(screen).Object(), "m_goSubLeaderMark"));
    lobby.player.Tap(PartOf(lobby.Screen(screen).Object(), "m_textName"));
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "m_settingBubble"));
    open();
    lobby.PressBackKey();
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "m_settingBubble"));
    EXPECT_FALSE(lobby.IsOpen(EUIType::ToastEscapeUI));
    open();
    Press("m_settingBubble/m_btnKick");
    lobby.Tap(EUIType::SelectPopupUI, "m_buttonOk");
    EXPECT_EQ(lobby.master.Sent<CGuildDeleteMemberRequest>().UserID, 5);
}

}
