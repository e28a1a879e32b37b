/*
 * Binds the home's requests to the lobby manager and carries changes in the player's state to the
 * view. Each handler first writes the new values into this model or the side menu's model, and
 * then calls the callbacks that redraw from them. The side menu's model may be absent, so the
 * handlers that use it check for it first.
 */
#include "lobby/home/stage/LobbyStageUIModel.h"

#include "features/heroes/arrival/ArrivalLobby.h"
#include "features/stage/entry/StageEntryLobby.h"
#include "features/stage/hard/HardModeLobby.h"
#include "features/stage/select/StageSelectLobby.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/home/side/LobbySideUIModel.h"
#include "screens/widgets/WidgetParts.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

LobbyStageUIModel::LobbyStageUIModel(IOutGameManager& manager)
    : TrySelect(manager.Bind(&StageSelectLobby::EnterSelectMainStage)),
      TryEnterMainStage(manager.Bind(&StageEntryLobby::EnterMainStage)),
      TryOpenLobbySideUI(manager.Bind(&IOutGameManager::OnLobbySideUI)),
      TryEnterSubUI(manager.Bind(&IOutGameManager::TryEnterSubUI)),
      RegisterContentsCellGuide(manager.Bind(&IOutGameManager::RegisterContentsGuidsCellData)),
      UnRegisterContentsCellGuide(manager.Bind(&IOutGameManager::UnRegisterContentsGuideCellData)),
      SwitchingLobbySideUI(manager.Bind(&IOutGameManager::SwitchingLobbySide)),
      OpenHardModeSelectUI(manager.Bind(&HardModeLobby::OpenHardModeSelectUI)),
      CheckSatisfyCondition(manager.Bind(&IOutGameManager::CheckSatisfyCondition)),
      CheckCharacterIntro(manager.Bind(&ArrivalLobby::CheckPopupIntroduce))
{
}

void LobbyStageUIModel::OnQuestsChanged(const IUserHandler& player)
{
    FocusGuideQuest = player.User()->GetUserQuestState()->guideQuest;
    // The side menu gets the new quest before RefereshUI redraws its buttons; in the other order
    // they would be drawn with the old one.
    CallIfSet(UpdateQuestState);
    CallIfSet(RefereshUI);
}

void LobbyStageUIModel::OnUnlocksChanged(const IUserHandler& player)
{
    UnlockState = LobbyUnlockState::Of(*player.User());
    // Without a side menu the home's own unlocks are still updated and announced.
    if (LobbySideUIModel != nullptr)
        LobbySideUIModel->ReadUnlocks(*player.User());
    CallIfSet(UpdateUnlockState);
}

void LobbyStageUIModel::OnOffersChanged(const IUserHandler& player)
{
    // Offers touch nothing but the side menu's model here, so without it there is nothing to
    // redraw.
    if (LobbySideUIModel == nullptr)
        return;
    LobbySideUIModel->ReadUnlocks(*player.User()); // the reward of the first purchase is one of them
    LobbySideUIModel->ReadOffers(*player.User());
    CallIfSet(LobbySideUIModel->RefreshButtonUI);
}

}
