/*
 * Checks the pointers that lead a player to a cell of the lobby: a speech bubble, an arrow and a
 * touch icon. A guide needs a table row, added before the lobby starts, and a registered cell that
 * tells its place through a callback. The tests register a cell, let frames run and measure the
 * parts of the pointer found in the scene. Others change the window, the language or the cell's
 * place, or take the guide away again.
 */
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/guides/TutorialGuideUI.h"
#include "lobby/home/settings/SettingLobby.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "services/store/ILocalDB.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using engine::Vector2;
using Script::UI::Object::TutorialGuideUI;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

class GuidePointers : public LobbyTest
{
protected:
    static constexpr EContentsType Step = EContentsType::IntoQuickPatrol;

    // Without the pointer at the portrait, which a new player sees as well.
    GuidePointers()
    {
        // The shipped table has to be taken before its first row can be changed. The new ID 899
        // and the undefined place keep that row from pointing at anything.
        lobby.content.TakeShippedTable("TutorialOutGameTable/Social");
        lobby.content.SetCells("TutorialOutGameTable/Social", 0, {{"ID", "899"}, {"posWithCondition", "UnDefined"}});
    }

    void AddGuide(EContentsType step, const std::string& layout)
    {
        // The offsets return as numbers in the tests: 10 above the cell for the bubble, 30 to the
        // side for the touch icon.
        lobby.content.AddRow("TutorialOutGameTable/Tutorials",
                             {{"ID", std::to_string(static_cast<int>(step))},
                              {"posWithCondition", engine::EnumerationText(step)},
                              {"speechBubbleString", "[GUIDE_INTO_QUICK_PATROL_TEXT]"},
                              {"speechBubblePosOffset", "(0,10)"},
                              {"touchIconUse", "True"},
                              {"touchIconPosOffset", "(30,-40)"},
                              {"bubbleLoType", layout}});
    }

    void PointAtCell(EContentsType step = Step, bool isFixed = true)
    {
        // The guide is registered first, then the cell. The callback reads the member at each
        // call, so a test moves the pointer by changing the member and running frames.
        lobby.Local().RegisterTutoGuide(step);
        lobby->RegisterContentsGuidsCellData(
            step,
            {.GetCellExtra = [this] { return cell; }, .GetBelongSortingOrder = [] { return 44; }, .IsFixed = isFixed});
        lobby.RunFrames(2);
    }

    static std::vector<TutorialGuideUI*> Pointers()
    {
        return engine::SceneManager::FindComponents<TutorialGuideUI>(engine::ESearch::All);
    }
    static engine::LayoutRect& Part(std::string_view name)
    {
        // Needs a pointer in the scene: with none, at(0) throws and the test fails.
        return *engine::LayoutRect::Of(PartOf(Pointers().at(0)->Object(), name));
    }
    static engine::LayoutRect& Bubble() { return Part("m_rectSpeechBubble"); }

    CellExtraInfo cell{360, 600};
};

TEST_F(GuidePointers, EachLayoutHasItsArrowAndItsSideOfTheCell)
{
    // The side is how far the bubble's middle is moved, in parts of its own size. With "Down" and
    // a bubble 100 high it lies at 610 + 0.5 * 100 = 660. The corner layouts are not moved. The
    // last name matches no layout because of its small letter: it gets the arrow of "Up" but no
    // shift.
    const struct
    {
        std::string layout, arrow;
        Vector2 side; // in bubbles
    } cases[] = {{"Up", "Up", {0, -0.5f}},       {"Down", "Down", {0, 0.5f}},      {"Left", "Left", {0.5f, 0}},
                 {"Right", "Right", {-0.5f, 0}}, {"LeftUp", "LeftTop", {}},        {"RightUp", "RightTop", {}},
                 {"LeftDown", "LeftBottom", {}}, {"RightDown", "RightBottom", {}}, {"down", "Up", {}}};
    // The rows take the IDs from 900 upward, one for each case. The second loop counts from 900
    // again to meet the same rows.
    int step = 900;
    for (const auto& guide : cases)
        AddGuide(static_cast<EContentsType>(step++), guide.layout);
    lobby.Start();

    step = 900;
    for (const auto& guide : cases) {
        SCOPED_TRACE(guide.layout);
        PointAtCell(static_cast<EContentsType>(step));
        ASSERT_THAT(Pointers(), SizeIs(1));
        EXPECT_NEAR(Bubble().Position().x, 360 + guide.side.x * Bubble().Size().x, 0.01);
        // 610 is the cell's height of 600 and the row's offset of 10.
        EXPECT_NEAR(Bubble().Position().y, 610 + guide.side.y * Bubble().Size().y, 0.01);
        for (const engine::SceneObject* part : Bubble().Object().Children()) {
            if (part->Name().starts_with("m_goArrow")) {
                EXPECT_EQ(part->IsActive(), part->Name() == "m_goArrow" + guide.arrow);
            }
        }
        // Each guide is taken away before the next, or the next round would find two pointers.
        lobby->NoticeUnRegisterTutoGuide(static_cast<EContentsType>(step++));
        lobby.RunFrames();
    }
}

