/*
 * Tests the player's own profile, the change of name, the choice of decorations, the guide through
 * the profile and the view of another player. Begin logs in, marks the guide as done and opens the
 * profile, so what the server knows has to be in the notices before it is called. Presses lead to
 * orders in lobby.master, which the tests answer themselves, with the notice of the new state
 * ahead of the answer. Screen is changed on the way, because Press, Look and Choose work on the
 * screen it names.
 */
#include "engine/ui/InputField.h"
#include "features/profile/ProfileLobby.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "net/orders/GuildResults.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/lists/BaseGridScrollViewList.h"
#include "services/local/LocalWordFilter.h"
#include "services/providers/ServiceProviders.h"

namespace {

using namespace Tarnwick;
using namespace Network::OrderListen;
using namespace Network::OrderSend;
using enum EProfileItemSlotType;

class Profile : public LobbyTest
{
protected:
    static constexpr EUIType Own = EUIType::ProfileUI;
    static constexpr std::int32_t Owl = 25001;
    static constexpr std::int32_t Wolf = 25002;
    static constexpr std::int32_t WoodenEdge = 25011;
    static constexpr std::int32_t OwlQuest = 25032;

    Profile()
    {
        const auto words = std::make_shared<LocalWordFilter>();
        // The filter knows a single word, so a test can tell exactly which names it refuses.
        words->AddWords({{"english", {"moderator"}}});
        ServiceProviders::Current().wordFilter.Set(words);
    }

    void Begin()
    {
        lobby.LogIn();
        // TryCheckProfileRecord is the last step of the guide, so registering it marks the whole
        // guide as done. This comes before the profile opens, so that no guide gets in the way of
        // the taps.
        lobby.Local().RegisterProfileGuideCompleted(static_cast<int>(EContentsType::TryCheckProfileRecord));
        lobby.Start();
        lobby->Get<ProfileLobby>().OpenProfile();
        lobby.RunFrames(2);
    }

    void Rename(std::string name, bool isFree)
    {
        // A former profile is thrown away, so the name and the free change are the whole of what
        // is known. The notice is read at login, so a later call needs a new login to show.
        lobby.notices.profileInfo.emplace();
        lobby.notices.profileInfo->UserNickname = std::move(name);
        lobby.notices.profileInfo->IsFreeChangeNickname = isFree;
    }

    void Attach(EProfileItemSlotType slot, std::int32_t itemID)
    {
        // The notice names what is worn now, and the answer ends the order. The notice has to come
        // first, so that the screen already has the new state when it hears of the success.
        auto notice = std::make_shared<CNotifyUserItemProfileAttachedResponse>();
        notice->AttachedItemInfo.ProfileItemAttachDictionary[slot] = itemID;
        lobby.master.Answer(notice);
        auto answer = std::make_shared<CAttachUserItemProfileResponse>();
        answer->ResponseCode = EOrderResponse::Success;
        lobby.master.Answer(answer);
        lobby.RunFrames(2);
    }

    template <class Order>
    std::ptrdiff_t CountSent() const
    {
        // The orders are held by their base type, so the kind is found with a cast that gives null
        // for another one. Unlike a look at one order, this can also show that none was sent.
        return std::ranges::count_if(
            lobby.master.sent, [](const auto& order) { return dynamic_cast<const Order*>(order.get()) != nullptr; });
    }

