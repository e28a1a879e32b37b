#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class GuildMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // The whole guild. After a refused order, what still shows the former state closes with the answer.
    void GuildBundleRequest(bool isErrorRefresh);
    void GuildBundleResponse(const Result<Listen::CGuildBundleResponse>& result) override;
    void GuildPointRequest(std::int32_t guildID);
    void GuildPointResponse(const Result<Listen::CGuildPointResponse>& result) override;
    void GuildInfoRequest();
    void GuildInfoResponse(const Result<Listen::CGuildInfoResponse>& result) override;

private:
    // Tells the player of a refusal.
    bool IsGuildSuccess(Shared::EErrorCode code) const;
};

}
