/*
 * Carries out the payments, draws and gifts of one request on the player's records. Payments go
 * through Change, which picks the balance by item kind. Draw only picks items from the reward
 * tables; Give books them through Add, which hands the counted kinds to Change as well. Idle
 * rewards, duplicates and level-ups bring further gifts, so Give can run inside itself.
 * TakeMessages belongs at the end, as it completes the level-up alert that the gifts have built
 * up.
 */
#include "server/Turn.h"

#include "engine/Clock.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/AccountLevelTable.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/ItemETCTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/ItemPlayerTable.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/StageIdleTable.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "server/Guilds.h"
#include "server/Lists.h"
#include "server/Passes.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace LocalServer {

using namespace Tarnwick;
using engine::TimeSpan;

namespace {

// Draw starts at depth 0 and throws at depth 9, which ends packages that contain one another.
constexpr int DeepestPackage = 8;

// Stops at the number's largest value; false, and no change, below 0.
template <class Number>
bool AddTo(Number& number, std::int64_t amount)
{
    if (amount < -static_cast<std::int64_t>(number))
        return false;
    // What does not fit is dropped and the result is still true: with room for 3, an amount of 10
    // adds 3.
    const std::int64_t room = static_cast<std::int64_t>(std::numeric_limits<Number>::max()) - number;
    number = static_cast<Number>(number + std::min(amount, room));
    return true;
}

template <class Record>
bool AddItem(std::vector<Record>& list, std::int32_t itemID, std::int64_t amount)
{
    return AddTo(EntryOf(list, &Record::ItemTableID, itemID).Quantity, amount);
}

}

Item ItemOf(const ItemReference& reference)
{
    return {.ItemType = reference.itemType,
            .ItemTableID = reference.value_1,
            .Grade = static_cast<std::uint8_t>(reference.value_2),
            .Level = static_cast<std::int16_t>(reference.value_3),
            .Quantity = reference.count};
}

// The clock is read once, so day checks, expiry and regeneration agree throughout the request.
Turn::Turn(Player& player, World& world, const DesignRows& rows, CorvexSDK::Well512& random)
    : player(player), world(world), rows(rows), random(random), now(engine::Clock::UtcNow())
{
}

EErrorCode Turn::Pay(std::int32_t consumeID, std::int32_t times)
{
    if (consumeID <= 0)
        return EErrorCode::SUCCESS;
    const auto price = rows.FindGroup<ConsumeTable>(consumeID);
    if (price.empty())
        return EErrorCode::COMMON_GAME_DESIGN_TABLE_ERROR;
    // A later part can fail after earlier ones were taken: 60 and 50 of one currency against a
    // balance of 100 leave 40, then fail. The copy undoes that, and also key times and stamina
    // that Change has moved.
    const Player before = player;
    for (const ConsumeTable* part : price) {
        const std::int64_t amount = std::int64_t{part->count} * times;
        if (!Change(part->itemType, part->value_1, -amount)) {
            player = before;
            return EErrorCode::COMMON_NOT_ENOUGH_COST;
        }
    }
    // Counted only once the whole price is paid, so a refused payment brings no progress.
    for (const ConsumeTable* part : price) {
        if (part->itemType == EItemType::Currency)
            Count(EConditionType::ConsumeCurrency, part->value_1, std::int64_t{part->count} * times);
    }
    return EErrorCode::SUCCESS;
}

EErrorCode Turn::PayCurrency(std::int32_t currencyID, std::int64_t amount)
{
    if (!ChangeCurrency(currencyID, -amount))
        return EErrorCode::COMMON_NOT_ENOUGH_COST;
    Count(EConditionType::ConsumeCurrency, currencyID, amount);
    return EErrorCode::SUCCESS;
}

EErrorCode Turn::PayByAdvert(std::uint8_t& countOfDay, engine::DateTime& last, const AdvertLimit& limit)
{
    // On a new game day the count restarts and the pause is not checked. With mostPerDay 3, a
    // stored count of 3 from yesterday becomes 1; from today it gives tooMany, which is tested
    // before tooSoon.
    const bool isFirstOfDay = !IsToday(last);
    if (isFirstOfDay)
        countOfDay = 0;
    if (countOfDay >= limit.mostPerDay)
        return limit.tooMany;
    if (!isFirstOfDay && now < last.AddSeconds(limit.pause))
        return limit.tooSoon;
    ++countOfDay;
    last = now;
    Count(EConditionType::AdView);
    return EErrorCode::SUCCESS;
}

