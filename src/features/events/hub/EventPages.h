#pragma once

#include "features/events/core/EventUserInfo.h"

#include <memory>

namespace Tarnwick {

class IOutGameManager;

namespace UI {

struct EventPageModelBase;

bool HasEventPage(EEventType type);
// For the page of that event; null for a kind without one.
std::shared_ptr<EventPageModelBase> MakeEventPage(IOutGameManager& lobby, std::shared_ptr<const EventUserInfo> event);

}

}
