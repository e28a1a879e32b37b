#include "features/guild/GuildViews.h"

#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

void RegisterGuildViews()
{
    engine::ComponentRegister::Add<>();
}

}
