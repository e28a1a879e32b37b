/*
 * Makes the subscription screens and their widgets known to the engine's component register.
 */
#include "features/subscriptions/SubscriptionViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/subscriptions/SubscriptionResultSlotUI.h"
#include "features/subscriptions/SubscriptionSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(SubscriptionResultUI);
// The class body is in SubscriptionUI.cpp, so the type is introduced here before Add names it.
ENGINE_COMPONENT(SubscriptionUI);

void RegisterSubscriptionViews()
{
    engine::ComponentRegister::Add<SubscriptionUI, SubscriptionResultUI>();
    engine::ComponentRegister::Add<SubscriptionBuffSlotUI, SubscriptionOfferUI, SubscriptionResultSlotUI,
                                   SubscriptionSlotUI>();
}

}
