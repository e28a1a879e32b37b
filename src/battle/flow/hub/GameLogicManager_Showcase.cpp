/*
 * Puts players and monsters on show outside a battle, each kept under a uid, and steers them
 * through AI states, blackboard values and rotations. Spawning under a used uid first marks the
 * old figure for deletion; StepPlayers and StepMonsters take marked actors out later. The state
 * setters share ChangeState, and values that go with a state are written to the blackboard before
 * the state is set.
 */
#include "battle/action/ActionPlayer.h"
#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/scene/Transform.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/PlayerActorTable.h"

namespace {

// PlaceToCaptureCamera writes under this key and GetCaptureCamera reads it, so both must use the
// same one.
constexpr std::string_view ProfilePosition = "ProfilePosition";

template <class Row>
const Row* FindProfileRow(std::int32_t actorID)
{
    const Row* row = Row::Find(actorID);
    if (row == nullptr)
        engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", actorID));
    return row;
}

template <class T>
void Delete(std::map<std::int32_t, engine::Ref<T>>& profiles, std::int32_t uid)
{
    // Taking the entry out frees the uid at once, while the actor itself lives until a step
    // removes it. An unknown uid, or an entry whose actor is already gone, is passed over.
    if (const auto entry = profiles.extract(uid); entry && entry.mapped())
        entry.mapped()->SetDelete(true);
}

void ChangeState(Actor& actor, std::initializer_list<EAIState> released, EAIState state)
{
    // Only the states that the caller lists are released, so a new state that should give way to
    // the others has to be added to their lists.
    for (const EAIState former : released)
        actor.AI().ReleaseAIState(former);
    actor.AI().SetAIState(state);
}

void Turn(Actor& actor, float degrees, engine::Vector3 ownAxis)
{
    engine::Transform& pose = actor.GetTransform();
    // The turn is multiplied on the right, so it goes round the actor's own axis as it now points,
    // not round the world's.
    pose.SetRotation(pose.Rotation() * engine::Quaternion::AngleAxis(degrees, ownAxis));
}

}

PlayerActor* GameLogicManager::SpawnProfilePlayer(const ProfileDesc& desc)
{
    const auto* row = FindProfileRow<PlayerActorTable>(desc.actorID);
    if (row == nullptr)
        return nullptr;
    // Comes after the row check, so an unknown actorID leaves the old figure standing. If the
    // spawn below fails, however, the uid is left without a figure.
    DeleteProfilePlayer(desc.uid);
    PlayerActor* player = SpawnPlayer(*row, desc.position, desc.rotation);
    if (player == nullptr)
        return nullptr;
    m_profilePlayers[desc.uid] = player;
    player->Init(*row, EGameLogicMode::OutGame, "LobbyPlayerAI", {});
    if (desc.initLogicDesc)
        player->InitOutGameInfo(LogicDesc());
    return player;
}

MonsterActor* GameLogicManager::SpawnProfileMonster(const ProfileDesc& desc)
{
    const auto* row = FindProfileRow<MonsterActorTable>(desc.actorID);
    if (row == nullptr)
        return nullptr;
    DeleteProfileMonster(desc.uid);
    MonsterActor* monster = SpawnMonster(*row, desc.position, desc.rotation);
    if (monster == nullptr)
        return nullptr;
    m_profileMonsters[desc.uid] = monster;
    // StepMonsters walks this list: being in it gets the monster updated and, once marked for
    // deletion, cleaned up.
    ActiveMonsterList.push_back(monster);
    monster->Init(*row, EGameLogicMode::OutGame, "LobbyMonsterAI", {});
    return monster;
}

void GameLogicManager::DeleteProfilePlayer(std::int32_t uid)
{
    Delete(m_profilePlayers, uid);
}

void GameLogicManager::DeleteProfileMonster(std::int32_t uid)
{
    Delete(m_profileMonsters, uid);
}

void GameLogicManager::PlaceToCaptureCamera(Actor& actor, engine::Transform* cameraTransform)
{
    actor.AI().SetBlackboard(ProfilePosition, engine::Ref(cameraTransform));
}

engine::Transform* GameLogicManager::GetCaptureCamera()
{
    // The type asked for must be the engine::Ref that PlaceToCaptureCamera stored. Only a
    // transform placed on the actor that Player() answers is found here.
    return Player().AI().GetBlackboard<engine::Ref<engine::Transform>>(ProfilePosition).Get();
}