    // Touches the decoration at that place of the open list.
    void Choose(int place)
    {
        // Places count from zero, and screen has to name the screen whose list is meant.
        auto& list = *lobby.Screen(screen).Object().GetComponentInChildren<UI::BaseGridScrollViewList>();
        lobby.player.Tap(*list.WidgetAt(place));
        lobby.RunFrames(2);
    }
};

TEST_F(Profile, ANameIsWhatTheFieldShows)
{
    Rename("Bob", false);
    lobby.notices.gem = 200;
    Begin();
    lobby.Tap(Own, "m_btnNickname");
    screen = EUIType::NickNameChangeUI;
    Look(screen, "paid");
    auto& field = *lobby.Screen(screen).Object().GetComponentInChildren<engine::InputField>();
    // Puts a text into the field as a player would, presses the button and gives back the toast,
    // which is empty if there was none. All is selected first, so the text replaces what stood
    // there. An empty text needs a backspace, since typing nothing would leave the old one.
    const auto type = [&](const std::string& text) {
        field.ActivateAndSelectAll();
        if (text.empty())
            lobby.player.Press(engine::EKey::Backspace);
        else
            lobby.player.Type(text);
        Press("m_btnChange");
        return lobby.TakeToast();
    };
    // The field drops the blank and the mark, which leaves "Bob", the name the player already has.
    EXPECT_EQ(type("Bo b!"), lobby.Text("[UI_PROFILE_NICKNAME_CHANGE_NONE_TEXT]"));
    // The word is found inside a longer name and whatever its case.
    EXPECT_EQ(type("AModeratorX"), lobby.Text("[UI_PROFILE_NICKNAME_CHANGE_FAIL_TEXT]"));
    field.ActivateAndSelectAll();
    // A good name is put in first, so that the backspace has something to remove.
    lobby.player.Type("Ann");
    EXPECT_EQ(type(""), "");
    // Neither sign is allowed in a name, so the field ends up as empty as before and the button
    // stays disabled.
    EXPECT_EQ(type("!?"), "");
    EXPECT_TRUE(lobby.master.sent.empty());
    const auto& change =
        *PartOf(lobby.Screen(screen).Object(), "m_btnChange").GetComponent<CorvexSDK::Legacy::UI::OxButton>();
    EXPECT_EQ(change.ButtonState(), EUIDisplayState::Disable);
    field.Activate();
    // A syllable still being composed has to enable the button as well, before the input method
    // has finished it.
    engine::Input::Queue(engine::CompositionEvent{"별"});
    lobby.RunFrames();
    EXPECT_EQ(change.ButtonState(), EUIDisplayState::Normal);

    // Blanks and the mark go, while Latin and Korean letters stay in their order.
    type("An n 안나!");
    EXPECT_EQ(lobby.master.Sent<CChangeUserNicknameRequest>().ChangeNickname, "Ann안나");
    EXPECT_FALSE(lobby.IsOpen(screen));
    auto refusal = std::make_shared<CChangeUserNicknameResponse>();
    refusal->ResponseCode = EOrderResponse::PROFILE_WRONG_NICKNAME_DATA;
    lobby.master.Answer(refusal);
    EXPECT_EQ(lobby.TakeToast(), "That name cannot be used.");
    // The popup closes when the order is sent, but the name is changed by a success and not by the
    // order, so a refusal leaves "Bob".
    EXPECT_EQ(TextOf(lobby.Screen(Own).Object(), "m_textNickname"), "Bob");

    auto success = std::make_shared<CChangeUserNicknameResponse>();
    success->ResponseCode = EOrderResponse::Success;
    // The name looks like markup and has to be shown letter by letter, both in the profile and in
    // the bar at the top.
    success->AfterUserNickname = "<b>안나";
    lobby.master.Answer(success);
    for (const EUIType type : {Own, EUIType::LobbyBaseTopUI})
        EXPECT_THAT(ShownTexts(lobby.Screen(type).Object()), testing::Contains("<b>안나"));
}

TEST_F(Profile, ANewNameIsPaidUnlessItIsFree)
{
    // One gem too few: the 200 of the test above were enough.
    lobby.notices.gem = 199;
    for (const bool isFree : {false, true}) {
        Rename("", isFree);
        // The second round runs in the same lobby, so a new login has to bring in the changed
        // notice.
        isFree ? lobby.LogInAnew() : Begin();
        lobby->Get<ProfileLobby>().OpenNickNameChange();
        screen = EUIType::NickNameChangeUI;
        Look(screen, isFree ? "free" : "poor");
        auto& field = *lobby.Screen(screen).Object().GetComponentInChildren<engine::InputField>();
        // Without a name the field starts with the user ID.
        EXPECT_EQ(field.Text(), std::to_string(lobby.Local().GetLoginCookie().UserID));
        field.SetText("Ann");
        Press("m_btnChange");
        EXPECT_EQ(lobby.TakeToast(), isFree ? "" : lobby.Text("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]"));
        // The flag counts as 0 or 1, so the paid round must have sent nothing and the free round
        // one order.
        EXPECT_EQ(CountSent<CChangeUserNicknameRequest>(), isFree);
    }
}

TEST_F(Profile, TheFirstDecorationIsUnlockedByATouchAndWornAlone)
{
    // The state still says proceeding, but the count of 2000 is enough for the mark and for the
    // claim by touch.
    lobby.notices.quest.profileQuest.eachList = {{OwlQuest, 1, 2000, EQuestEachState::proceeding}};
    Begin();
    EXPECT_TRUE(IsShown(lobby.Screen(Own).Object(), "m_reddotPortrait"));
    EXPECT_FALSE(IsShown(lobby.Screen(Own).Object(), "m_reddotTitle"));
    Look(Own, "new");
    lobby.Tap(Own, "m_btnPortrait");
    screen = EUIType::ProfileUICustomizePortrait;
    lobby.RunFrames(2);
    Look(screen, "new");
    Press("m_btnChange");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_PROFILE_ITEM_POSSESSION_TEXT]"));

