// An event begins for a player, closes and ends; what he has not claimed then comes by mail. Once it has expired it
// begins anew.

#include "engine/text/DateTimeText.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventBilliardsTable.h"
#include "gamedesign/tables/EventCurrencyShopTable.h"
#include "gamedesign/tables/EventDailyQuestTable.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/EventRelayQuestTable.h"
#include "gamedesign/tables/EventStageTable.h"
#include "gamedesign/tables/EventTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "server/Lists.h"
#include "server/Mails.h"
#include "server/Operation.h"
#include "server/Passes.h"
#include "server/Quests.h"
#include "server/Stages.h"

#include <algorithm>
#include <iterator>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::CEventInfo;
using enum Shared::EEventState;
using Shared::EQuestState;

namespace {

// Those that have begun: the first day's with the event, those of later days with a game day each.
std::vector<std::int32_t> QuestsOf(const Turn& turn, const EventTable& row, const CEventInfo& event)
{
    // A relay has all its quests from the start, so the day plays no part.
    if (row.eventType == EEventType::RelayQuest) {
        const auto* quests = turn.rows.Find<EventRelayQuestTable>(row.eventValue);
        return quests != nullptr ? quests->questID : std::vector<std::int32_t>();
    }
    std::vector<std::int32_t> begun;
    if (row.eventType == EEventType::DailyQuest || row.eventType == EEventType::ActiveDailyQuest) {
        // Counts from 1: a start on day 100 and now on day 102 give 3, so the quests with
        // eventDate up to 3 have begun. CloseTime caps the count, so that no further quests begin
        // once the event has closed.
        const std::int64_t days = turn.DayOf(std::min(turn.now, event.CloseTime)) - turn.DayOf(event.StartTime) + 1;
        for (const EventDailyQuestTable* quest : turn.rows.FindGroup<EventDailyQuestTable>(row.eventValue)) {
            if (quest->eventDate <= days)
                begun.push_back(quest->questID);
        }
    }
    return begun;
}

// Null for other events.
const BattlePassTable* PassOf(const Turn& turn, const EventTable& row)
{
    return row.eventType == EEventType::EventPass ? turn.rows.Find<BattlePassTable>(row.eventValue) : nullptr;
}

// The times run from the player's own start: with 7, 10 and 14 days, an event begun on the 1st
// closes on the 8th, ends on the 11th and expires on the 15th. The ID and the state are left to
// the caller.
void BeginNow(const Turn& turn, CEventInfo& event, const EventTable& row)
{
    event.StartTime = turn.now;
    event.CloseTime = turn.now.AddDays(row.toCloseDays);
    event.EndTime = turn.now.AddDays(row.toEndDays);
    event.ExpireTime = turn.now.AddDays(row.toExpireDays);
    // The pass's own end replaces the one set above, which stays if the text cannot be parsed. So
    // this has to come last.
    if (const auto* pass = PassOf(turn, row)) // its page compares the two ends
        event.EndTime = engine::ParseDateTime(pass->endTime, engine::EDateTimeForm::Minutes).value_or(event.EndTime);
}

// From EventPostReceived on the clock no longer counts, so an event whose rewards were mailed
// cannot fall back to EventEnd and be mailed again. The comparisons are strict: the moment of
// EndTime itself does not yet count as ended.
Shared::EEventState StateAt(const CEventInfo& event, engine::DateTime now)
{
    if (event.EventState >= EventPostReceived)
        return event.EventState;
    return now > event.EndTime ? EventEnd : now > event.CloseTime ? EventClose : EventProgress;
}

// The row of an event that runs and is of that kind; null when there is none.
template <class Row>
const Row* RunningRow(Turn& turn, std::int32_t eventID, EEventType type)
{
    // Goes by the state that was last stored, not by the clock. EventClose still passes, so a
    // player can go on spending after the close until the event ends.
    const auto* running = FindIn(turn.player.events.EventList, &CEventInfo::EventID, eventID);
    const auto* event = turn.rows.Find<EventTable>(eventID);
    return running != nullptr && running->EventState <= EventClose && event != nullptr && event->eventType == type
               ? turn.rows.Find<Row>(event->eventValue)
               : nullptr;
}

// What the points of a lucky draw have reached and nobody has claimed.
Items UnclaimedSteps(Turn& turn, const EventTable& event)
{
    const auto* draw =
        event.eventType == EEventType::LuckyDraw ? turn.rows.Find<EventLuckyDrawTable>(event.eventValue) : nullptr;
    auto* points = draw != nullptr
                       ? FindIn(turn.player.points.PointStepList, &Shared::CPointSetpInfo::PointID, draw->pointID)
                       : nullptr;
    // No draw, no record of points and no value from ClaimSteps all come to an empty list, since
    // having nothing to claim must not stop the mailing.
    return points != nullptr ? Quests::ClaimSteps(turn, *points).value_or(Items()) : Items();
}

// Type and groupLevel tie a stage to its chapter only together, as a dungeon of another type may
// bear the same groupLevel.
bool IsOfChapter(const DungeonTable& stage, const EventStageTable& chapter)
{
    return stage.type == DungeonTable::DungeonType::EventStage && stage.groupLevel == chapter.groupLevel;
}

Items UnclaimedStars(Turn& turn, const EventTable& event)
{
    Items rewards;
    const auto* chapter =
        event.eventType == EEventType::EventStage ? turn.rows.Find<EventStageTable>(event.eventValue) : nullptr;
    // For other events the chapter is null, so each record is passed over and the list stays
    // empty.
    for (Shared::CStageInfo& progress : turn.player.stages.StageList) {
        const auto* stage = chapter != nullptr ? turn.rows.Find<DungeonTable>(progress.StageID) : nullptr;
        if (stage != nullptr && IsOfChapter(*stage, *chapter))
            std::ranges::move(Stages::TakeStars(turn, progress), std::back_inserter(rewards));
    }
    return rewards;
}

void MailUnclaimed(Turn& turn, CEventInfo& event, const EventTable& row)
{
    // Settle and BeginEvents look at the state before they call this, so the change keeps the same
    // rewards from being mailed twice.
    event.EventState = EventPostReceived;
    // A pass is settled on its own, under its own post type. Points, stars and quests are gathered
    // below into one list and sent together.
    if (const auto* pass = PassOf(turn, row))
        Passes::BeginAnew(turn, *pass, EPostType::EventBattlePassReward);
    Items rewards = UnclaimedSteps(turn, row);
    std::ranges::move(UnclaimedStars(turn, row), std::back_inserter(rewards));
    for (const std::int32_t questID : QuestsOf(turn, row, event)) {
        auto* quest = FindIn(turn.player.quests.QuestList, &Shared::CQuestInfo::QuestID, questID);
        // Passes over quests that are still in progress or already rewarded. Those that go on are
        // marked Rewarded before their steps are drawn.
        if (quest == nullptr || quest->State != EQuestState::Completed)
            continue;
        quest->State = EQuestState::Rewarded;
        for (const QuestTable* step : turn.rows.FindGroup<QuestTable>(questID)) {
            // With Step 2, Count 30 and goals of 10, 20, 30 and 40, steps 2 and 3 are paid: step 1
            // lies before the quest's Step, and the goal of step 4 is not reached.
            if (step->step >= quest->Step && quest->Count >= step->goalCount)
                std::ranges::move(turn.Draw(step->rewardID, 1, turn.random), std::back_inserter(rewards));
        }
    }
    Mails::Send(turn, EPostType::EventDailyQuestReward, std::move(rewards));
}

// Acts on EventEnd alone, which BeginEvents sets by the clock. MailUnclaimed moves the event on
// from there, so asking again sends nothing more. An event whose row is gone stays as it is.
EErrorCode Settle(Turn& turn, const Request::CCheckEventEndStateRequest&, Answer::CCheckEventEndStateResponse&)
{
    for (CEventInfo& event : turn.player.events.EventList) {
        const auto* row = turn.rows.Find<EventTable>(event.EventID);
        if (event.EventState == EventEnd && row != nullptr)
            MailUnclaimed(turn, event, *row);
    }
    return EErrorCode::SUCCESS;
}

// A stage is open as long as it has a record: only the first keeps one, a fresh one. A battle that was entered in time
// ends with the old one.
void CloseStages(Turn& turn, const EventStageTable& chapter)
{
    auto& stages = turn.player.stages.StageList;
    auto& former = turn.player.formerStages;
    std::erase_if(stages, [&](const Shared::CStageInfo& stage) {
        const auto* row = turn.rows.Find<DungeonTable>(stage.StageID);
        if (row == nullptr || !IsOfChapter(*row, chapter))
            return false;
        // The copy has to be made here, as the record goes once the predicate returns true. A copy
        // that is already there stays, so closing the chapter again does not replace the older
        // record.
        if (!turn.player.stageToken.empty() && FindIn(former, &Shared::CStageInfo::StageID, stage.StageID) == nullptr)
            former.push_back(stage);
        return true;
    });
    const auto* first = turn.rows.Find<DungeonTable>(
        [&](const DungeonTable& row) { return IsOfChapter(row, chapter) && row.stepLevel == 1; });
    // Added after the erasing, which would take this record away again.
    if (first != nullptr)
        stages.push_back({.StageID = first->ID});
    turn.Notify(turn.player.stages); // all: at a login the last list counts
}

// All that the player has reached in the event.
void Forget(Turn& turn, const CEventInfo& event, const EventTable& row)
{
    Player& player = turn.player;
    // Worked out from the event's former times, so Forget has to run before BeginNow overwrites
    // them.
    const std::vector<std::int32_t> quests = QuestsOf(turn, row, event);
    std::erase_if(player.quests.QuestList, [&quests](const Shared::CQuestInfo& quest) {
        return std::ranges::find(quests, quest.QuestID) != quests.end();
    });
    // Here eventValue is the shop itself, while for a CurrencyShop it leads to a row that lists
    // the shops.
    if (row.eventType == EEventType::RelayShop)
        turn.ForgetPurchases(row.eventValue);
    if (row.eventType == EEventType::CurrencyShop) {
        if (const auto* stall = turn.rows.Find<EventCurrencyShopTable>(row.eventValue))
            std::ranges::for_each(stall->shopID, [&turn](std::int32_t shopID) { turn.ForgetPurchases(shopID); });
    }
    if (row.eventType == EEventType::EventStage) {
        if (const auto* chapter = turn.rows.Find<EventStageTable>(row.eventValue))
            CloseStages(turn, *chapter);
    }
    const auto* draw =
        row.eventType == EEventType::LuckyDraw ? turn.rows.Find<EventLuckyDrawTable>(row.eventValue) : nullptr;
    if (draw != nullptr) {
        // Assigning a record that has little more than its ID sets the other fields back to their
        // defaults, and makes the record if there was none. Unclaimed steps have to be mailed
        // before, as the points are lost here.
        EntryOf(player.luckyDraws.EventLuckyDrawInfoList, &Shared::CEventLuckyDrawInfo::EventID,
                event.EventID) = {.EventID = event.EventID};
        EntryOf(player.points.PointStepList, &Shared::CPointSetpInfo::PointID,
                draw->pointID) = {.PointID = draw->pointID, .UpdateTime = turn.now};
    }
}

// Offers an advert or one of two prices, each with a reward of its own. Nothing is given unless
// the chosen way has returned SUCCESS.
EErrorCode PurchaseCurrency(Turn& turn, const Request::CPurchaseEventCurrencyRequest& request,
                            Answer::CPurchaseEventCurrencyResponse& answer)
{
    using enum Shared::EEventCurrencyPurchaseType;
    answer.EventID = request.EventID;
    const auto* row = RunningRow<EventRelayQuestTable>(turn, request.EventID, EEventType::RelayQuest);
    if (row == nullptr)
        return EErrorCode::EVENT_NOT_PROGRESS_STATE;

    auto& adverts = EntryOf(turn.player.relayQuests.EventRelayQuestList, &Shared::CEventRelayQuestAdViewInfo::EventID,
                            request.EventID);
    std::int32_t rewardID = row->adRewardID;
    // Stays in force for an unknown type and for a price whose consumeID is 0 or less, so that an
    // offer the row does not have is refused. The reward above is the advert's; the two prices
    // replace it.
    EErrorCode code = EErrorCode::REQUEST_PARAMETER_ERROR;
    if (request.PurchaseType == AdView) {
        // PayByAdvert changes an 8-bit counter in place, so it works on a copy of the record's
        // count. The copy is written back whatever the outcome.
        auto count = static_cast<std::uint8_t>(adverts.AdViewCount);
        code = turn.PayByAdvert(count, adverts.LastAdViewTime,
                                {.mostPerDay = row->adMaxCount,
                                 .pause = row->adCoolTime,
                                 .tooMany = EErrorCode::EVENT_USED_MAX_ADVIEW_COUNT,
                                 .tooSoon = EErrorCode::EVENT_VIEW_ADS_REMAIN_INTERVAL});
        adverts.AdViewCount = count;
    } else if (request.PurchaseType == PurchaseType1 && row->consumeID_1 > 0) {
        code = turn.Pay(row->consumeID_1);
        rewardID = row->rewardID_1;
    } else if (request.PurchaseType == PurchaseType2 && row->consumeID_2 > 0) {
        code = turn.Pay(row->consumeID_2);
        rewardID = row->rewardID_2;
    }
    if (code != EErrorCode::SUCCESS)
        return code;
    answer.EventRelayQuest = adverts;
    answer.rewardList = turn.GiveReward(rewardID);
    return code;
}

// As many draws as the board has tiles left; the client asks anew for the rest. Each earns a point too.
EErrorCode PlayLuckyDraw(Turn& turn, const Request::CPlayLuckyDrawRequest& request,
                         Answer::CPlayLuckyDrawResponse& answer)
{
    answer.EventID = request.EventID;
    const auto* row = RunningRow<EventLuckyDrawTable>(turn, request.EventID, EEventType::LuckyDraw);
    if (row == nullptr)
        return EErrorCode::EVENT_NOT_PROGRESS_STATE;
    auto& board =
        EntryOf(turn.player.luckyDraws.EventLuckyDrawInfoList, &Shared::CEventLuckyDrawInfo::EventID, request.EventID);
    // A board of size 5 has 25 tiles. With 22 of them drawn and 10 draws asked for, 3 are made,
    // and RemainDrawCount tells the client of the other 7.
    const std::int32_t tiles = row->size * row->size;
    const std::int32_t draws = std::min(request.DrawCount, tiles - board.DrawCount);
    if (draws < 1)
        return EErrorCode::REQUEST_PARAMETER_ERROR;
    // All draws are paid together before the first is made, so a player who cannot pay keeps his
    // board as it was.
    if (const EErrorCode code = turn.Pay(row->consumeID, draws); code != EErrorCode::SUCCESS)
        return code;
    for (std::int32_t draw = 0; draw < draws; ++draw) {
        auto& result = answer.RewardItemInfoList.emplace_back();
        // Each draw rolls for itself; neither earlier draws nor the tiles left change the chance.
        result.IsLucky = turn.random.NextDouble() < row->luckyProbability;
        result.RewardList = turn.GiveReward(result.IsLucky ? row->luckyRewardID : row->normalRewardID);
        std::ranges::move(turn.Give({{.ItemType = EItemType::Point, .ItemTableID = row->pointID, .Quantity = 1}}),
                          std::back_inserter(result.RewardList));
    }
    board.DrawCount += draws;
    // The draws never exceed the tiles left, so the count meets the total exactly and nothing is
    // carried over. A full board starts again at 0, and the next request finds all its tiles.
    if (board.DrawCount == tiles) {
        board.DrawCount = 0;
        ++board.GameCount;
    }
    answer.RemainDrawCount = request.DrawCount - draws;
    answer.GamePerDrawCount = board.DrawCount;
    answer.GameCount = board.GameCount;
    return EErrorCode::SUCCESS;
}

// The device counts the score of a turn. More than a turn can bring is not paid.
EErrorCode ReceiveBilliardsReward(Turn& turn, const Request::CReceiveBilliardsRewardRequest& request,
                                  Answer::CReceiveBilliardsRewardResponse& answer)
{
    constexpr std::int32_t HighestScore = 200;
    const auto* row = RunningRow<EventBilliardsTable>(turn, request.EventID, EEventType::Billiards);
    if (row == nullptr)
        return EErrorCode::EVENT_NOT_PROGRESS_STATE;
    // A negative score is refused before the payment, whereas one that is too high is paid for and
    // cut down below.
    if (request.RewardCount < 0)
        return EErrorCode::REQUEST_PARAMETER_ERROR;
    if (const EErrorCode code = turn.Pay(row->consumeID); code != EErrorCode::SUCCESS)
        return code;
    // This part is the same for any score.
    answer.RewardList = turn.GiveReward(row->baseRewardID);
    // With a scoreEfficient of 2, a score of 250 counts as 200 and asks for the reward 400 times.
    std::ranges::move(
        turn.GiveReward(row->nomalRewardID, std::min(request.RewardCount, HighestScore) * row->scoreEfficient),
        std::back_inserter(answer.RewardList));
    return EErrorCode::SUCCESS;
}

}

