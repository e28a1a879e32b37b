#pragma once

#include "engine/Ref.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace engine {
class LayoutRect;
}

namespace Tarnwick {

struct IItemCellData;

// Where on the screen a cell is, for what points at it.
struct CellExtraInfo
{
    float CellPosRatioX = 0; // 0 to 1 across the screen
    float CellPosRatioY = 0;
    float CellSizeWidth = 0;
    float CellSizeHeight = 0;
    engine::Ref<engine::LayoutRect> CellRect;
    std::function<void(bool)> SwitchSelected; // shows or hides its selection frame; may be empty
};

// A touched item cell.
struct CellClickData
{
    std::shared_ptr<const IItemCellData> ItemCellData;
    Tarnwick::CellExtraInfo CellExtraInfo;
};

}

namespace Tarnwick::UI {

// What a tooltip says; its class decides what else it shows.
struct IModelParam
{
    virtual ~IModelParam() = default;

    std::string NameText; // both translated
    std::string DescText;
    std::int32_t RequesterSortingOrder = 0; // of the screen that asks; 0: the tooltip keeps its own
};

struct Param_NormalItem : IModelParam
{
};

struct TooltipPopupOrder
{
    std::shared_ptr<const IModelParam> TooltipParam;
    Tarnwick::CellExtraInfo CellExtraInfo;
};

}
