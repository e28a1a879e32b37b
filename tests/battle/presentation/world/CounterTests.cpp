/*
 * The kill counter and the wave banner are stepped by hand, and what they show is boiled down to
 * short strings that tests can compare. The fixture builds both widgets in a small layer of its
 * own beside a quiet battle and keeps plain pointers into it. CountAfter moves the counter on and
 * reads it; Announce fills the banner, RunBanner moves it on together with the battle, and Marks
 * reads its steps. Counter steps do not move the battle, which matters for whatever runs on battle
 * time.
 */
#include "battle/presentation/counters/KillCountUI.h"
#include "battle/presentation/counters/WaveMarkUI.h"
#include "battle/presentation/counters/WaveProgressUI.h"
#include "battle/presentation/world/WorldBattle.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/assets/Theme.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/Slider.h"
#include "support/ScreenParts.h"

namespace {

using namespace Tarnwick::UI;
using Kills = std::vector<std::int16_t>;

class Counters : public WorldBattle
{
protected:
    Counters()
    {
        battle.stage.TakeShipped("world");
        battle.StartQuiet();
        const engine::Template layer(R"({"Layer": [
          {"KillCountUI": "", "at": "TopRight", "offset": [-20, -150]},
          {"WaveProgressUI": "", "at": "Top", "offset": [0, -260], "active": false}]})",
                                     "Counters", engine::LoadPartOrTemplate);
        root = &layer.Instantiate();
        kills = root->GetComponentInChildren<KillCountUI>();
        // The template creates the banner inactive, so the search has to include inactive objects.
        banner = root->GetComponentInChildren<WaveProgressUI>(engine::ESearch::All);
    }

    engine::SceneObject& Part(std::string_view path) const { return PartOf(*root, path); }

    // After the steps: the text, an "o" for each icon, and "clear" for the mark.
    std::string CountAfter(int steps, float dt = Step) const
    {
        // Zero steps only read the present state, and a dt of zero calls the update without
        // letting time pass.
        for (int step = 0; step < steps; ++step)
            kills->CustomUpdate(dt);
        std::string shown = Part("m_countText").GetComponent<engine::Label>()->Text() + " ";
        for (const auto* icon : Part("m_mainIconAnimation").GetComponentsInChildren<engine::OpacityGroup>())
            shown += icon->Alpha() > 0 ? "o" : "";
        // With an empty count text only the blank added above remains, which is why a finished
        // count reads " clear" with a leading space.
        return shown + (Part("m_clearMark").GetComponent<engine::OpacityGroup>()->Alpha() > 0 ? "clear" : "");
    }

    void Announce(std::int32_t step, std::int32_t lastStep)
    {
        WaveProgressUI::WaveProgressDesc desc{.CurrentStepIconName = "icon_ingame_wave_elite",
                                              .LastStepIconName = "icon_ingame_wave_boss",
                                              .LastStep = lastStep,
                                              .Description = "An elite approaches!",
                                              .DescDuration = 3,
                                              .IsFirstWave = step == 1,
                                              .SetWaveText = [this] { ++arrivals; }};
        // The window opens one step before the present one and holds at most four entries. Step 6
        // of 12 gives 5 to 8, step 1 of 5 gives 1 to 4, and step 11 of 12 gives only 10 to 12.
        const std::int32_t first = std::max(step - 1, 1);
        for (std::int32_t index = first; index <= std::min(first + 3, lastStep); ++index)
            desc.WaveMarkUIInfoArray.push_back(
                {index, index == step ? desc.CurrentStepIconName : "icon_ingame_wave_normal"});
        banner->Set(desc);
    }

    void RunBanner(int steps)
    {
        for (int step = 0; step < steps; ++step) {
            banner->CustomUpdate(Step);
            battle.Step();
        }
    }

    std::string Marks() const
    {
        std::string shown;
        for (const WaveMarkUI* mark : root->GetComponentsInChildren<WaveMarkUI>()) {
            // A mark may have no bar image at all, hence the test for null before its state is
            // read.
            shown += mark->m_stepText->Text() + (mark->m_barImage && mark->m_barImage->Object().IsActive() ? "-" : "");
            if (Part("m_ellipsis").IsActive() && Part("m_ellipsis").IsBelow(mark->Object()))
                shown += "...";
        }
        return shown;
    }

    engine::SceneObject* root = nullptr;
    KillCountUI* kills = nullptr;
    WaveProgressUI* banner = nullptr;
    int arrivals = 0;
};

