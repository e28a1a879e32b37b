#pragma once

#include "master/MasterFeature.h"
#include "net/orders/OrderActions.h"
#include "resources/items/PureItemData.h"

namespace Tarnwick {

class IdleMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void TryOpenStageIdle();
    // No press starts it, so it waits its turn behind other orders.
    void TryRefreshStageIdle();
    // With GetRapidAdRequest a rewarded ad comes first.
    void TryGetStageIdle(EStageIdleAction idleAction);
    void RefreshStageIdle(const Result<Listen::CRefreshStageIdle>& result) override;
    void StageIdleResponse(const Result<Listen::CUserStageIdleResponse>& result) override;

private:
    void InternalProcessStageIdleGetAdRequest();
    void WriteIdleStates(const Listen::CUserStageIdleResponse& result) const;
    void CompleteStageIdle(EStageIdleAction action, const PureItemList& items) const;
};

}
