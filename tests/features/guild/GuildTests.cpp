#include "engine/ui/InputField.h"
#include "features/guild/GuildLobby.h"
#include "features/guild/LobbyGuildMainUIModel.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/GuildOrders.h"
#include "net/orders/GuildResults.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "user/rules/DateTimeHelper.h"

namespace {

using namespace Tarnwick;
using namespace Network::OrderListen;
using namespace Network::OrderSend;
using Shared::CGuildInfo;
using Shared::CGuildMemberInfo;
using Shared::EErrorCode;
using Shared::EGuildJoinType;
using Shared::EGuildMemberClass;
using testing::ElementsAre;
using testing::HasSubstr;

class GuildScreens : public LobbyTest
{
protected:
    static constexpr EUIType Main = EUIType::LobbyGuildMainUI;
    static constexpr EUIType Entrance = EUIType::LobbyGuildMainStartUI;
    static constexpr EUIType Join = EUIType::LobbyGuildJoinPopupUI;
    static constexpr EUIType Requests = EUIType::LobbyGuildRequestPopupUI;

    GuildScreens()
    {
        screen = Main;
        UnlockAllBut();
    }

    void EnterTab()
    {
        lobby.Start();
        lobby->TryEnterSubUI(LobbySubUI::Guild);
    }

    // With the order's own result class, and a code or what it brings.
    template <class Response>
    void Answer(EErrorCode code = EErrorCode::SUCCESS, const std::function<void(Response&)>& fill = {})
    {
        auto response = std::make_shared<Response>();
        response->ResponseCode = code;
        if (fill)
            fill(*response);
        lobby.master.Answer(response);
        lobby.RunFrames(2);
    }

    void AnswerBundle(std::optional<CGuildInfo> info, std::vector<CGuildMemberInfo> members = {})
    {
        Answer<CGuildBundleResponse>(EErrorCode::SUCCESS, [&](CGuildBundleResponse& bundle) {
            bundle.GuildData = {.GuildInfo = std::move(info), .GuildMemberInfo = std::move(members)};
        });
    }

    std::int64_t OwnID() const { return lobby.Local().GetLoginCookie().UserID; }

    static CGuildInfo Guild(std::int32_t id, std::string name, EGuildJoinType joinType = EGuildJoinType::SignUp)
    {
        return {.GuildID = id,
                .Name = std::move(name),
                .JoinType = joinType,
                .IconTableID = 2,
                .BackgroundTableID = 105,
                .Language = Shared::EGuildLanguageType::En,
                .Exp = 640,
                .MemberCount = 4};
    }

    CGuildMemberInfo Member(std::int64_t id, std::string name, EGuildMemberClass memberClass, int contribution,
                            std::optional<int> minutesAgo) const
    {
        CGuildMemberInfo member{
            .UserID = id, .Class = memberClass, .Contribution = contribution, .Nickname = std::move(name), .Exp = 500};
        if (minutesAgo)
            member.LastCheckTime = DateTimeHelper::Now().AddMinutes(-*minutesAgo);
        return member;
    }

    UI::BaseGridScrollViewList& List(EUIType type, std::string_view name) const
    {
        return *PartOf(lobby.Screen(type).Object(), name).GetComponent<UI::BaseGridScrollViewList>();
    }
    std::vector<std::string> Column(EUIType type, std::string_view list, std::string_view part) const
    {
        std::vector<std::string> texts;
        List(type, list).ForEachShown([&](UI::BaseScrollListSlotUI& slot, std::int32_t) {
            texts.push_back(TextOf(slot.Object(), part));
        });
        return texts;
    }
    void TapRow(EUIType type, std::string_view list, int row, std::string_view button)
    {
        lobby.RunFrames();
        lobby.player.Tap(PartOf(List(type, list).WidgetAt(row)->Object(), button));
        lobby.RunFrames(2);
    }

