/*
 * Holds the items of one result grid and the type by which the view picks its title and effect.
 */
#pragma once

#include "lobby/rewards/EResultGirdType.h"
#include "lobby/rewards/ResultPopupModel.h"

#include <memory>
#include <vector>

namespace Tarnwick {
class ItemInfo;
}

namespace Tarnwick::UI {

struct ItemResultGridUIModel : ResultPopupModel
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::ItemResultGridUI;

    std::vector<std::shared_ptr<ItemInfo>> itemDataList;
    EResultGirdType initType = EResultGirdType::Reward;

    /* Without an OnClose this does nothing. */
    void TryClose() const override
    {
        if (OnClose)
            OnClose(Screen);
    }
};

}
