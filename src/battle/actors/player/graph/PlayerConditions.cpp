#include "battle/actors/player/graph/PlayerConditions.h"

#include "battle/actors/graph/ActorConditionTask.h"
#include "battle/actors/graph/ListedTasks.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"

namespace GraphTasks::Player {

namespace {

using CorvexSDK::Legacy::Game::BT::ListedCondition;
using PlayerConditionTask = CorvexSDK::Legacy::Game::BT::ActorConditionTask<PlayerActor>;

// Whether the target is within, or beyond, the distance from which the next attack or skill starts.
bool HasTargetAt(const PlayerActor& player, bool isInRange)
{
    const PlayerSkillInfo* skill = player.HasTarget() ? player.PlayerAI().GetCurrentSkillInfo() : nullptr;
    return skill != nullptr && (player.DistanceToTarget() <= skill->skillData->attachStartDistance) == isInRange;
}

bool MustApproach(const PlayerActor& player)
{
    return player.PlayerAI().CanApproach() && HasTargetAt(player, false);
}

bool CanDashAttack(const PlayerActor& player)
{
    if (!player.HasTarget() || player.MC().IsReaction() || !player.PlayerAI().CanDashAttack())
        return false;
    const PlayerSkillInfo* next = player.PlayerAI().GetCurrentSkillInfo();
    const PlayerSkillInfo* row = GameLogicHandler::Logic().Cache().GetPlayerSkillInfo("DashAttack");
    const auto* dash = row != nullptr ? dynamic_cast<const PlayerDashAttackSkillData*>(row->skillData) : nullptr;
    return dash != nullptr && next != nullptr && next->Type == SkillInfoType::Attack &&
           dash->dashAttackRange.x < player.DistanceToTarget() && player.DistanceToTarget() <= dash->dashAttackRange.y;
}

bool CanCastAlongPad(const PlayerActor& player)
{
    const PlayerAI& ai = player.PlayerAI();
    return ai.CheckAIState(EAIState::ForceSkill) || (ai.CheckAIState(EAIState::ManualSkill) && ai.HasInputDirection() &&
                                                     ai.CheckSkillCooltime(ai.CurrentSkill()));
}

bool CanCast(const PlayerActor& player)
{
    const PlayerAI& ai = player.PlayerAI();
    const bool isAutoCast = ai.CheckAIState(EAIState::AutoSkill) && (!ai.IsAuto() || player.HasTarget());
    return ai.CheckSkillCooltime(ai.CurrentSkill()) && (ai.CheckAIState(EAIState::ManualSkill) || isAutoCast);
}

bool TargetsPod(const PlayerActor& player)
{
    const Actor* target = player.TargetActor();
    return target != nullptr && target->IsMonsterType(MonsterActorTable::EMonsterType::Product);
}

constexpr ListedCondition<PlayerActor> PlainConditions[] = {
    {"GraphTasks.Player.CheckAttachRange", "거리가 멀면", MustApproach},
    {"GraphTasks.Player.CheckDashAttackRange", "대시공격 가능하면 (거리, 타이머)", CanDashAttack},
    {"GraphTasks.Player.CheckManualSkill", "ManualSkill or ForceSkill 사용 가능하면", CanCastAlongPad},
    {"GraphTasks.Player.CheckMoveInput", "이동 입력이 있으면",
     [](const PlayerActor& player) { return player.PlayerAI().HasInputDirection(); }},
    {"GraphTasks.Player.CheckSkill", "스킬 사용 가능하면", CanCast},
    {"GraphTasks.Player.CheckTargetIsPowerUpPod", "타겟이 파워업이면", TargetsPod},
};

struct CheckAttackRange final : PlayerConditionTask
{
    bool m_inRange = false;

    std::string Info() const override
    {
        return m_inRange ? "공격 가능하면 (거리, 타이머)" : "공격 불가능하면 (거리, 타이머)";
    }
    bool Holds(const PlayerActor& player) override
    {
        return player.PlayerAI().CanAttack() && HasTargetAt(player, m_inRange);
    }
};
ENGINE_RECORD(CheckAttackRange);

ENGINE_DESCRIBE(CheckAttackRange, "GraphTasks.Player.CheckAttackRange")
{
    record.Base<engine::ConditionTask>();
    ENGINE_MEMBERS(m_inRange);
}

}

void RegisterConditions()
{
    AddListedTasks<PlainConditions>();
    engine::GraphRegister::Add<CheckAttackRange>();
}

}
