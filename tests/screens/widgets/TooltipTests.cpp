/*
 * Opens the tooltip from slots, lists and direct orders and checks its place, its size, its
 * sorting order and the mark on the slot it belongs to. A click hands over the slot's position and
 * a switch for its mark. The tooltip stays transparent until it has been placed, so frames must
 * run before it is measured. Later tests follow the links between combined modules and try the
 * whole module table for texts that do not fit.
 */
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/OpacityGroup.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "resources/ITemplateHandler.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetTest.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "screens/widgets/modules/ModuleSlotLists.h"
#include "screens/widgets/tooltip/TooltipPopupUI.h"

namespace {

using namespace Tarnwick;
using namespace Tarnwick::UI;

// The id and level must exist in the table, since the row is dereferenced without a check. The
// result refers to the table's own row.
const ModuleTable& Module(std::int32_t id, std::int32_t level)
{
    const ModuleTable* row = nullptr;
    ResourceHandler::Instance()->TryFindModule(id, level, row);
    return *row;
}

class Tooltip : public WidgetTest
{
protected:
    TooltipPopupUI& tooltip = *ResourceHandler::Instance()
                                   ->Template()
                                   .FindTemplate("TooltipPopupUI")
                                   ->Instantiate()
                                   .GetComponent<TooltipPopupUI>();

    // The template may come up open, so each test begins from a closed tooltip.
    Tooltip() { tooltip.Close(); }

