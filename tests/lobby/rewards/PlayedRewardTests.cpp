/*
 * Plays reward and unlock popups in the whole game, over the real home screen, once for each
 * device in the list at the end. The fixture starts the lobby, sets the window and then lets time
 * pass in frames of 0.05 s. Tests hand rewards or unlocks to the lobby manager, answer with taps
 * and keys as a player would, and check pictures, layout and where the icons land. Since the real
 * bars register their buttons as targets, the landing places depend on the window and are compared
 * with the buttons themselves.
 */
#include "engine/render/Screen.h"
#include "engine/ui/CheckScreen.h"
#include "lobby/core/OutGameManager.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/items/ItemExperienceGuideSlotUI.h"
#include "screens/widgets/items/ItemSlotUIPopupList.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/rules/Design.h"

#include <gmock/gmock.h>

namespace {

using namespace Tarnwick;
using EUIType = UIManager::EUIType;
using testing::IsEmpty;

// One set of parameters for the suite. The name becomes the ending of the test names, so it must
// be unique and made of letters and digits.
struct Device
{
    const char* name;
    engine::ESystemLanguage language;
    engine::Vector2 window;
};

// The reward screens over the real home screen and its bars.
class PlayedRewards : public testing::TestWithParam<Device>
{
protected:
    PlayedRewards()
    {
        // Set before the lobby starts, so that warnings during the start count as well.
        FailOnWarnings();
        game.StartInLobby();
        engine::Screen::SetWindow(GetParam().window);
        // Four frames in the new window before a test begins.
        Pass(0.2);
    }

    static OutGameManager& Lobby() { return *OutGameManager::Instance(); }
    static engine::SceneObject& View(EUIType type) { return PlayedGame::Screen<UI::UIBase>(type).Object(); }
    static std::shared_ptr<IPureItemData> Reward(EItemType kind, std::int32_t id, std::int32_t count)
    {
        // EXPECT instead of ASSERT, because a function that returns a value cannot use ASSERT.
        std::shared_ptr<ItemInfo> item;
        EXPECT_TRUE(Design().TryBuildItemInfo(kind, id, count, 1, item)) << id;
        return item->PureData();
    }
    static bool IsOnScreen(engine::Vector3 point)
    {
        const engine::Vector2 screen = engine::Screen::Size();
        return point.x > 0 && point.x < screen.x && point.y > 0 && point.y < screen.y;
    }

    // Rounds instead of cutting off: 0.35 / 0.05 can come out just below 7 and would otherwise
    // lose a frame.
    void Pass(double seconds) { game.clock.RunFrames(static_cast<int>(std::lround(seconds / 0.05)), 0.05); }
    void TapBeside() { game.player.Tap({10, 300}); }
    void Check(EUIType type, std::string_view state)
    {
        // Without this a closed screen would still be pictured. It leaves only this helper, not
        // the test.
        ASSERT_TRUE(Lobby().CheckOpenModel(type)) << state;
        game.TakePicture(PictureOf(type, state));
        EXPECT_THAT(engine::CheckScreen(View(type)), IsEmpty()) << state;
    }

