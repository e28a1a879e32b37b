/*
 * Taps, unlocks and refills the core widgets and checks their selection, their locks, their
 * tooltips and the timed arrival of new modules. Core and level data come from the game tables
 * through the resource handler, while the callbacks write into local variables that the tests
 * compare. Several widgets are set up again after an animation or a failure, to see which state is
 * reset and which is kept.
 */
#include "engine/ui/Canvas.h"
#include "resources/ResourceHandler.h"
#include "screens/core/RecordedSounds.h"
#include "screens/widgets/WidgetTest.h"
#include "screens/widgets/cores/CoreLevelSlotUI.h"
#include "screens/widgets/cores/CoreSlotUI.h"
#include "screens/widgets/cores/CoreUnlockModuleSlotUIList.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using namespace Tarnwick::UI;
using testing::ElementsAre;

namespace {

class CoreSlotTest : public WidgetTest
{
protected:
    // Describes one level of core 1. The core data starts empty and is filled in by the lookup.
    static CoreLevelSlotInfo Level(int level, ECoreLockState state)
    {
        CoreLevelSlotInfo info{{}, state, 0, level, 3, 1, 5};
        ResourceHandler::Instance()->TryBuildCoreInfo(1, level, info.CoreInfo);
        return info;
    }
};

TEST_F(CoreSlotTest, OnlyACoreThatIsNotSelectedYetAnswersATap)
{
    RecordedSounds sounds;
    auto& slot = Add<CoreSlotUI>("CoreSlotUI");
    int selected = 0;
    slot.IsSameCore = [&](int id) { return id == selected; };
    // Adds instead of assigning: the core's id is 2, so a second answer would make 4. After the
    // first tap IsSameCore holds, and the second tap is ignored, without a sound.
    slot.onSelect = [&](int id, bool) { selected += id; };
    slot.Init(*CoreTable::FindAll()[1], true);
    clock.RunFrame();
    player.Tap(slot);
    player.Tap(slot);
    EXPECT_EQ(selected, 2);
    EXPECT_THAT(sounds.played, ElementsAre("ButtonClick"));
}

TEST_F(CoreSlotTest, AStripShowsItsLevelsAndTheirModules)
{
    engine::SceneObject& ring = Add("Row");
    std::vector<CoreSlotUI*> cores;
    for (const std::size_t index : {0u, 1u, 1u}) {
        cores.push_back(&Add<CoreSlotUI>("CoreSlotUI", &ring));
        cores.back()->Init(*CoreTable::FindAll()[index], index == 0);
    }
    cores[1]->PlayUnlock();
    clock.RunFrames(70);
    // The played unlocking changed the lock's scale, and a new Init has to bring it back to 1.
    cores[1]->Init(*CoreTable::FindAll()[1], false); // for another player: the lock is whole again
    EXPECT_EQ(Part(*cores[1], "Lock").GetTransform().LocalScale().x, 1);
    cores[2]->PlayUnlock();
    // Stops part of the way through the animation, so that the picture catches the lock opening.
    clock.RunFrames(22);

    std::vector<TooltipPopupOrder> tooltips;
    CoreLevelSlotUI* row = nullptr;
    for (int level = 2; level <= 5; ++level) {
        using enum ECoreLockState;
        row = &Add<CoreLevelSlotUI>("CoreLevelSlotUI");
        row->SetMethod([&](const TooltipPopupOrder& order) { tooltips.push_back(order); });
        // Level 2 is open, 3 is opening, 4 and 5 are locked. Level 5 also differs in showing the
        // passive slot in place of the image.
        row->UpdateView(Level(level, level == 2 ? Unlock : level == 3 ? Unlocking : Lock));
        EXPECT_THAT(ShownTexts(row->Object()), ElementsAre(std::to_string(level), "Attack", "5"));
        EXPECT_EQ(Shows(*row, "m_lock"), level > 3);
        EXPECT_EQ(Shows(*row, "m_imageHolder"), level < 5);
        EXPECT_EQ(Shows(*row, "m_passiveSlot"), level == 5);
        row->SetActiveNextLevel(level == 4);
        row->SetActiveEvolveGuide(level == 4);
    }
    Add<CoreUnlockModuleSlotUIList>("CoreUnlockModuleSlotUIList").UpdateModel({501, 502});
    TakePicture("core-strip");

    // After the loop the pointer stands at the row of level 5, the one with the passive slot.
    player.Tap(Part(*row, "m_passiveSlot"));
    ASSERT_EQ(tooltips.size(), 1u);
    EXPECT_EQ(tooltips[0].CellExtraInfo.CellSizeHeight, 76);
    EXPECT_TRUE(Shows(*row, "m_selectImage"));
    // The order carries the way back: whoever shows the tooltip ends the row's selection through
    // this function.
    tooltips[0].CellExtraInfo.SwitchSelected(false);
    EXPECT_FALSE(Shows(*row, "m_selectImage"));

    CoreLevelTable broken = *Level(1, {}).CoreInfo.coreLevelTable;
    // No module has this id, so the update reports it and the row keeps the text of level 5.
    broken.moduleID = 999;
    row->UpdateView({{.coreLevelTable = &broken}});
    EXPECT_FAULTS("999, 1 모듈 테이블");
    EXPECT_EQ(Text(*row, "m_textLevel"), "5");
}

TEST_F(CoreSlotTest, NewModulesComeOneByOneAndARefillEndsTheFormerInsertion)
{
    auto& list = Add<CoreUnlockModuleSlotUIList>("CoreUnlockModuleSlotUIList");
    int completions = 0;
    list.OnCompleteInsert = [&] { ++completions; };
    clock.RunFrame();
    list.UpdateModel({504, 505, 506, 507});
    clock.RunFrames(3, 0.07);
    // Comes 0.21 seconds into the first insertion, which must neither add its modules to the new
    // list nor report an ending.
    list.UpdateModel({501, 502, 503});
    // The first module is there at once, then one more comes every 0.21 seconds. Dragging stays
    // off until the insertion has ended.
    for (int count = 1; count <= 3; ++count) {
        EXPECT_EQ(list.Count(), count);
        EXPECT_FALSE(list.View().Drags());
        EXPECT_EQ(list.WidgetAt(count - 1)->Anim().StateName(), "UI_ANIM_Core_Module_Unlock");
        clock.RunFrames(3, 0.07);
    }
    clock.RunFrames(10, 0.2);
    EXPECT_THAT(list.Data(), ElementsAre(501, 502, 503));
    EXPECT_EQ(completions, 1);
    EXPECT_TRUE(list.View().Drags());

    list.View().Redraw();
    // A redraw shows the cells anew but must not restart the animation, so its time stays at the
    // end.
    EXPECT_GE(list.WidgetAt(0)->Anim().NormalizedTime(), 1) << "it appears once";
    player.Tap(*list.WidgetAt(0));
    player.Tap(*list.WidgetAt(2));
    // The second tap takes the selection from the first cell.
    EXPECT_EQ(CountShown(list, "selectImg"), 1);

    list.UpdateModel({});
    // An empty list completes at once, with no frame run.
    EXPECT_EQ(completions, 2);

    list.UpdateModel({999});
    EXPECT_FAULTS("999로 ModuleTable");
    // The reused cell must hide its icon when the lookup fails.
    EXPECT_FALSE(Shows(*list.WidgetAt(0), "iconImg")) << "not the module that its cell showed before";
}

}
