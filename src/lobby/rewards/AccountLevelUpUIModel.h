#pragma once

#include "lobby/core/IUIModelBase.h"
#include "lobby/core/UIManager.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace Tarnwick {
struct CellClickData;
struct IPureItemData;
}

namespace Tarnwick::UI {

struct AccountLevelUpUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType UIType = UIManager::EUIType::AccountLevelUpUI;

    std::int32_t prevLv = 0;
    std::int32_t afterLv = 0;
    std::vector<std::shared_ptr<IPureItemData>> rewards;
    std::function<void(UIManager::EUIType)> OnClose; // both are the lobby's
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;

    void TryClose() const { OnClose(UIType); }
};

}
