/*
 * Opens, refreshes and feeds the hub screen that shows a group's events. A hub model gets its
 * group ID and reads the player's state before it is opened; it then asks back here for the
 * group's events and for a page for one of them. Other features reach the open hub through Refresh
 * and the focused page, and these calls look the model up each time, so none is kept here.
 */
#include "features/events/hub/EventHubLobby.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/events/core/EventLobby.h"
#include "features/events/hub/EventPages.h"
#include "features/events/hub/LobbyEventUIModel.h"
#include "features/events/stages/EventStageInfoUIModel.h"
#include "features/quests/QuestLobby.h"
#include "lobby/core/OutGameManager.h"
#include "user/convert/EnumConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::LobbyEventUIModel;

EventHubLobby::EventHubLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<LobbyEventUIModel>();
    lobby.AddScreen<UI::EventStageInfoUIModel>();
    // Lets the lobby build the hub from a group ID alone; OnOpenLobbyEventUI hands over a finished
    // model instead. Both go through MakeHub and so get the same setup.
    lobby.AddSubScreen(LobbySubUI::Event, [this](std::int32_t eventGroupID) { return MakeHub(eventGroupID); });
}

std::shared_ptr<LobbyEventUIModel> EventHubLobby::MakeHub(std::int32_t eventGroupID) const
{
    const auto model = std::make_shared<LobbyEventUIModel>(Lobby());
    // The group has to be set before Read, so that the model reads with its own group ID in place.
    model->EventGroupID = eventGroupID;
    model->Read(Lobby().UserHandler());
    return model;
}

void EventHubLobby::OnOpenLobbyEventUI(std::int32_t eventGroupID)
{
    Lobby().OpenSubUI(LobbySubUI::Event, MakeHub(eventGroupID));
}

void EventHubLobby::OpenEvent(std::int32_t eventID)
{
    // Looks only among the processed events, so an ID that is not there leads to the stage screen.
    const EventInfoList events = Lobby().Get<EventLobby>().GetProcessedEventInfo();
    if (const auto event = events.find(eventID); event != events.end())
        OnOpenLobbyEventUI(event->second->EventGroupID());
    else
        Lobby().OpenSubUI(LobbySubUI::Stage);
}

void EventHubLobby::LeaveHub()
{
    Lobby().OpenSubUI(LobbySubUI::Stage);
    Lobby().TryOpenEventGroupUI(false);
}

void EventHubLobby::Refresh(EEventType changed)
{
    if (const auto hub = Lobby().OpenModel<LobbyEventUIModel>())
        hub->Refresh(Lobby().UserHandler(), changed);
}

void EventHubLobby::RefreshRelayShop()
{
    // Refresh redraws whichever page has the focus; here another focused page is left undisturbed.
    if (const auto hub = Lobby().OpenModel<LobbyEventUIModel>();
        hub != nullptr && hub->FocusEventType() == EEventType::RelayShop)
        hub->Refresh(Lobby().UserHandler(), EEventType::RelayShop);
}

EventInfoList EventHubLobby::GetEvents(std::int32_t eventGroupID) const
{
    EventInfoList events;
    for (const auto& [eventID, event] : Lobby().Get<EventLobby>().GetGroupEventInfo(eventGroupID)) {
        // The roulette is let through although the page table has no entry for it. MakePage
        // returns null for it, so users of this list must handle an event without a page.
        if (UI::HasEventPage(event->EventType()) || event->EventType() == EEventType::NormalRoulette)
            events.emplace(eventID, event);
    }
    return events;
}

std::shared_ptr<UI::EventPageModelBase> EventHubLobby::FindFocusedPage() const
{
    const auto hub = Lobby().OpenModel<LobbyEventUIModel>();
    return hub != nullptr ? hub->focusEventUIModel : nullptr;
}

std::shared_ptr<UI::EventPageModelBase> EventHubLobby::MakePage(const std::shared_ptr<const EventUserInfo>& event,
                                                                EEventType refreshType) const
{
    std::shared_ptr<UI::EventPageModelBase> page = UI::MakeEventPage(Lobby(), event);
    if (page != nullptr) {
        // Set before Read, so that the page can already tell a refresh from a first showing while
        // it reads.
        page->RefreshType = refreshType;
        page->Read(Lobby().UserHandler());
    }
    return page;
}

void EventHubLobby::OnQuestSlot(const UserEachQuestData& quest)
{
    const QuestTable* row = nullptr;
    // The row is looked up by quest and present step together, because goal and condition may
    // differ from step to step.
    if (!Design().TryFindQuestTable(quest.questId, quest.focusStep, row))
        return engine::Log::Error(
            engine::Format("퀘스트 테이블을 찾을 수 없습니다. ({0} {1})", quest.questId, quest.focusStep));
    // A completed quest has nothing left to claim or do, so the click is ignored.
    if (quest.state == EQuestEachState::complete)
        return;
    // Reaching the goal exactly is enough: with a goal of 10, a value of 10 claims the reward,
    // while 9 leads to the place where the condition is met.
    if (quest.nowValue >= row->goalCount)
        Lobby().Get<QuestLobby>().TryQuestReward(row->questType, quest.questId);
    else
        Lobby().TryShortCut(EnumConvert::Condition2Shortcut(row->conditionType), LobbyEventUIModel::Screen);
}

}
