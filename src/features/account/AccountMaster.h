#pragma once

#include "master/MasterFeature.h"
#include "services/ELoginAuth.h"

namespace Tarnwick {

// The sign-in service links an account; the server is then told its kinds of sign-in. Only what succeeded is kept.
class AccountMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void LinkAuth(ELoginAuth kind);
    void LinkAuthResponse(const Result<Listen::CLinkAuthResponse>& result) override;
    void LinkAuthSuccessNotiResponse(const Result<Listen::CLinkAuthSuccessNotiResponse>& result) override;
    void UnLinkAuthResponse(const Result<Listen::CUnLinkAuthResponse>& result) override;

    // Coupons are paid by mail.
    void ShowCouponPage();

    void RateStar(std::int32_t count);
    void RateLater() { RateStar(-1); }
    void AppRateResponse(const Result<Listen::CAppRateResponse>& result) override;

private:
    void OnLinkResultNoti() const;
};

}
