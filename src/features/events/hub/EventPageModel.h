#pragma once

#include "features/events/core/EventUserInfo.h"
#include "lobby/core/EmbeddedViewBase.h"
#include "lobby/core/LobbySides.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/core/UIView.h"

#include <string>

namespace Tarnwick::UI {

// The model of an event's page, which the hub shows within itself. The hub makes a new one, and has it read the
// player's state, whenever it turns to the event or draws it anew.
struct EventPageModelBase : ScreenModelBase
{
    using ScreenModelBase::ScreenModelBase;

    // Of the page; there is one for each event, kept for later openings.
    virtual std::string TemplateName() const { return engine::EnumerationText(UIType()); }
    virtual ELobbySideSwitchingType Bars() const { return ELobbySideSwitchingType::TopOn; }

    std::shared_ptr<const EventUserInfo> eventInfo;
    // What has changed, if the page was there already: the kind of event that it is about.
    EEventType RefreshType = EEventType::None;

    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);

    // Installed by the hub
    std::function<void()> SetTab;                       // the tabs are drawn anew
    std::function<void(bool)> CallbackTabBtnImageOnOff; // false: the other tabs look switched off
    std::function<void(bool)> ActiveProcessUI;          // covers the hub with its "please wait"

    // Installed by a page that a refresh must not disturb: it is not opened anew, but told that eventInfo is.
    std::function<void()> UpdateEventUserInfo;
};

// Info is the event's record.
template <UIManager::EUIType Type, class Info>
struct EventPageModel : ScreenModel<Type, EventPageModelBase>
{
    using ScreenModel<Type, EventPageModelBase>::ScreenModel;

    const Info& Event() const { return static_cast<const Info&>(*this->eventInfo); }
};

template <class Model>
using EventPageView = UIView<Model, EmbeddedViewBase>;

}
