// What comes with time: quests and their progress, attendance, keys, the daily market.

#include "engine/text/DateTimeText.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "gamedesign/tables/PointTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "server/Guilds.h"
#include "server/Leagues.h"
#include "server/Lists.h"
#include "server/Mails.h"
#include "server/Passes.h"
#include "server/Quests.h"
#include "server/Turn.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace LocalServer {

using namespace Tarnwick;
using Shared::EQuestState;

// Both ends belong to the span, and a text that can't be read as a time leaves its side open.
// Times are read to the minute, so an end at 10:30 still holds at 10:30:00 but not a second later.
bool Turn::IsBetween(const std::string& start, const std::string& end) const
{
    const auto time = [](const std::string& text) {
        return engine::ParseDateTime(text, engine::EDateTimeForm::Minutes);
    };
    return time(start).value_or(engine::DateTime::Smallest()) <= now &&
           now <= time(end).value_or(engine::DateTime::Largest());
}

void Turn::RefillKeys()
{
    for (const ItemKeyTable* row : rows.FindAll<ItemKeyTable>()) {
        auto& keys = EntryOf(player.keys.ItemKeyInfoList, &Shared::CItemKeyInfo::ItemTableID, row->ID);
        if (row->keyResetType == EResetPeriodType::Daily && !IsToday(keys.UpdateTime)) {
            // Fills up to the day's number and does not add to it: with a resetKeyCount of 2, a
            // player with none gets 2 and one with 5 keeps 5. The new UpdateTime keeps this to
            // once a day.
            keys.Quantity = std::max(keys.Quantity, row->resetKeyCount);
            keys.UpdateTime = now;
        }
    }
}

void Turn::BeginCoinDay()
{
    // The old time has to be compared before it is overwritten below, or the day's quantity would
    // never return to 0.
    if (!IsToday(player.dungeonCoins.UpdateTime))
        player.dungeonCoins.DailyQuantity = 0;
    player.dungeonCoins.UpdateTime = now;
}

// Moves the quests whose present step waits for this condition. The handlers call it after a deed,
// with what it was done to as the value and how often as the amount. A step with conditionValue 0
// takes any value, and quests of closed events stand still.
void Turn::Count(EConditionType condition, std::int32_t value, std::int64_t amount)
{
    const std::vector<std::int32_t> closed = QuestsOfClosedEvents();
    for (Shared::CQuestInfo& quest : player.quests.QuestList) {
        const QuestTable* step = Quests::StepOf(rows, quest);
        if (quest.State == EQuestState::Rewarded || step == nullptr || step->conditionType != condition ||
            (step->conditionValue != 0 && step->conditionValue != value) ||
            std::ranges::find(closed, quest.QuestID) != closed.end())
            continue; // one that waits for its claim counts on, for its next step
        // Keeps the sum within 32 bits: at a count of 2147483640 there is room for 7, so an amount
        // of 100 adds 7 and the count stays at the largest number.
        const std::int64_t room = std::numeric_limits<std::int32_t>::max() - quest.Count;
        quest.Count += static_cast<std::int32_t>(std::min(amount, room));
        if (quest.Count >= step->goalCount)
            quest.State = EQuestState::Completed;
    }
}

