#include "battle/flow/director/LevelDesign.h"
#include "battle/presentation/HudBench.h"
#include "engine/text/Format.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"

namespace {

using HudLook = HudBench<ShippedBattle>;

// One battle after the other in the same HUD, each some seconds into a wave.
TEST_F(HudLook, IsFaultlessInEveryKindOfStageTallAndWide)
{
    for (const auto& [stageID, wave] :
         {std::pair{80101, 1}, {30101, 1}, {40101, 2}, {60101, 1}, {70101, 1}, {20101, 1}, {10101, 3}}) {
        battle.Begin({.stageID = stageID, .usesPad = false});
        for (int steps = 0; steps < 420 && battle.master.reports.empty();) {
            battle.PlayStep();
            steps += battle.Director().CurrentWave() >= wave && !battle.Logic().IsPause() ? 1 : 0;
        }
        for (const auto& [height, language] :
             {std::pair{960, Tarnwick::ELaunguageType::KR}, {1280, Tarnwick::ELaunguageType::EN}}) {
            Tarnwick::ResourceHandler::Instance()->Text().SetLocale(language);
            engine::Screen::SetWindow({720, static_cast<float>(height)});
            battle.Step(2);
            Look(engine::Format("hud_{0}_{1}", stageID, height));
        }
        EXPECT_EQ(IsShown("m_defenceLife"), stageID == 40101);
        EXPECT_EQ(IsShown("m_challengeBossBar"), stageID == 30101);
        battle.Leave();
        EXPECT_FALSE(IsShown("."));
        battle.master.reports.clear();
    }
}

}
