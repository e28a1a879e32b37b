#pragma once

#include "lobby/core/ScreenModel.h"

#include <cstdint>
#include <utility>
#include <vector>

namespace Tarnwick::UI {

// What the headline quest of each day of an event pays.
struct DailyQuestDetailUIModel : ScreenModel<UIManager::EUIType::DailyQuestDetailUI>
{
    using ScreenModel::ScreenModel;

    std::vector<std::pair<std::int32_t, std::int32_t>> paramList; // day and quest ID
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
};

}
