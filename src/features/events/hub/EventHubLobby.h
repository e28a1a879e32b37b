#pragma once

#include "features/events/core/EventUserInfo.h"
#include "lobby/core/LobbyFeature.h"

namespace Tarnwick {

struct UserEachQuestData;
namespace UI {
struct EventPageModelBase;
struct LobbyEventUIModel;
}

// The screen with the events of a group, each with a page of its own.
class EventHubLobby final : public LobbyFeature
{
public:
    explicit EventHubLobby(OutGameManager& lobby);

    void OnOpenLobbyEventUI(std::int32_t eventGroupID);
    // The hub of its group, or home if it does not run.
    void OpenEvent(std::int32_t eventID);
    // Home, to the list of the groups.
    void LeaveHub();

    // For the features whose pages the hub shows; nothing while it is closed.

    // The hub reads the events anew, and draws the page that has the focus: its event may depend on the kind that has
    // changed. None: only the tabs.
    void Refresh(EEventType changed);
    // The rewards of a purchase were closed: the relay shop goes on to its next step.
    void RefreshRelayShop();
    // The page that has the focus; null if it is of another class.
    template <class PageModel>
    std::shared_ptr<PageModel> FocusedPage() const
    {
        return std::dynamic_pointer_cast<PageModel>(FindFocusedPage());
    }

    // Asked by the models

    // Those of the group that run and have a page; the roulette has a screen of its own.
    EventInfoList GetEvents(std::int32_t eventGroupID) const;
    std::shared_ptr<UI::EventPageModelBase> MakePage(const std::shared_ptr<const EventUserInfo>& event,
                                                     EEventType refreshType) const;
    // Claims the quest, or leads to where it is done.
    void OnQuestSlot(const UserEachQuestData& quest);

private:
    std::shared_ptr<UI::LobbyEventUIModel> MakeHub(std::int32_t eventGroupID) const;
    std::shared_ptr<UI::EventPageModelBase> FindFocusedPage() const;
};

}
