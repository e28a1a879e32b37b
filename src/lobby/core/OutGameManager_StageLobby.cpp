/*
 * Builds the model of the lobby's stage screen and keeps it current while the screen is open. The
 * model mixes two kinds of data: states copied at building time, which the update methods must
 * replace, and bound functions that ask the user cache or local store at each call. The updates
 * write the new states into the open model first and then run its callback to redraw.
 */
#include "features/stage/StageInfos.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Loadout.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

using UI::LobbyStageUIModel;

OutGameManager::Model OutGameManager::Get_UIModel_LobbyStageUI()
{
    const auto figure = std::make_shared<UI::ActorProfileUIModel>(*this);
    figure->actorID = SelectedCharacter(User()).CharacterID;

    const auto model = std::make_shared<LobbyStageUIModel>(*this);
    // The exchange marks the result as used and returns the former mark, so only the first model
    // built after a battle gets it. A second build finds true and leaves LastDungeonResult unset.
    if (m_desc.DungeonResult != nullptr && !std::exchange(m_desc.DungeonResult->usedOnce, true))
        model->LastDungeonResult = m_desc.DungeonResult;
    model->ActorProfileUIModel = figure;
    model->LobbySideUIModel = Get_UIModel_LobbySideUI();
    model->NowDungeonState = UI::FocusedMainStage(UserHandler());
    model->StaminaState = User().GetStamina();
    model->openedDungeonUserDatas = User().GetMainDungeonStates();
    model->CheckerItemEnough = User().GetCheckerItemEnough();
    model->UnlockState = UI::LobbyUnlockState::Of(User());
    model->StageIdleState = User().GetUserStageIdleSimpleState();
    model->FocusGuideQuest = User().GetUserQuestState()->guideQuest;

    const std::shared_ptr<IUserCacheReader>& user = UserHandler().User();
    const std::shared_ptr<ILocalDB>& local = UserHandler().Local();
    // bind_front stores a copy of the shared pointer, so the user cache and local store live at
    // least as long as the model's functions.
    model->CheckAnyMainStageStarReward = std::bind_front(&IUserCacheReader::CheckAnyMainStageStarReward, user);
    model->CheckCanEnterEventDungeon = std::bind_front(&IUserCacheReader::CheckCanEnterEventDungeon, user);
    model->CheckAnyCharacterCanUpgrade = std::bind_front(&IUserCacheReader::CheckAnyCharacterCanUpgrade, user);
    model->CheckAnyCharacterCanUnlock = std::bind_front(&IUserCacheReader::CheckAnyCharacterCanUnlock, user);
    model->CheckStageIdleRapidCanAdsRemainCount =
        std::bind_front(&IUserCacheReader::CheckStageIdleRapidCanAdsRemainCount, user);
    model->CheckStageIdleRapidCanAdsCooltime =
        std::bind_front(&IUserCacheReader::CheckStageIdleRapidCanAdsCooltime, user);
    model->GetUnlockEventDungeon = std::bind_front(&ILocalDB::GetUnlockEventDungeon, local);
    model->GetEventDungeonShopResetPrevTime = std::bind_front(&ILocalDB::GetEventDungeonShopPrevResetTime, local);
    return model;
}

// Both states must be set before the stamina update, whose callback does the drawing for all of
// them.
void OutGameManager::UpdateLobbyStageState()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home))
        return;
    home->openedDungeonUserDatas = User().GetMainDungeonStates();
    home->StageIdleState = User().GetUserStageIdleSimpleState();
    UpdateLobbyStageStamina(); // draws the idle button too
}

void OutGameManager::UpdateLobbyStageStamina()
{
    std::shared_ptr<LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home))
        return;
    // Set before the callback runs, or the old stamina would be drawn.
    home->StaminaState = User().GetStamina();
    UI::CallIfSet(home->UpdateCallStamina);
}

}
