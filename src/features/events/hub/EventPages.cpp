/*
 * Maps each kind of event to the page model that shows it. One table serves both the question
 * whether a page exists and the making of it, so the two answers cannot differ. A new kind of page
 * needs a row here.
 */
#include "features/events/hub/EventPages.h"

#include "features/events/billiards/PinBallPopupUIModel.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/events/hub/EventRelayQuestUIModel.h"
#include "features/events/luckydraw/EventLuckyDrawUIModel.h"
#include "features/events/quests/EventDailyQuestUIModel.h"
#include "features/events/shops/EventCurrencyShopUIModel.h"
#include "features/events/shops/EventRelayShopUIModel.h"
#include "features/events/stages/EventStageUIModel.h"
#include "features/passes/EventPassUIModel.h"

#include <algorithm>

namespace Tarnwick::UI {

namespace {

// Pairs a kind with a plain function pointer, which lets the whole table be constexpr.
struct EventPage
{
    EEventType type;
    std::shared_ptr<EventPageModelBase> (*make)(IOutGameManager&);
};

// Gives all the models one common signature by returning them as their base.
template <class Model>
std::shared_ptr<EventPageModelBase> Make(IOutGameManager& lobby)
{
    return std::make_shared<Model>(lobby);
}

// The kinds of event that have a page in the hub.
constexpr EventPage Pages[] = {
    {EEventType::ActiveDailyQuest, Make<EventDailyQuestUIModel>},
    {EEventType::Billiards, Make<PinBallPopupUIModel>},
    {EEventType::CurrencyShop, Make<EventCurrencyShopUIModel>},
    {EEventType::DailyQuest, Make<EventDailyQuestUIModel>},
    {EEventType::EventPass, Make<EventPassUIModel>},
    {EEventType::EventStage, Make<EventStageUIModel>},
    {EEventType::LuckyDraw, Make<EventLuckyDrawUIModel>},
    {EEventType::RelayQuest, Make<EventRelayQuestUIModel>},
    {EEventType::RelayShop, Make<EventRelayShopUIModel>},
};

}

bool HasEventPage(EEventType type)
{
    return std::ranges::find(Pages, type, &EventPage::type) != std::end(Pages);
}

std::shared_ptr<EventPageModelBase> MakeEventPage(IOutGameManager& lobby, std::shared_ptr<const EventUserInfo> event)
{
    // The type is read here, before the event is moved into the model below.
    const auto* page = std::ranges::find(Pages, event->EventType(), &EventPage::type);
    if (page == std::end(Pages))
        return nullptr;
    std::shared_ptr<EventPageModelBase> model = page->make(lobby);
    // Must be set before the page is read or asked for its template: a model's Event()
    // dereferences it without a check.
    model->eventInfo = std::move(event);
    return model;
}

}
