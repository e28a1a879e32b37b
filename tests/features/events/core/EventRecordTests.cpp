/*
 * Checks which events count as running or ended, how the end of one is told to the player, and
 * when the days of a daily quest event open. The fixture stops the clock at a fixed moment, and
 * AddEvent puts an event both into the content table and into the notices. The tests move the
 * clock past an end and then watch the lists, the popup, the order that reports the end and the
 * local record of events noted for it. An event has to be noted in that record while it still
 * runs.
 */
#include "features/events/core/EventLobby.h"
#include "features/events/core/EventUserInfos.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/EventOrders.h"
#include "net/orders/EventResults.h"
#include "screens/core/SelectPopupUIModel.h"
#include "support/game/Belongings.h"
#include "user/rules/DateTimeHelper.h"

namespace {

using namespace Tarnwick;
using engine::DateTime;
using Network::OrderListen::CNotiRefreshEndEventResponse;
using Network::OrderSend::CNotiRefreshEndEventRequest;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr std::int32_t RelayQuestID = 1;

class EventRecords : public LobbyTest
{
protected:
    EventRecords()
    {
        UnlockAllBut();
        lobby.Clock().SetUtcNow(Start);
    }

    // An event needs both halves, a row in the table that says what it is and a notice that says
    // when it runs. Its tasks end together with the event here, as both ends are the same.
    void AddEvent(std::int32_t eventID, EEventType type, std::int32_t value, std::int32_t group, DateTime end)
    {
        lobby.content.AddRow("EventTable/Events", {{"ID", std::to_string(eventID)},
                                                   {"eventType", engine::EnumerationText(type)},
                                                   {"eventValue", std::to_string(value)},
                                                   {"eventGroupID", std::to_string(group)}});
        lobby.notices.eventData[eventID] = RunningEvent(eventID, Start, end, end);
    }
    EventLobby& Events() const { return lobby->Get<EventLobby>(); }
    // Keeps the order in which the list is walked, so the expectations check that order too.
    static std::vector<std::int32_t> IDs(const EventInfoList& events)
    {
        std::vector<std::int32_t> ids;
        for (const auto& [eventID, event] : events)
            ids.push_back(eventID);
        return ids;
    }

