#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

// The server decides which mails an order for all of them touches, and tells their new marks before it answers.
class MailMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // Looks for new mails.
    void TryRefreshMail();
    void TryReadMail(std::int64_t mailUID);
    void TryRewardMailOne(std::int64_t mailUID);
    void TryRewardMailAll();
    void TryDeleteMailAll();

    void MailReadResponse(const Result<Listen::CMailReadResponse>& result) override;
    void MailRewardResponse(const Result<Listen::CMailRewardResponse>& result) override;
    void MailDeleteResponse(const Result<Listen::CMailDeleteResponse>& result) override;
};

}
