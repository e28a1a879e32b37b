/*
 * Adds the account feature's scene component, CommunityButtons, to the engine's register.
 */
#include "features/account/AccountViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/account/CommunityButtons.h"

namespace Tarnwick::UI {

void RegisterAccountViews()
{
    engine::ComponentRegister::Add<CommunityButtons>();
}

}
