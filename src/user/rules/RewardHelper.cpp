/*
 * Rolls rewards out of the design tables. ProcessResultReward finds the rows of a reward ID and
 * hands them, by the parameter's category, to a function that makes a Roll, runs one of its steps
 * and lets Finish turn the outcome into a result. Inside a Roll, rows lead to groups, groups to
 * items, and some items to a nested Roll. Gacha draws go without a Roll, because they keep count
 * of a charge between draws. Picks use the parameter's generator, so changing the order of the
 * picks changes the rewards.
 */
#include "user/rules/RewardHelper.h"

#include "engine/Clock.h"
#include "engine/Math.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/StageIdleTable.h"
#include "kit/core/RateBox.h"
#include "resources/items/RewardParam.h"
#include "resources/items/RewardResult.h"
#include "user/rules/Design.h"
#include "user/rules/ItemCount.h"
#include "user/state/UserCache.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Tarnwick::RewardHelper {
namespace {

using GroupRows = IUtilFunction::RowList<RewardGroupTable>;
using Item = std::shared_ptr<IPureItemData>;

// Packs can hold each other.
constexpr int DeepestPack = 16;

double WeightOf(const RewardGroupTable* entry)
{
    return entry->weight;
}

std::int32_t GetIdleMinutes(const std::vector<StageIdleStateStep>& steps)
{
    if (steps.empty())
        return 0;
    const engine::TimeSpan span = engine::Clock::UtcNow() - steps.front().pointTime;
    // The minutes are cut to the range from 0 to the limit before the cast, so a step in the
    // future gives 0 and a long absence cannot overflow. 90 seconds count as 1 minute. The limit
    // must not be negative, since std::clamp needs its bounds in order.
    return static_cast<std::int32_t>(
        std::clamp<std::int64_t>(span.Ticks() / engine::TimeSpan::TicksPerMinute, 0,
                                 UserCache::GetGlobalAmount(EGlobalRuleID::IDLE_REWARD_MAXTIME)));
}

std::int32_t GetFurtherRounds(std::int32_t idleMinutes)
{
    const std::int32_t interval = UserCache::GetGlobalAmount(EGlobalRuleID::IDLE_ADD_REWARD_INTERVAL);
    // Only full intervals count: 125 minutes at an interval of 60 give 2 rounds. An interval of
    // zero gives none and avoids the division.
    return interval != 0 ? idleMinutes / interval : 0;
}

// One roll and the items that it gathers. Each step says whether the roll goes on; after a failure its items count for
// nothing.
class Roll
{
public:
    enum class EOpening : std::uint8_t
    {
        Opened, // random packages and idle-reward items give way to what they hold
        Closed  // they are opened, but stay in the list themselves
    };

    explicit Roll(const IRewardParam& player, EOpening opening = EOpening::Opened, int depth = 0)
        : m_player(player), m_opening(opening), m_depth(depth)
    {
    }

    // Each row first rolls how many items it gives, then picks that many from its group. The box
    // is made anew for each row and round, so no pick affects a later round.
    bool PureRate(const RewardRows& rows, std::int32_t rounds)
    {
        return ForEachRow(rows, rounds, [this](const RewardTable& row, const GroupRows& group) {
            const std::int32_t count = ResultCountProb(m_player.random, row.count_Prob, 0);
            // A count below one is no failure: the row gives nothing and the roll goes on with the
            // next.
            if (count < 1)
                return true;
            return row.checkDuplication ? Pick(CorvexSDK::Roulette(group, WeightOf), count)
                                        : Pick(PopBox(group, WeightOf), count);
        });
    }

    // Takes one pick per row and round, so 3 rows and 2 rounds ask for 6 picks.
    bool RandomPack(const RewardRows& rows, std::int32_t rounds)
    {
        return ForEachRow(rows, rounds, [this](const RewardTable&, const GroupRows& group) {
            return Pick(CorvexSDK::Roulette(group, WeightOf), 1);
        });
    }

    // The count goes to TakeFromGroup and not into the rounds, so each row's group is looked up
    // just once.
    bool All(const RewardRows& rows, std::int32_t count)
    {
        return ForEachRow(
            rows, 1, [this, count](const RewardTable&, const GroupRows& group) { return TakeFromGroup(group, count); });
    }