    Choose(4);
    EXPECT_EQ(CountSent<CQuestRewardRequest>(), 1);
    EXPECT_EQ(lobby.master.Sent<CQuestRewardRequest>().TargetQuestID, OwlQuest);
    // Ownership comes first, then the finished quest, then the answer, so the screen can offer the
    // owl as owned once the claim is through.
    auto owned = std::make_shared<CNotifyUserItemProfileListInfoResponse>();
    owned->ItemInfo.ItemProfileList = {{Owl, Portrait}};
    lobby.master.Answer(owned);
    lobby.User().UpdateProfileQuest({{{OwlQuest, 1, 2000, EQuestEachState::complete}}});
    auto reward = std::make_shared<CQuestRewardResponse>();
    reward->ResponseCode = EOrderResponse::Success;
    reward->QuestID = OwlQuest;
    lobby.master.Answer(reward);
    lobby.RunFrames(2);
    EXPECT_FALSE(IsShown(lobby.Screen(Own).Object(), "m_reddotPortrait"));
    Look(screen, "unlocked");

    Press("m_btnChange");
    EXPECT_THAT(lobby.master.Sent<CAttachUserItemProfileRequest>().DicChangeInfo,
                testing::ElementsAre(testing::Pair(Portrait, Owl)));
    Attach(Portrait, Owl);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_PROFILE_ITEM_SUCCESE_TEXT]"));
    // A refresh after the change must not bring the toast a second time.
    lobby->UpdateQuestUI();
    EXPECT_EQ(lobby.TakeToast(), "") << "once for each change";
}

TEST_F(Profile, OnlyWhatIsOwnedCanBeWorn)
{
    // Two titles and one background are owned, and the first title is worn. The title at place 2
    // of the list is not among them, so it shows its quest's progress and cannot be put on.
    lobby.notices.profileListInfo.ItemProfileList = {{8002, Title}, {25022, Title}, {25041, TitleBackground}};
    lobby.notices.profileItemAttachedInfo.ProfileItemAttachDictionary[Title] = 8002;
    lobby.notices.quest.profileQuest.eachList = {{25051, 1, 3, EQuestEachState::proceeding}};
    Begin();
    lobby.Tap(Own, "m_btnTitle");
    screen = EUIType::ProfileUICustomizeTitle;
    lobby.RunFrames(2);
    Look(screen, "worn");
    Choose(2);
    EXPECT_EQ(Shown("m_textGoalCount"), "3 / 14");
    Press("m_btnChange");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_PROFILE_ITEM_NONE_TEXT]"));
    Look(screen, "locked");
    // The title chosen here has to be kept while the other tab is open, so that one order carries
    // both the title and the background.
    Choose(1);
    lobby.player.Tap(PartOf(lobby.Screen(screen).Object(), "m_tabs").Parent()->Child(2));
    lobby.RunFrames(2);
    Choose(0);
    Look(screen, "backgrounds");
    Press("m_btnChange");
    EXPECT_THAT(lobby.master.Sent<CAttachUserItemProfileRequest>().DicChangeInfo,
                testing::ElementsAre(testing::Pair(Title, 25022), testing::Pair(TitleBackground, 25041)));
}