void GameLogicManager::SetPlayerEquipWeaponState(PlayerActor& player,
                                                 const std::vector<Tarnwick::PureItemEquipData>& equipItems,
                                                 bool playAction)
{
    // Kept in the description as well, which SpawnProfilePlayer hands to later figures that ask
    // for it.
    LogicDesc().equipItems = equipItems;
    SetOtherEquipWeaponState(player, equipItems, playAction);
}

void GameLogicManager::SetOtherEquipWeaponState(PlayerActor& player,
                                                const std::vector<Tarnwick::PureItemEquipData>& equipItems,
                                                bool playAction)
{
    player.InitEquipItemData(equipItems);
    // The equipment is changed either way; without the action the figure stays in its present
    // state.
    if (!playAction)
        return;
    player.ActionPlayer().Rebind();
    player.AI().SetBlackboard("IsOverEquip", true);
    ChangeState(player, {EAIState::LobbyAppear}, EAIState::EquipWeapon);
}

void GameLogicManager::SetPlayerLobbyAppearState(PlayerActor& player, bool useTransition)
{
    player.AI().SetBlackboard("UseTransition", useTransition);
    // The three lobby states of a player exclude one another, so each setter releases the other
    // two.
    ChangeState(player, {EAIState::LobbyIdle, EAIState::LobbyPlayerIdle}, EAIState::LobbyAppear);
}

void GameLogicManager::SetPlayerLobbyIdleState(PlayerActor& player)
{
    ChangeState(player, {EAIState::LobbyAppear, EAIState::LobbyPlayerIdle}, EAIState::LobbyIdle);
}

void GameLogicManager::SetPlayerLobbyPlayerIdleState(PlayerActor& player)
{
    ChangeState(player, {EAIState::LobbyAppear, EAIState::LobbyIdle}, EAIState::LobbyPlayerIdle);
}

void GameLogicManager::SetMonsterBossChallengeIdleState(MonsterActor& monster)
{
    // Monsters switch between LobbyIdle and LobbyAppear only, so there is a single state to
    // release.
    ChangeState(monster, {EAIState::LobbyAppear}, EAIState::LobbyIdle);
}

void GameLogicManager::SetMonsterBossChallengeAppearState(MonsterActor& monster)
{
    ChangeState(monster, {EAIState::LobbyIdle}, EAIState::LobbyAppear);
}

void GameLogicManager::RotatePanPlayer(Actor& actor, float delta)
{
    // The sign is turned round, so a positive delta pans by a negative angle. After a tilt the up
    // axis is the tilted one.
    Turn(actor, -delta, engine::Vector3::Up());
}

void GameLogicManager::RotateTiltPlayer(Actor& actor, float delta)
{
    Turn(actor, delta, engine::Vector3::Forward());
}

void GameLogicManager::RotateLerpPlayer(Actor& actor, engine::Quaternion origin, engine::Quaternion dest, float time)
{
    // A quaternion and its negative are the same rotation. With dest equal to -origin the dot
    // product is -1 and the flip keeps the mix at origin; unflipped, it would be all zero at time
    // 0.5 and have no direction.
    const float sign = engine::Dot(origin, dest) < 0 ? -1 : 1; // the shorter way round
    const auto mix = [&](float from, float to) { return engine::Lerp(from, to * sign, time); };
    const engine::Quaternion mixed{mix(origin.x, dest.x), mix(origin.y, dest.y), mix(origin.z, dest.z),
                                   mix(origin.w, dest.w)};
    // Mixing by component shortens the quaternion: halfway between rotations 90 degrees apart its
    // length is about 0.92. A rotation needs length 1.
    actor.GetTransform().SetRotation(mixed.Normalized());
}

void GameLogicManager::BindOpenTooltipPopupEvent(std::function<void(const Tarnwick::UI::TooltipPopupOrder&)> callback)
{
    // Only one callback is held: a new one replaces the last, and an empty one makes
    // OnOpenTooltipPopup drop its orders.
    m_openTooltipPopup = std::move(callback);
}

void GameLogicManager::OnOpenTooltipPopup(const Tarnwick::UI::TooltipPopupOrder& order) const
{
    if (m_openTooltipPopup)
        m_openTooltipPopup(order);
}