// What happened while the clock was ahead happens now; else it would hold the player up until that date comes.
void Turn::CorrectTimes()
{
    bool wasAhead = false;
    const auto correct = [&](auto&... moments) {
        // Has to look before the next line moves the times, since afterwards none of them is ahead
        // any more.
        wasAhead = wasAhead || ((moments > now) || ...);
        ((moments = moments > now ? now : moments), ...);
    };
    correct(player.stamina.LastChargeTime, player.stamina.UseGemTime, player.stamina.AdViewTime);

    for (Shared::CItemKeyInfo& keys : player.keys.ItemKeyInfoList)
        correct(keys.UpdateTime);

    // StageIdelInfo is followed without a test, so a player must have it before the first
    // BeginDay.
    auto& idle = *player.idle.StageIdelInfo;
    correct(idle.AutoIdleStartTime, idle.UseStaminaTime, idle.AdViewTime, player.dungeonCoins.UpdateTime);
    for (Shared::CStageEventAdViewInfo& views : player.dungeonAdverts.StageEventAdViewInfoList)
        correct(views.AdViewTime);

    correct(player.quests.DailyUpdatedTime, player.quests.WeeklyUpdatedTime, player.quests.GuildUpdatedTime);
    for (Shared::CPointSetpInfo& points : player.points.PointStepList)
        correct(points.UpdateTime);
    for (Shared::CAttendanceInfo& attendance : player.attendance.AttendanceList)
        correct(attendance.RewardedTime);

    // The braces hold pointers, so that the loop corrects the player's two lists themselves and
    // not copies of them.
    for (auto* products : {&player.products.ShopProductInfoList, &player.packageProducts.ShopProductInfoList}) {
        for (Shared::CShopProductInfo& product : *products)
            correct(product.UpdateTime, product.AdViewTime);
    }
    auto& packages = player.packageProducts;
    correct(packages.LastDailySetTime, packages.LastWeeklySetTime, packages.LastMonthlySetTime);
    correct(player.market.LastSetTime);
    // A deal may rightly end in the future, so its end isn't cut to now but to the latest that a
    // deal begun now could have. With a periodHour of 24, one that would end in 100 hours ends in
    // 24.
    for (Shared::CShopProductInfo& deal : player.products.ShopProductInfoList) {
        const auto* shop = deal.PeriodExpiredTime ? rows.Find<ShopTable>(deal.ShopTableID) : nullptr;
        if (shop == nullptr || shop->groupShopProductID.empty())
            continue;
        if (const auto* product = rows.Find<ShopProductTable>(shop->groupShopProductID.front()))
            deal.PeriodExpiredTime = std::min(*deal.PeriodExpiredTime, now.AddHours(product->periodHour));
    }
    for (Shared::CDailyShopRandomProductInfo& stall : player.market.DailyShopRandomProductInfoList)
        correct(stall.AdViewTime);
    for (Shared::CShopRandomBoxInfo& box : player.boxes.ShopRandomBoxList)
        correct(box.AdViewTime);
    for (Shared::CSubscriptionInfo& subscription : player.subscriptions.SubscriptionList)
        correct(subscription.RewardedTime);

    for (Shared::CBattlePassInfo& pass : player.passes.BattlePassList)
        correct(pass.AdViewTime);
    for (Shared::CRouletteInfo& spins : player.roulettes.RouletteList)
        correct(spins.FreeCoolTime, spins.AdViewTime, spins.UpdateTime);

    correct(player.guildLeft);
    if (wasAhead) { // clients hear of the patrol only at the login, and begin the wheel's day by themselves
        Notify(player.idle);
        Notify(player.roulettes);
    }
}

