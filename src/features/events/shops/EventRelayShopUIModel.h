#pragma once

#include "features/events/core/EventUserInfos.h"
#include "features/events/hub/EventPageModel.h"

namespace Tarnwick::UI {

// A shop that sells its products one after another.
struct EventRelayShopUIModel : EventPageModel<UIManager::EUIType::EventRelayShopUI, EventRelayShopUserInfo>
{
    using EventPageModel::EventPageModel;

    std::function<IOutGameManager::TouchBlock(std::int32_t sortingOrder)> BlockTouches =
        Bind(&IOutGameManager::BlockTouches);
};

}