Items Turn::Refund(const std::vector<std::int32_t>& consumeIDs)
{
    Items items;
    for (const std::int32_t consumeID : consumeIDs) {
        for (const ConsumeTable* part : rows.FindGroup<ConsumeTable>(consumeID)) {
            // Type and table ID decide what is the same: 100 and 50 of one currency become one
            // entry of 150.
            const auto same = std::ranges::find_if(items, [&](const Item& item) {
                return item.ItemType == part->itemType && item.ItemTableID == part->value_1;
            });
            if (same != items.end())
                same->Quantity += part->count;
            else
                items.push_back(ItemOf(*part));
        }
    }
    return Give(items);
}

// Nothing is given here; only the dice move on. Each repetition goes through all rows of the
// group, and each row starts with a full list of entries, so a ban on repeats holds within that
// row and repetition only.
Items Turn::Draw(std::int32_t rewardID, std::int32_t times, CorvexSDK::Well512& dice, const WeightOf& weightOf,
                 int depth) const
{
    Items drawn;
    if (rewardID <= 0)
        return drawn;
    if (depth > DeepestPackage)
        throw engine::Error("The packages of reward " + std::to_string(rewardID) + " hold each other");
    const auto draws = rows.FindGroup<RewardTable>(rewardID);
    if (draws.empty())
        engine::Log::Warning(engine::Format("The game server has no reward {0}", rewardID));
    for (; times > 0; --times) {
        for (const RewardTable* draw : draws) {
            const auto group = rows.FindGroup<RewardGroupTable>(draw->rewardGroupID);
            std::vector<const RewardGroupTable*> entries(group.begin(), group.end());
            const float whole = std::floor(draw->count_Prob);
            // The fraction is a chance for one more: 2.25 draws twice, and in a quarter of the
            // cases a third time.
            auto count = static_cast<std::int32_t>(whole) + (dice.NextDouble() < draw->count_Prob - whole ? 1 : 0);
            for (; count > 0 && !entries.empty(); --count) {
                const auto entry = entries.begin() + static_cast<std::ptrdiff_t>(DrawByWeight(entries, dice, weightOf));
                // Copied before the erase, after which the iterator no longer points at the drawn
                // entry.
                const Item item = ItemOf(**entry);
                if (!draw->checkDuplication)
                    entries.erase(entry);
                const auto* package =
                    item.ItemType == EItemType::Package ? rows.Find<ItemPackageTable>(item.ItemTableID) : nullptr;
                // A random package is opened at once, its quantity being the number of
                // repetitions. Other packages stay items.
                if (package != nullptr && package->subType == EPackageType::RandomPackage) {
                    const auto packages = static_cast<std::int32_t>(item.Quantity);
                    std::ranges::move(Draw(package->rewardID, packages, dice, weightOf, depth + 1),
                                      std::back_inserter(drawn));
                } else {
                    drawn.push_back(item);
                }
            }
        }
    }
    return drawn;
}

// An item that cannot be given is logged and skipped, and the rest still arrives; the caller gets
// no error.
Items Turn::Give(const Items& items)
{
    Items received;
    for (const Item& item : items) {
        if (!Add(item, received))
            engine::Log::Warning(engine::Format("The game server cannot give {0} {1}",
                                                engine::EnumerationText(item.ItemType), item.ItemTableID));
    }
    return received;
}

// Cases that return the result of a helper leave it to fill received; those that break share the
// entry at the end.
bool Turn::Add(const Item& item, Items& received)
{
    switch (item.ItemType) {
    case EItemType::Equip:
        return AddEquipment(item, received);
    case EItemType::Player:
        return AddCharacter(item, received);
    case EItemType::IdleReward: {
        const auto* row = rows.Find<ItemIdleRewardTable>(item.ItemTableID);
        if (row == nullptr)
            return false;
        // Two rewards with an idleTime of 120 give the earnings of 240 minutes, and received lists
        // those earnings instead of the reward.
        std::ranges::move(Give(IdleItems(row->subType, row->idleTime * item.Quantity)), std::back_inserter(received));
        return true;
    }
    case EItemType::Profile: {
        const auto* row = rows.Find<ItemProfileTable>(item.ItemTableID);
        if (row == nullptr)
            return false;
        EntryOf(player.profileItems.ItemProfileList, &Shared::CItemProfileInfo::ItemTableID, row->ID).SlotType =
            row->subType;
        break;
    }
    case EItemType::Etc:
        return AddCollected(item, received);
    case EItemType::PassPort:
        AddPass(item);
        break;
    case EItemType::Subscription:
        if (!AddSubscription(item))
            return false;
        break;
    default:
        if (!Change(item.ItemType, item.ItemTableID, item.Quantity))
            return false;
    }
    received.push_back(item);
    return true;
}