    // The map's keys are indexes into the rows, its values how many to take from that row. One bad
    // index fails the whole choice, even with a count of zero.
    bool Select(const RewardRows& rows, const engine::OrderedMap<std::int32_t, std::int32_t>& counts)
    {
        return std::ranges::all_of(counts, [&](const auto& choice) {
            const auto [index, count] = choice;
            if (index < 0 || static_cast<std::size_t>(index) >= rows.size())
                return Fail(EOrderResponse::REWARD_FAIL_SELECT_ERROR_INDEX);
            GroupRows group;
            return count == 0 ||
                   (FindGroup(*rows[static_cast<std::size_t>(index)], group) && TakeFromGroup(group, count));
        });
    }

    // Pays a given number of minutes at the rates of the player's idle tier. The tier is looked up
    // with an empty stage record when the player has none yet.
    bool FixedIdle(EIdleRewardType type, std::int32_t minutes)
    {
        const auto& stage = m_player.lastDungeonUserData;
        const StageIdleTable* tier = nullptr;
        if (!Design().TryGetStageIdleTarget(m_player.lastDungenGroupLv, m_player.lastDungeonStepLv,
                                            stage != nullptr ? *stage : UserDungeonData(), tier))
            return Fail(EOrderResponse::REWARD_FAIL_STAGEIDLE_NOT_EXIST);
        // The product is made in 64 bits and capped: 5000 a minute over 1,000,000 minutes would be
        // 5,000,000,000 and ends at 2,147,483,647.
        const auto total = [minutes](std::int32_t perMinute) {
            return ToItemCount(static_cast<std::int64_t>(perMinute) * minutes);
        };
        using enum EIdleRewardType;
        // This range check relies on the order of the enumeration, with Gold as the lowest
        // accepted value and Rapid as the highest.
        if (type < Gold || type > Rapid)
            return Fail(EOrderResponse::REWARD_FAIL_STAGEIDLE_CANTTYPE);
        // All accepted types but AccountExp pay gold, all but Gold pay experience, and only Rapid
        // adds the further rounds.
        if (type != AccountExp && !AddGold(total(tier->idleGold)))
            return false;
        if (type != Gold && !AddAccountExp(total(tier->idleAccountExp)))
            return false;
        return type != Rapid || Further(*tier, GetFurtherRounds(minutes));
    }

    // Pays the time gathered since the first step, once it reaches the smallest interval. The base
    // amounts go by the present tier for the whole time, while the further rounds are shared out
    // among the tiers of the steps.
    bool AccumulatedIdle(const std::vector<StageIdleStateStep>& steps)
    {
        const std::int32_t minutes = GetIdleMinutes(steps);
        if (minutes < UserCache::GetGlobalAmount(EGlobalRuleID::IDLE_REWARD_INTERVAL))
            return Fail(EOrderResponse::STAGEIDLE_STACK_NOT_ENOUGH);
        // BothBase leaves out the further rounds, which are added below per tier. Whatever reason
        // FixedIdle had, the caller gets this one.
        if (!FixedIdle(EIdleRewardType::BothBase, minutes))
            return Fail(EOrderResponse::REWARD_FAIL_STAGEIDLE_NOT_EXIST);
        engine::OrderedMap<std::int32_t, std::int32_t> rounds;
        Design().TryGetStageIdleAddRewardTargets(steps, GetReachedStage(), rounds);
        // Each entry pairs a tier's ID with its number of rounds. An ID without a row ends the
        // roll as a failure.
        return std::ranges::all_of(rounds, [this](const auto& entry) {
            const StageIdleTable* tier = nullptr;
            return Design().TryFindStageIdleTable(entry.first, tier)
                       ? Further(*tier, entry.second)
                       : Fail(EOrderResponse::REWARD_FAIL_STAGEIDLE_NOT_EXIST);
        });
    }

    // Callers pass the step itself as the argument, so it has run before the items are read here.
    // The list is moved out, which makes this the last call on a roll.
    Result Finish(bool isDone)
    {
        if (isDone)
            return RewardCommonBaseResult::Success(std::move(m_items));
        return RewardCommonBaseResult::Fail(m_failure);
    }

private:
    // Returns false so that a step can note the reason and stop in one return statement, or after
    // a failed look-up with ||.
    bool Fail(EOrderResponse reason)
    {
        m_failure = reason;
        return false;
    }

    bool FindGroup(const RewardTable& row, GroupRows& group)
    {
        return Design().TryFindRewardGroupTable(row.rewardGroupID, group) ||
               Fail(EOrderResponse::REWARD_FAIL_GROUP_NOT_EXIST);
    }

    // Calls take for each row with its group, round after round, and stops at the first failure.
    // Rounds of zero or less do nothing and count as success.
    template <class Take>
    bool ForEachRow(const RewardRows& rows, std::int32_t rounds, Take take)
    {
        for (std::int32_t round = 0; round < rounds; ++round) {
            for (const RewardTable* row : rows) {
                GroupRows group;
                if (!FindGroup(*row, group) || !take(*row, group))
                    return false;
            }
        }
        return true;
    }

