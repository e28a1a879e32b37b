/*
 * Gives the lobby's screens one set of operations on figures: spawn from a description, place
 * before a camera, equip, pose, turn and delete. The class declares no data, so callers keep the
 * actor for posing and the uid for deleting. ActorProfileUIModel binds most of these methods to
 * std::function members, so a changed signature has to fit there as well.
 */
#pragma once

#include "engine/Math.h"
#include "lobby/core/LobbyFeature.h"

#include <cstdint>
#include <memory>
#include <vector>

class Actor;
class MonsterActor;
class PlayerActor;
struct ProfileDesc;
namespace engine {
class Transform;
}

namespace Tarnwick {

struct PureItemEquipData;

// Heroes and monsters on the lobby's screens, as IOutGameLogicHandler describes them.
class FigureLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    void PlaceToCaptureCamera(Actor& actor, engine::Transform* camera);
    engine::Transform* GetCaptureCamera();
    void SetPlayerEquipWeaponState(PlayerActor& player, const std::vector<PureItemEquipData>& equipItems,
                                   bool playAction);
    void SetOtherEquipWeaponState(PlayerActor& player, const std::vector<PureItemEquipData>& equipItems,
                                  bool playAction);
    void SetCharacterLobbyAppearState(PlayerActor& player, bool useTransition);
    void SetCharacterLobbyIdleState(PlayerActor& player);
    void SetCharacterLobbyCharacterIdleState(PlayerActor& player);
    void SetMonsterBossChallengeIdleState(MonsterActor& monster);
    void SetMonsterBossChallengeAppearState(MonsterActor& monster);
    // The angle is in degrees, as the matching member of ActorProfileUIModel says.
    void RotatePanCharacter(Actor& actor, float delta);
    void RotateTiltCharacter(Actor& actor, float delta);
    // Both ends are given with each call, so a caller keeps from fixed throughout one swing.
    void RotateLerpCharacter(Actor& actor, engine::Quaternion from, engine::Quaternion to, float time);
    // The pointer is not for the caller to delete; DeletePlayerActor ends the figure by its uid.
    PlayerActor* SpawnPlayerActor(const ProfileDesc& desc);
    MonsterActor* SpawnMonsterActor(const ProfileDesc& desc);
    void DeletePlayerActor(std::int32_t uid);
    void DeleteMonsterActor(std::int32_t uid);
    // The light of the lobby's world, for as long as the screen keeps the result.
    std::shared_ptr<const void> KeepMainLightOff();
};

}