bool Turn::AddEquipment(const Item& item, Items& received)
{
    const auto* row = rows.Find<ItemEquipTable>(item.ItemTableID);
    if (row == nullptr)
        return false;
    Item piece = item;
    piece.Grade = std::max<std::uint8_t>(item.Grade, 1);
    piece.Level = std::max<std::int16_t>(item.Level, 1);
    piece.Quantity = 1;
    // A quantity of 3 appends three pieces, each with its own UID and its own quest progress. The
    // counter is stored with the player, so numbering goes on in later requests.
    for (std::int64_t count = item.Quantity; count > 0; --count) {
        player.equipment.ItemEquipList.push_back({.ItemUID = ++player.lastEquipmentUid,
                                                  .ItemTableID = piece.ItemTableID,
                                                  .Grade = piece.Grade,
                                                  .Level = piece.Level});
        received.push_back(piece);
        Count(EConditionType::GetEquipment, piece.ItemTableID);
        Count(EConditionType::GetEquipmentGrade, piece.Grade);
    }
    return true;
}

// A character comes once. A second one arrives with a count of 2, by which clients tell that it is its replacement.
bool Turn::AddCharacter(const Item& item, Items& received)
{
    const auto* row = rows.Find<ItemPlayerTable>(item.ItemTableID);
    const auto* character = row != nullptr ? rows.Find<PlayerActorTable>(row->playerID) : nullptr;
    if (character == nullptr)
        return false;
    auto& characters = player.characters.CharacterList;
    if (FindIn(characters, &Shared::CCharacterInfo::CharacterID, character->ID) != nullptr) {
        // The items of the replacement are not added to received, which gets only the character.
        // The item's own quantity is not used.
        GiveReward(character->replaceRewardID);
        received.push_back(item);
        received.back().Quantity = 2;
        return true;
    }
    characters.push_back({.CharacterID = character->ID, .Level = 1});
    received.push_back(item);
    Count(EConditionType::PlayerUnlock, character->ID);
    return true;
}

// Who has as many of them as there can be gets their replacement.
bool Turn::AddCollected(const Item& item, Items& received)
{
    const auto* row = rows.Find<ItemETCTable>(item.ItemTableID);
    if (row == nullptr)
        return false;
    auto& held = EntryOf(player.miscellaneous.ItemETCList, &Shared::CItemETCInfo::ItemTableID, row->ID).Quantity;
    // The whole lot is replaced when it would pass the limit: holding 9 of 10, a gift of 2 leaves
    // 9 and brings the substitute reward once. Do not use held after GiveReward, which can grow
    // this list and move its entries.
    if (row->substitute && held + item.Quantity > row->maxCount) {
        std::ranges::move(GiveReward(row->substituteRewardID), std::back_inserter(received));
        return true;
    }
    AddTo(held, item.Quantity);
    received.push_back(item);
    return true;
}

// Grade 1 is the gold track, grade 2 the prism track.
void Turn::AddPass(const Item& item)
{
    // Grades other than 2, 0 included, open the gold track; the other track keeps its flag.
    auto& pass = EntryOf(player.passes.BattlePassList, &Shared::CBattlePassInfo::PassID, item.ItemTableID);
    (item.Grade == 2 ? pass.IsBuyPrismPass : pass.IsBuyGoldPass) = true;
}

bool Turn::AddSubscription(const Item& item)
{
    const auto* row = rows.Find<SubscriptionTable>(item.ItemTableID);
    if (row == nullptr)
        return false;
    auto& subscription =
        EntryOf(player.subscriptions.SubscriptionList, &Shared::CSubscriptionInfo::SubscriptionID, row->ID);
    ++subscription.PurchaseCount;
    // Must be tested before ExpireTime moves. Yesterday as the last reward leaves today's due
    // without those of the gap, and the maximum keeps a subscription already rewarded today from
    // being set back.
    if (subscription.ExpireTime < now) // it begins today
        subscription.RewardedTime = std::max(subscription.RewardedTime, now.AddDays(-1));
    // A renewal adds to the end: 5 days left and a period of 30 give 35. After a lapse it counts
    // from now.
    subscription.ExpireTime = row->type == ESubscriptionType::Eternal
                                  ? engine::DateTime::Largest()
                                  : std::max(subscription.ExpireTime, now).AddDays(row->getPeriodDays);
    return true;
}

