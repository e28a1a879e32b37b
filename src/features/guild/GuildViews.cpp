#include "features/guild/GuildViews.h"

#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(LobbyGuildQuestUI);

void RegisterGuildViews()
{
    engine::ComponentRegister::Add<LobbyGuildQuestUI>();
}

}
