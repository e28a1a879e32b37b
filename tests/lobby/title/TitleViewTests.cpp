/*
 * Opens the title screens' views and the shared popups from their addresses and drives them as a
 * player would. A test fills a model with callbacks that record what they are told, gives it to a
 * view through the fixture's Show, taps buttons by their object path and compares the recordings
 * with the texts and visible parts. The test keeps its own pointer to most models, so it can
 * change one and call Open again to see the view read it afresh.
 */
#include "engine/assets/Assets.h"
#include "engine/render/Screen.h"
#include "engine/ui/Canvas.h"
#include "lobby/title/CDNSelectPopupUI.h"
#include "lobby/title/ServerSelectPopupUI.h"
#include "lobby/title/TitleUI.h"
#include "lobby/title/VersionUpdatePopupUI.h"
#include "resources/StringTableManager.h"
#include "screens/core/SelectPopupUI.h"
#include "support/ScreenParts.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

namespace {

using namespace Tarnwick;
using engine::SceneObject;
using testing::ElementsAre;
using testing::IsEmpty;
using EServerGroupType = UI::ServerSelectPopupUIModel::EServerGroupType;

class TitleViews : public testing::Test
{
protected:
    // Members are built in the order of declaration, so the device must stand before the screen
    // that is constructed from it, and it also outlives that screen.
    const TemporaryDevice device;
    GameScreen screen{device};
    StringTableManager texts;

    TitleViews() { texts.Init(AppMode::PreGame); }