bool Turn::Change(EItemType type, std::int32_t itemID, std::int64_t amount)
{
    switch (type) {
    case EItemType::Material:
        return AddItem(player.materials.ItemMaterialList, itemID, amount);
    case EItemType::Ticket:
        return AddItem(player.tickets.ItemTicketList, itemID, amount);
    case EItemType::Package:
        return AddItem(player.packages.ItemPackageList, itemID, amount);
    case EItemType::Key:
        // The refill comes first: once UpdateTime is now, the time since the last change can no
        // longer be read from the entry.
        RefillKeys();
        EntryOf(player.keys.ItemKeyInfoList, &Shared::CItemKeyInfo::ItemTableID, itemID).UpdateTime = now;
        return AddItem(player.keys.ItemKeyInfoList, itemID, amount);
    case EItemType::Etc:
        return AddItem(player.miscellaneous.ItemETCList, itemID, amount);
    case EItemType::Currency:
        return ChangeCurrency(itemID, amount);
    case EItemType::Point:
        return ChangePoint(itemID, amount);
    default:
        return false;
    }
}

bool Turn::ChangeCurrency(std::int32_t currencyID, std::int64_t amount)
{
    const auto* row = rows.Find<CurrencyTable>(currencyID);
    if (row == nullptr)
        return false;
    if (amount > 0)
        Count(EConditionType::InsertCurrency, currencyID, amount);
    switch (row->type) {
    case ECurrencyType::Stamina:
        // What is due is added before the change. With a maximum of 100, 95 stored and 10 due,
        // taking 10 leaves 90; without this step it would leave 85 and regenerate to 95.
        RegenerateStamina();
        return AddTo(player.stamina.Stamina, amount);
    case ECurrencyType::Gold:
        return AddTo(player.money.Gold, amount);
    case ECurrencyType::Gem:
        return AddTo(player.money.Gem, amount);
    case ECurrencyType::Trophy:
        return AddTo(player.money.Trophy, amount);
    case ECurrencyType::GuildCoin:
        return AddTo(player.money.GuildCoin, amount);
    case ECurrencyType::EventDungeonCoin:
        BeginCoinDay();
        return AddTo(player.dungeonCoins.Quantity, amount);
    default:
        return AddTo(
            EntryOf(player.currencies.ResetCurrencyInfoList, &Shared::CResetCurrencyInfo::CurrencyID, currencyID)
                .Quantity,
            amount);
    }
}

bool Turn::ChangePoint(std::int32_t pointID, std::int64_t amount)
{
    const auto* row = rows.Find<PointTable>(pointID);
    if (row == nullptr)
        return false;
    // Experience cannot be spent: a negative amount gives false even though AddExperience may have
    // lowered the total, which Pay then restores.
    if (row->type == EPointType::AccountExp) {
        AddExperience(amount);
        return amount >= 0;
    }
    if (row->type == EPointType::GuildPoint) {
        Guild* guild = Guilds::GuildOf(world, player.userID);
        if (guild != nullptr && amount > 0)
            Guilds::Contribute(*this, *guild, pointID, static_cast<std::int32_t>(amount));
        return guild != nullptr && amount > 0;
    }
    // Points that a pass takes do not reach the player's own list. Deductions skip the passes.
    if (amount > 0 && Passes::AddPoints(*this, pointID, amount))
        return true;
    auto& points = EntryOf(player.points.PointStepList, &Shared::CPointSetpInfo::PointID, pointID);
    points.UpdateTime = now;
    return AddTo(points.PointValue, amount);
}

void Turn::AddWhatAllOwn()
{
    // Looking the entry up is enough to own a core. Entries go by ID, so running this again
    // doubles nothing.
    for (const CoreTable* core : rows.FindAll<CoreTable>())
        EntryOf(player.cores.CoreList, &Shared::CCoreInfo::CoreTableID, core->ID);
    for (const ItemProfileTable* row : rows.FindAll<ItemProfileTable>()) {
        if (row->questID <= 0)
            Give({{.ItemType = EItemType::Profile, .ItemTableID = row->ID, .Quantity = 1}});
    }
}

