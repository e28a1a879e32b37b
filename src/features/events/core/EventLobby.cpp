/*
 * Turns the player's event records into typed info objects and answers from them which events run,
 * which want attention and which have ended. Collect is the centre: it walks the user's event
 * list, splits it by end time and lets MakeInfo build the object that fits the row's type. The
 * queries keep no result, so each call builds its objects anew. The local database holds two sets
 * of event IDs between calls: events whose end is still to be told, and relay shops marked as
 * open. Ended events are settled through EventMaster.
 */
#include "features/events/core/EventLobby.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/events/core/EventMaster.h"
#include "features/events/core/EventUserInfos.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventBilliardsTable.h"
#include "gamedesign/tables/EventCurrencyShopTable.h"
#include "gamedesign/tables/EventDailyQuestTable.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/EventRelayQuestTable.h"
#include "gamedesign/tables/EventStageTable.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/core/SelectPopups.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

namespace {

using EUIType = UIManager::EUIType;
using enum EEventType;
using EventInfo = std::shared_ptr<const EventUserInfo>;

constexpr std::string_view NoticeTitleKey = "[UI_POPUP_NOTI_NAME_TEXT]";
constexpr std::string_view EndNoticeKey = "[UI_EVENT_NEWBIEQUEST_MAILREWARD_POPUP_DESC_TEXT]";

bool IsAnyOf(EEventType type, std::initializer_list<EEventType> types)
{
    return std::ranges::find(types, type) != types.end();
}

// Goes by the state stored with the event and does not look at its end time; the callers pass in
// events that have already ended.
bool IsUnsettled(const EventUserInfo& event)
{
    using enum Shared::EEventState;
    const Shared::EEventState state = event.UserEventData().state;
    return state == EventProgress || state == EventClose || state == EventEnd;
}

// Every look at the events would tell it again.
void WarnInvalid(std::int32_t value)
{
    engine::Log::WarningOnce(engine::Format("{0}가 유효하지 않습니다.", value));
}

EventInfo MakeDailyQuestInfo(const EventTable& row, const UserEventData& data, const IUserCacheReader& user)
{
    EventQuestPairGroup quests = user.GetUserEventQuest(row.eventValue);
    IUtilFunction::RowList<EventDailyQuestTable> places;
    // Both the user's quests and the table rows for the same eventValue are needed; if either is
    // missing, the event gets no info and so appears in no list.
    if (!quests.valid || !Design().TryFindEventDailyQuestTables(row.eventValue, places))
        return nullptr;
    return std::make_shared<EventDailyQuestUserInfo>(row, data, places, std::move(quests));
}

EventInfo MakeRelayShopInfo(const EventTable& row, const UserEventData& data, const IUserCacheReader& user)
{
    UserShopCurrencyState bought;
    if (!user.TryGetEventShopRelay(row.ID, bought))
        return nullptr;
    auto offer = ShopProductHelper::GetShopDetailInfo(bought.ShopID, bought.TotalBuyCount, bought.LastAdTime);
    return offer != nullptr ? std::make_shared<EventRelayShopUserInfo>(row, data, std::move(offer)) : nullptr;
}

EventInfo MakeStageInfo(const EventTable& row, const UserEventData& data)
{
    const EventStageTable* chapter = nullptr;
    if (!Design().TryFindEventStageTable(row.eventValue, chapter)) {
        WarnInvalid(row.eventValue);
        return nullptr;
    }
    IUtilFunction::Rows<DungeonTable> stages;
    Design().TryFindDungeons(DungeonTable::DungeonType::EventStage, stages);
    // The lookup asks by dungeon type alone, so the stages of other chapters are removed here by
    // their groupLevel. An empty list, whether from the lookup or from this step, ends in the
    // warning below.
    std::erase_if(stages, [chapter](const DungeonTable* stage) { return stage->groupLevel != chapter->groupLevel; });
    if (stages.empty()) {
        WarnInvalid(chapter->groupLevel);
        return nullptr;
    }
    return std::make_shared<EventStageUserInfo>(row, data, *chapter, std::move(stages));
}

// Those with content of their own.
std::vector<std::int32_t> GroupsOf(const EventInfoList& events)
{
    // Being a set, it lists a group once even if several of its events run.
    engine::OrderedSet<std::int32_t> groups;
    for (const auto& [eventID, event] : events) {
        if (!IsAnyOf(event->EventType(), {NormalRoulette, Billiards, EventPass}))
            groups.insert(event->EventGroupID());
    }
    return {groups.begin(), groups.end()};
}

// For the kinds that have one row of their own.
template <class Info, class Row, class... More>
EventInfo MakeFromRow(const EventTable& event, const UserEventData& data, const More&... more)
{
    // A missing row gives null without a warning; a caller that wants one logs it itself, as the
    // Billiards case does. Whatever is passed as more goes to the constructor after the row.
    const Row* row = Row::Find(event.eventValue);
    return row != nullptr ? std::make_shared<Info>(event, data, *row, more...) : nullptr;
}

}