    // Declared before the game, which is built on it and must be destroyed first.
    TemporaryDevice device;
    PlayedGame game{device, {.account = "veteran", .language = GetParam().language}};
};

TEST_P(PlayedRewards, ATooltipTakesTheBackKeyBeforeItsGridWhoseItemsThenFlyToTheBars)
{
    Lobby().ResultRewardList({Reward(EItemType::Currency, 1, 10), Reward(EItemType::Currency, 2, 5000),
                              Reward(EItemType::Currency, 3, 30), Reward(EItemType::Material, 2002, 2),
                              Reward(EItemType::Point, 1, 40)});
    // Time for the grid to fill, so that its fourth slot exists and can be tapped.
    Pass(1.5);
    auto& list = *View(EUIType::ItemResultGridUI).GetComponentInChildren<UI::ItemSlotUIPopupList>();
    game.player.Tap(*list.WidgetAt(3));
    Pass(0.5);
    Check(EUIType::TooltipPopupUI, "over-rewards");

    // One press closes only the tooltip; the grid beneath must stay open.
    game.player.Press(engine::EKey::Escape);
    Pass(0.1);
    EXPECT_FALSE(Lobby().CheckOpenModel(EUIType::TooltipPopupUI));
    ASSERT_TRUE(Lobby().CheckOpenModel(EUIType::ItemResultGridUI));

    // Even a tap within the bounds of the list, 5 in from its corner, closes the grid as long as
    // it hits no item.
    const engine::Rect room = list.View().GetRect().WorldBounds();
    game.player.Tap({room.x + 5, room.y + 5});
    Pass(0.35);
    Check(EUIType::ItemExperienceGuideUI, "burst");
    Pass(0.45);
    Check(EUIType::ItemExperienceGuideUI, "played");
    const auto icons = View(EUIType::ItemExperienceGuideUI).GetComponentsInChildren<ItemExperienceGuideSlotUI>();
    // 21 fits one icon for the material and five for each of the other four rewards: 1 + 4 * 5.
    EXPECT_EQ(icons.size(), 21);
    // The guide's own marks must lie within 1 of the icons in the top bar, otherwise rewards would
    // seem to land beside their purse.
    for (const auto& [place, purse] : {std::pair{"Stamina", "m_buttonStamina/icon"}, {"Gold", "m_buttonGold/icon"}}) {
        const engine::Vector3 mark = PartOf(View(EUIType::ItemExperienceGuideUI), place).GetTransform().Position();
        const engine::Vector2 icon = TestPlayer::MiddleOf(PartOf(View(EUIType::LobbyBaseTopUI), purse));
        EXPECT_LT(Distance(mark, {icon.x, icon.y, 0}), 1) << place;
    }
    Pass(0.5);
    EXPECT_FALSE(Lobby().CheckOpenModel(EUIType::ItemExperienceGuideUI));
    // The guide is closed but its icons still exist, so the pointers taken above show where they
    // came to rest.
    for (const ItemExperienceGuideSlotUI* icon : icons)
        EXPECT_TRUE(IsOnScreen(icon->GetTransform().Position()));
}

TEST_P(PlayedRewards, EveryUnlockFliesToItsButtonAndItsArrivalOpensTheNext)
{
    constexpr EUIType Notice = EUIType::ContentsUnlockUI;
    const std::vector<std::int32_t> rows{3, 4, 5, 6, 7, 8};
    // A null entry among the rewards must not disturb the popup.
    Lobby().ResultDeltaAccountLevel(1, 2, {Reward(EItemType::Currency, 3, 30), nullptr});
    // Asked for while the level-up is open; the notices wait until it and its flight are over.
    Lobby().NoticeUnlock(rows);
    Pass(2);
    Check(EUIType::AccountLevelUpUI, "played");
    game.player.Press(engine::EKey::Return); // does what a tap does
    Pass(1.2);

    // No call opens the second and later notices. They come when the icon before them has arrived.
    for (const std::int32_t row : rows) {
        const engine::SceneObject& icon = PartOf(View(Notice), "m_compTransporter");
        Pass(1.5);
        EXPECT_THAT(engine::CheckScreen(View(Notice)), IsEmpty()) << row;
        if (row == rows.front())
            Check(Notice, "played");
        TapBeside();
        // The icon is active only during a flight, and without a registered button there is none.
        ASSERT_TRUE(icon.IsActiveInHierarchy()) << row << " has no button";
        // Waits at most 70 * 0.05 = 3.5 s and stops with the landing, so the next round starts
        // close to the opening of the next notice.
        for (int frame = 0; frame < 70 && icon.IsActiveInHierarchy(); ++frame)
            Pass(0.05);
        EXPECT_FALSE(icon.IsActiveInHierarchy()) << row;
        // The hidden icon still has the position at which it landed.
        EXPECT_TRUE(IsOnScreen(icon.GetTransform().Position())) << row;
    }
    EXPECT_FALSE(Lobby().CheckOpenModel(Notice));
}

// The same width with two heights and two languages, so layout is tried with more and less room
// and with different texts.
INSTANTIATE_TEST_SUITE_P(On, PlayedRewards,
                         testing::Values(Device{"tall", engine::ESystemLanguage::Other, {720, 1280}},
                                         Device{"squat", engine::ESystemLanguage::Korean, {720, 960}}),
                         [](const auto& device) { return std::string(device.param.name); });

}
