#pragma once

#include <cstdint>
#include <string>

namespace Tarnwick {

// What the game sells under a product ID of the platform's store.
struct IStoreProductInfo
{
    virtual ~IStoreProductInfo() = default;

    std::string StoreProductID;
};

struct ShopProductStoreProductInfo : IStoreProductInfo
{
    std::int32_t ShopID = 0;
    std::int32_t ShopProductID = 0;
};

struct CharacterStoreProductInfo : IStoreProductInfo
{
    std::int32_t PlayerActorID = 0;
};

}
