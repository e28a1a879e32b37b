/*
 * Declares the two core orders and the handlers of their answers; CoreLobby sends through it and
 * is called back by it.
 */
#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class CoreMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void CoreLevelUp(std::int32_t coreID, std::int32_t levels);
    void CoreRecycle(std::int32_t coreID);
    void CoreLevelUpResponse(const Result<Listen::CCoreLevelUpResponse>& result) override;
    void CoreRecycleResponse(const Result<Listen::CCoreRecycleResponse>& result) override;
};

}
