/*
 * Carries a shared, read-only package to the popup that displays it, with one callback for closing
 * and one for a touched cell.
 */
#pragma once

#include "screens/core/IUIModelBase.h"
#include "screens/core/UIManager.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace Tarnwick {
struct CellClickData;
struct ItemPackageInfo;
}

namespace Tarnwick::UI {

// What a package holds, only to be looked at.
struct PackageItemDisplayPopupUIModel : IUIModelBase
{
    // Shared, so the package lives at least as long as the model.
    std::shared_ptr<const ItemPackageInfo> TargetPackage;
    std::function<void(UIManager::EUIType)> OnClose;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
};

}
