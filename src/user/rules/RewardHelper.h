#pragma once

#include "gamedesign/manager/RowList.h"

#include <cstdint>
#include <memory>

struct RewardTable;

namespace CorvexSDK {

class Well512;

}

namespace Tarnwick {

struct IRewardParam;
struct IRewardResult;
struct RewardGachaParam;
struct RewardGetAllParam;
struct RewardGetRandomPackParam;
struct RewardGetSelectParam;
struct RewardPureRateParam;
struct RewardStageIdleFixParam;
struct RewardStageIdleParam;

// Works out what a reward would yield. All draws come from the parameter's generator, so the same seed gives the same
// items. Nothing is granted.
namespace RewardHelper {

using Result = std::shared_ptr<IRewardResult>;
using RewardRows = CorvexSDK::RowList<RewardTable>;

// The kind of the parameter says how the reward is rolled.
Result ProcessResultReward(std::int32_t rewardID, const IRewardParam& param);
Result ProcessResultReward_StageIdle(const IRewardParam& param);
// Packages and idle-reward items among the extra items stay unopened.
Result ProcessResultReward_StageIdle_Display(const RewardStageIdleParam& param);

Result SubProcessResultReward_PureRate(const RewardRows& rows, const RewardPureRateParam& param);
Result SubProcessResultReward_PureRate_Display1Demension(const RewardRows& rows, const RewardPureRateParam& param);
Result SubProcessResultReward_GetRandomPack(const RewardRows& rows, const RewardGetRandomPackParam& param);
Result SubProcessResultReward_GetAll(const RewardRows& rows, const RewardGetAllParam& param);
Result SubProcessResultReward_GetSelect(const RewardRows& rows, const RewardGetSelectParam& param);
Result SubProcessResultReward_Gacha(const RewardRows& rows, const RewardGachaParam& param);
Result SubProcessResultReward_IdleReward(const RewardStageIdleParam& param);
Result SubProcessResultReward_IdleFixReward(const RewardStageIdleFixParam& param);

// 2.25 gives 2, and in a quarter of all cases 3. One draw, always; from the shared generator when random is null.
std::int32_t ResultCountProb(CorvexSDK::Well512* random, float countProb, std::int32_t minResult);

}
}