TEST_F(Profile, AGuideLeadsThroughItOnceInOrder)
{
    // Begin is not used here, because it would mark the guide as done.
    lobby.Start();
    const auto step = [this] { return static_cast<EContentsType>(lobby.Local().GetProfileGuideCompleted()); };
    const auto pointsAt = [this](EContentsType next) {
        // The frames let the guide move on before it is asked. It points at a step when a cell is
        // registered for it.
        lobby.RunFrames(2);
        return lobby->GetContentsGuideCellData(next).GetCellExtra != nullptr;
    };
    lobby.Tap(EUIType::LobbyBaseTopUI, "m_buttonProfile");
    EXPECT_EQ(step(), EContentsType::TryOpenProfileUI);
    EXPECT_TRUE(pointsAt(EContentsType::TryOpenProfilePotraitUI));
    Look(Own, "guide");
    constexpr std::pair<std::string_view, EContentsType> Steps[] = {
        {"m_btnPortrait", EContentsType::TryOpenProfilePotraitUI},
        {"m_btnNickname", EContentsType::TryOpenNickNameUI},
        {"m_btnTitle", EContentsType::TryOpenProfileTitleUI},
        {"m_btnRecord", EContentsType::TryCheckProfileRecord}};
    // The title is third in the list above, so opening it now must not count.
    lobby.Tap(Own, "m_btnTitle");
    lobby.PressBackKey();
    EXPECT_EQ(step(), EContentsType::TryOpenProfileUI) << "only in order";
    for (const auto& [button, done] : Steps) {
        EXPECT_TRUE(pointsAt(done)) << button;
        lobby.Tap(Own, button);
        EXPECT_EQ(step(), done);
        EXPECT_FALSE(pointsAt(done));
        // The last step leaves the profile open, and the back key would close it while it is still
        // needed below.
        if (done != EContentsType::TryCheckProfileRecord)
            lobby.PressBackKey();
    }
    EXPECT_FALSE(IsShown(lobby.Screen(Own).Object(), "m_btnRecord"));
    lobby.Tap(Own, "m_btnCopyUID");
    EXPECT_EQ(lobby.TakeToast(), "") << "there is none";
    lobby.Local().RegisterLoginCookie({.UserID = 4711});
    lobby->Get<ProfileLobby>().OpenProfile();
    lobby.Tap(Own, "m_btnCopyUID");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_TOASTPOPUP_UID_COPY_NOTI_TEXT]"));
}

TEST_F(Profile, AnotherPlayerIsShownAsHeWantsToBeSeen)
{
    lobby.Start();
    screen = EUIType::ProfileViewUI;
    // The profile, the decorations and the guild are left out at first. The ID then stands in for
    // the name, and the screen says that there is no guild.
    CGuildUserProfileResponse result;
    result.UserID = 4711;
    result.Exp = 14'500;
    lobby->Get<ProfileLobby>().ResultGuildUserProfile(result);
    lobby.RunFrames(2);
    EXPECT_EQ(Shown("m_textNickname"), "4711");
    EXPECT_TRUE(IsShown(lobby.Screen(screen).Object(), "m_goNoGuild"));
    Look(screen, "unknown");

    result.ProfileInfo.emplace().UserNickname = "<color=red>Zoë";
    // Five different numbers, so that each can be found among the texts and none passes for
    // another.
    result.ProfileInfo->UserRecordInfo = Shared::CUserRecordInfo{12, 3, 451, 88, 7};
    result.ItemProfileAttached.emplace().ProfileItemAttachDictionary = {
        {Portrait, Wolf}, {PortraitEdge, WoodenEdge}, {Title, 25023}, {TitleBackground, 25042}};
    result.GuildInfo = Shared::CGuildInfo{.Name = "Night Owls", .IconTableID = 1, .BackgroundTableID = 1, .Exp = 10};
    lobby->Get<ProfileLobby>().ResultGuildUserProfile(result);
    lobby.RunFrames(2);
    Look(screen, "known");
    EXPECT_THAT(ShownTexts(lobby.Screen(screen).Object()),
                testing::IsSupersetOf({"<color=red>Zoë", "12", "3", "451", "88", "7", "Night Owls"}));
    Press("m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(screen));
}

}
