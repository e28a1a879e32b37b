#pragma once

#include "gamedesign/tables/EventTable.h"
#include "user/records/UserEvents.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// One of the player's events as the lobby sees it: its row joined with his record. Each kind of event has its class.
class EventUserInfo
{
public:
    virtual ~EventUserInfo() = default;

    virtual std::int32_t EventID() const = 0;
    virtual EEventType EventType() const = 0;
    virtual std::int32_t EventGroupID() const = 0;
    virtual std::string ImageName() const = 0; // the hub's banner
    virtual std::string IconName() const = 0;  // of its tab
    virtual std::string NameTextKey() const = 0;
    virtual std::string TabTextKey() const = 0;
    virtual bool TabNoti() const = 0;             // there is something to do
    virtual std::int32_t IntroduceID() const = 0; // 0 or less: none
    virtual std::int32_t TabOrder() const = 0;
    virtual Tarnwick::UserEventData UserEventData() const = 0;
};

}
