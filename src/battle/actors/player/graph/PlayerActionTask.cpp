#include "battle/actors/player/graph/PlayerActionTask.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/text/Format.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "kit/util/ActorHelper.h"
#include "resources/ResourceHandler.h"

namespace GraphTasks::Player {

using EInput = PlayerAI::EEnableInputType;

std::string Summary(std::string_view text)
{
    return engine::Format("<color=#00FFFF>{0}</color>", text);
}

ENGINE_DESCRIBE(PlayerActionTask, "GraphTasks.Player.PlayerActionTask")
{
    record.Base<CorvexSDK::Legacy::Game::BT::ActorActionTask>();
}

void PlayerActionTask::OnInit()
{
    ActorActionTask::OnInit();
    m_actor = &Agent<PlayerActor>();
    m_ai = &m_actor->PlayerAI();
}

bool PlayerActionTask::Succeed()
{
    EndAction(true);
    return true;
}

bool PlayerActionTask::Fail()
{
    EndAction(false);
    return true;
}

bool PlayerActionTask::CountDown(float& timer, float speed) const
{
    timer -= DeltaTime() * speed;
    return timer <= 0;
}

bool PlayerActionTask::Is(EAIState state) const
{
    return m_ai->CheckAIState(state);
}

void PlayerActionTask::Release(std::initializer_list<EAIState> states) const
{
    for (const EAIState state : states)
        m_ai->ReleaseAIState(state);
}

void PlayerActionTask::BeginTask(std::string_view name) const
{
    m_ai->SetAITask(name);
    m_ai->ClearAICache();
}

void PlayerActionTask::DropSkill() const
{
    m_ai->ReleaseSkill(true);
    Release({EAIState::ManualSkill, EAIState::AutoSkill, EAIState::SkillCombo});
}

void PlayerActionTask::DropSkillUnlessDue() const
{
    if (m_actor->IsDead() || !YieldsToSkill())
        DropSkill();
}

bool PlayerActionTask::HasPadInput() const
{
    return m_ai->HasInputDirection();
}

bool PlayerActionTask::YieldsToMove() const
{
    return m_ai->CheckEnableInput(EInput::Move) && Is(EAIState::MoveInput);
}

bool PlayerActionTask::YieldsToSkill() const
{
    return m_ai->CheckEnableInput(EInput::Skill) && WantsSkill();
}

bool PlayerActionTask::AllowsAttack() const
{
    return m_ai->CheckEnableInput(EInput::Attack);
}

bool PlayerActionTask::HasTargetForAttack(std::int32_t comboIndex) const
{
    if (m_actor->FindTarget(PlayerAI::GetAttackInfo(comboIndex)) != nullptr)
        return true;
    m_actor->SetTarget(nullptr);
    return false;
}

void PlayerActionTask::Retarget(const PlayerSkillInfo* skill) const
{
    m_actor->SetTarget(m_actor->FindTarget(skill));
}

std::string PlayerActionTask::WeaponAction(std::string_view key) const
{
    const ItemEquipTable* weapon = m_actor->EquipWeaponData();
    if (weapon != nullptr && !weapon->actionName.empty()) {
        const std::string& own = ActorHelper::MakeActionID(weapon->actionName, key);
        if (GameLogicHandler::Resource().Json().FindArtActionData(own) != nullptr)
            return own;
    }
    return CommonAction(key);
}

float PlayerActionTask::PlayOnce(std::string_view ID, float transition) const
{
    return m_actor->ActionPlayer().PlayAction(ID, transition, 1, 0, false, nullptr);
}

float PlayerActionTask::PlayLoop(std::string_view ID, float transition) const
{
    return m_actor->ActionPlayer().PlayAction(ID, transition, 1, 0, true, nullptr);
}

void PlayerActionTask::KeepLooping(std::string_view ID, float transition, float speed) const
{
    if (!m_actor->ActionPlayer().IsPlaying(ID))
        m_actor->ActionPlayer().PlayAction(ID, transition, speed, 0, true, nullptr);
}

void PlayerActionTask::PlayMoveAnimation(std::string_view ID) const
{
    const float rate = m_actor->Status().GetValueFloat(Tarnwick::EActorStatusType::MoveActionSpeed);
    KeepLooping(ID, UsualTransition, m_actor->Data().baseMoveActionSpeed * rate);
}

const std::string& PlayerActionTask::OwnAction(std::string_view key) const
{
    return ActorHelper::MakeActionID(m_actor->ActionName(), key);
}

const std::string& PlayerActionTask::CommonAction(std::string_view key)
{
    return ActorHelper::MakeActionID(CommonActions, key);
}

}
