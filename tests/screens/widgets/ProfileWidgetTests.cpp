/*
 * Checks the decorations of a player's profile against a small table of its own: portraits, titles
 * and the slots in which a title is chosen. Portraits and titles are set again with the same and
 * with other rows, to show what is kept, restarted or destroyed. The choice slots also read the
 * user's cache, which must be registered before they are shown, and the last test swaps that cache
 * to change their marks.
 */
#include "screens/widgets/WidgetTest.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "screens/widgets/profile/ProfileTitleIconUI.h"
#include "screens/widgets/profile/ProfileTitleSelectSlotUI.h"
#include "user/records/UserCacheInitData.h"
#include "user/state/UserCache.h"
#include "user/state/UserHandler.h"

namespace {

using namespace Tarnwick;
using namespace Tarnwick::UI;

class ProfileWidgets : public WidgetTest
{
protected:
    // The tests refer to these rows by ID. Rows 2 and 5 share an animation but differ in kind, row
    // 4 is too long for its box and depends on quest 41, and row 3 is short and has no icon.
    ProfileWidgets()
        : WidgetTest("ID,name,itemType,icon,subType,questID\n"
                     "1,Fox,Profile,profile_portrait,Portrait,0\n"
                     "2,Star,Profile,gif_star,Portrait,0\n"
                     "3,Slayer,Profile,,Title,0\n"
                     "4,Keeper of the nine frozen gates of the north,Profile,,Title,41\n"
                     "5,Sparkle,Profile,gif_star,TitleEdge,0\n")
    {
    }
};

TEST_F(ProfileWidgets, APortraitIsDrawnOncePerDecorationAndOwnsItsAnimation)
{
    auto& portrait = Add<ProfilePortraitIconUI>("ProfilePortraitIconUI");
    engine::SceneObject& image = Part(portrait, "m_sprPortrait");
    int clicks = 0;
    portrait.SetUIData(2, 0, nullptr);
    // A reference that turns false once the object is destroyed, which lets the checks below tell
    // a kept animation from one that was built again.
    const engine::Ref<engine::SceneObject> animation = image.Child(0);
    // The same decoration keeps its animation but takes the new callback, so one child and one
    // click are expected.
    portrait.SetUIData(2, 0, [&clicks] { ++clicks; });
    clock.RunFrame();
    player.Tap(portrait);
    EXPECT_TRUE(animation && image.ChildCount() == 1 && clicks == 1);
    EXPECT_FALSE(image.GetComponent<engine::Image>()->IsEnabled() || Shows(portrait, "m_sprPortraitBG"));

    portrait.SetUIData(77, 0, nullptr);
    portrait.SetUIData(77, 0, nullptr);
    EXPECT_FAULTS("=>77");
    portrait.SetUIData(ItemProfileTable::Find(3), nullptr);
    // The frame gives a delayed destruction time to happen before the animation is checked.
    clock.RunFrame();
    EXPECT_TRUE(animation) << "neither a missing row nor a title changes it";

    // A plain picture ends the animation and switches the image back on, which the animated
    // portrait had turned off.
    portrait.SetUIData(1, 0, nullptr);
    clock.RunFrame();
    EXPECT_TRUE(!animation && image.GetComponent<engine::Image>()->IsEnabled());
    EXPECT_FALSE(Shows(portrait, "m_nobody")) << "or he would look out behind the fox";
    portrait.Object().SetActive(false);
    portrait.Object().SetActive(true);
    // Negative ids stand for no decoration: the picture goes and the placeholder figure appears,
    // drawn after the background.
    portrait.SetUIData(-1, -1, nullptr);
    EXPECT_TRUE(!image.IsActive() && Shows(portrait, "m_nobody"));
    EXPECT_GT(Part(portrait, "m_nobody").SiblingIndex(), Part(portrait, "m_sprPortraitBG").SiblingIndex())
        << "a frame is filled";
}

TEST_F(ProfileWidgets, OnlyATitleWiderThanItsBoxRuns)
{
    auto& title = Add<ProfileTitleIconUI>("ProfileTitleIconUI");
    engine::SceneObject& label = Part(title, "m_labelTitle");
    const auto x = [&label] { return label.GetTransform().LocalPosition().x; };
    title.SetUIData(3, 0, 0, nullptr, false);
    clock.RunFrames(10, 0.1);
    EXPECT_EQ(x(), 0);

    title.SetUIData(4, 0, 0, nullptr, false);
    clock.RunFrames(10, 0.1);
    // Setting the same title again must not restart the run. Ten frames of 0.1 seconds bring it to
    // about -70, and the tolerance is one frame's step of 7.
    title.SetUIData(4, 0, 0, nullptr, false);
    EXPECT_NEAR(x(), -70, 7.1f);
    // Half the label and half the box of 224: the distance from the middle at which the label has
    // just left the box. A label 400 wide would need 312.
    const float outside = (engine::LayoutRect::Of(label)->Size().x + 224) / 2;
    float least = 0;
    // Stops when the label jumps from the left to the right, so least holds the last place before
    // the jump. The frame limit ends the loop should the jump not come.
    for (int frame = 0; frame < 100 && x() < 0; ++frame, clock.RunFrame(0.1))
        least = x();
    // With steps of 7 the label can pass the edge by up to one step before it jumps, hence the
    // middle of that step and half of it as tolerance.
    EXPECT_NEAR(least, -outside - 3.5f, 3.6f);
    EXPECT_NEAR(x(), outside, 0.01f);
    title.SetUIData(4, 0, 0, nullptr, true);
    EXPECT_EQ(x(), 0);

    // An edge title shows its frame. The label is checked through its parents too, since hiding
    // one of them is enough.
    title.SetUIData(ItemProfileTable::Find(5), nullptr, false);
    EXPECT_TRUE(Shows(title, "m_sprTitleFrame") && !label.IsActiveInHierarchy());
}

TEST_F(ProfileWidgets, AChoiceShowsItsMarksAlsoToWhoOwnsNothing)
{
    UserHandler user;
    UserCacheInitData notices;
    // Title 3 is both owned and worn, while 4 and 5 are not owned.
    notices.profileListInfo.ItemProfileList = {{3, EProfileItemSlotType::Title}};
    notices.profileItemAttachedInfo.ProfileItemAttachDictionary[EProfileItemSlotType::Title] = 3;
    user.RegisterUserCacheReader(UserCache::Create(notices));
    Add<ProfilePortraitIconUI>("ProfilePortraitIconUI").SetUIData(1, 0, nullptr);
    std::int32_t chosen = -1;
    const auto choice = [&](std::int32_t id) -> ProfileTitleSelectSlotUI& {
        auto& slot = Add<ProfileTitleSelectSlotUI>("ProfileTitleSelectSlotUI");
        // The id is captured by value because the callback outlives this call. Slot 3 starts as
        // the chosen one.
        slot.ShowUI(std::make_shared<ProfileSlotData>(id), [&chosen, id](auto&) { chosen = id; }, id == 3);
        return slot;
    };
    ProfileTitleSelectSlotUI &worn = choice(3), &running = choice(4), &edge = choice(5);
    TakePicture("profile-widgets");
    EXPECT_TRUE(Shows(worn, "m_objEquipped") && Shows(worn, "m_objSelect") && !Shows(worn, "m_objLock"));
    EXPECT_TRUE(Shows(running, "m_objLock") && Shows(edge, "m_sprTitleFrame") && !Shows(edge, "m_titleLabelUI"));
    player.Tap(edge);
    EXPECT_EQ(chosen, 5);

    // An empty cache must work as well: the slot that showed the worn title now shows 4, locked
    // and without its former marks.
    user.RegisterUserCacheReader(UserCache::Create({}));
    worn.ShowUI(std::make_shared<ProfileSlotData>(4), nullptr, false);
    EXPECT_TRUE(Shows(worn, "m_objLock") && !Shows(worn, "m_objEquipped") && !Shows(worn, "m_objReddot"));

    UserCacheInitData claimable;
    // Quest 41 is the one title 4 names in the table, so its finished state makes the title
    // claimable.
    claimable.quest.profileQuest.eachList = {{41, 1, 50, EQuestEachState::rewardable}};
    user.RegisterUserCacheReader(UserCache::Create(claimable));
    const auto entry = std::make_shared<ProfileSlotData>(4);
    worn.ShowUI(entry, nullptr, false);
    // A claimable title is still locked, so dot and lock show together. The slot writes the
    // claimable state into the entry, which is why the test keeps it.
    EXPECT_TRUE(entry->IsRewardAble && Shows(worn, "m_objReddot") && Shows(worn, "m_objLock"));
}

}
