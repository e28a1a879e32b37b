#include "features/events/EventViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/events/hub/EventTabSlotUI.h"
#include "features/events/shops/RelayShopSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(EventCurrencyShopUI);
ENGINE_COMPONENT(EventRelayQuestUI);
ENGINE_COMPONENT(EventRelayShopUI);
ENGINE_COMPONENT(LobbyEventUI);

void RegisterEventViews()
{
    engine::ComponentRegister::Add<EventTabList, EventTabSlotUI, LobbyEventUI>();
    engine::ComponentRegister::Add<EventCurrencyShopUI, EventRelayQuestUI, EventRelayShopUI, RelayShopSlotUI,
                                   RelayShopSlotUIList>();
}

}