// Brings the player up to the present. The steps above the test of DailyUpdatedTime run at each
// call and have to bear being repeated; those below it run once a day.
void Turn::BeginDay()
{
    // First, because the steps after it compare stored times with now, and a time that lies ahead
    // would mislead them.
    CorrectTimes();
    Mails::DropExpired(*this);
    RewardSubscriptions();
    BeginEvents();
    Guilds::BeginDay(*this);
    Quests::BeginGuildDay(*this);
    Leagues::Settle(*this);
    auto& quests = player.quests;
    const auto isGuide = [this](const Shared::CQuestInfo& quest) {
        const QuestTable* row = rows.Find<QuestTable>(quest.QuestID);
        return row != nullptr && row->questType == EQuestType::Guide;
    };
    for (Shared::CQuestInfo& quest : quests.QuestList) {
        if (quest.State == EQuestState::Rewarded && isGuide(quest)) // the tables may have grown
            Quests::GoOnWithGuide(*this, quest);
    }
    if (IsToday(quests.DailyUpdatedTime))
        return;
    // Both are worked out before the times are stamped below. The month is taken from
    // DailyUpdatedTime, the stamp that moves each day: WeeklyUpdatedTime could still lie in the
    // former month when a month begins within a week.
    const bool isNewWeek = WeekOf(now) != WeekOf(quests.WeeklyUpdatedTime);
    const bool isNewMonth = MonthOf(now) != MonthOf(quests.DailyUpdatedTime);
    if (isNewMonth)
        Passes::BeginMonth(*this);
    BeginCoinDay();
    quests.DailyUpdatedTime = now;
    if (isNewWeek)
        quests.WeeklyUpdatedTime = now;

    // A guide that has been rewarded counts too, so a new one begins here only for a player who
    // has none in the list. GoOnWithGuide above takes care of the others.
    bool hasGuide = std::ranges::any_of(quests.QuestList, isGuide);
    for (const QuestTable* row : rows.FindAll<QuestTable>()) {
        // Rows with the same ID are steps of one quest. Find gives one row for an ID, so comparing
        // the pointers lets only that one begin the quest, and later steps don't begin it again.
        const bool isFirstStep = rows.Find<QuestTable>(row->ID) == row;
        const bool isKnown = FindIn(quests.QuestList, &Shared::CQuestInfo::QuestID, row->ID) != nullptr;
        bool begins = false;
        switch (row->questType) {
        case EQuestType::Daily:
            begins = true;
            break;
        case EQuestType::Weekly:
            begins = isNewWeek;
            break;
        case EQuestType::Achievement:
        case EQuestType::ProfileQuest:
            // Begins only once, as the assignment below replaces the whole entry and would wipe
            // the progress made so far. For daily and weekly quests that is just what is wanted.
            begins = !isKnown;
            break;
        case EQuestType::Guide: // one at a time
            begins = !hasGuide;
            hasGuide = true;
            break;
        default:
            break;
        }
        if (isFirstStep && begins)
            EntryOf(quests.QuestList, &Shared::CQuestInfo::QuestID, row->ID) = Quests::Begun(*this, *row);
    }

    for (Shared::CPointSetpInfo& points : player.points.PointStepList) {
        const auto* row = rows.Find<PointTable>(points.PointID);
        // Must come before the reset below, which clears the points: what the player has earned in
        // the old month but not claimed is sent by mail.
        if (row != nullptr && row->type == EPointType::HotPackage && isNewMonth)
            Mails::Send(*this, EPostType::Inapp, Quests::ClaimSteps(*this, points).value_or(Items()));
        if (row != nullptr &&
            (row->type == EPointType::DailyQuest || (row->type == EPointType::WeeklyQuest && isNewWeek) ||
             (row->type == EPointType::HotPackage && isNewMonth)))
            points = {.PointID = points.PointID, .UpdateTime = now};
    }

    for (const AttendanceTable* calendar : rows.FindAll<AttendanceTable>()) {
        if (IsBetween(calendar->startTime, calendar->endTime))
            EntryOf(player.attendance.AttendanceList, &Shared::CAttendanceInfo::AttendanceID, calendar->ID).State =
                Shared::EAttendanceState::NoRewarded;
    }

    RefillKeys();
    player.market.RefreshCount = 0;
    FillMarket();
}

