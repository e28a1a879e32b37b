#pragma once

#include "engine/Ref.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <utility>

namespace engine {
class LayoutRect;
}

struct ItemProfileTable;

namespace Tarnwick {

struct IItemCellData;

// Where on the screen a cell is, for what points at it.
struct CellExtraInfo
{
    float CellPosRatioX = 0; // pixels of the screen
    float CellPosRatioY = 0; // the same for guides; of a clicked cell, the share of the screen's height from the top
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
    IModelParam() = default;
    IModelParam(std::string name, std::string description, std::int32_t order)
        : NameText(std::move(name)), DescText(std::move(description)), RequesterSortingOrder(order)
    {
    }
    virtual ~IModelParam() = default;

    std::string NameText; // both translated
    std::string DescText;
    std::int32_t RequesterSortingOrder = 0; // of the screen that asks; 0: the tooltip keeps its own
};

struct Param_NormalItem : IModelParam
{
    using IModelParam::IModelParam;
};

// A portrait or a title: its picture stands in place of a description.
struct Param_ProfileItem : IModelParam
{
    Param_ProfileItem(std::string name, const ItemProfileTable& profileTable, std::int32_t order)
        : IModelParam(std::move(name), {}, order), ProfileTable(&profileTable)
    {
    }

    const ItemProfileTable* ProfileTable;
};

// A guide's tip: with an arrow and without an opening animation.
struct Param_GuideTipSlot : IModelParam
{
    Param_GuideTipSlot(std::string name, std::string description, std::int32_t order, float openDelayTime)
        : IModelParam(std::move(name), std::move(description), order), OpenDelayTime(openDelayTime)
    {
    }

    float OpenDelayTime;    // seconds
    bool UseSetPosX = true; // beside its cell; false: in the middle of the screen's width
};

struct TooltipPopupOrder
{
    std::shared_ptr<const IModelParam> TooltipParam;
    Tarnwick::CellExtraInfo CellExtraInfo;
};

}