TEST_F(GuidePointers, FollowsItsCellButStaysOnTheScreenInEveryWindow)
{
    AddGuide(Step, "Down");
    lobby.Start();
    PointAtCell();
    // One above the order of 44 that the cell reports, so the pointer lies over its cell.
    EXPECT_EQ(Pointers().at(0)->GetComponent<engine::Canvas>()->SortingOrder(), 45);
    for (const Vector2 window : {Vector2{720, 1280}, {720, 960}}) {
        engine::Screen::SetWindow(window);
        lobby.RunFrames(4);
        // Read after the frames that follow the change of window; all offsets below grow or shrink
        // with it.
        const float scale = Bubble().Scale().x;
        for (const float side : {-1.0f, 1.0f}) {
            // Puts the cell at 60 and then at 660, close to either edge of the 720 wide screen.
            cell.CellPosRatioX = 360 + side * 300;
            lobby.RunFrames();
            // The bubble's outer edge keeps 20 from the border: at scale 1 it is at 20 on the left
            // and at 700 on the right. Arrow and touch icon are not held back and stay with the
            // cell.
            EXPECT_NEAR(Bubble().Position().x + side * Bubble().Size().x * scale / 2, 360 + side * (360 - 20 * scale),
                        0.1);
            EXPECT_NEAR(Part("m_goArrowDown").Position().x, cell.CellPosRatioX, 0.1);
            EXPECT_NEAR(Part("m_goArrowDown").Position().y, 600 + 10 * scale, 0.1);
            EXPECT_NEAR(Part("m_rectTouchIcon").Position().x, cell.CellPosRatioX + 30 * scale, 0.1);
        }
    }
}

TEST_F(GuidePointers, TheBubbleFitsANewLanguage)
{
    lobby.Start();
    PointAtCell();
    const float width = Bubble().Size().x;
    // The guide is not registered again: the open bubble itself has to take the new text and
    // change its width.
    ResourceHandler::Instance()->Text().SetLocale(ELaunguageType::KR);
    lobby.RunFrames(2);
    EXPECT_THAT(TextOf(Bubble().Object(), "m_textSpeechBubble"), testing::HasSubstr("순찰"));
    EXPECT_NE(Bubble().Size().x, width);
}

TEST_F(GuidePointers, ABubbleRidesOnAMovingCellAndLeavesWithItsPointer)
{
    lobby.Start();
    lobby->Get<SettingLobby>().OpenLaunguageUI();
    engine::SceneObject& button = PartOf(lobby.Screen(EUIType::LanguageUI).Object(), "KR");
    // Any button would do as a cell; it is not pressed here. As the cell is not fixed, the bubble
    // must hang below the button in the scene.
    cell.CellRect = engine::LayoutRect::Of(button);
    PointAtCell(Step, false);
    // Registering the same step twice must still leave a single pointer.
    PointAtCell(Step, false);
    EXPECT_THAT(Pointers(), SizeIs(1));
    EXPECT_NE(button.FindBelow("m_rectSpeechBubble"), nullptr);

    // The bubble is a child of the button, not of the pointer's screen, so its removal is checked
    // apart. The cell goes too, which shows in its callback being empty.
    lobby.Sleep();
    EXPECT_EQ(button.FindBelow("m_rectSpeechBubble"), nullptr);
    EXPECT_THAT(Pointers(), IsEmpty());
    EXPECT_FALSE(lobby->GetContentsGuideCellData(Step).GetCellExtra);
}

TEST_F(GuidePointers, AGuideWithoutARowIsDroppedWithItsCell)
{
    // No row has this ID, so no pointer can be built, and the registered cell must not stay
    // behind.
    constexpr auto unknown = static_cast<EContentsType>(898);
    lobby.Start();
    PointAtCell(unknown);
    EXPECT_THAT(Pointers(), IsEmpty());
    EXPECT_FALSE(lobby->GetContentsGuideCellData(unknown).GetCellExtra);
}

}