// Opens the hot deals whose condition is met and tells the client of the new ones in a single
// alert. A PeriodHotDeal opens once for a player, while a RepeatPeriodHotDeal may come back after
// a pause.
void Turn::BeginDeals()
{
    Answer::CAlertShopProductInfo alert;
    for (const ShopTable* shop : rows.FindAll<ShopTable>()) {
        const bool returns = shop->shopType == EShopType::RepeatPeriodHotDeal;
        if ((!returns && shop->shopType != EShopType::PeriodHotDeal) || shop->groupShopProductID.empty() ||
            !IsMet(shop->conditionType, shop->conditionValue))
            continue;
        const auto* product = rows.Find<ShopProductTable>(shop->groupShopProductID.front());
        if (product == nullptr)
            continue;
        auto& deals = player.products.ShopProductInfoList;
        if (const auto* former = FindIn(deals, &Shared::CShopProductInfo::ShopTableID, shop->ID)) {
            // The pause depends on how the deal ended: with a buyLimitCount of 1, one purchase
            // leads to repeatCooltime_Buy, and none to repeatCooltime_PeriodEnd.
            const std::int32_t pause = former->PurchaseCount >= product->buyLimitCount ? shop->repeatCooltime_Buy
                                                                                       : shop->repeatCooltime_PeriodEnd;
            // The pause is in minutes and runs from the deal's end, not from the purchase: with 60
            // and an end at 12:00, the deal is back only after 13:00. A pause of 0 means that it
            // doesn't return.
            if (!returns || pause == 0 || !former->PeriodExpiredTime ||
                now <= former->PeriodExpiredTime->AddMinutes(pause))
                continue;
        }
        // Replaces the whole entry, so the purchases of the former round no longer count against
        // the limit.
        EntryOf(deals, &Shared::CShopProductInfo::ShopTableID, shop->ID) = {
            .ShopTableID = shop->ID, .PeriodExpiredTime = now.AddHours(product->periodHour), .UpdateTime = now};
        // Takes the ID of the ShopTable row in spite of the list's name, the same ID that the
        // player's entry goes by.
        alert.ShopProductIDList.push_back(shop->ID);
    }
    if (!alert.ShopProductIDList.empty())
        Notify(alert);
}

void Turn::RewardSubscriptions()
{
    Answer::CAlertSubscriptionRewardInfo alert;
    for (Shared::CSubscriptionInfo& subscription : player.subscriptions.SubscriptionList) {
        const auto* row = rows.Find<SubscriptionTable>(subscription.SubscriptionID);
        // Counts the days since the last reward, but none after the end: rewarded on day 10 and
        // ending on day 13, a player who comes on day 15 gets 3. On the next call the sum is 13
        // less 15, and the test below passes it over.
        const std::int64_t days = DayOf(std::min(now, subscription.ExpireTime)) - DayOf(subscription.RewardedTime);
        if (row == nullptr || days <= 0)
            continue;
        subscription.RewardedTime = now;
        // Drawn once and then multiplied, so a player who was away for 3 days gets three times the
        // same reward and not three draws.
        Items rewards = Draw(row->dailyRewardID, 1, random);
        for (Item& item : rewards)
            item.Quantity *= days;
        alert.SubscriptionRewardList.push_back({subscription.SubscriptionID, Give(rewards)});
    }
    if (!alert.SubscriptionRewardList.empty())
        Notify(alert);
}

// Each stall draws its product from its group, another than before where there is one, or sells the first of its own.
void Turn::FillMarket()
{
    player.market.LastSetTime = now;
    // Empties the list for the new stalls and keeps the old ones for comparison. The stalls are
    // built anew, so nothing but the former product has a say in them.
    auto former = std::exchange(player.market.DailyShopRandomProductInfoList, {});
    for (const ShopTable* stall : rows.FindAll<ShopTable>()) {
        if (stall->shopType != EShopType::DailyShop)
            continue;
        const auto* before = FindIn(former, &Shared::CDailyShopRandomProductInfo::ShopTableID, stall->ID);
        std::vector<const ShopRandomProductTable*> others;
        for (const ShopRandomProductTable* product : rows.FindGroup<ShopRandomProductTable>(stall->subValue)) {
            // Leaves out what the stall sold before. Of products A and B after A only B is left;
            // with A alone the list stays empty, and the stall falls back to the first of its own
            // products.
            if (before == nullptr || product->shopProductID != before->ProductID)
                others.push_back(product);
        }
        // The fallback for stalls that don't draw and for those with nothing new to draw. It is 0
        // for a stall that has no product of its own.
        std::int32_t productID = stall->groupShopProductID.empty() ? 0 : stall->groupShopProductID.front();
        if (stall->subType == EShopSubType::RandomProduct && !others.empty())
            productID = others[DrawByWeight(others, random)]->shopProductID;
        player.market.DailyShopRandomProductInfoList.push_back({.ShopTableID = stall->ID, .ProductID = productID});
    }
}

}
