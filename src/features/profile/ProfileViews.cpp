#include "features/profile/ProfileViews.h"

#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

void RegisterProfileViews()
{
    engine::ComponentRegister::Add<>();
}

}
