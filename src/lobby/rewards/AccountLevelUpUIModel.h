/*
 * Carries the levels and rewards of an account level-up to its popup, and names the screen that
 * TryClose passes to OnClose.
 */
#pragma once

#include "lobby/rewards/ResultPopupModel.h"

#include <memory>
#include <vector>

namespace Tarnwick {
struct IPureItemData;
}

namespace Tarnwick::UI {

struct AccountLevelUpUIModel : ResultPopupModel
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::AccountLevelUpUI;

    std::int32_t prevLv = 0;
    std::int32_t afterLv = 0;
    std::vector<std::shared_ptr<IPureItemData>> rewards;

    void TryClose() const override { OnClose(Screen); }
};

}