    // The component is dereferenced without a check, so the object at the address must carry a
    // View. A base class such as UI::UIBase will do too, which lets one test go through views of
    // different types.
    template <class View>
    static View& Show(std::string_view address, std::shared_ptr<UI::IUIModelBase> model)
    {
        View& view = *engine::Assets::Instantiate(address).GetComponent<View>();
        view.Open(std::move(model));
        return view;
    }
    static SceneObject& Find(const engine::Component& view, const std::string& path)
    {
        return PartOf(view.Object(), path);
    }
    static std::string Text(const engine::Component& view, const std::string& path)
    {
        return TextOf(view.Object(), path);
    }
    static engine::DropDown& Choice(const engine::Component& view, const std::string& path)
    {
        return *Find(view, path).GetComponent<engine::DropDown>();
    }
};

TEST_F(TitleViews, TitleShowsVersionAndProgress)
{
    UI::TitleUI& title = *engine::Assets::Instantiate("Title/TitleUI").GetComponent<UI::TitleUI>();
    title.Open();
    title.SetVersion("1.8.0", "Local");
    const auto& gauge = *title.Object().FindBelow("m_sliderProcessRatio")->GetComponent<engine::Slider>();
    // Ratios outside 0 to 1 end at the nearer bound: 1.4 reads back as 1 and -0.2 as 0.
    title.SetRatio(1.4f);
    EXPECT_EQ(gauge.Value(), 1);
    title.SetRatio(-0.2f);
    EXPECT_EQ(gauge.Value(), 0);
    EXPECT_EQ(title.Object().FindBelow("m_textVersion")->GetComponent<engine::Label>()->Text(), "1.8.0<br>Local");

    SceneObject& launch = *title.Object().FindBelow("m_btnLaunch");
    // The button stays hidden until OnReady hands over what a press should run. Once it has been
    // pressed, the gauge is gone.
    EXPECT_FALSE(launch.IsActive());
    int launches = 0;
    title.OnReady([&launches] { ++launches; });
    screen.player.Tap(launch);
    EXPECT_EQ(launches, 1);
    EXPECT_FALSE(gauge.Object().IsActive());
}

TEST_F(TitleViews, VersionPopupOffersTheUpdate)
{
    std::vector<bool> answers;
    const auto model =
        std::make_shared<UI::VersionUpdatePopupUIModel>([&answers](bool answer) { answers.push_back(answer); });
    // The model holds the bare number and the view puts "1." in front, so "20" is shown as "1.20".
    model->CurrentVersion = "20";
    model->UpdateVersion = "21";
    const auto& popup = Show<UI::VersionUpdatePopupUI>("Title/VersionUpdatePopupUI", model);
    EXPECT_EQ(Text(popup, "m_textCurrentVer"), "1.20");
    EXPECT_EQ(Text(popup, "m_textUpdateVer"), "1.21");
    // One popup takes all three presses, so an answer does not close it by itself. OK answers
    // true, and the other two both answer false.
    for (const std::string button : {"m_btnOK", "m_btnNo", "m_btnCancle"})
        screen.player.Tap(Find(popup, button));
    EXPECT_THAT(answers, ElementsAre(true, false, false));
}

TEST_F(TitleViews, ServersAreAnnouncedOnceAndConnectWaitsForTheirBuilds)
{
    const auto model = std::make_shared<UI::ServerSelectPopupUIModel>();
    model->ServerList[EServerGroupType::QA] = "qa";
    model->ServerList[EServerGroupType::Dev] = "dev";
    std::vector<EServerGroupType> selected;
    std::vector<std::string> connections;
    model->OnSelectServer = [&selected](EServerGroupType group) { selected.push_back(group); };
    // Joins group, address and build into one string, so that a single comparison proves the three
    // belong together.
    model->OnConnectServer = [&connections](EServerGroupType group, const std::string& address, const auto& build) {
        connections.push_back(engine::EnumerationText(group) + " " + address + " " + build.version);
    };
    model->FrontResultServer = EServerGroupType::Release; // not among them
    auto& popup = Show<UI::ServerSelectPopupUI>("Title/ServerSelectPopupUI", model);
    // The wanted group is missing from the list, so the choice falls back to QA, and its callback
    // runs once rather than once for the default and again for the fallback.
    EXPECT_THAT(selected, ElementsAre(EServerGroupType::QA));
    screen.player.Tap(Find(popup, "m_btnConnect"));
    EXPECT_THAT(connections, IsEmpty());

    // The last build appears under a fixed label instead of its version and is also the one
    // preselected. That is why connecting without touching the list sends "13" and not "12".
    popup.SetCDNDropdown({{"12", ""}, {"13", ""}});
    EXPECT_THAT(Choice(popup, "m_bundleDropdown").Options(), ElementsAre("12", "최신 버전"));
    screen.player.Tap(Find(popup, "m_btnConnect"));
    // Choosing the other server makes the builds of the first one void. Without that, the next
    // press would connect Dev with QA's "13"; instead nothing is sent until Dev's own list
    // arrives.
    Choice(popup, "m_serverDropdown").SetIndex(1);
    screen.player.Tap(Find(popup, "m_btnConnect")); // too early again
    popup.SetCDNDropdown({{"7", ""}});
    screen.player.Tap(Find(popup, "m_btnConnect"));
    EXPECT_THAT(connections, ElementsAre("QA qa 13", "Dev dev 7"));

    // Changing the dropdown has already recorded Dev, hence the clear. Opening again has to
    // announce the group once more even though the selection itself does not change.
    model->FrontResultServer = EServerGroupType::Dev; // the present selection
    selected.clear();
    popup.Open(model);
    EXPECT_THAT(selected, ElementsAre(EServerGroupType::Dev));
}

TEST_F(TitleViews, BuildsComeInPagesOfFive)
{
    const auto model = std::make_shared<UI::CDNSelectPopupUIModel>();
    // Five builds fill exactly one page, the boundary at which a next button would lead to an
    // empty page.
    model->versionList.resize(5);
    std::string chosen;
    model->SelectCDNVer = [&chosen](const auto& build) { chosen = build.version; };
    auto& popup = Show<UI::CDNSelectPopupUI>("Title/CDNSelectPopupUI", model);
    EXPECT_FALSE(Find(popup, "m_btnNextPage").IsActive());

    model->versionList.push_back({"six", ""});
    // Opening again counts the pages anew and starts at the first, so there is no way back yet.
    popup.Open(model);
    EXPECT_FALSE(Find(popup, "m_btnPrevPage").IsActive());
    // The second page holds the sixth build alone: its first button stands for index 5, and the
    // buttons after it must be hidden because they have no build to choose.
    screen.player.Tap(Find(popup, "m_btnNextPage"));
    EXPECT_FALSE(Find(popup, "m_btnNextPage").IsActive());
    EXPECT_FALSE(Find(popup, "m_btn2").IsActive());
    screen.player.Tap(Find(popup, "m_btn1"));
    EXPECT_EQ(chosen, "six");
    // Paging back has to show the fifth button again, which the short page had no use for.
    screen.player.Tap(Find(popup, "m_btnPrevPage"));
    EXPECT_TRUE(Find(popup, "m_btn5").IsActive());
}

TEST_F(TitleViews, SelectionPopupShowsTheWaysOutThatThereAre)
{
    using Model = UI::SelectPopupUIModel;
    std::string chosen;
    // The name is captured by value because the returned function is called after this call has
    // ended; the string it appends to is shared by reference.
    const auto way = [&chosen](const std::string& name) { return [&chosen, name] { chosen += name; }; };
    // An action may be unset, as the cancel action of the first message is, and must then be
    // skipped rather than called.
    const auto run = [](const Model::Action& action) {
        if (action)
            action();
    };
    const auto model = std::make_shared<Model>(texts, run, run, run, 200);
    const auto message = std::make_shared<Model::Param_OnlyOK>();
    message->OkMethod = way("Ok");
    model->ModelParam = message;
    auto& popup = Show<UI::SelectPopupUI>("ToastTempUI", model);
    const auto& canvas = *popup.GetComponent<engine::Canvas>();
    EXPECT_EQ(canvas.SortingOrder(), 200);
    EXPECT_FALSE(Find(popup, "m_buttonClose").IsActive());
    EXPECT_FALSE(Find(popup, "m_buttonNo").IsActive());
    EXPECT_EQ(Text(popup, "m_okButtonText"), "OK");
    screen.player.Tap({10, 10}); // beside the panel: cancels, but there is nothing to do
    screen.player.Tap(Find(popup, "m_buttonOk"));
    // A second Open must not take the raised order 200 for the one to go back to. Close therefore
    // still has to lead to 90.
    popup.Open(model); // while it is open
    popup.Close();
    EXPECT_EQ(canvas.SortingOrder(), 90);

    const auto question = std::make_shared<Model::Param_OKnNO>();
    question->NoMethod = way("No");
    question->CancelMethod = way("Cancel");
    question->TextViewType = Model::ETextViewType::ScrollView;
    // The text is made long enough to need scrolling, so that the vertical starting position of 1
    // means something.
    for (int line = 0; line < 50; ++line)
        question->Text += "Line\n";
    model->ModelParam = question;
    popup.Open(model);
    // This is the default label of the No button. Its press runs NoMethod all the same, while the
    // close button runs CancelMethod.
    EXPECT_EQ(Text(popup, "m_noButtonText"), "Cancel");
    EXPECT_EQ(Find(popup, "m_scrollRect").GetComponent<engine::ScrollArea>()->NormalizedPosition().y, 1);
    screen.player.Tap(Find(popup, "m_buttonNo"));
    screen.player.Tap(Find(popup, "m_buttonClose"));
    // The order tells the whole story: Ok from the first message, No and Cancel from the second,
    // and nothing from the tap beside the panel.
    EXPECT_EQ(chosen, "OkNoCancel");
}

TEST_F(TitleViews, ViewsWithoutTheirModelShowAndTakeNoPresses)
{
    for (const std::string address :
         {"Title/VersionUpdatePopupUI", "Title/ServerSelectPopupUI", "Title/CDNSelectPopupUI", "ToastTempUI", "ToastUI",
          "ToastEscapeUI", "LoadingUI"}) {
        SCOPED_TRACE(address);
        auto& view = Show<UI::UIBase>(address, nullptr);
        // A bare model base is of none of the types these views work with, so it has to be treated
        // like no model at all.
        view.Open(std::make_shared<UI::IUIModelBase>());
        EXPECT_TRUE(view.Object().IsActive());
        // Raises the click directly instead of tapping a position, so a button is reached even
        // where something else lies over it.
        for (engine::Button* button : view.Object().GetComponentsInChildren<engine::Button>())
            button->Clicked().Raise();
        // Two seconds in all, so that timed behaviour also runs without a model.
        screen.clock.RunFrames(20, 0.1);
        view.Close();
        view.Object().DestroyNow();
    }
}

TEST_F(TitleViews, AModelOutlivesThePressThatClosesItsView)
{
    UI::UIBase* view = nullptr;
    std::string answer;
    // The test keeps no pointer to this model, so closing the view inside the callback may drop
    // the last owner while the callback still runs. The text is read after Close for that reason,
    // and its 40 characters are more than common string implementations store in place, which
    // makes a released capture likelier to show.
    view = &Show<UI::UIBase>("Title/VersionUpdatePopupUI",
                             std::make_shared<UI::VersionUpdatePopupUIModel>([&, text = std::string(40, 'x')](bool) {
                                 view->Close();
                                 answer = text;
                             }));
    screen.player.Tap(Find(*view, "m_btnOK"));
    EXPECT_EQ(answer.size(), 40u);
    EXPECT_FALSE(view->Object().IsActive());
}

TEST_F(TitleViews, ViewsFollowTheShapeOfTheScreen)
{
    const auto& popup =
        Show<UI::CDNSelectPopupUI>("Title/CDNSelectPopupUI", std::make_shared<UI::CDNSelectPopupUIModel>());
    screen.clock.RunFrame();
    EXPECT_EQ(popup.Object().GetComponent<engine::LayoutRect>()->Size().x, 720);
    // The height stays at 1280 and the width follows the window: 1280 * 1536 / 2048 = 960.
    engine::Screen::SetWindow({1536, 2048});
    screen.clock.RunFrames(2);
    EXPECT_EQ(popup.Object().GetComponent<engine::LayoutRect>()->Size().y, 1280);
    EXPECT_EQ(popup.Object().GetComponent<engine::LayoutRect>()->Size().x, 960);
}

}
