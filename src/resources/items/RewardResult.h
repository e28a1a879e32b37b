#pragma once

#include "net/orders/EOrderResponse.h"
#include "resources/items/PureItemData.h"

#include <cstdint>
#include <memory>

namespace Tarnwick {

// What a reward roll yielded. Only a success has items.
struct IRewardResult
{
    virtual ~IRewardResult() = default;

    EOrderResponse Response = EOrderResponse::NONE;
    PureItemList ResultItems; // in the order rolled
};

struct RewardCommonBaseResult : IRewardResult
{
    static std::shared_ptr<RewardCommonBaseResult> Success(PureItemList items);
    static std::shared_ptr<RewardCommonBaseResult> Fail(EOrderResponse reason);
};

struct RewardGachaResult : IRewardResult
{
    std::int32_t totalCnt = 0;  // draws made, this roll's included
    std::int32_t bonus1Cnt = 0; // of these, those that count towards the next bonus

    static std::shared_ptr<RewardGachaResult> Success(PureItemList items, std::int32_t totalCnt,
                                                      std::int32_t bonus1Cnt);
    static std::shared_ptr<RewardGachaResult> Fail(EOrderResponse reason);
};

}