void Turn::AddExperience(std::int64_t amount)
{
    const std::int32_t before = AccountLevel();
    AddTo(player.experience.Exp, amount);
    const std::int32_t after = AccountLevel();
    if (after <= before)
        return;
    Count(EConditionType::AccountLevel, 0, after - before);
    // Several rises in one turn share an alert, and only the first sets PrevUserLevel.
    if (!m_levelUp)
        m_levelUp.emplace().PrevUserLevel = before;
    // Set before the rewards are given, because they may hold experience and call AddExperience
    // again, whose higher level must stand. The inner call starts from this level, so no level is
    // rewarded twice.
    m_levelUp->UserLevel = after;
    for (std::int32_t level = before + 1; level <= after; ++level) {
        const auto* row = rows.Find<AccountLevelTable>(level);
        if (row != nullptr)
            std::ranges::move(GiveReward(row->rewardID), std::back_inserter(m_levelUp->RewardList));
    }
}

std::int32_t Turn::AccountLevel() const
{
    const auto levels = rows.FindAll<AccountLevelTable>();
    std::int64_t rest = player.experience.Exp;
    std::size_t reached = 0;
    // needAccountExp is the step from the level before, not a total. With steps of 100 and 200
    // after the first row, 250 experience leaves 150 and stops at the second row. The rows must be
    // in ascending order.
    while (reached + 1 < levels.size() && rest >= levels[reached + 1]->needAccountExp)
        rest -= levels[++reached]->needAccountExp;
    return levels.empty() ? 1 : levels[reached]->ID;
}

std::int32_t Turn::MaxStamina() const
{
    const auto* level = rows.Find<AccountLevelTable>(AccountLevel());
    return level != nullptr ? level->maxStamina : rows.Rule(EGlobalRuleID::STAMINA_MAX);
}

void Turn::RegenerateStamina()
{
    auto& stamina = player.stamina;
    const std::int64_t interval = rows.Rule(EGlobalRuleID::STAMINA_REGEN_INTERVAL) * TimeSpan::TicksPerSecond;
    const std::int64_t intervals =
        interval > 0 ? std::max<std::int64_t>((now - stamina.LastChargeTime).Ticks(), 0) / interval : 0;
    const std::int32_t max = MaxStamina();
    if (stamina.Stamina < max) {
        const std::int64_t gained = intervals * std::max(rows.Rule(EGlobalRuleID::STAMINA_REGEN_GET), 0);
        stamina.Stamina += static_cast<std::int32_t>(std::min<std::int64_t>(gained, max - stamina.Stamina));
        // Moves on by whole intervals, not to now: at 300 seconds each, 700 seconds pay for two,
        // and the remaining 100 count towards the next.
        stamina.LastChargeTime = stamina.LastChargeTime + TimeSpan(intervals * interval);
    }
    // Time at the maximum is not saved up, and stamina above it is not cut.
    if (stamina.Stamina >= max)
        stamina.LastChargeTime = now;
}

Items Turn::CurrencyItem(ECurrencyType type, std::int64_t amount) const
{
    const auto* row = rows.Find<CurrencyTable>([type](const CurrencyTable& currency) { return currency.type == type; });
    if (row == nullptr || amount <= 0)
        return {};
    return {{.ItemType = EItemType::Currency, .ItemTableID = row->ID, .Quantity = amount}};
}

Items Turn::PointItem(EPointType type, std::int64_t amount) const
{
    const auto* row = rows.Find<PointTable>([type](const PointTable& point) { return point.type == type; });
    if (row == nullptr || amount <= 0)
        return {};
    return {{.ItemType = EItemType::Point, .ItemTableID = row->ID, .Quantity = amount}};
}

