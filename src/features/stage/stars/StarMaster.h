#pragma once

#include "gamedesign/tables/DungeonTable.h"
#include "master/MasterFeature.h"

namespace Tarnwick {

// Claims all star rewards that are due: of one stage of a kind, or of all main stages.
class StarMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void RequestStarReward(DungeonTable::DungeonType type, std::int32_t groupLv, std::int32_t stepLv);
    void StageStarRewardAll();
    void StageStarRewardResponse(const Result<Listen::CStageStarRewardResponse>& result) override;
};

}