// Works in three passes whose order matters: it brings the known events up to date, begins those
// that are new or have expired, and then hands out quests. The second pass relies on the states
// from the first, and the third already sees the events begun in the second, so that their quests
// are there at once.
void Turn::BeginEvents()
{
    auto& events = player.events.EventList;
    for (CEventInfo& event : events) {
        if (const auto* row = rows.Find<EventTable>(event.EventID)) {
            // Left alone, such an event would last longer than its days, by as much as the clock
            // was ahead.
            if (event.StartTime > now) // it began while the clock was ahead
                BeginNow(*this, event, *row);
            // With earlier servers a festival's pass went on after it.
            event.CloseTime = std::min(event.CloseTime, event.StartTime.AddDays(row->toCloseDays));
            // With min the row can bring a stored time forward but never put it off.
            event.ExpireTime = std::min(event.ExpireTime, event.StartTime.AddDays(row->toExpireDays));
        }
        // Comes after the corrections, since the state is worked out from the times.
        event.EventState = StateAt(event, now);
    }
    for (const EventTable* row : rows.FindAll<EventTable>()) {
        CEventInfo* former = FindIn(events, &CEventInfo::EventID, row->ID);
        // An event whose toExpireDays is 0 never counts as past, so a player who has it does not
        // begin it again.
        const bool isPast = former != nullptr && row->toExpireDays > 0 &&
                            now > former->StartTime.AddDays(row->toExpireDays); // the tables may have changed
        // An event that is past but out of its active period, or whose condition is not met, is
        // left as it is, old records included, until it can begin anew.
        if ((former != nullptr && !isPast) || !IsBetween(row->activeStartTime, row->activeEndTime) ||
            !IsMet(row->conditionType, row->conditionValue))
            continue;
        if (former != nullptr) {
            // The event may expire before Settle has dealt with it. Its rewards are then mailed
            // here, ahead of Forget, which wipes the quests, stars and points that they are worked
            // out from.
            if (former->EventState < EventPostReceived)
                MailUnclaimed(*this, *former, *row);
            Forget(*this, *former, *row);
        }
        // For an event that begins anew this is the former record, so the list keeps one entry for
        // each ID. The old state and times are needed up to here and are overwritten now.
        CEventInfo& event = EntryOf(events, &CEventInfo::EventID, row->ID);
        event = {.EventID = row->ID, .EventState = EventProgress};
        BeginNow(*this, event, *row);
        GiveReward(row->baseRewardID);
    }
    for (const CEventInfo& event : events) {
        // Closed events are left out, so they hand out no further quests.
        const auto* row = event.EventState == EventProgress ? rows.Find<EventTable>(event.EventID) : nullptr;
        if (row == nullptr)
            continue;
        for (const std::int32_t questID : QuestsOf(*this, *row, event)) {
            // Records that exist are kept, so running this again does not set progress back. On a
            // later day QuestsOf names more quests, and just the new ones are added.
            if (FindIn(player.quests.QuestList, &Shared::CQuestInfo::QuestID, questID) == nullptr)
                player.quests.QuestList.push_back({.QuestID = questID, .Step = 1, .State = EQuestState::Progress});
        }
    }
}