    template <class Order>
    std::ptrdiff_t CountSent() const
    {
        return std::ranges::count_if(
            lobby.master.sent, [](const auto& order) { return dynamic_cast<const Order*>(order.get()) != nullptr; });
    }
};

TEST_F(GuildScreens, TheTabShowsAScreenAlsoWhenNoAnswerComes)
{
    EnterTab();
    EXPECT_TRUE(lobby.IsOpen(Entrance)) << "while the answer is on its way";
    lobby.master.DropOrders();
    lobby.RunFrames(2);
    ASSERT_TRUE(lobby.IsOpen(Entrance));
    EXPECT_EQ(CountSent<CGuildSendedJoinRequest>(), 0);
    Look(Entrance, "entrance");
    lobby->TryEnterSubUI(LobbySubUI::Core);
    EXPECT_FALSE(lobby.IsOpen(Entrance));

    lobby->TryEnterSubUI(LobbySubUI::Guild);
    AnswerBundle(std::nullopt);
    EXPECT_TRUE(lobby.IsOpen(Entrance));
    EXPECT_EQ(CountSent<CGuildSendedJoinRequest>(), 1);
    Answer<CGuildSendedJoinResponse>();
    lobby->TryEnterSubUI(LobbySubUI::Stage);
    lobby->TryEnterSubUI(LobbySubUI::Guild);
    EXPECT_TRUE(lobby.IsOpen(Entrance)) << "within a minute the guild is known";
    EXPECT_EQ(CountSent<CGuildBundleRequest>(), 2);
    EXPECT_EQ(CountSent<CGuildSendedJoinRequest>(), 1);

    lobby->Get<GuildLobby>().TryGuildBundleRequest(true);
    lobby->TryEnterSubUI(LobbySubUI::Stage);
    AnswerBundle(Guild(7, "Night Owls"));
    EXPECT_FALSE(lobby.IsOpen(Main)) << "the player has gone elsewhere";
}

TEST_F(GuildScreens, WhoIsExpelledMeanwhileFindsTheEntrance)
{
    EnterTab();
    AnswerBundle(Guild(7, "Night Owls"));
    ASSERT_TRUE(lobby.IsOpen(Main));
    lobby.master.DropOrders();
    lobby->TryEnterSubUI(LobbySubUI::GuildQuest);
    lobby->Get<GuildLobby>().TryGuildBundleRequest(true);
    AnswerBundle(std::nullopt);
    EXPECT_EQ(lobby->FocusSubUI(), LobbySubUI::Guild);
    EXPECT_TRUE(lobby.IsOpen(Entrance));
    EXPECT_EQ(CountSent<CGuildSendedJoinRequest>(), 1);
    Answer<CGuildSendedJoinResponse>();
    EXPECT_THAT(OpenScreens(), ElementsAre(EUIType::LobbyBaseTopUI, EUIType::LobbyBaseBottomUI, Entrance));
}

TEST_F(GuildScreens, ShowTheGuildWithItsMembersAndItsHistory)
{
    EnterTab();
    CGuildInfo guild = Guild(7, "WarriorsOfTheMightyMoons"); // as long as a name may be
    guild.Notice = "Boss at <b>eight</b>. Bring snacks!";
    AnswerBundle(guild, {Member(5, "Away", EGuildMemberClass::Member, 90, std::nullopt),
                         Member(4, "Last week", EGuildMemberClass::SubLeader, 90, 9000),
                         Member(3, "Online", EGuildMemberClass::Member, 10, 3),
                         Member(OwnID(), "", EGuildMemberClass::Leader, 0, std::nullopt)});
    EXPECT_EQ(Shown("m_textNotice"), guild.Notice);
    EXPECT_EQ(Shown("m_textLevel"), "Lv.2");
    EXPECT_EQ(Shown("m_textMember"), "4/25");
    EXPECT_EQ(Shown("m_textExp"), "140/1,000");
    EXPECT_THAT(Column(Main, "m_memberList", "m_textNickName"),
                ElementsAre(std::to_string(OwnID()), "Online", "Last week", "Away"));
    EXPECT_THAT(Column(Main, "m_memberList", "m_textState"), ElementsAre("Online", "Online", "6 d ago", ""));
    Answer<CGuildPointResponse>();
    Look(Main, "members");
    TapRow(Main, "m_memberList", 1, "m_portrait");
    EXPECT_EQ(lobby.master.Sent<CGuildUserProfileRequest>().UserID, 3);
    lobby.master.DropOrders();

    Press("m_btnHistoryTab");
    EXPECT_EQ(lobby.master.Sent<CGuildHistoryRequest>().GuildUID, 7);
    const engine::DateTime day(2026, 3, 9);
    Answer<CGuildHistoryResponse>(EErrorCode::SUCCESS, [&](CGuildHistoryResponse& history) {
        history.Histories = {{day.AddDays(1), EGuildHistoryType::GuildBossRecord, "Online,4500"},
                             {day.AddHours(2), EGuildHistoryType::Join, "Online"},
                             {day.AddHours(1), EGuildHistoryType::Create, ""}};
    });
    EXPECT_THAT(Column(Main, "m_historyList", "m_textLine"),
                ElementsAre("", "The guild was founded.", "Online has joined.", "",
                            "Online has dealt the guild boss 4500 damage."));
    EXPECT_EQ(Column(Main, "m_historyList", "m_textDate")[3], "2026.3.10");
    Look(Main, "history");
    Press("m_btnMemberTab");
    Press("m_btnHistoryTab");
    EXPECT_EQ(CountSent<CGuildHistoryRequest>(), 1);

    Press("m_btnLeave");
    lobby.Tap(EUIType::SelectPopupUI, "m_buttonOk");
    EXPECT_EQ(CountSent<CGuildCancelMemberRequest>(), 0) << "a leader does not leave the others alone";
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[SERVER_ERROR_CODE_25052_TEXT]"));
}

TEST_F(GuildScreens, LeavingLeadsToTheEntrance)
{
    EnterTab();
    AnswerBundle(Guild(7, "Night Owls"), {Member(OwnID(), "Me", EGuildMemberClass::SubLeader, 0, 0)});
    Answer<CGuildPointResponse>();
    Press("m_btnLeave");
    lobby.Tap(EUIType::SelectPopupUI, "m_buttonOk");
    EXPECT_EQ(lobby.master.Sent<CGuildCancelMemberRequest>().MemberClass, EGuildMemberClass::SubLeader);
    Answer<CGuildCancelMemberResponse>();
    AnswerBundle(std::nullopt);
    EXPECT_TRUE(lobby.IsOpen(Entrance));
    EXPECT_FALSE(lobby.IsOpen(Main));
}

TEST_F(GuildScreens, AFreeGuildIsJoinedAtOnceAndAnotherIsAsked)
{
    EnterTab();
    AnswerBundle(std::nullopt);
    Answer<CGuildSendedJoinResponse>();
    lobby.Tap(Entrance, "m_btnJoin");
    CGuildInfo strict = Guild(8, "Iron Gate");
    strict.MinStage = 30;
    Answer<CGuildRecommendResponse>(EErrorCode::SUCCESS, [&](CGuildRecommendResponse& response) {
        response.RecommendedGuildInfos = {Guild(7, "Night Owls", EGuildJoinType::Free), strict};
    });
    screen = Join;
    Look(Join, "recommended");

    TapRow(Join, "m_guildList", 1, "m_btnInfo");
    EXPECT_EQ(lobby.master.Sent<CGuildInfoByGuildUIDRequest>().GuildUID, 8);
    Answer<CGuildInfoByGuildUIDResponse>(EErrorCode::SUCCESS, [&](CGuildInfoByGuildUIDResponse& response) {
        response.GuildInfo = strict;
        response.GuildMemberInfo = {Member(3, "Juniper", EGuildMemberClass::Leader, 10, 3),
                                    Member(4, "Bramble", EGuildMemberClass::Member, 900, 9000)};
    });
    Look(EUIType::LobbyGuildInfoPopupUI, "members");
    lobby.PressBackKey();

    TapRow(Join, "m_guildList", 1, "m_btnSignUp");
    EXPECT_EQ(lobby.master.Sent<CGuildJoinMemberRequest>().JoinType, EGuildJoinType::SignUp);
    Answer<CGuildJoinMemberResponse>(EErrorCode::SUCCESS, [](auto& response) { response.GuildUID = 8; });
    EXPECT_EQ(CountSent<CGuildBundleRequest>(), 1);
    TapRow(Join, "m_guildList", 1, "m_btnRequested");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_GUILD_TOASTPOPUP_JOIN_REQUEST_CANCEL_COOLTIME_TEXT]"));
    lobby.RunSeconds(12);
    TapRow(Join, "m_guildList", 1, "m_btnRequested");
    EXPECT_EQ(lobby.master.Sent<CGuildCancelMemberRequest>().MemberClass, EGuildMemberClass::SendJoin);
    Answer<CGuildCancelMemberResponse>(EErrorCode::GUILD_CANCEL_MEMBER_NOT_GUILD_MEMBER);
    EXPECT_TRUE(IsShown(List(Join, "m_guildList").WidgetAt(1)->Object(), "m_btnSignUp"))
        << "the guild has refused meanwhile";
    EXPECT_EQ(CountSent<CGuildBundleRequest>(), 1);

