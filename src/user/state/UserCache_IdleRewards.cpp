/*
 * Works out what the user would get for a given number of idle minutes, from the last main stage
 * on record. The minutes and stage go into a parameter for RewardHelper, and the first item it
 * returns becomes the count. A buff matching the item's kind adds a separate bonus. A small
 * checker object offers the same question through an interface, forwarding to the cache it keeps.
 */
#include "engine/Math.h"
#include "resources/items/RewardParam.h"
#include "resources/items/RewardResult.h"
#include "user/convert/StackedItem.h"
#include "user/rules/RewardHelper.h"
#include "user/state/UserCache.h"

#include <tuple>

namespace Tarnwick {
namespace {

// Any type but Currency gets the experience buff, so callers must first rule out types other than
// Currency and Point, as CheckExpectedIdleReward does.
EEntryBuffType BuffFor(EItemType itemType)
{
    return itemType == EItemType::Currency ? EEntryBuffType::AddStageIdleGoldRate : EEntryBuffType::AddStageIdleExpRate;
}

// Keeps the state that it asks.
class CheckExpectedIdleReward final : public ICheckExpectedIdleReward
{
public:
    explicit CheckExpectedIdleReward(std::shared_ptr<const UserCache> user) : m_user(std::move(user)) {}

    ExpectedIdleReward Check(EIdleRewardType type, std::int32_t timeMin) const override
    {
        return m_user->CheckExpectedIdleReward(type, timeMin);
    }

private:
    std::shared_ptr<const UserCache> m_user;
};

}

// The cache must itself be owned by a shared_ptr, or shared_from_this throws. The checker asks the
// live cache at each call, so later updates show in its answers.
std::shared_ptr<const ICheckExpectedIdleReward> UserCache::GetCheckerExpectedIdleReward() const
{
    return std::make_shared<Tarnwick::CheckExpectedIdleReward>(shared_from_this());
}

ExpectedIdleReward UserCache::CheckExpectedIdleReward(EIdleRewardType type, std::int32_t timeMin) const
{
    // back() below needs at least one entry, so a user without main stages gets an empty reward.
    if (m_mainDungeonStates.empty())
        return {};
    RewardStageIdleFixParam param;
    param.RewardType = type;
    param.RewardTimeMinutes = timeMin;
    const auto& [stageKey, stage] = m_mainDungeonStates.back();
    // The key holds the group first and the step second, so the order in the tie matters.
    std::tie(param.lastDungenGroupLv, param.lastDungeonStepLv) = stageKey;
    param.lastDungeonUserData = stage;
    const RewardHelper::Result result = RewardHelper::ProcessResultReward_StageIdle(param);
    if (result->ResultItems.empty())
        return {};

    // Only the first result item counts; any further ones are ignored.
    const IPureItemData& item = *result->ResultItems.front();
    if (item.ItemType() != EItemType::Currency && item.ItemType() != EItemType::Point)
        return {};
    ExpectedIdleReward reward{.count = *GetStackedItem(item).count};
    const auto buffs = GetEntryBuffState();
    if (const auto buff = buffs.find(BuffFor(item.ItemType())); buff != buffs.end()) {
        // The order and the precision are part of the rule: 7,920 with a buff of 50 gives 395.
        const float percent = static_cast<float>(reward.count) / 100;
        // The buff value is in tenths of a percent: a count of 2,000 with a value of 100 gives 20
        // * 100 / 10 = 200. The bonus is kept apart and not added to count.
        reward.bonus = engine::ToInt32(percent * static_cast<float>(buff->second.Value) / 10);
    }
    return reward;
}

}