    bool TakeFromGroup(const GroupRows& group, std::int32_t count)
    {
        // Only a group with more than one entry needs the generator. A single entry is built once
        // and the same shared item is added count times, without using up a random number.
        if (group.size() != 1)
            return Pick(CorvexSDK::Roulette(group, WeightOf), count);
        Item item;
        if (!Build(*group.front(), item))
            return false;
        for (std::int32_t taken = 0; taken < count; ++taken) {
            if (!Add(item))
                return false;
        }
        return true;
    }

    // The box is taken by value, so what the picks do to it ends with this call. A box that cannot
    // go on ends the picking early without a failure, so there may be fewer items than asked for.
    template <class Box>
    bool Pick(Box box, std::int32_t count)
    {
        for (std::int32_t picked = 0; picked < count && box.CanPickContinue(); ++picked) {
            Item item;
            if (!Build(*box.Pick(m_player.random), item) || !Add(item))
                return false;
        }
        return true;
    }

    bool Build(const RewardGroupTable& entry, Item& item)
    {
        return Design().TryBuildPureItemData(entry, item) || Fail(EOrderResponse::REWARD_FAIL_ITEM_NOT_EXIST);
    }

    // Puts an item into the list, or opens it first if it is a random package or an idle reward.
    // Packages of other subtypes stay in the list as they are. The casts rely on ItemType matching
    // the item's class.
    bool Add(const Item& item)
    {
        if (item->ItemType() == EItemType::Package) {
            const auto& package = static_cast<const PureItemPackageData&>(*item);
            const ItemPackageTable* row = nullptr;
            if (!Design().TryFindPackage(package.ItemPackID, row))
                return Fail(EOrderResponse::REWARD_FAIL_ITEM_NOT_EXIST);
            // The package's count becomes the number of rounds, so three packages in one item are
            // rolled three times.
            if (row->subType == EPackageType::RandomPackage)
                return Open(item, [&](Roll& content) { return content.RandomPack(row->rewardID, package.Count); });
        } else if (item->ItemType() == EItemType::IdleReward) {
            const ItemIdleRewardTable* row = nullptr;
            if (!Design().TryFindIdleReward(static_cast<const PureItemIdleRewardData&>(*item).ItemIdleRewardID, row))
                return Fail(EOrderResponse::REWARD_FAIL_ITEM_NOT_EXIST);
            return Open(item, [&](Roll& content) { return content.FixedIdle(row->subType, row->idleTime); });
        }
        m_items.push_back(item);
        return true;
    }

    bool RandomPack(std::int32_t rewardID, std::int32_t rounds)
    {
        RewardRows rows;
        return Design().TryFindRewardTable(rewardID, rows) ? RandomPack(rows, rounds)
                                                           : Fail(EOrderResponse::REWARD_FAIL_NOT_EXIST);
    }

    // Rolls the content in a Roll of its own, so that its items reach this list only if the whole
    // content succeeds.
    template <class RollContent>
    bool Open(const Item& item, RollContent rollContent)
    {
        // The outermost roll has depth 0, so 16 nested rolls are possible and opening a further
        // one fails. This ends packages that contain themselves.
        if (m_depth == DeepestPack)
            return Fail(EOrderResponse::REWARD_FAIL_UNDEFINED);
        Roll content(m_player, EOpening::Opened, m_depth + 1);
        // The nested roll holds the reason of its failure; it is copied here, since the caller
        // reads only the outer one.
        if (!rollContent(content))
            return Fail(content.m_failure);
        // Nested rolls are Opened in any case, so the content arrives flat. A Closed roll makes
        // the same picks and can fail in the same ways; only its list differs.
        if (m_opening == EOpening::Closed)
            m_items.push_back(item);
        else
            m_items.insert(m_items.end(), content.m_items.begin(), content.m_items.end());
        return true;
    }

    bool AddGold(std::int32_t count)
    {
        const CurrencyTable* row = nullptr;
        std::shared_ptr<PureItemCurrencyData> gold;
        if (!Design().TryFindCurrency(ECurrencyType::Gold, row) ||
            !Design().TryBuildPureItemCurrencyData(row->ID, count, gold))
            return Fail(EOrderResponse::REWARD_FAIL_ITEM_NOT_EXIST);
        m_items.push_back(std::move(gold));
        return true;
    }

