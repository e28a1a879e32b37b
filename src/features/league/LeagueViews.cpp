#include "features/league/LeagueViews.h"

#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

void RegisterLeagueViews()
{
    engine::ComponentRegister::Add<>();
}

}
