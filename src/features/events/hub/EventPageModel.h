#pragma once

#include "features/events/core/EventUserInfo.h"
#include "features/shop/offers/SellingModel.h"
#include "lobby/core/LobbySides.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/UIView.h"

#include <string>

namespace Tarnwick::UI {

// The model of an event's page, which the hub shows within itself. The hub makes a new one, and has it read the
// player's state, whenever it turns to the event or draws it anew.
struct EventPageModelBase : SellingModel
{
    using SellingModel::SellingModel;

    // Of the page; each event has one of its own, kept for later openings.
    virtual std::string TemplateName() const { return engine::EnumerationText(UIType()); }
    virtual ELobbySideSwitchingType Bars() const { return ELobbySideSwitchingType::TopOn; }

    std::shared_ptr<const EventUserInfo> eventInfo;
    // What has changed, if the page was there already: the kind of event that it is about. None: the hub turns to it.
    EEventType RefreshType = EEventType::None;

    // Installed by the hub
    std::function<void()> SetTab;                       // draws the tabs anew
    std::function<void(bool)> CallbackTabBtnImageOnOff; // false: the other tabs look switched off

    // Installed by a page that a refresh must not disturb: instead of being opened anew it hears that eventInfo is new.
    std::function<void()> UpdateEventUserInfo;
};

// Info is the event's record.
template <UIManager::EUIType Type, class Info>
struct EventPageModel : ScreenModel<Type, EventPageModelBase>
{
    using ScreenModel<Type, EventPageModelBase>::ScreenModel;

    const Info& Event() const { return static_cast<const Info&>(*this->eventInfo); }
};

// Described with record.Base<engine::Component>(), and registered like a view.
template <class Model>
using EventPageView = UIView<Model, EmbeddedViewBase>;

}
