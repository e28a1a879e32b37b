/*
 * Closes a result popup at the player's wish, unless it is locked, and then runs its follow-up
 * action.
 */
#include "lobby/rewards/ResultPopupModel.h"

#include <utility>

namespace Tarnwick::UI {

void ResultPopupModel::CloseByPlayer()
{
    if (IsCloseLocked)
        return;
    // Taken out before closing, so that a second call made during TryClose finds nothing left to
    // run.
    const std::function<void()> afterwards = std::exchange(CloseMethod, nullptr);
    TryClose();
    if (afterwards)
        afterwards();
}

}
