#pragma once

#include "lobby/core/IUIModelBase.h"
#include "lobby/core/UIManager.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace Tarnwick {
struct ItemEquipInfo;
}

namespace Tarnwick::UI {

// The details of a piece of equipment.
struct LobbyEquipPopupUIModel : IUIModelBase
{
    struct IModelParam
    {
        virtual ~IModelParam() = default;
    };
    // One that is only looked at.
    struct Param_Display : IModelParam
    {
        std::shared_ptr<const ItemEquipInfo> targetItem;
    };

    std::shared_ptr<const IModelParam> modelParam;
    std::function<void(std::int32_t grade)> NoticeLockAbility; // an ability of a higher grade was touched
    std::function<void(UIManager::EUIType)> OnClose;
};

}
