/*
 * Ties the operations in the panel's model to the FigureLobby methods that carry them out, by way
 * of the manager's Bind. They are set once the model is built, while the actor ID, the equipment
 * flag and OnShortTouch keep their defaults until the holding screen fills them in.
 */
#include "lobby/home/figure/ActorProfileUIModel.h"

#include "lobby/core/IOutGameManager.h"
#include "lobby/home/figure/FigureLobby.h"

namespace Tarnwick::UI {

// An operation added to the struct needs an entry here too, or it stays an empty function that
// throws when called. SetCharacterEquipWeaponState is tied to the Player method, not to
// SetOtherEquipWeaponState.
ActorProfileUIModel::ActorProfileUIModel(IOutGameManager& manager)
    : PlaceToCaptureCamera(manager.Bind(&FigureLobby::PlaceToCaptureCamera)),
      SetCharacterEquipWeaponState(manager.Bind(&FigureLobby::SetPlayerEquipWeaponState)),
      SetCharacterLobbyAppearState(manager.Bind(&FigureLobby::SetCharacterLobbyAppearState)),
      SetCharacterLobbyIdleState(manager.Bind(&FigureLobby::SetCharacterLobbyIdleState)),
      SetCharacterLobbyCharacterIdleState(manager.Bind(&FigureLobby::SetCharacterLobbyCharacterIdleState)),
      SetMonsterBossChallengeIdleState(manager.Bind(&FigureLobby::SetMonsterBossChallengeIdleState)),
      SetMonsterBossChallengeAppearState(manager.Bind(&FigureLobby::SetMonsterBossChallengeAppearState)),
      RotatePanCharacter(manager.Bind(&FigureLobby::RotatePanCharacter)),
      RotateTiltCharacter(manager.Bind(&FigureLobby::RotateTiltCharacter)),
      RotateLerpCharacter(manager.Bind(&FigureLobby::RotateLerpCharacter)),
      SpawnPlayerActor(manager.Bind(&FigureLobby::SpawnPlayerActor)),
      SpawnMonsterActor(manager.Bind(&FigureLobby::SpawnMonsterActor)),
      DeletePlayerActor(manager.Bind(&FigureLobby::DeletePlayerActor)),
      DeleteMonsterActor(manager.Bind(&FigureLobby::DeleteMonsterActor))
{
}

}