    auto& word = *PartOf(lobby.Screen(Join).Object(), "m_inputSearch").GetComponent<engine::InputField>();
    word.SetText("N !");
    EXPECT_EQ(word.Text(), "N");
    Press("m_btnSearch");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_GUILD_TOASTPOPUP_NAME_LENGTH_TEXT]"));
    word.SetText("ni ght");
    Press("m_btnSearch");
    EXPECT_EQ(lobby.master.Sent<CGuildSearchRequest>().SearchWord, "night");
    Answer<CGuildSearchResponse>();
    Look(Join, "empty");
    Press("m_btnRefresh");
    Answer<CGuildRecommendResponse>(EErrorCode::SUCCESS, [&](CGuildRecommendResponse& response) {
        response.RecommendedGuildInfos = {Guild(7, "Night Owls", EGuildJoinType::Free)};
    });
    Press("m_btnRefresh");
    EXPECT_EQ(CountSent<CGuildRecommendRequest>(), 2);

    lobby.User().OnJoinGuildAdd(8);
    TapRow(Join, "m_guildList", 0, "m_btnFreeJoin");
    Answer<CGuildJoinMemberResponse>(EErrorCode::SUCCESS, [](auto& response) { response.GuildUID = 7; });
    AnswerBundle(Guild(7, "Night Owls"));
    EXPECT_FALSE(lobby.User().IsJoinGuild(8)) << "who has joined a guild asks no other";
    EXPECT_TRUE(lobby.IsOpen(Main));
    EXPECT_FALSE(lobby.IsOpen(Join));
}