TEST_F(Counters, KillsRunDownByTheStrongestTypeToTheClearMark)
{
    // The entries are counts by type, the strongest last. The display takes the last type that is
    // not yet zero: {7, 1, 0} shows 1, and {7, 0, 0} then shows 7 with the icons capped at five.
    kills->ChangeMaxCount(Kills{7, 1, 0}, DungeonTable::DungeonType::MainStage);
    EXPECT_EQ(CountAfter(0), "x 1 o");
    kills->SetKillCount(Kills{7, 0, 0});
    EXPECT_EQ(CountAfter(0), "x 7 ooooo");
    kills->SetKillCount(Kills{0, 0, 0});
    // A hundred updates without time must change nothing; the count runs on time, not on calls.
    EXPECT_EQ(CountAfter(100, 0), "x 7 ooooo");
    EXPECT_EQ(CountAfter(3), "x 7 ooooo");
    // One kill is counted off in four steps: three leave 7 standing, the fourth gives 6, twelve
    // more give 3, and another twelve reach the clear mark.
    EXPECT_EQ(CountAfter(1), "x 6 ooooo");
    EXPECT_EQ(CountAfter(12), "x 3 ooo");
    EXPECT_EQ(CountAfter(12), " clear");
    // The mark appears enlarged and settles at exactly its normal size.
    EXPECT_GT(Part("m_clearMark").GetTransform().LocalScale().x, 1.4f);
    EXPECT_EQ(CountAfter(100), " clear");
    EXPECT_EQ(Part("m_clearMark").GetTransform().LocalScale().x, 1);

    // The dead icons go with the battle's steps. Only the counter has been stepped so far, so two
    // are still there.
    EXPECT_EQ(Part("m_deadIconPanel").ChildCount(), 2u);
    battle.Step(40);
    EXPECT_EQ(Part("m_deadIconPanel").ChildCount(), 0u);
}

TEST_F(Counters, EachModeCountsItsOwnWay)
{
    kills->InitDefenseCount();
    kills->SetDefenceCount(3);
    EXPECT_EQ(CountAfter(0), "x 3 o");
    kills->SetDefenceCount(0);
    EXPECT_EQ(CountAfter(4), "x 2 o");
    // Unlike the kills, the defence count ends at a plain 0 with its icon and without the clear
    // mark.
    EXPECT_EQ(CountAfter(100), "x 0 o");

    kills->InitGoldRushCount();
    kills->SetGoldRushCount(9);
    // Gold rush counts upwards at the same pace: 8 steps give 2, and 9 is reached long before the
    // hundred steps are over.
    EXPECT_EQ(CountAfter(8), "x 2 o");
    EXPECT_EQ(CountAfter(100), "x 9 o");

    kills->InitBossChallengeCount();
    EXPECT_EQ(CountAfter(100), "x 1 o");
}

TEST_F(Counters, TheBannerMarksTheStepsAroundThePresentOneAndTheLast)
{
    // The last visible slot shows the final step, not the next one, whenever steps are left out
    // between: for 6 of 12 the entries are 5 to 8, but the marks read 5, 6, 7 and 12.
    const std::tuple<int, int, const char*> cases[] = {{1, 4, "1-2-3-4"},    {1, 5, "1-2-3...5"}, {6, 12, "5-6-7...12"},
                                                       {11, 12, "10-11-12"}, {12, 12, "11-12"},   {1, 1, "1"}};
    for (const auto& [step, lastStep, marks] : cases) {
        Announce(step, lastStep);
        EXPECT_EQ(Marks(), marks);
    }
    // Five entries are one more than Announce sends at most. The fault is reported and the marks
    // stay as the last case left them, at "1".
    banner->Set({.WaveMarkUIInfoArray = std::vector<WaveMarkUIInfo>(5)});
    EXPECT_FAULTS("웨이브 슬롯");
    EXPECT_EQ(Marks(), "1");
}

TEST_F(Counters, ThePinArrivesAfterASecondAndTheBannerClosesAfterThree)
{
    const engine::Slider& gauge = *Part("m_gauge").GetComponent<engine::Slider>();
    Announce(1, 12);
    // In the first wave the pin has nowhere to come from and stays at 0. It does not call
    // SetWaveText either, as arrivals is still 0 further down.
    RunBanner(90);
    EXPECT_EQ(gauge.Value(), 0);

    Announce(6, 12);
    // After 60 steps the pin has reached its place, but the arrival is only reported within the 18
    // steps that follow.
    RunBanner(60);
    EXPECT_NEAR(gauge.Value(), 1, 0.01f);
    EXPECT_EQ(arrivals, 0);
    kills->ChangeMaxCount(Kills{128, 0, 0}, DungeonTable::DungeonType::MainStage);
    kills->SetKillCount(Kills{127, 0, 0});
    RunBanner(18);
    EXPECT_EQ(arrivals, 1);
    EXPECT_TRUE(Part("m_effectImage").IsActive() && Part("m_bossDesc").IsActive() && !Part("m_normalDesc").IsActive());
    battle.TakePicture("EntityUI/counters");
    EXPECT_THAT(engine::CheckScreen(*root), testing::IsEmpty());

    // 60, 18 and 102 steps make 180, the three seconds of DescDuration at 60 steps a second. The
    // banner still stands then and closes on the next step.
    RunBanner(102);
    EXPECT_TRUE(banner->Object().IsActive() && !Part("m_effectImage").IsActive());
    RunBanner(1);
    EXPECT_FALSE(banner->Object().IsActive());
}

}
