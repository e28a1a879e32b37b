#pragma once

#include "engine/Math.h"
#include "engine/Task.h"

#include <cstdint>
#include <memory>
#include <vector>

class Actor;
class MonsterActor;
class PlayerActor;
struct GameLogicDesc;
namespace engine {
class Transform;
}
namespace Tarnwick {
struct PureItemEquipData;
}

// A figure of the lobby.
struct ProfileDesc
{
    std::int32_t uid = 0;     // the lobby's own key for it
    std::int32_t actorID = 0; // of its table's row
    engine::Vector3 position;
    engine::Quaternion rotation;
    bool initLogicDesc = false; // a player wears the equipment of the run's description
};

// The battle's logic as the lobby drives it, to show heroes and bosses as live figures.
class IOutGameLogicHandler
{
public:
    virtual ~IOutGameLogicHandler() = default;

    virtual engine::Task<> Init_Out(const GameLogicDesc& desc) = 0;
    virtual void CustomUpdate_Out(float frameTime) = 0;
    virtual void CleanUp() = 0;

    // In place of the one with the same UID. Null, with a log line, when there is no such row or template.
    virtual PlayerActor* SpawnProfilePlayer(const ProfileDesc& desc) = 0;
    virtual MonsterActor* SpawnProfileMonster(const ProfileDesc& desc) = 0;
    // It leaves with the next step.
    virtual void DeleteProfilePlayer(std::int32_t uid) = 0;
    virtual void DeleteProfileMonster(std::int32_t uid) = 0;

    // As long as anybody keeps the result.
    virtual std::shared_ptr<const void> KeepMainLightOff() = 0;

    virtual void PlaceToCaptureCamera(Actor& actor, engine::Transform* cameraTransform) = 0;
    // That of the first player, which must be there.
    virtual engine::Transform* GetCaptureCamera() = 0;

    // The player's own figures wear it from now on, too.
    virtual void SetPlayerEquipWeaponState(PlayerActor& player,
                                           const std::vector<Tarnwick::PureItemEquipData>& equipItems,
                                           bool playAction) = 0;
    // For the figure of somebody else.
    virtual void SetOtherEquipWeaponState(PlayerActor& player,
                                          const std::vector<Tarnwick::PureItemEquipData>& equipItems,
                                          bool playAction) = 0;
    virtual void SetPlayerLobbyAppearState(PlayerActor& player, bool useTransition) = 0;
    virtual void SetPlayerLobbyIdleState(PlayerActor& player) = 0;
    virtual void SetPlayerLobbyPlayerIdleState(PlayerActor& player) = 0;
    virtual void SetMonsterBossChallengeIdleState(MonsterActor& monster) = 0;
    virtual void SetMonsterBossChallengeAppearState(MonsterActor& monster) = 0;

    // By degrees.
    virtual void RotatePanPlayer(Actor& actor, float delta) = 0;
    virtual void RotateTiltPlayer(Actor& actor, float delta) = 0;
    // The time goes from 0 to 1.
    virtual void RotateLerpPlayer(Actor& actor, engine::Quaternion origin, engine::Quaternion dest, float time) = 0;
};