    void Open(TooltipPopupOrder order)
    {
        // Each opening gets a model of its own. Its close callback goes back to the fixture, which
        // outlives the test body.
        auto model = std::make_shared<TooltipPopupUIModel>();
        model->order = std::move(order);
        model->OnClose = [this] { tooltip.Close(); };
        tooltip.Open(std::move(model));
    }
    void OpenSkill(const ModuleTable& module, const ModuleTable* root = nullptr)
    {
        auto skill = std::make_shared<Param_Skill>(
            BuildSkillTooltipParam(module, {.isShowTooltipLv = true, .isShowCombination = true}, 0));
        // The root module says which combination a passive module is shown for, so it must be set
        // before opening.
        skill->RootModule = root;
        Open({skill, {}});
        clock.RunFrames(2, 0.1);
    }
    engine::LayoutRect& Box() const { return *engine::LayoutRect::Of(Part(tooltip, "m_popupMoveablePos")); }
    float Alpha() const { return tooltip.GetComponent<engine::OpacityGroup>()->Alpha(); }
    std::int32_t Order() const { return tooltip.GetComponent<engine::Canvas>()->SortingOrder(); }
};

TEST_F(Tooltip, StandsAboveALowSlotAndMarksItUntilItCloses)
{
    auto& slot = Add<ItemSlotUI>(R"({"ItemSlotUI": "", "size": [120, 120], "at": "Center", "offset": [0, -384]})");
    slot.UpdateView(*Item(EItemType::Currency, 3));
    slot.ChangeScale(0.5f);
    CellExtraInfo cell;
    slot.SetMethod([&](const CellClickData& click) {
        cell = click.CellExtraInfo;
        Open({std::make_shared<Param_NormalItem>("Gem", "Buys chests, stamina and a second chance.", 40), cell});
        EXPECT_EQ(Alpha(), 0) << "until it has its place";
    });
    clock.RunFrame();
    // The slot is 384 below the middle of a screen 1280 high, which is 256 from the bottom.
    // Measured from the top that is 1024 of 1280, the ratio of 0.8.
    player.Tap({360, 256});
    EXPECT_FLOAT_EQ(cell.CellPosRatioY, 0.8f);
    EXPECT_EQ(std::tuple(cell.CellPosRatioX, cell.CellSizeWidth, cell.CellSizeHeight), std::tuple(360, 120, 60));
    TakePicture("tooltip-item", &tooltip.Object());
    EXPECT_EQ(Box().Size().y, 214);
    // From the slot's middle at -384 go up 30 for half its scaled height, 15 for the gap and 107
    // for half the box of 214, which gives -232.
    EXPECT_NEAR(Box().AnchoredPosition().y, -232, 0.01f);
    EXPECT_EQ(Alpha(), 1);
    // The tooltip sorts 10 above the order it was given, here 40.
    EXPECT_EQ(Order(), 50);
    EXPECT_TRUE(Shows(slot, "goSelected"));

    player.Tap({360, 1200});
    EXPECT_FALSE(tooltip.Object().IsActive() || Shows(slot, "goSelected"));
}

TEST_F(Tooltip, ASecondOpeningTakesTheMarkAndThePlace)
{
    std::string marks;
    const auto cellAt = [&marks](float ratio, char name) {
        // The switch writes the slot's letter with a plus or a minus, so the order of marking is
        // kept as text.
        return CellExtraInfo{.CellPosRatioX = 0.25f,
                             .CellPosRatioY = ratio,
                             .CellSizeWidth = 40,
                             .CellSizeHeight = 60,
                             .SwitchSelected = [&marks, name](bool on) { marks += {name, on ? '+' : '-'}; }};
    };
    Open({std::make_shared<Param_GuideTipSlot>("Tip", "", 20, 0.5f), cellAt(0.3f, 'a')});
    // This tip waits half a second: after 0.4 seconds it is still invisible, and after 0.6 it
    // shows.
    clock.RunFrames(4, 0.1);
    EXPECT_EQ(Alpha(), 0);
    clock.RunFrames(2, 0.1);
    EXPECT_EQ(Box().AnchoredPosition().x, 180 - 340);
    EXPECT_TRUE(Alpha() == 1 && Shows(tooltip, "m_tipArrow") && Box().LocalScale().x == 1);

    // A slot in the middle of the screen has the box below it: half the slot 30, the gap 15 and
    // half the box 107 make -152. A ratio of 0 leaves the box in the middle.
    for (const auto& [ratio, y] : {std::pair(0.5f, -152.0f), {0.0f, 0.0f}}) {
        Open({std::make_shared<Param_NormalItem>(), cellAt(ratio, 'b')});
        clock.RunFrames(2);
        EXPECT_EQ(Box().AnchoredPosition(), engine::Vector2(0, y));
    }
    EXPECT_EQ(Order(), 30) << "an order of 0 keeps the last";
    tooltip.Close();
    // A new opening first takes the mark from the slot before it, even when both have the same
    // letter, and closing removes the last one.
    EXPECT_EQ(marks, "a+a-b+b-b+b-");
}

TEST_F(Tooltip, TheModulesOfACombinationCanBeRead)
{
    OpenSkill(Module(201, 2));
    TakePicture("tooltip-skill", &tooltip.Object());
    const std::string title = Text(tooltip, "m_textTitle");
    EXPECT_EQ(Box().Size().y, 315);
    // Level 2 of this module fills two of three level places.
    EXPECT_EQ(std::pair(CountShown(tooltip, "m_levelIconArray"), CountShown(tooltip, "m_levelIconSlotArray")),
              std::pair(2, 3));
    EXPECT_EQ(Sprite(tooltip, "m_passiveSlot/m_imgIcon"), Module(503, 1).icon);

    // Reading one part and then the other must move the selection, so one selected slot is
    // expected afterwards.
    player.Tap(Part(tooltip, "m_passiveSlot"));
    player.Tap(Part(tooltip, "m_evolveSlot"));
    TakePicture("tooltip-evolved", &tooltip.Object());
    EXPECT_NE(Text(tooltip, "m_textTitle"), title);
    EXPECT_TRUE(Shows(tooltip, "m_evolveNoti") && Shows(tooltip, "m_evolveSlot/m_imgSelect"));
    EXPECT_EQ(CountShown(tooltip, "m_imgSelect"), 1);
    // A tap outside the parts leads back to the module the tooltip was opened for.
    player.Tap(Part(tooltip, "m_textDesc"));
    EXPECT_EQ(Text(tooltip, "m_textTitle"), title);
    EXPECT_EQ(CountShown(tooltip, "m_imgSelect") + CountShown(tooltip, "m_evolveNoti"), 0);

    // The passive module alone does not tell what it evolves into. Root 212 leads to 311.
    OpenSkill(Module(501, 1), &Module(212, 1));
    EXPECT_EQ(Sprite(tooltip, "m_evolveSlot/m_imgIcon"), Module(311, 1).icon);
    // Without a root the missing combination is reported as a fault, and the box stays but has no
    // icons.
    OpenSkill(Module(501, 1));
    EXPECT_FAULTS("유효하지 않습니다");
    EXPECT_TRUE(Shows(tooltip, "m_goCombiBox") && CountShown(tooltip, "m_imgIcon") == 0);
    OpenSkill(Module(100, 1));
    EXPECT_TRUE(!Shows(tooltip, "m_goCombiBox") && Box().Size().y == 214) << "a core module";
}

TEST_F(Tooltip, HasRoomForEveryModuleAndDecoration)
{
    for (const ELaunguageType language : {ELaunguageType::KR, ELaunguageType::EN}) {
        // The language is set before the parameters are built, so that their texts come out in it.
        ResourceHandler::Instance()->Text().SetLocale(language);
        for (const auto levels : ModuleTable::FindGroupAll()) {
            for (const ModuleTable* row : levels) {
                Open({std::make_shared<Param_Skill>(BuildSkillTooltipParam(*row, {.isShowTooltipLv = true}, 0)), {}});
                clock.RunFrames(2, 0.1);
                // The description is printed on failure, as it names the text that did not fit.
                EXPECT_THAT(engine::CheckScreen(tooltip.Object()), testing::IsEmpty()) << row->description;
            }
        }
    }
    for (const auto& [id, part] : {std::pair(8001, "m_sprPortrait"), {8002, "m_labelTitle"}}) {
        Open({std::make_shared<Param_ProfileItem>("Decoration", *ItemProfileTable::Find(id), 0), {}});
        TakePicture("tooltip-" + std::to_string(id), &tooltip.Object());
        EXPECT_TRUE(Shows(tooltip, part));
    }
}

TEST_F(Tooltip, OpensFromTheListsOfModulesWhoseCellsForgetTheirLastModule)
{
    using Place = ModuleDetailSlotUI::ModuleDetailSlotUIModel;
    // Points at the table's row, so nothing is copied and the pointer stays good while the table
    // lives.
    const auto owned = [](std::int32_t id, std::int32_t level) { return OwnedModuleInfo{{}, &Module(id, level)}; };
    const auto onClick = [this](const ModuleSlotClick& click) { Open(click.TooltipOrder(55)); };
    auto& strip = Add<ModuleSimpleSlotUIList>("ModuleSimpleSlotUIList");
    auto& grid = Add<ModuleDetailSlotUIList>(R"({"Grid": "", "cell": "ModuleDetailSlotUI", "columns": 6,
        "components": [{"Tarnwick.UI.ModuleDetailSlotUIList": {}}]})");
    strip.InitList(ModuleTable::EModuleType::Passive, {}, onClick);
    strip.UpdateModel({owned(100, 1), owned(501, 2), owned(301, 1)});
    grid.InitList(ModuleTable::EModuleType::Active, {.useFocus = true, .isShowDetailLv = true}, onClick);
    // Four kinds of place come first: one with a module, two without, and one with no model at
    // all.
    std::vector<std::optional<Place>> places{Place{true, owned(201, 3)}, Place{true}, Place{}, std::nullopt};
    for (const auto levels : ModuleTable::FindGroupAll())
        places.push_back(Place{true, OwnedModuleInfo{{}, levels[levels.size() / 2]}});
    grid.UpdateModel(places);
    TakePicture("modules");
    EXPECT_EQ(CountShown(*grid.WidgetAt(0), "m_goFullArr"), 3);

