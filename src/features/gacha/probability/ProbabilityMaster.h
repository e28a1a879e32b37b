/*
 * Links the lobby's wish lists to the server: one method sends them, the other takes the answer.
 */
#pragma once

#include "master/MasterFeature.h"
#include "user/records/UserShop.h"

#include <vector>

namespace Tarnwick {

class ProbabilityMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void UpdatePickRandomBox(std::int32_t boxID, const std::vector<RandomBoxPickData>& wishes);
    void PickRandomBoxResponse(const Result<Listen::CPickRandomBoxResponse>& result) override;
};

}
