#include "lobby/core/OutGameManager.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "lobby/widgets/WidgetParts.h"
#include "master/NotBuilt.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::LobbyStageUIModel;

void OutGameManager::UpdateLobbyStageState()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home))
        return;
    UpdateLobbyStageStamina();
    home->StageIdleState = User().GetUserStageIdleSimpleState();
    UI::CallIfSet(home->UpdateCallIdleState);
}

void OutGameManager::UpdateLobbyStageStamina()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home))
        return;
    home->StaminaState = User().GetStamina();
    UI::CallIfSet(home->UpdateCallStamina);
}

void OutGameManager::UpdateLobbyStageUnlocks()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home))
        return;
    UI::LobbyUnlockState& state = home->UnlockState;
    state.unlockStageIdle = User().CheckContentsUnlock(EContentsType::StageIdle);
    state.unlockHardMode = User().CheckContentsUnlock(EContentsType::HardMode);
    state.unlockEventDungeon = User().CheckContentsUnlock(EContentsType::EventDungeon);
    state.unlockBossChallenge = User().CheckContentsUnlock(EContentsType::BossChallenge);
    NotBuilt("Home", "locks of the side menu");
    UI::CallIfSet(home->UpdateUnlockState);
}

}