    // The first cell held a module of level 3 and now holds one of level 1, so its level marks
    // must be set anew.
    grid.UpdateModel({Place{true, owned(202, 1)}});
    clock.RunFrame();
    const ModuleDetailSlotUI& first = *grid.WidgetAt(0);
    EXPECT_EQ(std::tuple(CountShown(first, "m_goEmptyArr"), CountShown(first, "m_goFullArr"),
                         CountShown(first, "m_goFocusedArr")),
              std::tuple(3, 1, 1));

    ModuleSimpleSlotUI& icon = *strip.WidgetAt(1);
    EXPECT_EQ(icon.GetTransform().LocalScale().x, 0.8f);
    player.Tap(icon);
    // The order of 55 from the click becomes 65 in the tooltip.
    EXPECT_TRUE(Shows(icon, "m_imgSelect") && Order() == 65);
    tooltip.Close();
    EXPECT_FALSE(Shows(icon, "m_imgSelect"));

    // A copy, so that the changes below do not reach the shared table.
    ModuleTable row = Module(201, 1);
    row.level = 99;
    icon.UpdateViewModule(row, {.isShowLv = true});
    EXPECT_EQ(CountShown(icon, "m_levelIcons"), 5) << "as many as there are";
    icon.SetEmpty();
    row.freeSlot = true;
    // A module that takes no slot keeps the cell switched off, even though the cell has just been
    // emptied and is filled again.
    icon.UpdateViewModule(row, {});
    EXPECT_FALSE(icon.Object().IsActive());
}

}
