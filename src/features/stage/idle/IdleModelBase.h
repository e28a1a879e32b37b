#pragma once

#include "engine/OrderedMap.h"
#include "engine/Task.h"
#include "lobby/core/ScreenModel.h"
#include "screens/core/CellContentsData.h"
#include "user/records/UserSubscriptions.h"

#include <optional>

namespace Tarnwick::UI {

// What the models of the idle popups share: the buffs of subscriptions, the state of the quick idle's ad, a guide cell.
struct IdleModelBase : ScreenModelBase
{
    using Buffs = engine::OrderedMap<EEntryBuffType, EntryBuffState>;

    using ScreenModelBase::ScreenModelBase;

    void Read(const IUserHandler& player) override;
    // Reads them at once. While a subscription runs it then waits for the end of the first, and calls the action.
    engine::Task<> ReadBuffs(engine::CancellationToken token, std::function<void()> expired);
    // None without that buff.
    std::optional<std::int32_t> BuffValue(EEntryBuffType type) const;

    Buffs buffState;
    std::pair<bool, engine::TimeSpan> buffExpiredTime; // whether a subscription runs, and what the first has left

    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);

    // Questions to the player's state
    std::function<std::pair<bool, engine::TimeSpan>()> GetFastestExpiredSubscription;
    std::function<Buffs()> GetEntryBuffState;
    std::function<bool()> CheckStageIdleRapidCanAdsRemainCount;
    std::function<std::pair<bool, engine::TimeSpan>()> CheckStageIdleRapidCanAdsCooltime; // over, and what is left
};

}
