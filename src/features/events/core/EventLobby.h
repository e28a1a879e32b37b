#pragma once

#include "features/events/core/EventUserInfo.h"
#include "lobby/core/LobbyFeature.h"

#include <functional>
#include <vector>

namespace Tarnwick {

// The player's events: which run, which have something to do, and what happens when one ends.
class EventLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    // An event runs until its end time has passed; those whose rows are missing do neither. The records of one moment,
    // in the order in which the player got them.
    EventInfoList GetProcessedEventInfo() const;
    EventInfoList GetGroupEventInfo(std::int32_t eventGroupID) const; // those that run
    EventInfoList GetEndedEventInfo() const;
    // The first one of its kind; null when none runs.
    std::shared_ptr<const EventUserInfo> FindProcessedEventInfo(EEventType type) const;
    bool CheckProcessedEvent(EEventType type) const { return FindProcessedEventInfo(type) != nullptr; }

    // The groups that the home screen lists.
    std::vector<std::int32_t> GetEventGroupList() const;
    bool CheckEventGroupAlert(std::int32_t eventGroupID) const;
    bool CheckAnyEventNotiActivate() const;
    // Marks the relay shops that still sell something, until their tabs are opened.
    void CheckAnyRelayShopProductExist();

    // Notes the running events, so that QueueEndedEvents can tell the player of their end at a later start.
    void RegisterAlertEndEvent();
    void QueueEndedEvents();
    // Queues the notice that what is left of an ended event comes by mail, and has the server send it.
    void OnEndEventNotify(std::function<void()> onClosePopup);
    // Shows the notice at once; its button has the server settle what is not settled yet.
    void NotiRefreshEnDailyEvent();
    // Shows it if there is an ended event that the server has not settled.
    void TellUnsettledEvents();
    void NotiRefreshEndDailyEvent();
    void UpdateEvent(bool isSettled); // told by EventMaster

private:
    enum class EWhen : std::uint8_t
    {
        Running,
        Ended
    };

    EventInfoList Collect(EWhen when, const std::function<bool(const EventTable&)>& isWanted) const;
    std::shared_ptr<const EventUserInfo> MakeInfo(EWhen when, const EventTable& row, const UserEventData& data) const;
    std::shared_ptr<const EventUserInfo> MakePassInfo(EWhen when, const EventTable& row,
                                                      const UserEventData& data) const;
};

}
