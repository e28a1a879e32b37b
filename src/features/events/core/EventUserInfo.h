#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/EventTable.h"
#include "user/records/UserEvents.h"

#include <cstdint>
#include <memory>
#include <string>

namespace Tarnwick {

// One of the player's events as the lobby sees it: its row joined with his record. Each kind of event has its class,
// which adds the kind's own rows. They are made anew at every look and never follow the player's state.
class EventUserInfo
{
public:
    EventUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData) : m_row(row), m_userData(userData) {}
    virtual ~EventUserInfo() = default;

    std::int32_t EventID() const { return m_row.ID; }
    EEventType EventType() const { return m_row.eventType; }
    std::int32_t EventValue() const { return m_row.eventValue; }
    std::int32_t EventGroupID() const { return m_row.eventGroupID; }
    const std::string& ImageName() const { return m_row.imageName; } // the hub's banner
    const std::string& IconName() const { return m_row.iconName; }   // of its tab
    const std::string& NameTextKey() const { return m_row.name; }
    const std::string& TabTextKey() const { return m_row.tabName; }
    std::int32_t TabOrder() const { return m_row.tabOrder; }
    const Tarnwick::UserEventData& UserEventData() const { return m_userData; }

    virtual std::int32_t IntroduceID() const { return m_row.introduceID; } // 0 or less: none
    virtual bool TabNoti() const { return false; }                         // there is something to do

private:
    const EventTable& m_row;
    const Tarnwick::UserEventData m_userData;
};

// By event ID, in the order in which the player got them.
using EventInfoList = engine::OrderedMap<std::int32_t, std::shared_ptr<const EventUserInfo>>;

}
