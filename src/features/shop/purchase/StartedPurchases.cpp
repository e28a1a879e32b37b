/*
 * Keeps a list in the device's preferences that ties a product of the store to the order it was
 * bought for. Find and Set both load the list afresh, so nothing is held in memory between calls
 * and the notes outlast the program.
 */
#include "features/shop/purchase/StartedPurchases.h"

#include "engine/Record.h"
#include "services/store/OxPrefs.h"

#include <algorithm>
#include <vector>

namespace Tarnwick {

struct StartedPurchase
{
    std::string StoreProductID;
    EIAPCase IAPCase{};
    std::int32_t OrderID = 0;
};
ENGINE_RECORD(StartedPurchase);

ENGINE_DESCRIBE(StartedPurchase, "Tarnwick.StartedPurchase")
{
    ENGINE_MEMBERS(StoreProductID, IAPCase, OrderID);
}

namespace StartedPurchases {
namespace {

// Under another key, purchases noted earlier would no longer be found.
constexpr std::string_view Key = "IAP_STARTED";

std::vector<StartedPurchase> Read()
{
    return OxPrefs::HasKey(Key) ? OxPrefs::GetObject(Key, std::vector<StartedPurchase>())
                                : std::vector<StartedPurchase>();
}

}

std::optional<PurchaseTarget> Find(const std::string& storeProductID)
{
    const std::vector<StartedPurchase> started = Read();
    const auto found = std::ranges::find(started, storeProductID, &StartedPurchase::StoreProductID);
    if (found == started.end())
        return std::nullopt;
    return PurchaseTarget{found->IAPCase, found->OrderID};
}

void Set(const std::string& storeProductID, std::optional<PurchaseTarget> target)
{
    std::vector<StartedPurchase> started = Read();
    // Taking the old entry out first keeps one entry per store product. If shop 5 is noted and
    // shop 7 is set under the same product, shop 7 alone remains.
    const auto erased = std::erase_if(
        started, [&](const StartedPurchase& purchase) { return purchase.StoreProductID == storeProductID; });
    if (target)
        started.push_back({storeProductID, target->IAPCase, target->OrderID});
    // Taking away what is not there changes nothing, so nothing is written.
    if (target || erased > 0)
        OxPrefs::SetObject(Key, std::move(started));
}

}

}