TEST_F(GuildScreens, OfficersAnswerThoseWhoAsk)
{
    EnterTab();
    CGuildInfo guild = Guild(7, "Night Owls");
    AnswerBundle(guild, {Member(OwnID(), "Me", EGuildMemberClass::SubLeader, 0, 0)});
    Answer<CGuildPointResponse>();
    Press("m_btnRequest");
    const std::vector applicants{Member(11, "Juniper", EGuildMemberClass::SendJoin, 0, 2),
                                 Member(12, "", EGuildMemberClass::SendJoin, 0, std::nullopt),
                                 Member(13, "Bramble", EGuildMemberClass::SendJoin, 0, 200)};
    Answer<CGuildReceivedJoinResponse>(
        EErrorCode::SUCCESS, [&](CGuildReceivedJoinResponse& list) { list.ReceivedJoinMemberInfos = applicants; });
    screen = Requests;
    EXPECT_EQ(Shown("m_textCount"), "3/20");
    EXPECT_THAT(Column(Requests, "m_requestList", "m_textNickName"), ElementsAre("Juniper", "12", "Bramble"));
    Look(Requests, "applicants");

    TapRow(Requests, "m_requestList", 1, "m_btnRefuse");
    Answer<CGuildDeleteMemberResponse>(EErrorCode::GUILD_DELETE_MEMBER_TARGET_NOT_GUILD_MEMBER);
    EXPECT_EQ(lobby.TakeToast(), "") << "he has withdrawn meanwhile";
    EXPECT_EQ(Shown("m_textCount"), "2/20");

    TapRow(Requests, "m_requestList", 0, "m_btnAccept");
    EXPECT_EQ(lobby.master.Sent<CGuildAcceptMemberRequest>().UserID, 11);
    Answer<CGuildAcceptMemberResponse>(EErrorCode::SUCCESS, [](auto& response) { response.UserID = 11; });
    guild.MemberCount = 25;
    AnswerBundle(guild);
    Answer<CGuildPointResponse>();
    EXPECT_EQ(Shown("m_textCount"), "1/20");
    Press("m_btnAllAccept");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[SERVER_ERROR_CODE_25064_TEXT]"));
    EXPECT_EQ(CountSent<CGuildAcceptMemberAllRequest>(), 0);
    Press("m_btnAllRefuse");
    Answer<CGuildDeleteReceiveJoinAllResponse>();
    EXPECT_FALSE(lobby.IsOpen(Requests));
}

TEST_F(GuildScreens, ARefusalThatTellsOfAnotherStateAsksForItAnew)
{
    EnterTab();
    AnswerBundle(std::nullopt);
    Answer<CGuildSendedJoinResponse>();
    lobby->Get<GuildLobby>().TryGuildJoinMemberRequest(9, EGuildJoinType::SignUp);
    Answer<CGuildJoinMemberResponse>(EErrorCode::GUILD_JOIN_MEMBER_MAX_MEMBER);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[SERVER_ERROR_CODE_25034_TEXT]"));
    EXPECT_EQ(CountSent<CGuildBundleRequest>(), 1);
    lobby->Get<GuildLobby>().TryGuildAutoJoinRequest();
    Answer<CGuildAutoJoinResponse>(EErrorCode::GUILD_JOIN_MEMBER_ALREADY_EXIST_GUILD);
    EXPECT_EQ(CountSent<CGuildBundleRequest>(), 2);
    AnswerBundle(Guild(7, "Night Owls"));
    EXPECT_TRUE(lobby.IsOpen(Main));
}

}
