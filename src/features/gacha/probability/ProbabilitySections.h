#pragma once

#include "features/gacha/probability/ProbabilityParam.h"

#include <string>

struct RewardGroupTable;

namespace Tarnwick::UI {

// One obtainable item. A wished one has its raised weight.
struct ItemChance
{
    const RewardGroupTable* row = nullptr;
    std::int32_t weight = 0;
    bool isWished = false;
};

// A section of the list of chances. The first is the heading, with texts alone.
struct ProbabilitySlotDesc
{
    std::string Desc;            // a phrase's key
    std::string ProbabilityDesc; // the same
    std::int32_t Grade = 0;
    std::int32_t GradeWeight = 0;
    std::int32_t TotalWeight = 0; // of the whole source
    std::vector<ItemChance> Chances;
    bool hasGradeLine = true;
    bool hasItemRates = true;
};

// The phrase over the list; empty when its row is missing.
std::string TitleOf(const Probability::BaseParam& param);
// Empty when rows are missing.
std::vector<ProbabilitySlotDesc> SectionsOf(const Probability::BaseParam& param);

}
