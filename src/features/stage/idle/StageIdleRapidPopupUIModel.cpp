/*
 * Adds the quick idle's use counts and the item check, which the popup needs for its limits and
 * cost.
 */
#include "features/stage/idle/StageIdleRapidPopupUIModel.h"

#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void StageIdleRapidPopupUIModel::Read(const IUserHandler& player)
{
    IdleModelBase::Read(player);
    idleRapidState = player.User()->GetUserStageIdleRapidState();
    checkerItemEnough = player.User()->GetCheckerItemEnough();
}

}
