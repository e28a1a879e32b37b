/*
 * Sends rewards through the flight that follows a reward popup and checks where icons land and
 * what the gauges show on the way. A test registers cells as flight targets, then opens the guide
 * by closing the item grid, by closing the level-up popup, or directly with a model of its own.
 * The fixture's clock, coin harvest and pass value are the figures that the gauges are measured
 * against. Time moves only when a test runs seconds, so a flight can be looked at halfway and
 * after its end.
 */
#include "engine/ui/Slider.h"
#include "lobby/rewards/EResultGirdType.h"
#include "lobby/rewards/ItemExperienceGuideUIModel.h"
#include "lobby/rewards/RewardFixture.h"
#include "screens/widgets/items/ItemExperienceGuideSlotUI.h"
#include "user/convert/StringConvert.h"

namespace {

using namespace Tarnwick;
using EGuide = EItemExperienceGuide;

class FlyIn : public RewardFixture
{
protected:
    static constexpr EUIType Guide = EUIType::ItemExperienceGuideUI;

    FlyIn()
    {
        // Comes first because the notice below takes its updateTime from the clock.
        lobby.Clock().SetUtcNow(*StringConvert::GetDateTime("2030-01-01 12:00"));
        lobby.notices.eventDungeonMode = {.updateTime = engine::Clock::UtcNow(), .harvestAmount = 100};
        lobby.notices.battlePassData[1] = {.battlePassID = 1, .nowValue = 240};
    }