EventInfo EventLobby::MakeInfo(EWhen when, const EventTable& row, const UserEventData& data) const
{
    switch (row.eventType) {
    case DailyQuest:
    case ActiveDailyQuest:
        return MakeDailyQuestInfo(row, data, User());
    case RelayShop:
        return MakeRelayShopInfo(row, data, User());
    case LuckyDraw:
        return MakeFromRow<EventLuckyDrawUserInfo, EventLuckyDrawTable>(row, data, User());
    case RelayQuest:
        return MakeFromRow<EventRelayQuestUserInfo, EventRelayQuestTable>(row, data, User());
    case CurrencyShop:
        return MakeFromRow<EventCurrencyShopUserInfo, EventCurrencyShopTable>(row, data);
    case EventStage:
        return MakeStageInfo(row, data);
    case NormalRoulette:
        return std::make_shared<EventRouletteInfo>(row, data);
    case Billiards: {
        const EventInfo info = MakeFromRow<EventPinballUserInfo, EventBilliardsTable>(row, data);
        if (info == nullptr)
            WarnInvalid(row.eventValue);
        return info;
    }
    case EventPass:
        return MakePassInfo(when, row, data);
    default:
        return nullptr;
    }
}

EventInfo EventLobby::MakePassInfo(EWhen when, const EventTable& row, const UserEventData& data) const
{
    // An ended event takes an empty pass state and skips the checks below. They would turn away a
    // pass that is over, and the event would then be absent from the ended list.
    if (when == EWhen::Ended)
        return std::make_shared<EventPassUserInfo>(row, data, BattlePassState());
    BattlePassState pass;
    if (!Lobby().TryGetValidBattlePass(row.eventValue, pass)) {
        WarnInvalid(row.eventValue);
        return nullptr;
    }
    if (pass.info.EndTime < DateTimeHelper::Now()) {
        engine::Log::WarningOnce(engine::Format("{0} 배틀패스가 진행중이지 않습니다", row.eventValue));
        return nullptr;
    }
    // Differing end times are only logged; the info is made all the same.
    if (pass.info.EndTime != data.endTime)
        engine::Log::WarningOnce(
            engine::Format("이벤트({0})와 패스({1})가 End Time이 맞지 않습니다.", row.ID, row.eventValue));
    return std::make_shared<EventPassUserInfo>(row, data, std::move(pass));
}

EventInfoList EventLobby::Collect(EWhen when, const std::function<bool(const EventTable&)>& isWanted) const
{
    EventInfoList events;
    // Taken once, so that one moment decides for the whole list.
    const engine::DateTime now = DateTimeHelper::Now();
    for (const auto& [eventID, data] : User().GetEventList()) {
        const EventTable* row = nullptr;
        // The comparison has to agree with what is asked for. An event that ends at 12:00 still
        // runs at exactly 12:00 and counts as ended just after. The row is looked up first because
        // isWanted needs it.
        if (!Design().TryFindEventTable(eventID, row) || (data.endTime < now) != (when == EWhen::Ended) ||
            !isWanted(*row))
            continue;
        if (EventInfo info = MakeInfo(when, *row, data))
            events.emplace(eventID, std::move(info));
    }
    return events;
}

EventInfoList EventLobby::GetProcessedEventInfo() const
{
    return Collect(EWhen::Running, [](const EventTable&) { return true; });
}

EventInfoList EventLobby::GetGroupEventInfo(std::int32_t eventGroupID) const
{
    return Collect(EWhen::Running, [=](const EventTable& row) { return row.eventGroupID == eventGroupID; });
}

EventInfoList EventLobby::GetEndedEventInfo() const
{
    return Collect(EWhen::Ended, [](const EventTable&) { return true; });
}

EventInfo EventLobby::FindProcessedEventInfo(EEventType type) const
{
    // The kind is tested before MakeInfo is called, so events of other kinds cost no lookups and
    // log no warnings.
    const EventInfoList events =
        Collect(EWhen::Running, [type](const EventTable& row) { return row.eventType == type; });
    return !events.empty() ? events.front().second : nullptr;
}

std::vector<std::int32_t> EventLobby::GetEventGroupList() const
{
    return GroupsOf(GetProcessedEventInfo());
}

bool EventLobby::CheckEventGroupAlert(std::int32_t eventGroupID) const
{
    const ILocalDB::IDSet openShops = Local().GetRelayShopOpen();
    return std::ranges::any_of(GetGroupEventInfo(eventGroupID), [&](const auto& event) {
        return event.second->TabNoti() || openShops.contains(event.first);
    });
}