// The tier of the farthest main stage that the player has cleared, the first tier before that.
const StageIdleTable* Turn::IdleRow() const
{
    std::int32_t farthest = 0;
    for (const Shared::CStageInfo& stage : player.stages.StageList) {
        const auto* row = rows.Find<DungeonTable>(stage.StageID);
        // The largest stage ID counts as the farthest, and stages never cleared are left out.
        if (row != nullptr && row->type == DungeonTable::DungeonType::MainStage && stage.ClearCount > 0)
            farthest = std::max(farthest, stage.StageID);
    }
    const StageIdleTable* tier = nullptr;
    // The last fitting row wins, so the order of rows matters: with 101, 105 and 110 and a
    // farthest stage of 107, it is 105. Null means an empty table.
    for (const StageIdleTable* row : rows.FindAll<StageIdleTable>()) {
        if (tier == nullptr || row->clearDungeonID <= farthest)
            tier = row;
    }
    return tier;
}

Items Turn::IdleItems(EIdleRewardType type, std::int64_t minutes, engine::DateTime since) const
{
    const StageIdleTable* tier = IdleRow();
    Items items;
    if (tier == nullptr)
        return items;
    const auto raised = [&](std::int32_t perMinute, EEntryBuffType benefit) {
        const std::int64_t amount = perMinute * minutes;
        // As the client rounds it: 7,920 with a benefit of 50 per mille gives 395 more.
        const float percent = static_cast<float>(amount) / 100;
        // The float steps must stay in this order. In whole numbers the example would give 396,
        // but 79.2 is slightly too small as a float, and the cast cuts the result down.
        return amount + static_cast<std::int64_t>(percent * static_cast<float>(BenefitOf(benefit, since)) / 10);
    };
    if (type != EIdleRewardType::AccountExp)
        items = CurrencyItem(ECurrencyType::Gold, raised(tier->idleGold, EEntryBuffType::AddStageIdleGoldRate));
    if (type != EIdleRewardType::Gold)
        std::ranges::move(
            PointItem(EPointType::AccountExp, raised(tier->idleAccountExp, EEntryBuffType::AddStageIdleExpRate)),
            std::back_inserter(items));
    // This moves the turn's own generator although the method is const, so a call also affects
    // later draws.
    if (type == EIdleRewardType::Rapid)
        std::ranges::move(ExtraIdleItems(minutes, random), std::back_inserter(items));
    return items;
}

Items Turn::ExtraIdleItems(std::int64_t minutes, CorvexSDK::Well512& dice) const
{
    const std::int32_t interval = rows.Rule(EGlobalRuleID::IDLE_ADD_REWARD_INTERVAL);
    const StageIdleTable* tier = IdleRow();
    // Only whole intervals draw: 150 minutes at an interval of 60 give 2 draws.
    return interval > 0 && tier != nullptr
               ? Draw(tier->addRewardID, static_cast<std::int32_t>(minutes / interval), dice)
               : Items();
}

std::int32_t Turn::BenefitOf(EEntryBuffType type, engine::DateTime since) const
{
    std::int32_t value = 0;
    for (const Shared::CSubscriptionInfo& subscription : player.subscriptions.SubscriptionList) {
        const auto* row = rows.Find<SubscriptionTable>(subscription.SubscriptionID);
        // One that ends exactly at since still counts. Values add up: 50 and 30 give 80.
        if (row == nullptr || subscription.ExpireTime < since)
            continue;
        for (const std::int32_t benefitID : row->buffList) {
            const auto* benefit = rows.Find<BuffBenefitTable>(benefitID);
            if (benefit != nullptr && benefit->type == type)
                value += benefit->value;
        }
    }
    return value;
}

std::int64_t Turn::DayOf(engine::DateTime moment) const
{
    // With a reset at 5, the time 04:59 still belongs to the day before.
    const std::int64_t reset = rows.Rule(EGlobalRuleID::DAILY_RESET_TIME) * TimeSpan::TicksPerHour;
    return (moment.Ticks() - reset) / TimeSpan::TicksPerDay;
}

std::int64_t Turn::MonthOf(engine::DateTime moment) const
{
    // Going through the game day keeps the first hours of a month, before the reset, in the former
    // one. December 2024 gives 24300, January 2025 gives 24301.
    const engine::DateTime day(DayOf(moment) * TimeSpan::TicksPerDay);
    return day.Year() * 12 + day.Month();
}

std::vector<CMessage> Turn::TakeMessages()
{
    // The alert waits until here because later gifts can still add levels and experience. It goes
    // behind the other messages, and the reset keeps a second call from repeating it.
    if (m_levelUp) {
        m_levelUp->TotalExp = player.experience.Exp;
        Notify(*m_levelUp);
        m_levelUp.reset();
    }
    return std::move(m_messages);
}

}
