#pragma once

#include "engine/Record.h"
#include "gamedesign/tables/DungeonTable.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// Which events the attribution service is told of. Tokens are those of the service's account.

struct AdjustStageConstants
{
    struct StageData
    {
        std::int32_t Stage = 0;
        std::string Token;
    };

    // Of entries with the same type only the first that has a list counts, even an empty one.
    struct DungeonTypeStageData
    {
        DungeonTable::DungeonType Type{};
        std::optional<std::vector<StageData>> Stages;
    };

    std::vector<DungeonTypeStageData> StageDatas;
};
ENGINE_RECORD(AdjustStageConstants::StageData);
ENGINE_RECORD(AdjustStageConstants::DungeonTypeStageData);
ENGINE_RECORD(AdjustStageConstants);

struct AdjustShopConstants
{
    struct ShopData
    {
        std::string ProjectID; // the store's ID of the product
        std::string Token;
    };

    std::vector<ShopData> ShopDatas;
};
ENGINE_RECORD(AdjustShopConstants::ShopData);
ENGINE_RECORD(AdjustShopConstants);

// The older form of the stages, without their type.
struct AdjustConstants
{
    using StageData = AdjustStageConstants::StageData;

    std::vector<StageData> StageDatas;
};
ENGINE_RECORD(AdjustConstants);
