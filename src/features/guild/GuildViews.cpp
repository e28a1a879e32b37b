#include "features/guild/GuildViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/guild/GuildSummaryUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(LobbyGuildHistoryUISlot);
ENGINE_COMPONENT(LobbyGuildInfoPopupUI);
ENGINE_COMPONENT(LobbyGuildJoinListPopupUI);
ENGINE_COMPONENT(LobbyGuildJoinListUISlot);
ENGINE_COMPONENT(LobbyGuildJoinPopupUI);
ENGINE_COMPONENT(LobbyGuildMainStartUI);
ENGINE_COMPONENT(LobbyGuildMainUI);
ENGINE_COMPONENT(LobbyGuildMemberUISlot);
ENGINE_COMPONENT(LobbyGuildQuestUI);
ENGINE_COMPONENT(LobbyGuildRequestPopupUI);
ENGINE_COMPONENT(LobbyGuildRequestUISlot);

void RegisterGuildViews()
{
    engine::ComponentRegister::Add<GuildSummaryUI, LobbyGuildHistoryUISlot, LobbyGuildInfoPopupUI,
                                   LobbyGuildJoinListPopupUI, LobbyGuildJoinListUISlot, LobbyGuildJoinPopupUI,
                                   LobbyGuildMainStartUI, LobbyGuildMainUI, LobbyGuildMemberUISlot, LobbyGuildQuestUI,
                                   LobbyGuildRequestPopupUI, LobbyGuildRequestUISlot>();
}

}
