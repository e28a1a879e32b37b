#pragma once

#include "master/MasterFeature.h"

#include <cstdint>
#include <map>

namespace Tarnwick {

class PackageItemMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void OpenItemAllPackage(std::int32_t packageID, std::int32_t useCount);
    void OpenItemSelectPackage(std::int32_t packageID, const std::map<std::int32_t, std::int32_t>& choices);
    void UseItemPackResponse(const Result<Listen::CUseItemPackageResponse>& result) override;

private:
    // The popup counts the packages as opened from the press on, so it also hears when nothing was sent, or when the
    // player has given up waiting.
    void Use(std::shared_ptr<const Network::IOrderData> order);
};

}