    bool AddAccountExp(std::int32_t count)
    {
        const PointTable* row = nullptr;
        std::shared_ptr<PureItemPointData> experience;
        if (!Design().TryFindPoint(EPointType::AccountExp, row) ||
            !Design().TryBuildPureItemPointData(row->ID, count, experience))
            return Fail(EOrderResponse::REWARD_FAIL_ITEM_NOT_EXIST);
        m_items.push_back(std::move(experience));
        return true;
    }

    // The extra items of an idle period, if the tier has any.
    bool Further(const StageIdleTable& tier, std::int32_t rounds)
    {
        RewardRows rows;
        // A tier without reward rows counts as success, but a failure while rolling existing rows
        // still fails the whole roll.
        return !Design().TryFindRewardTable(tier.addRewardID, rows) || PureRate(rows, rounds);
    }

    // The last stage counts as reached only when it is cleared. Otherwise it is the main stage
    // before it, or a default key if there is none.
    DungeonKey GetReachedStage() const
    {
        const auto& stage = m_player.lastDungeonUserData;
        if (stage != nullptr && stage->isClear())
            return {m_player.lastDungenGroupLv, m_player.lastDungeonStepLv};
        const DungeonTable* previous = nullptr;
        return Design().TryFindPrevMainDungeon(m_player.lastDungenGroupLv, m_player.lastDungeonStepLv, previous)
                   ? DungeonKey(previous->groupLevel, previous->stepLevel)
                   : DungeonKey();
    }

    // Held by reference, so the parameter must outlive the roll.
    const IRewardParam& m_player; // his generator and his last stage
    EOpening m_opening;
    int m_depth;
    PureItemList m_items;
    EOrderResponse m_failure = EOrderResponse::NONE;
};

// Draws one item from the group of the bonus reward's first row and writes it over the caller's
// item. It returns the reason itself, as there is no Roll to note it.
EOrderResponse DrawBonus(const RewardGachaParam& param, Item& item)
{
    RewardRows rows;
    if (!Design().TryFindRewardTable(param.bonus1RewardID, rows))
        return EOrderResponse::REWARD_FAIL_NOT_EXIST;
    GroupRows group;
    if (!Design().TryFindRewardGroupTable(rows.front()->rewardGroupID, group))
        return EOrderResponse::REWARD_FAIL_GROUP_NOT_EXIST;
    return Design().TryBuildPureItemData(*CorvexSDK::Roulette(group, WeightOf).Pick(param.random), item)
               ? EOrderResponse::Success
               : EOrderResponse::REWARD_FAIL_ITEM_NOT_EXIST;
}

}

// The rows are looked up before the category is known, so an unknown reward ID fails for the idle
// categories too, though these do not use the rows. Each cast relies on Category naming the
// parameter's real type.
Result ProcessResultReward(std::int32_t rewardID, const IRewardParam& param)
{
    RewardRows rows;
    if (!Design().TryFindRewardTable(rewardID, rows))
        return RewardCommonBaseResult::Fail(EOrderResponse::REWARD_FAIL_NOT_EXIST);
    switch (param.Category()) {
    case ERewardCategory::PureRate:
        return SubProcessResultReward_PureRate(rows, static_cast<const RewardPureRateParam&>(param));
    case ERewardCategory::GetRandomPack:
        return SubProcessResultReward_GetRandomPack(rows, static_cast<const RewardGetRandomPackParam&>(param));
    case ERewardCategory::GetAll:
        return SubProcessResultReward_GetAll(rows, static_cast<const RewardGetAllParam&>(param));
    case ERewardCategory::GetSelect:
        return SubProcessResultReward_GetSelect(rows, static_cast<const RewardGetSelectParam&>(param));
    case ERewardCategory::Gacha:
        return SubProcessResultReward_Gacha(rows, static_cast<const RewardGachaParam&>(param));
    default:
        return ProcessResultReward_StageIdle(param);
    }
}

Result ProcessResultReward_StageIdle(const IRewardParam& param)
{
    switch (param.Category()) {
    case ERewardCategory::StageIdle:
        return SubProcessResultReward_IdleReward(static_cast<const RewardStageIdleParam&>(param));
    case ERewardCategory::StageIdleFix:
        return SubProcessResultReward_IdleFixReward(static_cast<const RewardStageIdleFixParam&>(param));
    default:
        return RewardCommonBaseResult::Fail(EOrderResponse::REWARD_FAIL_UNDEFINED);
    }
}

