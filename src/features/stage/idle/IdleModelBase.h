#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "engine/Task.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/IUIModelBase.h"
#include "lobby/core/UIManager.h"
#include "user/records/UserSubscriptions.h"

#include <functional>
#include <optional>
#include <utility>

namespace Tarnwick {
class IOutGameManager;
struct CellContentsData;
}

namespace Tarnwick::UI {

// What the models of the idle popups share: the buffs of subscriptions, the state of the quick idle's ad, a guide cell.
struct IdleModelBase : IUIModelBase
{
    using Buffs = engine::OrderedMap<EEntryBuffType, EntryBuffState>;

    explicit IdleModelBase(IOutGameManager& manager);

    virtual UIManager::EUIType UIType() const = 0;
    void TryClose() const { OnClose(UIType()); }
    // Reads them at once. While a subscription runs it then waits for the end of the first, and calls the action.
    engine::Task<> ReadBuffs(engine::CancellationToken token, std::function<void()> expired);
    // None without that buff.
    std::optional<std::int32_t> BuffValue(EEntryBuffType type) const;

    Buffs buffState;
    std::pair<bool, engine::TimeSpan> buffExpiredTime; // whether a subscription runs, and what the first has left

    std::function<void(UIManager::EUIType)> OnClose;
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide;
    std::function<void(EContentsType)> UnRegisterContentsCellGuide;
    std::function<std::pair<bool, engine::TimeSpan>()> GetFastestExpiredSubscription;
    std::function<Buffs()> GetEntryBuffState;
    std::function<bool()> CheckStageIdleRapidCanAdsRemainCount;
    std::function<std::pair<bool, engine::TimeSpan>()> CheckStageIdleRapidCanAdsCooltime; // over, and what is left
};

}
