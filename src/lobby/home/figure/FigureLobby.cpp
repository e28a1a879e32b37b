/*
 * Passes requests about figures on to the game logic behind Lobby(). Each method is one call with
 * its arguments unchanged and keeps nothing, so a change in behaviour belongs in the game logic.
 * Several names differ between the two sides, so follow the call and not the name.
 */
#include "lobby/home/figure/FigureLobby.h"

#include "battle/flow/hub/IOutGameLogicHandler.h"
#include "lobby/core/OutGameManager.h"

namespace Tarnwick {

void FigureLobby::PlaceToCaptureCamera(Actor& actor, engine::Transform* camera)
{
    Lobby().GameLogic().PlaceToCaptureCamera(actor, camera);
}

engine::Transform* FigureLobby::GetCaptureCamera()
{
    return Lobby().GameLogic().GetCaptureCamera();
}

void FigureLobby::SetPlayerEquipWeaponState(PlayerActor& player, const std::vector<PureItemEquipData>& equipItems,
                                            bool playAction)
{
    Lobby().GameLogic().SetPlayerEquipWeaponState(player, equipItems, playAction);
}

void FigureLobby::SetOtherEquipWeaponState(PlayerActor& player, const std::vector<PureItemEquipData>& equipItems,
                                           bool playAction)
{
    Lobby().GameLogic().SetOtherEquipWeaponState(player, equipItems, playAction);
}

void FigureLobby::SetCharacterLobbyAppearState(PlayerActor& player, bool useTransition)
{
    Lobby().GameLogic().SetPlayerLobbyAppearState(player, useTransition);
}

void FigureLobby::SetCharacterLobbyIdleState(PlayerActor& player)
{
    Lobby().GameLogic().SetPlayerLobbyIdleState(player);
}

// One word apart from SetCharacterLobbyIdleState, but it reaches a different call of the game
// logic.
void FigureLobby::SetCharacterLobbyCharacterIdleState(PlayerActor& player)
{
    Lobby().GameLogic().SetPlayerLobbyPlayerIdleState(player);
}

void FigureLobby::SetMonsterBossChallengeIdleState(MonsterActor& monster)
{
    Lobby().GameLogic().SetMonsterBossChallengeIdleState(monster);
}

void FigureLobby::SetMonsterBossChallengeAppearState(MonsterActor& monster)
{
    Lobby().GameLogic().SetMonsterBossChallengeAppearState(monster);
}

// Takes any Actor, so monsters turn through it too, although the call beneath is named for a
// player.
void FigureLobby::RotatePanCharacter(Actor& actor, float delta)
{
    Lobby().GameLogic().RotatePanPlayer(actor, delta);
}

void FigureLobby::RotateTiltCharacter(Actor& actor, float delta)
{
    Lobby().GameLogic().RotateTiltPlayer(actor, delta);
}

// Here time is a share of the way and not seconds: ActorProfileUI passes its curve's value, and 1
// to finish.
void FigureLobby::RotateLerpCharacter(Actor& actor, engine::Quaternion from, engine::Quaternion to, float time)
{
    Lobby().GameLogic().RotateLerpPlayer(actor, from, to, time);
}

// ActorProfileUI tests the result for null before it places the figure, so keep null as the sign
// of a failed spawn.
PlayerActor* FigureLobby::SpawnPlayerActor(const ProfileDesc& desc)
{
    return Lobby().GameLogic().SpawnProfilePlayer(desc);
}

MonsterActor* FigureLobby::SpawnMonsterActor(const ProfileDesc& desc)
{
    return Lobby().GameLogic().SpawnProfileMonster(desc);
}

// Expects the uid that ProfileDesc carried at the spawn, not the actorID of the table row.
void FigureLobby::DeletePlayerActor(std::int32_t uid)
{
    Lobby().GameLogic().DeleteProfilePlayer(uid);
}

void FigureLobby::DeleteMonsterActor(std::int32_t uid)
{
    Lobby().GameLogic().DeleteProfileMonster(uid);
}

// The result can be held and copied but not read; what it keeps alive lasts until the last copy is
// gone.
std::shared_ptr<const void> FigureLobby::KeepMainLightOff()
{
    return Lobby().GameLogic().KeepMainLightOff();
}

}
