#pragma once

#include "features/events/core/EventLobby.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/events/hub/EventPageModel.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "lobby/core/Interests.h"

namespace Tarnwick::UI {

// The hub of one group of events: a tab for each that runs, and the page of the one that has the focus.
struct LobbyEventUIModel : ScreenModel<UIManager::EUIType::LobbyEventUI>, IShowsQuests, IShowsOffers
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void TryClose() override { Leave(); }
    void OnQuestsChanged(const IUserHandler& player) override { Refresh(player, EEventType::DailyQuest); }
    void OnOffersChanged(const IUserHandler& player) override;
    // A relay shop goes on to its next step when the player has seen the rewards.
    void OnOfferBought(const IUserHandler& player, std::int32_t shopID, const PureItemList& rewards) override;
    // Reads the events anew, and draws them if the hub still shows this model.
    void Refresh(const IUserHandler& player, EEventType changed);
    EEventType FocusEventType() const;

    std::int32_t EventGroupID = 0;
    EventInfoList UserEventInfo;                           // the group's, that run
    bool AnyEnded = false;                                 // since the view has last looked
    std::shared_ptr<EventPageModelBase> focusEventUIModel; // the page that is shown; may be null

    std::function<EventInfoList(std::int32_t eventGroupID)> GetEvents = Bind(&EventHubLobby::GetEvents);
    std::function<std::shared_ptr<EventPageModelBase>(const std::shared_ptr<const EventUserInfo>&,
                                                      EEventType refreshType)>
        MakePage = Bind(&EventHubLobby::MakePage);
    std::function<engine::OrderedSet<std::int32_t>()> GetRelayShopOpen; // those whose tabs are marked
    std::function<void(std::int32_t eventID)> CompleteRelayShopOpen;
    std::function<void()> TellUnsettledEvents = Bind(&EventLobby::TellUnsettledEvents);
    std::function<void()> OnEndEventNoriRefresh = Bind(&EventLobby::NotiRefreshEnDailyEvent);
    std::function<void()> OnEventEnd = Bind(&EventHubLobby::Refresh, EEventType::None);
    std::function<void(std::int32_t introduceID)> OpenIntroduce = Bind(&ArrivalLobby::OpenIntroduce);
    std::function<void(ELobbySideSwitchingType)> TrySwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void()> Leave = Bind(&EventHubLobby::LeaveHub);

    // Installed by the view
    std::function<void(EEventType changed)> ForceUpdate;
    std::function<void()> SetTab;
};

}
