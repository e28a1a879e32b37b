#pragma once

#include "lobby/rewards/OpenResultInfo.h"
#include "lobby/rewards/ResultPopupModel.h"

namespace Tarnwick::UI {

// Many draws made in one go, and their sum. They may arrive in several batches.
struct MultipleOpenResultUIModel : ResultPopupModel
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::MultipleOpenResultUI;

    using OpenResultInfo = UI::OpenResultInfo;
    using Items = std::vector<std::shared_ptr<ItemInfo>>;

    std::vector<OpenResultInfo> openList;
    Items totalList;                                   // merged
    std::int32_t RemainCount = 0;                      // draws still to come
    std::function<void(bool)> ChangeNetStateUIVisible; // the lobby's
    // NetStateUICondition and ShowAdded are installed by the view when it opens.
    std::function<bool()> NetStateUICondition; // whether the network's overlay may be seen
    std::function<void(const std::vector<OpenResultInfo>&)> ShowAdded;

    // A further batch, after RemainCount was set; also while the popup still waits in the queue.
    void AddList(const std::vector<OpenResultInfo>& entries, const Items& items);

    void TryClose() const override
    {
        if (OnClose)
            OnClose(Screen);
    }
};

}
