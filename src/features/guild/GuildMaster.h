#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class GuildMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void GuildInfoRequest();
    void GuildInfoResponse(const Result<Listen::CGuildInfoResponse>& result) override;

private:
    // Tells the player of a refusal.
    bool IsGuildSuccess(Shared::EErrorCode code) const;
};

}
