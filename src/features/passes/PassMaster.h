#pragma once

#include "features/passes/PassRules.h"
#include "master/MasterFeature.h"

#include <optional>

namespace Tarnwick {

class PassMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // All of them do nothing while the pass does not run.

    // Buys a lane, or both while none is bought.
    void BattlePassExtension(std::int32_t passID, EBattlePassExtensionType lane);
    // Points for an advert, until some time before the pass closes.
    void TryAdPointUp(std::int32_t passID);
    // Buys the points up to the next step.
    void JumpStep(std::int32_t passID);
    // Claims all that is due: the steps of all open lanes, or the bonus units.
    void ClaimRewards(std::int32_t passID, bool isBonusCase);

    void OftenBattlePassInfo(const Result<Listen::CUserOftenBattlePassInfo>& result) override;
    void BattlePassAdviewResponse(const Result<Listen::CBattlePassAdViewResponse>& result) override;
    void BattlePassStepJumpResponse(const Result<Listen::CBattlePassJumpStepResponse>& result) override;
    void BattlePassRewardResponse(const Result<Listen::CBattlePassRewardResponse>& result) override;

private:
    std::optional<BattlePassState> FindRunning(std::int32_t passID) const;
    void OnPointsCharged(EOrderResponse code);
};

}
