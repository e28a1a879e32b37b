#include "lobby/home/HomeViews.h"

#include "engine/scene/ComponentRegister.h"
#include "lobby/home/LoadingUI.h"

namespace Tarnwick::UI {

void RegisterHomeViews()
{
    engine::ComponentRegister::Add<LoadingUI>();
}

}
