#pragma once

#include "engine/Math.h"
#include "screens/core/IUIModelBase.h"

#include <cstdint>
#include <functional>
#include <vector>

class Actor;
class MonsterActor;
class PlayerActor;
struct ProfileDesc;
namespace engine {
class Transform;
}
namespace Tarnwick {
class IOutGameManager;
struct PureItemEquipData;
}

namespace Tarnwick::UI {

// Whom an ActorProfileUI shows, and the controller's operations on that figure.
struct ActorProfileUIModel : IUIModelBase
{
    explicit ActorProfileUIModel(IOutGameManager& manager);

    // Set by the screen that holds the panel
    std::int32_t actorID = 0;           // of a PlayerActorTable or a MonsterActorTable row
    bool initGameLogicDesc = false;     // a hero wears the player's equipment
    std::function<void()> OnShortTouch; // may be empty

    std::function<void(Actor&, engine::Transform*)> PlaceToCaptureCamera;
    std::function<void(PlayerActor&, const std::vector<PureItemEquipData>&, bool playAction)>
        SetCharacterEquipWeaponState;
    std::function<void(PlayerActor&, bool useTransition)> SetCharacterLobbyAppearState;
    std::function<void(PlayerActor&)> SetCharacterLobbyIdleState;
    std::function<void(PlayerActor&)> SetCharacterLobbyCharacterIdleState;
    std::function<void(MonsterActor&)> SetMonsterBossChallengeIdleState;
    std::function<void(MonsterActor&)> SetMonsterBossChallengeAppearState;
    std::function<void(Actor&, float degrees)> RotatePanCharacter;
    std::function<void(Actor&, float degrees)> RotateTiltCharacter;
    std::function<void(Actor&, engine::Quaternion from, engine::Quaternion to, float share)> RotateLerpCharacter;
    std::function<PlayerActor*(const ProfileDesc&)> SpawnPlayerActor;
    std::function<MonsterActor*(const ProfileDesc&)> SpawnMonsterActor;
    std::function<void(std::int32_t uid)> DeletePlayerActor;
    std::function<void(std::int32_t uid)> DeleteMonsterActor;
};

}
