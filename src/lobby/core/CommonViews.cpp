/*
 * Registers, in a single call, the component types that the common views use, among them a button,
 * the item slot, the loading screen and the toasts.
 */
#include "lobby/core/CommonViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/core/OxButton.h"
#include "lobby/core/SelectPopupUI.h"
#include "lobby/core/ToastEscapeUI.h"
#include "lobby/core/ToastUI.h"
#include "lobby/home/ItemSlotUI.h"
#include "lobby/home/LoadingUI.h"

namespace Tarnwick::UI {

void RegisterCommonViews()
{
    engine::ComponentRegister::Add<CorvexSDK::Legacy::UI::OxButton, ItemSlotUI, LoadingUI, SelectPopupUI, ToastEscapeUI,
                                   ToastUI>();
}

}
