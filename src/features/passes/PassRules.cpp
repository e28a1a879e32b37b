/*
 * Answers from the design row and the player's record whether a pass still takes points and when
 * its next advert pays.
 */
#include "features/passes/PassRules.h"

#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"

namespace Tarnwick {

bool CanGainPoints(const BattlePassState& pass)
{
    const auto& [info, user] = pass;
    return info.CheckStepState(user.nowValue).ingNormal ||
           info.CheckBonusStepState(user.nowValue, user.bonusRewardedCount).canPointUp;
}

engine::DateTime AdPointReadyTime(const BattlePassState& pass)
{
    const BattlePassTable& row = *pass.info.PassTable;
    const DailyUses ads(EDay::GameDay, {pass.user.lastAdViewTime, pass.user.lastAdCount});
    // While adverts are left today only the cooldown counts; after that, the next reset.
    return ads.Left(row.adMaxCount) > 0 ? ads.ReadyTime(row.adCoolTime) : DateTimeHelper::NextResetTime();
}

}
