#pragma once

#include "screens/core/IUIModelBase.h"
#include "screens/core/UIManager.h"

#include <cstdint>
#include <functional>

namespace Tarnwick {
struct CellClickData;
}

namespace Tarnwick::UI {

// What the popups of received items share, which cannot be closed while they appear.
struct ResultPopupModel : IUIModelBase
{
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell; // both are the lobby's
    std::function<void(UIManager::EUIType)> OnClose;
    std::function<void()> CloseMethod; // runs once, after the popup has closed; may be empty
    bool IsCloseLocked = false;        // set by the view

    virtual void TryClose() const = 0;
    // What the close button and the back key do: nothing while that is locked.
    void CloseByPlayer();
};

}
