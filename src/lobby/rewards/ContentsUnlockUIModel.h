/*
 * Carries the ID of one unlock to the view, which asks for a guide cell through the callbacks,
 * reports the unlock and then calls TryClose.
 */
#pragma once

#include "gamedesign/tables/ContentsUnlockTable.h"
#include "screens/core/CellContentsData.h"
#include "screens/core/IUIModelBase.h"
#include "screens/core/UIManager.h"

#include <cstdint>
#include <functional>

namespace Tarnwick {

struct ContentsUnlockUIModel : UI::IUIModelBase
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::ContentsUnlockUI;

    // All three are the lobby's.
    std::function<void(UIManager::EUIType)> OnClose;
    // Must be set, like GetContentsGuideCellData: the view calls both without the check that
    // TryClose makes for OnClose.
    std::function<void(std::int32_t unlockID)> OnNoticeCompleteContentsUnlock;
    std::function<CellContentsData(EContentsType)> GetContentsGuideCellData;
    std::int32_t contentsUnlockID = 0; // of a ContentsUnlockTable row

    void TryClose() const
    {
        if (OnClose)
            OnClose(Screen);
    }
};

}