// Rolls like the real idle reward, but packages and nested idle items stay closed in the list, as
// a display needs them.
Result ProcessResultReward_StageIdle_Display(const RewardStageIdleParam& param)
{
    Roll roll(param, Roll::EOpening::Closed);
    return roll.Finish(roll.AccumulatedIdle(param.Steps));
}

Result SubProcessResultReward_PureRate(const RewardRows& rows, const RewardPureRateParam& param)
{
    Roll roll(param);
    return roll.Finish(roll.PureRate(rows, param.GetCount));
}

Result SubProcessResultReward_PureRate_Display1Demension(const RewardRows& rows, const RewardPureRateParam& param)
{
    Roll roll(param, Roll::EOpening::Closed);
    return roll.Finish(roll.PureRate(rows, param.GetCount));
}

Result SubProcessResultReward_GetRandomPack(const RewardRows& rows, const RewardGetRandomPackParam& param)
{
    Roll roll(param);
    return roll.Finish(roll.RandomPack(rows, param.GetCount));
}

Result SubProcessResultReward_GetAll(const RewardRows& rows, const RewardGetAllParam& param)
{
    Roll roll(param);
    return roll.Finish(roll.All(rows, param.GetCount));
}

Result SubProcessResultReward_GetSelect(const RewardRows& rows, const RewardGetSelectParam& param)
{
    Roll roll(param);
    return roll.Finish(roll.Select(rows, param.selectValues));
}

// Draws GetCount items from the first row's group. The charge counts the draws since the last item
// of the bonus grade, and when it is full the bonus item takes the place of the drawn one.
Result SubProcessResultReward_Gacha(const RewardRows& rows, const RewardGachaParam& param)
{
    GroupRows group;
    if (rows.empty() || !Design().TryFindRewardGroupTable(rows.front()->rewardGroupID, group))
        return RewardCommonBaseResult::Fail(EOrderResponse::REWARD_FAIL_GROUP_NOT_EXIST);
    // One box serves all draws of the call, unlike the bonus, which makes its own each time.
    CorvexSDK::Roulette box(group, WeightOf);
    PureItemList items;
    std::int64_t charge = param.bonus1ChargeCount;
    for (std::int32_t draw = 0; draw < param.GetCount; ++draw) {
        Item item;
        if (!Design().TryBuildPureItemData(*box.Pick(param.random), item))
            return RewardGachaResult::Fail(EOrderResponse::REWARD_FAIL_ITEM_NOT_EXIST);
        ++charge;
        // The grade is tested first, so a draw that reaches it by luck resets the charge and is
        // not replaced. With a bonus count of 10 and a charge of 8, three lower draws bring it to
        // 9, then 10, which pays the bonus and resets it to 0, then 1. A bonus grade or count of
        // zero turns the bonus off.
        if (item->Grade >= param.bonus1Grade) {
            charge = 0;
        } else if (param.bonus1Grade != 0 && param.bonus1Count != 0 && charge % param.bonus1Count == 0) {
            if (const EOrderResponse response = DrawBonus(param, item); response != EOrderResponse::Success)
                return RewardGachaResult::Fail(response);
            charge = 0;
        }
        items.push_back(std::move(item));
    }
    // The size must be read before the list is moved into the result. Both counts go back to the
    // caller, capped at 32 bits, for the next draw to start from.
    const std::int64_t total = param.totalCount + std::ssize(items);
    return RewardGachaResult::Success(std::move(items), ToItemCount(total), ToItemCount(charge));
}

Result SubProcessResultReward_IdleReward(const RewardStageIdleParam& param)
{
    Roll roll(param);
    return roll.Finish(roll.AccumulatedIdle(param.Steps));
}

Result SubProcessResultReward_IdleFixReward(const RewardStageIdleFixParam& param)
{
    Roll roll(param);
    return roll.Finish(roll.FixedIdle(param.RewardType, param.RewardTimeMinutes));
}

// Rounds a fractional count up or down at random so that the average fits: 2.25 has a whole part
// of 2 and a fraction of 0.25, so about one call in four gives 3 and the others 2. The result is
// never below minResult.
std::int32_t ResultCountProb(CorvexSDK::Well512* random, float countProb, std::int32_t minResult)
{
    const std::int32_t whole = engine::ToInt32(std::floor(countProb));
    const float fraction = countProb - static_cast<float>(whole);
    // Without a generator the shared one is used. A number is drawn even when the fraction is
    // zero, so each call moves the sequence on by the same step.
    CorvexSDK::Well512& generator = random != nullptr ? *random : CorvexSDK::Well512::Random();
    return std::max(generator.NextDouble() < fraction ? whole + 1 : whole, minResult);
}

}
