/*
 * Enters the twelve view classes of this folder into the engine's component register, with one
 * call for each.
 */
#include "lobby/system/SystemViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/system/BlockUI.h"
#include "lobby/system/DelayVoidPopupUI.h"
#include "lobby/system/FullScreenBackUI.h"
#include "lobby/system/LoginAuthPopupUI.h"
#include "lobby/system/LoginIdPwPopupUI.h"
#include "lobby/system/MaintenancePopupUI.h"
#include "lobby/system/NetStateUI.h"
#include "lobby/system/PushNotiPopupUI.h"
#include "lobby/system/RejectPopupUI.h"
#include "lobby/system/ReviewTempUI.h"
#include "lobby/system/TempAdPopupUI.h"
#include "lobby/system/VoidBackgroundUI.h"

namespace Tarnwick::UI {

// Has to run before a template that names one of these views is instantiated. A new view needs
// both its include above and a line here; if the line is forgotten, the program still compiles.
// The calls follow the alphabet, like the includes, which makes a gap easy to spot.
void RegisterSystemViews()
{
    engine::ComponentRegister::Add<BlockUI>();
    engine::ComponentRegister::Add<DelayVoidPopupUI>();
    engine::ComponentRegister::Add<FullScreenBackUI>();
    engine::ComponentRegister::Add<LoginAuthPopupUI>();
    engine::ComponentRegister::Add<LoginIdPwPopupUI>();
    engine::ComponentRegister::Add<MaintenancePopupUI>();
    engine::ComponentRegister::Add<NetStateUI>();
    engine::ComponentRegister::Add<PushNotiPopupUI>();
    engine::ComponentRegister::Add<RejectPopupUI>();
    engine::ComponentRegister::Add<ReviewTempUI>();
    engine::ComponentRegister::Add<TempAdPopupUI>();
    engine::ComponentRegister::Add<VoidBackgroundUI>();
}

}
