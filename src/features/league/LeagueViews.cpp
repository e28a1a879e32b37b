#include "features/league/LeagueViews.h"

#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(BossChallengeQuickRaidUI);
ENGINE_COMPONENT(BossChallengeSeasonAlertUI);
ENGINE_COMPONENT(BossChallengeTierPromotionUI);
ENGINE_COMPONENT(BossChallengeUI);

void RegisterLeagueViews()
{
    engine::ComponentRegister::Add<BossChallengeQuickRaidUI, BossChallengeSeasonAlertUI, BossChallengeTierPromotionUI,
                                   BossChallengeUI>();
}

}
