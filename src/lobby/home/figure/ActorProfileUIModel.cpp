#include "lobby/home/figure/ActorProfileUIModel.h"

#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

ActorProfileUIModel::ActorProfileUIModel(IOutGameManager& manager)
    : PlaceToCaptureCamera(manager.Bind(&IOutGameManager::PlaceToCaptureCamera)),
      SetCharacterEquipWeaponState(manager.Bind(&IOutGameManager::SetPlayerEquipWeaponState)),
      SetCharacterLobbyAppearState(manager.Bind(&IOutGameManager::SetCharacterLobbyAppearState)),
      SetCharacterLobbyIdleState(manager.Bind(&IOutGameManager::SetCharacterLobbyIdleState)),
      SetCharacterLobbyCharacterIdleState(manager.Bind(&IOutGameManager::SetCharacterLobbyCharacterIdleState)),
      SetMonsterBossChallengeIdleState(manager.Bind(&IOutGameManager::SetMonsterBossChallengeIdleState)),
      SetMonsterBossChallengeAppearState(manager.Bind(&IOutGameManager::SetMonsterBossChallengeAppearState)),
      RotatePanCharacter(manager.Bind(&IOutGameManager::RotatePanCharacter)),
      RotateTiltCharacter(manager.Bind(&IOutGameManager::RotateTiltCharacter)),
      RotateLerpCharacter(manager.Bind(&IOutGameManager::RotateLerpCharacter)),
      SpawnPlayerActor(manager.Bind(&IOutGameManager::SpawnPlayerActor)),
      SpawnMonsterActor(manager.Bind(&IOutGameManager::SpawnMonsterActor)),
      DeletePlayerActor(manager.Bind(&IOutGameManager::DeletePlayerActor)),
      DeleteMonsterActor(manager.Bind(&IOutGameManager::DeleteMonsterActor))
{
}

}
