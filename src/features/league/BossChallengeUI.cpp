#include "features/league/BossChallengeUIModel.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void BossChallengeUIModel::Read(const IUserHandler& player)
{
    commonCostState = player.User()->GetCommonCostState();
    userBossChallengeParticipation = player.User()->GetBossChallengeParticipation();
    userBossChallengeRanker = player.User()->GetBossChallengeRankerData();
    userBossChallengeRoundRecord = player.User()->GetBossChallengeRoundRecord();
}

}