bool EventLobby::CheckAnyEventNotiActivate() const
{
    const EventInfoList events = GetProcessedEventInfo();
    // Taken from the list already at hand, which spares building the events a second time. A
    // Billiards event can still count here if another event, of a listed kind, shares its group.
    const std::vector<std::int32_t> groups = GroupsOf(events); // no way leads to the events of others
    return std::ranges::any_of(events, [&groups](const auto& event) {
        return event.second->TabNoti() && std::ranges::find(groups, event.second->EventGroupID()) != groups.end();
    });
}

void EventLobby::CheckAnyRelayShopProductExist()
{
    ILocalDB::IDSet open;
    for (const auto& [eventID, event] : GetProcessedEventInfo()) {
        const auto* shop = dynamic_cast<const EventRelayShopUserInfo*>(event.get());
        if (shop != nullptr && !shop->FocusShop->IsSoldOut())
            open.insert(eventID);
    }
    if (open == Local().GetRelayShopOpen()) // as nearly always, and each change waits for the disk
        return;
    // Registering only adds, so the old marks are cleared first; otherwise shops that have sold
    // out or ended would keep theirs.
    Local().ClearRelayShopOpen();
    for (const std::int32_t eventID : open)
        Local().RegisterRelayShopOpen(eventID);
}

// Has to run while the events do: one that has already ended is not in this list and would not be
// noted.
void EventLobby::RegisterAlertEndEvent()
{
    for (const auto& [eventID, event] : GetProcessedEventInfo())
        Local().RegisterAlertEndEvent(eventID);
}

void EventLobby::QueueEndedEvents()
{
    const ILocalDB::IDSet noted = Local().GetAlertEndEvent();
    if (noted.empty())
        return;
    bool isAnyEnded = false;
    for (const auto& [eventID, event] : GetEndedEventInfo()) {
        // With 7 and 9 noted, and 9 and 12 ended, only 9 is told and struck off. 7 stays noted for
        // a later call, and 12 is passed over.
        if (noted.contains(eventID)) {
            Local().CompleteAlertEndEvent(eventID);
            isAnyEnded = true;
        }
    }
    // One notice serves however many events have ended.
    if (isAnyEnded)
        OnEndEventNotify({});
}

void EventLobby::OnEndEventNotify(std::function<void()> onClosePopup)
{
    const auto notice = MakeSelectPopup(Lobby());
    notice->ModelParam = UI::SelectPopupUIModel::CommonParam(
        UI::Translated(NoticeTitleKey), UI::Translated(EndNoticeKey), {}, {}, onClosePopup, onClosePopup);
    Lobby().RegisterOpenQueueingUI(EUIType::SelectPopupUI, notice);
    // Asked for right after queueing, without waiting for the player to see or close the notice.
    Master<EventMaster>().TryNotiRefreshEndEvent();
}

// One letter apart from NotiRefreshEndDailyEvent: this one shows the notice, and that one runs
// when the notice is closed and makes the request.
void EventLobby::NotiRefreshEnDailyEvent()
{
    const auto settle = Lobby().Bind(&EventLobby::NotiRefreshEndDailyEvent); // also for who closes it by a touch beside
    Lobby().PopupOnlyOk(UI::Translated(NoticeTitleKey), UI::Translated(EndNoticeKey), settle, settle,
                        UI::ETextViewType::None);
}

void EventLobby::TellUnsettledEvents()
{
    if (std::ranges::any_of(GetEndedEventInfo(), [](const auto& event) { return IsUnsettled(*event.second); }))
        NotiRefreshEnDailyEvent();
}

void EventLobby::NotiRefreshEndDailyEvent()
{
    const auto leavesRewards = [](const auto& event) {
        return IsUnsettled(*event.second) &&
               IsAnyOf(event.second->EventType(), {DailyQuest, ActiveDailyQuest, EventStage, CurrencyShop, LuckyDraw});
    };
    // Looks at the ended events afresh, since time has passed while the notice was open. A single
    // match is enough, and several still make one request.
    if (std::ranges::any_of(GetEndedEventInfo(), leavesRewards))
        Master<EventMaster>().TryNotiRefreshEndEvent();
}

void EventLobby::UpdateEvent(bool isSettled)
{
    for (const auto& [eventID, event] : GetEndedEventInfo()) {
        // When not settled, the notes are kept, so QueueEndedEvents can still tell of these events
        // later. The shop marks below go in both cases.
        if (isSettled)
            Local().CompleteAlertEndEvent(eventID); // the notice that led here has told of them
        Local().CompleteRelayShopOpen(eventID);
    }
    std::shared_ptr<UI::LobbyStageUIModel> home;
    // The home screen is refreshed only if its model is managed at the moment; otherwise there is
    // nothing to update.
    if (Lobby().TryGetManagedModel(EUIType::LobbyStageUI, home))
        UI::CallIfSet(home->RefereshUI);
}

}