    const DateTime Start{2026, 3, 10, 12, 0, 0};
};

TEST_F(EventRecords, AnEventRunsUntilItsEndHasPassed)
{
    // This one ends at the very moment that the clock shows.
    AddEvent(901, EEventType::RelayQuest, RelayQuestID, 7, Start);
    AddEvent(902, EEventType::NormalRoulette, 0, 8, Start.AddHours(1));
    AddEvent(903, EEventType::HeroQuest, 0, 9, Start.AddHours(1));
    AddEvent(904, EEventType::CurrencyShop, -1, 9, Start.AddHours(1)); // without a row of its own
    // It has a time but no row in the event table, so it must not turn up in the lists.
    lobby.notices.eventData[905] = {.eventID = 905, .endTime = Start.AddHours(1)};
    lobby.LogIn();
    // The check turns on a single tick, so the clock is set once more after the login.
    lobby.Clock().SetUtcNow(Start);

    // An event still runs at the exact moment of its end, which is why 901 is in the list.
    EXPECT_THAT(IDs(Events().GetProcessedEventInfo()), ElementsAre(901, 902));
    EXPECT_THAT(Events().GetEventGroupList(), ElementsAre(7)); // the roulette has a button of its own
    EXPECT_TRUE(Events().CheckProcessedEvent(EEventType::NormalRoulette));

    // One tick is the smallest step of the clock, and it moves 901 from the running events to the
    // ended ones.
    lobby.Clock().SetUtcNow(Start + engine::TimeSpan(1));
    EXPECT_THAT(IDs(Events().GetProcessedEventInfo()), ElementsAre(902));
    EXPECT_THAT(IDs(Events().GetEndedEventInfo()), ElementsAre(901));
}

TEST_F(EventRecords, TheEndOfANotedEventIsToldOnceAndSettled)
{
    AddEvent(901, EEventType::RelayQuest, RelayQuestID, 7, Start.AddHours(1));
    lobby.LogIn();
    // Notes the events that are running now. It must come before the clock moves on, because an
    // event that is over can no longer be noted.
    Events().RegisterAlertEndEvent();
    lobby.Clock().SetUtcNow(Start.AddHours(2));
    // The end passed between the login and the start, so it is the start itself that finds and
    // tells it.
    lobby.Start();
    EXPECT_TRUE(lobby.ModelOf<UI::SelectPopupUIModel>(EUIType::SelectPopupUI) != nullptr);
    // Counts among the orders of the start, where telling the end must have added exactly one of
    // this kind.
    EXPECT_EQ(std::ranges::count_if(lobby.startOrders,
                                    [](const auto& order) {
                                        return dynamic_cast<const CNotiRefreshEndEventRequest*>(order.get()) != nullptr;
                                    }),
              1);
    // The start has settled the matter without an answer from the test, so the next one has
    // nothing to tell.
    EXPECT_THAT(lobby.Local().GetAlertEndEvent(), IsEmpty());
}

TEST_F(EventRecords, AnEndThatWasToldAtHomeIsNotToldAtTheNextStart)
{
    AddEvent(901, EEventType::RelayQuest, RelayQuestID, 7, Start.AddHours(1));
    lobby.Start();
    // Here the start notes the running event by itself; the test above did it by hand.
    EXPECT_THAT(lobby.Local().GetAlertEndEvent(), ElementsAre(901));
    lobby.Clock().SetUtcNow(Start.AddHours(2));
    // Puts a mark for the event's shop into the local record, to see that it goes when the event
    // ends.
    lobby.Local().RegisterRelayShopOpen(901);
    lobby.RunFrames(2);
    EXPECT_TRUE(lobby.IsOpen(EUIType::SelectPopupUI));
    // A refusal drops the mark of the shop but keeps the note of the end, so the end stays
    // unsettled until the order succeeds.
    lobby.master.Answer(Network::NewResult<CNotiRefreshEndEventResponse>(EOrderResponse::UNDEFINED));
    EXPECT_THAT(lobby.Local().GetRelayShopOpen(), IsEmpty()) << "it marks the button of the events";
    EXPECT_THAT(lobby.Local().GetAlertEndEvent(), ElementsAre(901));
    // The success strikes the event from the record, and with that the next start has nothing to
    // tell again.
    lobby.master.Answer(Network::NewResult<CNotiRefreshEndEventResponse>(EOrderResponse::Success));
    EXPECT_THAT(lobby.Local().GetAlertEndEvent(), IsEmpty());
}

TEST_F(EventRecords, TheFirstDaysQuestsOpenWithTheEventAndTheOthersWithAReset)
{
    // Three in the morning lies two hours before the reset that is set below, so the first two
    // days open on the same date.
    const DateTime start(2026, 3, 1, 3, 0, 0);
    lobby.content.TakeShippedTable("GlobalRuleTable/GlobalRules");
    // Sets the hour of the daily reset to 5.
    lobby.content.SetCells("GlobalRuleTable/GlobalRules", 0, {{"value", "5"}});
    // Day 1 gets quest 61, day 2 gets 62 and day 3 gets 63.
    for (const int day : {1, 2, 3})
        lobby.content.AddRow("EventDailyQuestTable", {{"ID", "77"},
                                                      {"eventDate", std::to_string(day)},
                                                      {"partPos", "0"},
                                                      {"questID", std::to_string(60 + day)}});
    AddEvent(901, EEventType::DailyQuest, 77, 7, Start.AddDays(3));
    // AddEvent starts an event at the fixture's noon, so the early start has to be written over it
    // afterwards.
    lobby.notices.eventData[901].startTime = start;
    // The quest of day 2, with its progress at 1000 while its state still says that it goes on.
    lobby.notices.eventQuest[62] = {62, 1, 1'000, EQuestEachState::proceeding};
    lobby.LogIn();

    const auto event = Events().FindProcessedEventInfo(EEventType::DailyQuest);
    // The cast to a reference throws if the event is of another type. The result points into the
    // event above, which has to outlive it.
    const auto& quests = dynamic_cast<const EventDailyQuestUserInfo&>(*event);
    std::vector<DateTime> openings;
    for (const auto& [day, group] : quests.dayGroupList)
        openings.push_back(group.startTime);
    // Day 1 opens with the event at 3:00. Day 2 follows at the first reset, 5:00 on the same date,
    // which is 2 hours on, and day 3 at 5:00 on the next, which is 26.
    EXPECT_THAT(openings, ElementsAre(start, start.AddHours(2), start.AddHours(26)));
    EXPECT_FALSE(quests.CheckAnyRewardable(1));
    // The progress is enough for a reward although the state has not caught up, and the group of
    // the event, 7, shows an alert for it.
    EXPECT_TRUE(quests.CheckAnyRewardable(2));
    EXPECT_TRUE(Events().CheckEventGroupAlert(7));
}

}
