#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class EventMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // Has the server settle the ended events: what is left of them comes by mail.
    void TryNotiRefreshEndEvent();
    void NotiRefreshEndEventResponse(const Result<Listen::CNotiRefreshEndEventResponse>& result) override;
};

}
