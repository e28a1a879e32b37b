#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "gamedesign/manager/RowList.h"
#include "user/records/UserEvents.h"

#include <cstdint>
#include <utility>

struct BattlePassStepTable;
struct BattlePassTable;
struct PointTable;

namespace Tarnwick {

// Where a total of points stands among the steps of a pass.
struct BattlePassNormalState
{
    bool ingNormal = false;           // a step is still to be reached; else the four last members keep these values
    std::int32_t completedStep = 0;   // 0: none
    std::int32_t focusStep = -1;      // the next one
    std::int32_t userFocusValue = -1; // points gained towards it
    std::int32_t needValue = -1;      // from the completed step to it
    std::int32_t rawNeedPoint = 0;    // from nothing to it

    friend bool operator==(const BattlePassNormalState&, const BattlePassNormalState&) = default;
};

// And among the bonus units behind the last step.
struct BattlePassBonusState
{
    bool ingBonus = false;
    bool canBonusReward = false;
    bool canPointUp = false;
    std::int32_t progressValue = 0; // points on the bonus bar
    std::int32_t needPoint = 0;     // for each unit
    bool ToMaxComplete = false;     // all units are earned

    friend bool operator==(const BattlePassBonusState&, const BattlePassBonusState&) = default;
};

// The design rows of one pass, and what they make of the time and of the player's points. Copied freely; only one that
// is Valid answers questions.
struct BattlePassInfo
{
    enum class EPeriodState : std::int32_t
    {
        BeforeStart,
        StartBetweenClose,
        CloseBetweenEnd,
        AfterEnd,
    };

    bool Valid = false;
    std::int32_t PassID = 0;
    const BattlePassTable* PassTable = nullptr;
    CorvexSDK::RowList<BattlePassStepTable> StepTables; // ascending
    engine::DateTime StartTime;
    engine::DateTime CloseTime;       // of buying points
    engine::DateTime EndTime;         // of claims
    engine::DateTime AdEndTime;       // of points for ads
    engine::DateTime StackingEndTime; // of jumps to the next step
    const PointTable* SourcePointTable = nullptr;
    std::int32_t TotalNormalPoint = 0; // of the last step
    std::int32_t TotalEndPoint = 0;    // of the last bonus unit
    bool BonusExist = false;

    // Not valid when a row is missing or a time cannot be read.
    static BattlePassInfo Create(std::int32_t passID);
    static BattlePassInfo NonValid() { return {}; }

    // With the time until the next period.
    std::pair<EPeriodState, engine::TimeSpan> CheckTimeValid(engine::DateTime now) const;
    BattlePassNormalState CheckStepState(std::int32_t points) const;
    BattlePassBonusState CheckBonusStepState(std::int32_t points, std::int32_t rewardedUnits) const;
    bool CheckAnyCanReward(const UserBattlePassData& user) const;
    // The steps from which and up to which a claim has rewarded: (0, 0) without a record from before, and the wrong way
    // round when it has rewarded none.
    static std::pair<std::int32_t, std::int32_t> CalcRewardSoonStepRange(const UserBattlePassData* before,
                                                                         const UserBattlePassData& after);

    bool FindStep(std::int32_t step, const BattlePassStepTable*& row) const;
    // A pass that is not valid has the final step -1 and the point -1.
    std::int32_t FinalNormalStep() const;
    std::int32_t SourcePointID() const;
    std::int32_t CheckRemainPointToNormalMax(std::int32_t points) const { return TotalNormalPoint - points; }
};

// One pass and the player's record of it.
struct BattlePassState
{
    BattlePassInfo info;
    UserBattlePassData user;
};

// Both by pass ID. A pass may lack its record, and a record its pass.
struct ProcessedPassInfo
{
    engine::OrderedMap<std::int32_t, BattlePassInfo> infos;
    engine::OrderedMap<std::int32_t, UserBattlePassData> userData;
};

}
