#pragma once

#include <cstdint>
#include <string>
#include <string_view>

struct DungeonTable;

// How screens name a stage. A phrase about one gets its number as {0}, its chapter as {1} and its step as {2}, and uses
// those that tell the stages of the tables apart: the number alone where the steps run on through the chapters.
namespace Tarnwick::UI {

// The number is the step.
std::string StageText(std::string_view key, std::int32_t groupLv, std::int32_t stepLv);
std::string StageText(std::string_view key, const DungeonTable& stage);
// The number counts every fifth step, as hard mode does.
std::string HardStageText(std::string_view key, std::int32_t groupLv, std::int32_t stepLv);
std::string HardStageText(std::string_view key, const DungeonTable& stage);
// "Stage 1-2"
std::string StageTitle(const DungeonTable& stage);

// Its highest wave; 0 without wave rows.
std::int32_t WaveCount(const DungeonTable& stage);

}
