#include "features/events/EventViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/events/hub/EventTabSlotUI.h"
#include "features/events/luckydraw/EventLuckyDrawDrawingSlot.h"
#include "features/events/luckydraw/EventLuckyDrawStepSlotUI.h"
#include "features/events/shops/RelayShopSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(EventCurrencyShopUI);
ENGINE_COMPONENT(EventLuckyDrawUI);
ENGINE_COMPONENT(EventRelayQuestUI);
ENGINE_COMPONENT(EventRelayShopUI);
ENGINE_COMPONENT(LobbyEventUI);
ENGINE_COMPONENT(UseMultipleItemPopupUI);

void RegisterEventViews()
{
    engine::ComponentRegister::Add<EventTabList, EventTabSlotUI, LobbyEventUI>();
    engine::ComponentRegister::Add<EventCurrencyShopUI, EventRelayQuestUI, EventRelayShopUI, RelayShopSlotUI,
                                   RelayShopSlotUIList>();
    engine::ComponentRegister::Add<EventLuckyDrawDrawingSlot, EventLuckyDrawStepSlotUI, EventLuckyDrawStepSlotUIList,
                                   EventLuckyDrawUI, UseMultipleItemPopupUI>();
}

}
