#include "battle/flow/hub/IOutGameLogicHandler.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/figure/ActorProfileUIModel.h"

namespace Tarnwick {

std::shared_ptr<UI::ActorProfileUIModel> OutGameManager::Get_UIModel_ActorProfileUI()
{
    return std::make_shared<UI::ActorProfileUIModel>(*this);
}

void OutGameManager::PlaceToCaptureCamera(Actor& actor, engine::Transform* camera)
{
    m_gameLogicHandler->PlaceToCaptureCamera(actor, camera);
}

engine::Transform* OutGameManager::GetCaptureCamera()
{
    return m_gameLogicHandler->GetCaptureCamera();
}

void OutGameManager::SetPlayerEquipWeaponState(PlayerActor& player, const std::vector<PureItemEquipData>& equipItems,
                                               bool playAction)
{
    m_gameLogicHandler->SetPlayerEquipWeaponState(player, equipItems, playAction);
}

void OutGameManager::SetCharacterLobbyAppearState(PlayerActor& player, bool useTransition)
{
    m_gameLogicHandler->SetPlayerLobbyAppearState(player, useTransition);
}

void OutGameManager::SetCharacterLobbyIdleState(PlayerActor& player)
{
    m_gameLogicHandler->SetPlayerLobbyIdleState(player);
}

void OutGameManager::SetCharacterLobbyCharacterIdleState(PlayerActor& player)
{
    m_gameLogicHandler->SetPlayerLobbyPlayerIdleState(player);
}

void OutGameManager::SetMonsterBossChallengeIdleState(MonsterActor& monster)
{
    m_gameLogicHandler->SetMonsterBossChallengeIdleState(monster);
}

void OutGameManager::SetMonsterBossChallengeAppearState(MonsterActor& monster)
{
    m_gameLogicHandler->SetMonsterBossChallengeAppearState(monster);
}

void OutGameManager::RotatePanCharacter(Actor& actor, float delta)
{
    m_gameLogicHandler->RotatePanPlayer(actor, delta);
}

void OutGameManager::RotateTiltCharacter(Actor& actor, float delta)
{
    m_gameLogicHandler->RotateTiltPlayer(actor, delta);
}

void OutGameManager::RotateLerpCharacter(Actor& actor, engine::Quaternion from, engine::Quaternion to, float time)
{
    m_gameLogicHandler->RotateLerpPlayer(actor, from, to, time);
}

PlayerActor* OutGameManager::SpawnPlayerActor(const ProfileDesc& desc)
{
    return m_gameLogicHandler->SpawnProfilePlayer(desc);
}

MonsterActor* OutGameManager::SpawnMonsterActor(const ProfileDesc& desc)
{
    return m_gameLogicHandler->SpawnProfileMonster(desc);
}

void OutGameManager::DeletePlayerActor(std::int32_t uid)
{
    m_gameLogicHandler->DeleteProfilePlayer(uid);
}

void OutGameManager::DeleteMonsterActor(std::int32_t uid)
{
    m_gameLogicHandler->DeleteProfileMonster(uid);
}

}
