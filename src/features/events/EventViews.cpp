/*
 * Adds the views and widgets of the events to the engine's component register, one call for each
 * group of related screens. The widgets come from the headers above; the views are named by the
 * macros below instead, since a view such as PinBallPopupUI is defined wholly within its own
 * source file. RegisterEventViews then lists both kinds together.
 */
#include "features/events/EventViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/events/billiards/PinBallFloor.h"
#include "features/events/billiards/PinBallHole.h"
#include "features/events/billiards/PinBallLauncher.h"
#include "features/events/billiards/PinBallMonMng.h"
#include "features/events/hub/EventTabSlotUI.h"
#include "features/events/luckydraw/EventLuckyDrawDrawingSlot.h"
#include "features/events/luckydraw/EventLuckyDrawStepSlotUI.h"
#include "features/events/quests/DailyQuestDetailSlotUI.h"
#include "features/events/quests/EventDailyQuestDayTabUI.h"
#include "features/events/quests/EventDailyQuestSlotUIListCategory.h"
#include "features/events/shops/RelayShopSlotUI.h"
#include "features/events/stages/EventStageSlotUI.h"

namespace Tarnwick::UI {

// PinBallPopupUI is defined in Tarnwick::UI, so it has to be named inside that namespace; outside
// it the same name would stand for another type.
ENGINE_COMPONENT(DailyQuestDetailUI);
ENGINE_COMPONENT(EventCurrencyShopUI);
ENGINE_COMPONENT(EventDailyQuestUI);
ENGINE_COMPONENT(EventLuckyDrawUI);
ENGINE_COMPONENT(EventRelayQuestUI);
ENGINE_COMPONENT(EventRelayShopUI);
ENGINE_COMPONENT(EventStageInfoUI);
ENGINE_COMPONENT(EventStageUI);
ENGINE_COMPONENT(LobbyEventUI);
ENGINE_COMPONENT(PinBallPopupUI);
ENGINE_COMPONENT(UseMultipleItemPopupUI);

void RegisterEventViews()
{
    engine::ComponentRegister::Add<EventTabList, EventTabSlotUI, LobbyEventUI>();
    engine::ComponentRegister::Add<EventCurrencyShopUI, EventRelayQuestUI, EventRelayShopUI, RelayShopSlotUI,
                                   RelayShopSlotUIList>();
    engine::ComponentRegister::Add<EventLuckyDrawDrawingSlot, EventLuckyDrawStepSlotUI, EventLuckyDrawStepSlotUIList,
                                   EventLuckyDrawUI, UseMultipleItemPopupUI>();
    engine::ComponentRegister::Add<DailyQuestDetailSlotUI, DailyQuestDetailSlotUIList, DailyQuestDetailUI,
                                   EventDailyQuestDayTabList, EventDailyQuestDayTabUI,
                                   EventDailyQuestSlotUIListCategory, EventDailyQuestUI>();
    engine::ComponentRegister::Add<EventStageInfoUI, EventStageSlotUI, EventStageSlotUIList, EventStageUI>();
    // PinBallFloor, PinBallHole, PinBallMon and PinBallMonMng live in the global namespace,
    // PinBallLauncher and PinBallPopupUI in Tarnwick::UI; lookup from here reaches both without a
    // prefix.
    engine::ComponentRegister::Add<PinBall_Ball, PinBallFloor, PinBallHole, PinBallLauncher, PinBallMon, PinBallMonMng,
                                   PinBallPopupUI>();
}

}
