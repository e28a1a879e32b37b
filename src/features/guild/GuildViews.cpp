#include "features/guild/GuildViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/guild/GuildSummaryUI.h"
#include "features/guild/settings/GuildLeaderSettingBubbleUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(GuildBenefitPopupUI);
ENGINE_COMPONENT(GuildLevelUpUI);
ENGINE_COMPONENT(LobbyGuildDungeonUI);
ENGINE_COMPONENT(LobbyGuildEmblemUISlot);
ENGINE_COMPONENT(LobbyGuildGuideInfoPopupUI);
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
ENGINE_COMPONENT(LobbyGuildSettingEmblemPopupUI);
ENGINE_COMPONENT(LobbyGuildSettingLanguagePopupUI);
ENGINE_COMPONENT(LobbyGuildSettingNoticePopupUI);
ENGINE_COMPONENT(LobbyGuildSettingPopupUI);
ENGINE_COMPONENT(LobbyGuildSettingTitlePopupUI);
ENGINE_COMPONENT(LobbyGuildShopUI);

void RegisterGuildViews()
{
    engine::ComponentRegister::Add<GuildSummaryUI, LobbyGuildHistoryUISlot, LobbyGuildInfoPopupUI,
                                   LobbyGuildJoinListPopupUI, LobbyGuildJoinListUISlot, LobbyGuildJoinPopupUI,
                                   LobbyGuildMainStartUI, LobbyGuildMainUI, LobbyGuildMemberUISlot, LobbyGuildQuestUI,
                                   LobbyGuildRequestPopupUI, LobbyGuildRequestUISlot>();
    engine::ComponentRegister::Add<
        GuildBenefitPopupUI, GuildLeaderSettingBubbleUI, GuildLevelUpUI, LobbyGuildDungeonUI, LobbyGuildEmblemUISlot,
        LobbyGuildGuideInfoPopupUI, LobbyGuildHistoryUISlot, LobbyGuildInfoPopupUI, LobbyGuildJoinListPopupUI,
        LobbyGuildJoinListUISlot, LobbyGuildJoinPopupUI, LobbyGuildMainStartUI, LobbyGuildMainUI,
        LobbyGuildMemberUISlot, LobbyGuildQuestUI, LobbyGuildRequestPopupUI, LobbyGuildRequestUISlot,
        LobbyGuildSettingEmblemPopupUI, LobbyGuildSettingLanguagePopupUI, LobbyGuildSettingNoticePopupUI,
        LobbyGuildSettingPopupUI, LobbyGuildSettingTitlePopupUI, LobbyGuildShopUI>();
}

}