    // By way of the grid, as rewards come.
    void Fly(const std::vector<Item>& items)
    {
        // The grid is closed by a direct call, so nobody waits for it to fill. The ASSERT leaves
        // only this helper; a calling test goes on after a failure.
        lobby->PopupItemGrid(items, EResultGirdType::Reward, {});
        lobby->OnClose(EUIType::ItemResultGridUI);
        ASSERT_TRUE(lobby.IsOpen(Guide));
    }
    // Finds showing icons by default. ESearch::All adds the hidden ones that are kept from earlier
    // flights.
    std::vector<ItemExperienceGuideSlotUI*> Icons(engine::ESearch search = engine::ESearch::Active) const
    {
        return lobby.Screen(Guide).Object().GetComponentsInChildren<ItemExperienceGuideSlotUI>(search);
    }
    float ShareOf(std::string_view gauge) const { return Part(Guide, gauge).GetComponent<engine::Slider>()->Share(); }
};

TEST_F(FlyIn, IconsFlyToRegisteredPlacesAndAreUsedAgain)
{
    lobby.Start();
    // A later registration replaces an earlier one: the icons must end at (560, 1230), not at (1,
    // 1).
    lobby->RegisterItemExperienceGuideCellData(EGuide::Gold, CellAt(1, 1));
    lobby->RegisterItemExperienceGuideCellData(EGuide::Gold, CellAt(560, 1230));
    lobby->UnRegisterItemExperienceGuideCellData(EGuide::Gold); // its place is remembered
    Fly({Gold(5), Build(EItemType::Currency, 3, 1), Build(EItemType::Currency, 11, 1), Gold(7)});
    // Currency 3 and 11 have no registered place, so their marks stay hidden; all ten icons turn
    // out to have flown to the place of the gold.
    EXPECT_EQ(Icons().size(), 10u);
    EXPECT_TRUE(Part(Guide, "Gold").IsActive() && !Part(Guide, "Gem").IsActive());
    lobby.RunSeconds(1.05);
    EXPECT_FALSE(lobby.IsOpen(Guide));
    // The flight is over and its icons are hidden, hence the search for all. They keep the
    // position at which they landed.
    for (const ItemExperienceGuideSlotUI* icon : Icons(engine::ESearch::All))
        EXPECT_NEAR(Distance(icon->GetTransform().Position(), {560, 1230, 0}), 0, 0.1);

    lobby->RegisterItemExperienceGuideCellData(EGuide::GoodsInventory, CellAt(60, 900));
    Fly({Build(EItemType::Material, 2001, 9)});
    // One icon serves nine pieces of the material. The total stays at ten, so it was taken from
    // the earlier flight, not newly made.
    EXPECT_EQ(Icons().size(), 1u);
    EXPECT_EQ(Icons(engine::ESearch::All).size(), 10u);
    EXPECT_FALSE(Part(Guide, "Gold").IsActive());
}

TEST_F(FlyIn, ShowsLevelPassAndCoinsWhichCountUpByTheirOwnItem)
{
    lobby.Start();
    const std::pair<EGuide, engine::Vector2> places[] = {{EGuide::AccountExp, {50, 1230}},
                                                         {EGuide::Gold, {560, 1230}},
                                                         {EGuide::BattlePass, {660, 1000}},
                                                         {EGuide::EventCoin, {70, 400}},
                                                         {EGuide::GoodsInventory, {660, 400}}};
    for (const auto& [kind, place] : places)
        lobby->RegisterItemExperienceGuideCellData(kind, CellAt(place.x, place.y));
    lobby->ResultDeltaAccountLevel(1, 2,
                                   {Gold(5000)->PureData(), Build(EItemType::Currency, 5, 60)->PureData(),
                                    Build(EItemType::Point, 1, 30)->PureData(),
                                    Build(EItemType::Point, 5, 30)->PureData(),
                                    Build(EItemType::Material, 2001, 3)->PureData()});
    // Closing the level-up popup is what starts the flight of its rewards.
    lobby->OnClose(EUIType::AccountLevelUpUI);
    // The harvest of 100 already contains the 60 coins of this reward, so the gauge starts at 100
    // - 60 = 40 and reaches 100 when they have landed.
    EXPECT_EQ(TextOf(Guide, "m_coinGauge"), "40 / 500");
    // The pass value of 240 reads as step 2 with 40 of 100 towards the next, a share of 0.4.
    EXPECT_EQ(TextOf(Guide, "m_textSeasonPassStep"), "2");
    EXPECT_EQ(TextOf(Guide, "m_seasonPassGauge"), "40/100");
    EXPECT_FLOAT_EQ(ShareOf("m_seasonPassGauge"), 0.4f);
    // Mid-flight for the picture; the 0.8 s after it carry the flight past its end.
    lobby.RunSeconds(0.3);
    Check(Guide, "flying");
    lobby.RunSeconds(0.8);
    EXPECT_EQ(TextOf(Guide, "m_coinGauge"), "100 / 500");
    EXPECT_FLOAT_EQ(ShareOf("m_coinGauge"), 0.2f);
}

TEST_F(FlyIn, AnEventPassIsFoundByItsPointsAndABuffRaisesTheCoinsLimit)
{
    lobby.Start();
    // A copy, so the shared table stays as it is. The points refer to this row by address, and
    // changes to it below reach the model without building a new one.
    PointTable row = *PointTable::Find(5);
    row.experienceGuideType = EGuide::EventPass;
    const auto points = std::make_shared<ItemPointInfo>();
    points->pointTable = &row;
    const auto model = std::make_shared<UI::ItemExperienceGuideUIModel>();
    model->itemList = {points, Build(EItemType::Point, 5, 1), Build(EItemType::Currency, 5, 1)};
    model->entryBuffStates[EEntryBuffType::AddEventModePointLimit].Value = 700;
    // Gives a place to whatever kind is asked for: one column, 100 apart by the value of the kind.
    model->GetItemExperienceCellData = [](EGuide kind) { return CellAt(360, 100 * static_cast<float>(kind) - 300); };
    // The lobby's own lookup, so the pass with ID 1 from the fixture is found and 77 is not.
    model->TryGetValidBattlePass = lobby->Bind(&OutGameManager::TryGetValidBattlePass);

    row.experienceGuideValue = 77;
    lobby->OpenUI(Guide, model);
    // A pass that cannot be found is reported and its gauge left out, yet the icons still fly.
    EXPECT_FAULTS("no pass 77");
    EXPECT_FALSE(Part(Guide, "EventPass").IsActive() || Part(Guide, "BattlePass").IsActive());
    EXPECT_EQ(Icons().size(), 15u);

    row.experienceGuideValue = 1;
    lobby->OpenUI(Guide, model);
    EXPECT_EQ(TextOf(Guide, "m_textEventPassStep"), "240");
    // The text gives totals, 240 of 300, while the bar shows the way from 200 to 300: 40 / 100 =
    // 0.4.
    EXPECT_EQ(TextOf(Guide, "m_eventPassGauge"), "240/300");
    EXPECT_FLOAT_EQ(ShareOf("m_eventPassGauge"), 0.4f);
    // The buff adds its 700 to the limit of 500, and a raised limit is written in colour.
    EXPECT_EQ(TextOf(Guide, "m_coinGauge"), "0 / <color=#00A421>1,200</color>");
    lobby.RunSeconds(0.3);
    Check(Guide, "event");
    // Closed while row still lives, since the model points to it.
    lobby->CloseUI(Guide);
}

}
