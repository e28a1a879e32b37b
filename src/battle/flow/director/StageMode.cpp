#include "battle/flow/director/StageMode.h"

#include <algorithm>

namespace {

using enum DungeonTable::DungeonType;
using Tarnwick::UI::IMainUI;

constexpr StageMode Modes[] = {
    {MainStage, &IMainUI::InitDefaultMode, false, false, true, true},
    {GoldRush, &IMainUI::InitGoldRushMode, true, true, false, false},
    {Defence, &IMainUI::InitDefenceMode, true, true, false, true},
    {BossChallenge, &IMainUI::InitBossChallengeMode, true, false, true, false},
    {CandyDrop, &IMainUI::InitCandyDropMode, true, true, false, false},
};

}

const StageMode& StageMode::Of(DungeonTable::DungeonType type)
{
    const auto mode = std::ranges::find(Modes, type, &StageMode::type);
    return mode != std::end(Modes) ? *mode : Modes[0];
}
