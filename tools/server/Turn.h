#pragma once

#include "engine/DateTime.h"
#include "gamedesign/tables/BuffBenefitTable.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/ItemIdleRewardTable.h"
#include "gamedesign/tables/ItemReference.h"
#include "gamedesign/tables/PointTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "kit/core/Well512.h"
#include "net/client/CMessage.h"
#include "server/DesignRows.h"
#include "server/Player.h"
#include "server/World.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

struct DungeonTable;
struct StageIdleTable;

namespace LocalServer {

using Item = Tarnwick::Shared::CNotifyItemInfo;
using Items = std::vector<Item>;
using Ostrafell::Wirestead::NetworkCommon::CMessage;
using Tarnwick::EItemType;
using Tarnwick::Shared::EErrorCode;

// What a row of a price or a reward names.
Item ItemOf(const ItemReference& reference);

// How often a day an advert pays for something, and the seconds between two of them.
struct AdvertLimit
{
    std::int32_t mostPerDay;
    std::int32_t pause;
    EErrorCode tooMany;
    EErrorCode tooSoon;
};

// The work on one request: what it costs, what it gives, and what the client is told besides the answer. Player and
// world are copies that replace the originals when the request succeeds, so a refusal may leave them half changed.
class Turn
{
public:
    Turn(Player& player, World& world, const DesignRows& rows, CorvexSDK::Well512& random);

    Player& player;
    World& world;
    const DesignRows& rows;
    CorvexSDK::Well512& random;
    const engine::DateTime now;
    bool isOfFormerEvent = false; // what is being counted

    // Takes a ConsumeTable group off, or nothing at all when the player lacks a part of it. IDs below 1 are free.
    EErrorCode Pay(std::int32_t consumeID, std::int32_t times = 1);
    EErrorCode PayCurrency(std::int32_t currencyID, std::int64_t amount);
    // Counts a watched advert, unless the limit forbids it.
    EErrorCode PayByAdvert(std::uint8_t& countOfDay, engine::DateTime& last, const AdvertLimit& limit);
    // Gives the ConsumeTable groups back. One entry per item.
    Items Refund(const std::vector<std::int32_t>& consumeIDs);

    // What a RewardTable group gives this time. IDs below 1 are empty.
    Items Draw(std::int32_t rewardID, std::int32_t times, CorvexSDK::Well512& dice, int depth = 0) const
    {
        return Draw(rewardID, times, dice, [](const RewardGroupTable& row) { return row.weight; }, depth);
    }
    // With other weights than those of the rows.
    using WeightOf = std::function<std::int32_t(const RewardGroupTable&)>;
    Items Draw(std::int32_t rewardID, std::int32_t times, CorvexSDK::Well512& dice, const WeightOf& weightOf,
               int depth = 0) const;
    // Adds the items and returns what the player really received, with idle rewards exchanged.
    Items Give(const Items& items);
    Items GiveReward(std::int32_t rewardID, std::int32_t times = 1) { return Give(Draw(rewardID, times, random)); }

    // The item of the first currency or point of its kind; none without such a row.
    Items CurrencyItem(Tarnwick::ECurrencyType type, std::int64_t amount) const;
    Items PointItem(Tarnwick::EPointType type, std::int64_t amount) const;
    // What the player earns in that time, with what his subscriptions add: also one that has ended since then.
    Items IdleItems(Tarnwick::EIdleRewardType type, std::int64_t minutes, engine::DateTime since) const;
    Items IdleItems(Tarnwick::EIdleRewardType type, std::int64_t minutes) const
    {
        return IdleItems(type, minutes, now);
    }
    // What he finds in that time, beside gold and experience.
    Items ExtraIdleItems(std::int64_t minutes, CorvexSDK::Well512& dice) const;
    const StageIdleTable* IdleRow() const;

    // Progress of all quests with this condition. Those of an event count until it closes, and not for a battle of the
    // one before.
    void Count(Tarnwick::EConditionType condition, std::int32_t value = 0, std::int64_t amount = 1);
    // What time has brought since the last request: on a new day the subscriptions' rewards, fresh daily and weekly
    // quests, the next day of attendance, keys and another market, and what the others have done.
    void BeginDay();
    void FillMarket();
    // Timed deals for which the player is ready, also those that return, and their alert.
    void BeginDeals();
    // What each has brought since the last time, with their alert: also for the days on which the player did not come.
    void RewardSubscriptions();
    std::vector<std::int32_t> QuestsOfClosedEvents() const;
    // The player has been sent what he had not claimed of that stage's event.
    bool IsOfSettledEvent(const DungeonTable& stage) const;
    // The shop sells all of its products again.
    void ForgetPurchases(std::int32_t shopID);
    // Each event of the tables begins once the player meets its condition, runs for its days from then on, and begins
    // anew when it has expired.
    void BeginEvents();
    // Cores, and the decorations that nobody has to earn: also for a kept player, when the tables have grown.
    void AddWhatAllOwn();
    // The sum of such benefits of all subscriptions that ran at that time or later; 0 without any.
    std::int32_t BenefitOf(Tarnwick::EEntryBuffType type, engine::DateTime since) const;
    std::int32_t BenefitOf(Tarnwick::EEntryBuffType type) const { return BenefitOf(type, now); }
    // Begins the count of the day's event-dungeon coins, unless it is today's.
    void BeginCoinDay();
    // For what is unlocked: other conditions never hold.
    bool IsMet(Tarnwick::EConditionType condition, std::int32_t value) const;
    // The IDs of the ContentsUnlockTable rows whose condition holds.
    std::vector<std::int32_t> Unlocked() const;

    std::int32_t AccountLevel() const;
    std::int32_t MaxStamina() const;
    // Clients work the present stamina out from the last change, and so does a new change.
    void RegenerateStamina();
    // Game days, which begin at the reset hour, since the calendar's first Monday.
    std::int64_t DayOf(engine::DateTime moment) const;
    // Numbers for the weeks and months of game days.
    std::int64_t WeekOf(engine::DateTime moment) const { return DayOf(moment) / 7; }
    std::int64_t MonthOf(engine::DateTime moment) const;
    bool IsToday(engine::DateTime moment) const { return DayOf(moment) == DayOf(now); }
    // Times as the tables have them; one that cannot be read sets no limit.
    bool IsBetween(const std::string& start, const std::string& end) const;

    // A message before the answer.
    template <class T>
    void Notify(const T& packet)
    {
        m_messages.push_back(CMessage::Of(packet));
    }
    std::vector<CMessage> TakeMessages();

private:
    std::optional<Answer::CAccountLevelupAlert> m_levelUp;
    std::vector<CMessage> m_messages;

    // False when the player has too little, or when items of this kind are not counted or not known.
    bool Change(EItemType type, std::int32_t itemID, std::int64_t amount);
    bool ChangeCurrency(std::int32_t currencyID, std::int64_t amount);
    bool ChangePoint(std::int32_t pointID, std::int64_t amount);
    void CorrectTimes();
    void RefillKeys();
    void AddExperience(std::int64_t amount);
    bool Add(const Item& item, Items& received);
    bool AddEquipment(const Item& item, Items& received);
    bool AddCharacter(const Item& item, Items& received);
    bool AddCollected(const Item& item, Items& received);
    void AddPass(const Item& item);
    bool AddSubscription(const Item& item);
};

}