// Clients hear of records that are new again, but not of those that are gone.
void Turn::ForgetPurchases(std::int32_t shopID)
{
    auto& products = player.products.ShopProductInfoList;
    // A shop without a record has nothing to forget, and none is made for it.
    if (auto* bought = FindIn(products, &Shared::CShopProductInfo::ShopTableID, shopID))
        *bought = {.ShopTableID = shopID, .UpdateTime = now};
}

std::vector<std::int32_t> Turn::QuestsOfClosedEvents() const
{
    std::vector<std::int32_t> closed;
    for (const CEventInfo& event : player.events.EventList) {
        // With isOfFormerEvent set, every event counts as closed, even one in progress.
        const bool isClosed = event.EventState != EventProgress || isOfFormerEvent;
        const auto* row = isClosed ? rows.Find<EventTable>(event.EventID) : nullptr;
        if (row != nullptr)
            std::ranges::copy(QuestsOf(*this, *row, event), std::back_inserter(closed));
    }
    return closed;
}

// Goes by EventPostReceived alone: while an event has merely ended and its rewards are not yet
// mailed, its stages do not count as settled.
bool Turn::IsOfSettledEvent(const DungeonTable& stage) const
{
    return std::ranges::any_of(player.events.EventList, [&](const CEventInfo& event) {
        const auto* row = event.EventState == EventPostReceived ? rows.Find<EventTable>(event.EventID) : nullptr;
        const auto* chapter = row != nullptr && row->eventType == EEventType::EventStage
                                  ? rows.Find<EventStageTable>(row->eventValue)
                                  : nullptr;
        return chapter != nullptr && IsOfChapter(stage, *chapter);
    });
}

std::span<const Operation> EventOperations()
{
    // Static, because the span that is returned refers to this array after the call. A further
    // handler of events has to be listed here.
    static constexpr Operation operations[] = {
        On<&Settle>({GS2CPacket::NotifyUserEventList}),
        On<&PurchaseCurrency>(),
        On<&PlayLuckyDraw>(),
        On<&ReceiveBilliardsReward>(),
    };
    return operations;
}

}
