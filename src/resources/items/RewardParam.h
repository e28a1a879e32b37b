#pragma once

#include "engine/Enumeration.h"
#include "engine/OrderedMap.h"
#include "gamedesign/tables/ItemIdleRewardTable.h"
#include "user/records/UserStages.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace CorvexSDK {

class Well512;

}

namespace Tarnwick {

ENGINE_ENUM(ERewardCategory, std::int32_t, "Tarnwick.ERewardCategory", PureRate, GetRandomPack, GetAll, GetSelect,
            Gacha, StageIdle, StageIdleFix);

// How a reward is rolled. The category picks the rule.
struct IRewardParam
{
    virtual ~IRewardParam() = default;
    virtual ERewardCategory Category() const = 0;

    CorvexSDK::Well512* random = nullptr; // every draw of the roll comes from it
    std::int32_t lastDungenGroupLv = 0;   // the player's last main stage
    std::int32_t lastDungeonStepLv = 0;
    std::shared_ptr<const UserDungeonData> lastDungeonUserData;
};

template <ERewardCategory Kind>
struct RewardParam : IRewardParam
{
    ERewardCategory Category() const override { return Kind; }
};

struct RewardPureRateParam : RewardParam<ERewardCategory::PureRate>
{
    std::int32_t GetCount = 0; // rolls of the whole reward
};

struct RewardGetRandomPackParam : RewardParam<ERewardCategory::GetRandomPack>
{
    std::int32_t GetCount = 0; // rolls of the whole reward, with one pick for each of its rows
};

struct RewardGetAllParam : RewardParam<ERewardCategory::GetAll>
{
    std::int32_t GetCount = 0; // items from each row of the reward
};

struct RewardGetSelectParam : RewardParam<ERewardCategory::GetSelect>
{
    engine::OrderedMap<std::int32_t, std::int32_t> selectValues; // position of a row in the reward → count
    std::int32_t GetCount = 0;
};

struct RewardGachaParam : RewardParam<ERewardCategory::Gacha>
{
    std::int32_t GetCount = 0;          // draws to make
    std::int32_t totalCount = 0;        // draws made before
    std::int32_t bonus1ChargeCount = 0; // of these, those that count towards the next bonus
    std::int32_t bonus1Grade = 0;       // a draw of this grade starts the charge again; 0: no bonus
    std::int32_t bonus1Count = 0;       // charge that gives the bonus; -1: every draw below the grade, 0: none
    std::int32_t bonus1RewardID = 0;    // the bonus comes from its first group
};

struct RewardStageIdleParam : RewardParam<ERewardCategory::StageIdle>
{
    std::int32_t Seed = 0; // of the idle state; the roll draws from `random`
    std::vector<StageIdleStateStep> Steps;
};

struct RewardStageIdleFixParam : RewardParam<ERewardCategory::StageIdleFix>
{
    EIdleRewardType RewardType = EIdleRewardType::None;
    std::int32_t RewardTimeMinutes = 0; // idle time to pay out
};

}
