#pragma once

#include "features/passes/PassRules.h"

#include <array>
#include <memory>
#include <variant>
#include <vector>

namespace Tarnwick {

class ItemInfo;

// The steps that a claim has paid: from the last one before it up to the last one now.
struct ClaimedSteps
{
    ClaimedSteps(const UserBattlePassData& before, const UserBattlePassData& after);

    // 1 for a claim that changes no step, such as that of a bonus.
    std::int32_t Count() const { return first < last ? last - first : 1; }

    std::int32_t first;
    std::int32_t last; // below the first: none
};

// Seconds in which the list runs over so many steps; the popup with the rewards comes after half of them.
float GetTimeRewardEffectDirection(std::int32_t steps, bool forScroll);
// Seconds until a step lights up that lies so far behind the first one.
float GetDelayRewardEffectDirection(std::int32_t claimed, std::int32_t visibleRows, std::int32_t distance);

}

namespace Tarnwick::UI {

struct PassReward
{
    std::shared_ptr<ItemInfo> item; // null: this lane has none here
    bool isOpen = false;            // the lane is free or bought
    bool isClaimed = false;
};
using PassRewards = std::array<PassReward, std::size(PassLanes)>;

// The names of the lanes.
struct PassIntroduceLineModel
{
};

struct PassNormalStateModel
{
    std::int32_t step = 0;
    std::int32_t number = 0; // what its badge says
    PassRewards rewards;
    bool isReached = false;
    bool isLastReached = false;
    bool IsEndReached = false; // the points are on their way to it; none are once the pass has closed
    bool IsEndNormal = false;  // the last one
    bool IsHighlight = false;
    bool visibleJumpStep = false; // it can be bought
    float nextStepRatio = 0;      // of the way from here to the next one

    std::array<bool, std::size(PassLanes)> rewardedSoon{}; // the lanes that have just paid; each lights up once
    float DelayRewardEffect = 0;
};

struct PassBonusModel
{
    PassRewards rewards;
    BattlePassBonusState state;
    std::int32_t MaxStep = 0;
    bool visibleAdBtn = false;
    engine::DateTime timeToCanAd;
    std::int32_t adPointUpAmount = 0;
};

// A step is shared with its row, which notes that it has lit up.
using PassRow = std::variant<PassIntroduceLineModel, std::shared_ptr<PassNormalStateModel>, PassBonusModel>;

// An event's pass counts points, the season's counts steps.
bool CountsPoints(const BattlePassInfo& pass);
// The names, then the steps in their order, then the bonus, if there is one. Before: the record before a claim, whose
// steps light up.
std::vector<PassRow> BuildPassRows(const BattlePassState& pass, const UserBattlePassData* before,
                                   std::int32_t visibleRows);

}
