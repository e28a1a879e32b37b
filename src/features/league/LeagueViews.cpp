/*
 * Adds the league's views to the engine's component register in a single call. The slot classes
 * come from their headers, while the screens are only named here by macro, because classes such as
 * the two news popups are defined inside source files.
 */
#include "features/league/LeagueViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/league/ranking/BossChallengeRankingSlotUI.h"
#include "features/league/ranking/BossChallengeTopRankingSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(BossChallengeQuickRaidUI);
ENGINE_COMPONENT(BossChallengeRankingUI);
ENGINE_COMPONENT(BossChallengeRoundRewardPreviewUI);
ENGINE_COMPONENT(BossChallengeSeasonAlertUI);
ENGINE_COMPONENT(BossChallengeSeasonRewardPreviewUI);
ENGINE_COMPONENT(BossChallengeShopUI);
ENGINE_COMPONENT(BossChallengeTierPromotionUI);
ENGINE_COMPONENT(BossChallengeUI);
ENGINE_COMPONENT(RankingUserInfoUI);

// A new view of the league has to be added to this list, and also to the macros above if it has no
// header.
void RegisterLeagueViews()
{
    engine::ComponentRegister::Add<BossChallengeQuickRaidUI, BossChallengeRankingSlotUI, BossChallengeRankingSlotUIList,
                                   BossChallengeRankingUI, BossChallengeRoundRewardPreviewUI,
                                   BossChallengeSeasonAlertUI, BossChallengeSeasonRewardPreviewUI, BossChallengeShopUI,
                                   BossChallengeTierPromotionUI, BossChallengeTopRankingSlotUI, BossChallengeUI,
                                   RankingUserInfoUI>();
}

}
