#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/HudBench.h"
#include "battle/presentation/meter/DamageMeterUISlot.h"
#include "engine/ui/LayoutRect.h"
#include "engine/ui/Slider.h"

namespace {

using Tarnwick::UI::DamageMeterUISlot;
using testing::ElementsAre;

class HudMeter : public HudBench<SampleBattle>
{
protected:
    HudMeter() { battle.StartQuiet(); }

    void Record(std::string_view skillID, std::int64_t damage)
    {
        Hud().SetIndividualDamageRecordUI("", skillID, damage);
    }
    std::vector<DamageMeterUISlot*> Rows() const
    {
        return Find("View/Ranks").GetComponentsInChildren<DamageMeterUISlot>();
    }
    std::vector<std::string> Ranking() const
    {
        std::vector<std::string> ranking;
        for (const DamageMeterUISlot* row : Rows())
            ranking.push_back(row->SkillID() + " " + row->GetComponentInChildren<engine::Label>()->Text());
        return ranking;
    }
};

TEST_F(HudMeter, ShowsTheFourStrongestWhoSlideToTheirRanks)
{
    battle.Logic().Cache().PlayerDamageRecord.TotalDamage = 100;
    Record("A", 40);
    Tap("m_damageMeter/Toggle");
    EXPECT_THAT(Ranking(), ElementsAre("A 40")) << "it catches up when it is unfolded";
    EXPECT_FALSE(IsShown("View/Empty"));
    EXPECT_FLOAT_EQ(Rows()[0]->GetComponentInChildren<engine::Slider>()->Share(), 0.4f);
    for (const auto& [skillID, damage] : {std::pair{"B", 30}, {"C", 10}, {"D", 10}, {"E", 5}})
        Record(skillID, damage);
    EXPECT_THAT(Ranking(), ElementsAre("A 40", "B 30", "C 10", "D 10"));
    battle.Step();

    const engine::Vector3 top = Rows()[0]->GetTransform().Position();
    Record("E", 1'234'567);
    EXPECT_THAT(Ranking(), ElementsAre("E 1.23M", "A 40", "B 30", "C 10"));
    EXPECT_LT(Distance(Rows()[1]->GetTransform().Position(), top), 0.01f);
    battle.Step(32);
    EXPECT_LT(Distance(Rows()[0]->GetTransform().Position(), top), 0.01f);

    Record("C", 2'000'000); // the battle ends in the middle of the slide
    battle.Step(15);
    battle.Leave();
    battle.StartQuiet();
    EXPECT_THAT(Ranking(), testing::IsEmpty());
    for (const char* skillID : {"A", "B", "C", "D"})
        Record(skillID, 1);
    for (const DamageMeterUISlot* row : Rows())
        EXPECT_EQ(row->GetComponent<engine::LayoutRect>()->AnchoredPosition(), engine::Vector2());
}

}
