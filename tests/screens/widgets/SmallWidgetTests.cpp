/*
 * Puts small widgets such as costs, dots, headers, level buttons and filters into their states and
 * checks what they show and report. The first test is about looks, where a state set earlier must
 * not shine through a later one. The second gathers the values from different buttons in one list,
 * so a missing or doubled report shifts the whole result.
 */
#include "gamedesign/tables/GuildLevelTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetTest.h"
#include "screens/widgets/equipment/EquipFilterUI.h"
#include "screens/widgets/equipment/GradeUpCostSlotUI.h"
#include "screens/widgets/equipment/StatusDescSlotUI.h"
#include "screens/widgets/items/ConsumeSlotUI.h"
#include "screens/widgets/items/GridHeaderUI.h"
#include "screens/widgets/small/GuildBenefitSlotUI.h"
#include "screens/widgets/small/RedDotUI.h"
#include "screens/widgets/small/SkillLevelSlotUI.h"

namespace {

using namespace Tarnwick;
using namespace Tarnwick::UI;
using testing::ElementsAre;
using SmallWidgets = WidgetTest;

TEST_F(SmallWidgets, CostsDotsAndRowsShowTheirStates)
{
    engine::SceneObject& costs = Add("Row");
    auto& lacking = Add<ConsumeSlotUI>("ConsumeSlotUI", &costs);
    auto& enough = Add<ConsumeSlotUI>("ConsumeSlotUI", &costs);
    lacking.UpdateView(EItemType::Currency, "icon_gold", 999, 1000);
    enough.UpdateView(EItemType::Material, "mat_core_shard", 1000, 1000);
    // One short of the cost, the owned amount is coloured apart from the rest of the text.
    EXPECT_THAT(Text(lacking, "Value"), testing::EndsWith(">999</color>/1,000"));
    // The first 15 characters hold a whole colour tag of the form <color=#RRGGBB>, so the two
    // colours are compared without the numbers.
    EXPECT_NE(Text(lacking, "Value").substr(0, 15), Text(enough, "Value").substr(0, 15));
    // A cost is a currency or a material here, and a key is refused with an exception.
    EXPECT_THROW(enough.UpdateView(EItemType::Key, "key_dungeon", 0, 1), engine::Error);

    engine::SceneObject& dots = Add("Row");
    for (const char* look : {"Off", "m_goRedDot", "m_goEquipRecommend", "m_goUpgrade1", "m_goUpgrade2"}) {
        // The number of children is read before this dot is added, so it runs from 0 to 4 in step
        // with the names.
        const auto type = static_cast<ERedDotType>(dots.ChildCount());
        auto& dot = Add<RedDotUI>("RedDotUI", &Add("Slot", &dots));
        // Another look is set first, so the next call has to remove it and not merely add its own.
        dot.SetRedDot(ERedDotType::Upgrade2);
        dot.SetRedDot(type);
        // As many images as the expected look has means that no other look is showing. For Off
        // both numbers are 0.
        EXPECT_EQ(dot.Object().GetComponentsInChildren<engine::Image>().size(), CountShown(dot, look)) << look;
        EXPECT_EQ(CountShown(dot, look), type != ERedDotType::Off) << look;
    }

    engine::SceneObject& places = Add("Row");
    const auto place = [&]() -> GradeUpCostSlotUI& {
        auto& added = Add<GradeUpCostSlotUI>("GradeUpCostSlotUI", &places);
        // Each place starts as an unfilled cost of grade 8, which the calls below must replace
        // completely.
        added.SetCost(nullptr, 8, "equip_bow");
        return added;
    };
    GradeUpCostSlotUI &filled = place(), &wanted = place(), &plain = place(), &empty = place();
    filled.SetCost(dynamic_cast<const ItemEquipInfo&>(*Item(EItemType::Equip, 100, 1, 2)));
    // Grade 6 shows no grade mark on the missing item, while grade 8 does.
    plain.SetCost(nullptr, 6, "equip_bow");
    empty.SetEmpty();
    EXPECT_TRUE(Shows(filled, "itemSlot") && Shows(filled, "imgLinkOn") && !Shows(filled, "m_goUnRegist"));
    EXPECT_TRUE(Shows(wanted, "m_goUnRegistGrade") && !Shows(plain, "m_goUnRegistGrade"));
    EXPECT_TRUE(Shows(empty, "goEmpty") && Shows(empty, "imgLinkOff") && !Shows(empty, "m_goUnRegist"));

    Add<GridHeaderUI>("GridHeaderUI").ShowHeader("Materials");
    for (const std::int32_t level : {2, 3}) {
        auto& row = Add<GuildBenefitSlotUI>("GuildBenefitSlotUI");
        EXPECT_FALSE(row.ShowUI(std::make_shared<BaseScrollListData>(), nullptr, false));
        // The guild has level 2, so the benefit of level 2 is open and that of level 3 is locked.
        EXPECT_TRUE(row.ShowUI(std::make_shared<GuildBenefitSlotUIModel>(*GuildLevelTable::Find(level), 2), {}, false));
        EXPECT_EQ(Shows(row, "m_goLock"), level > 2);
    }
    TakePicture("widgets");
}

TEST_F(SmallWidgets, ButtonsReportTheirOwnValue)
{
    std::vector<std::int32_t> told;
    // Takes plain numbers and enum values alike and stores them as numbers.
    const auto tell = [&told](auto value) { told.push_back(static_cast<std::int32_t>(value)); };
    engine::SceneObject& levels = Add("Row");
    for (const std::int32_t level : {1, 2, 3}) {
        auto& button = Add<SkillLevelSlotUI>("SkillLevelSlotUI", &levels);
        button.SetLevel(level);
        button.SetFocus(level == 2);
        // Dimming changes the look but not the click, so the third button still reports 3.
        button.SetDimmed(level == 3);
        button.OnClickLevel = tell;
    }
    // The rows are filled before they are first shown.
    engine::SceneObject& rows = Add("Card");
    // Filling rows while they are switched off shows that values set before the first activation
    // are kept.
    rows.SetActive(false);
    for (const std::int32_t grade : {4, 10}) {
        auto& row = Add<StatusDescSlotUI>("StatusDescSlot", &rows);
        row.RegisterGrade(grade);
        row.RegisterOnClick(tell);
        row.SetStatus("Attack +10%");
        row.SetLock(grade == 10);
    }
    rows.SetActive(true);
    auto& filter = Add<EquipFilterUI>(R"({"EquipFilterUI": "", "at": "TopRight", "offset": [-20, -200]})");
    filter.Bind(tell);
    // Binding twice must replace the first callback, or the choice of a filter would be told
    // twice.
    filter.Bind(tell);
    clock.RunFrame();

    for (const engine::SceneObject* button : {&levels.Child(2), &rows.Child(0), &rows.Child(1)})
        player.Tap(*button);
    // The filter's buttons can be reached once its list is open.
    player.Tap(Part(filter, "btnOpenFilter"));
    player.Tap(Part(filter, "filterNeclace"));
    // Level 3 reports, the unlocked row of grade 4 stays silent, the locked row reports 10, and 16
    // is the value of the chosen filter.
    EXPECT_THAT(told, ElementsAre(3, 10, 16));
    // Setting the focus changes the icon and leaves the list open. A tap elsewhere closes it.
    filter.SetFocus(EEquipFilter::Amulet);
    EXPECT_EQ(Sprite(filter, "imgFocusingType"), "icon_equipment_amulet");
    EXPECT_TRUE(Shows(filter, "goSelectList"));
    TakePicture("widget-buttons");
    player.Tap({100, 100});
    EXPECT_FALSE(Shows(filter, "goSelectList"));
}

}
