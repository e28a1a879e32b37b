#include "lobby/core/CoreViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/core/OxButton.h"
#include "lobby/core/SelectPopupUI.h"
#include "lobby/core/ToastEscapeUI.h"
#include "lobby/core/ToastUI.h"

namespace Tarnwick::UI {

void RegisterCoreViews()
{
    engine::ComponentRegister::Add<CorvexSDK::Legacy::UI::OxButton>();
    engine::ComponentRegister::Add<SelectPopupUI>();
    engine::ComponentRegister::Add<ToastEscapeUI>();
    engine::ComponentRegister::Add<ToastUI>();
}

}
