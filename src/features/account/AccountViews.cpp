#include "features/account/AccountViews.h"

#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

void RegisterAccountViews()
{
    engine::ComponentRegister::Add<>();
}

}
