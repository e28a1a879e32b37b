#include "battle/actors/monsters/tasks/MonsterTaskLists.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/monsters/processors/AllProcessors.h"
#include "battle/actors/monsters/tasks/SimpleBT.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "gamedesign/tuning/MonsterConstants.h"

#include <algorithm>

namespace Tarnwick::Task {

namespace {

using namespace BTProcessor;
using ESkillKind = MonsterSkillData::EType;
using Monster = const MonsterActor&;
using Tasks = std::vector<const TaskKind*>;

constexpr float WanderingTime = 5; // seconds

template <class Processor, auto... Arguments>
std::unique_ptr<BaseBTProcessor> Make(MonsterActor& monster, BaseBTProcessor::EndCallback endAction)
{
    return std::make_unique<Processor>(monster, std::move(endAction), Arguments...);
}

bool Always(Monster)
{
    return true;
}

bool HasStageEnded(Monster)
{
    return GameLogicHandler::Logic().LevelDesign().State() == LevelDesign::EState::StageEnd;
}

bool MustReact(Monster monster)
{
    return monster.MonsterAI().CheckAIState(EAIState::HitReaction) || monster.IsImmobilized();
}

// A target that a skill has chosen among the monsters stays.
bool MayRetarget(Monster monster)
{
    return !monster.HasTarget() || monster.TargetActor()->IsPlayerTeam();
}

template <ESkillKind Kind>
bool CanUse(Monster monster)
{
    return monster.HasTarget() && monster.MonsterAI().CanStartSkill(Kind);
}

bool CanChargeAtPortal(Monster monster)
{
    return monster.HasTargetPortal() && monster.MonsterAI().CanStartSkill(ESkillKind::ChargeHoming);
}

constexpr TaskKind SpawnTask{Always, Make<SpawnBTProcessor>, 1};
constexpr TaskKind DeadTask{[](Monster monster) { return monster.IsDead(); }, Make<DeadBTProcessor>};
constexpr TaskKind EventStageEndTask{HasStageEnded, Make<EventStageEndBTProcessor>};
constexpr TaskKind SnowBallTask{
    [](Monster monster) { return monster.CurrentImmobilized().state == EImmobilizedState::SnowBall; },
    Make<SnowBallBTProcessor>};
constexpr TaskKind InsidePortalTask{[](Monster monster) { return monster.IsInsidePortal(); },
                                    Make<DefenseMode_InsidePortalBTProcessor>};
constexpr TaskKind HitReactionTask{MustReact, Make<HitReactionBTProcessor>};
constexpr TaskKind AfterClearPetrificationTask{[](Monster monster) { return monster.ClearAfterPetrification(); },
                                               Make<AfterClearPetrificationBTProcessor>};
constexpr TaskKind FindTargetTask{MayRetarget, Make<FindTargetBTProcessor>};
constexpr TaskKind SetPortalTargetingTask{MayRetarget, Make<SetPortalTagetingBTProcessor>};
constexpr TaskKind SelectSkillTask{[](Monster monster) { return monster.MonsterAI().SelectedSkillInfo() == nullptr; },
                                   Make<SelectSkillBTProcessor>};
constexpr TaskKind NormalSkillTask{CanUse<ESkillKind::Normal>, Make<NormalSkillBTProcessor>};
constexpr TaskKind ChargeStraightSkillTask{CanUse<ESkillKind::ChargeStraight>, Make<ChargeStraightSkillBTProcessor>};
constexpr TaskKind CastingSkillTask{CanUse<ESkillKind::Casting>, Make<CastingSkillBTProcessor>};
constexpr TaskKind ChargeHomingSkillTask{CanUse<ESkillKind::ChargeHoming>, Make<ChargeHomingSkillBTProcessor>};
constexpr TaskKind JumpSkillTask{CanUse<ESkillKind::Jump>, Make<JumpSkillBTProcessor>};
constexpr TaskKind PortalTargetChargeHomingSkillTask{CanChargeAtPortal, Make<PortalTargetChargeHomingSkillBTProcessor>};
constexpr TaskKind KeepDistanceFromTargetTask{Always, Make<KeepDistanceFromTargetBTProcessor>};
constexpr TaskKind WanderingTask{[](Monster monster) { return !monster.HasTarget() && monster.Data().roaming; },
                                 Make<WanderingBTProcessor, WanderingTime>};
constexpr TaskKind RePositioningTask{[](Monster monster) { return monster.IsLeftBehind(); },
                                     Make<RePositioningBTProcessor>};
constexpr TaskKind MoveToPortalIfNotHasTargetTask{[](Monster monster) { return !monster.HasTarget(); },
                                                  Make<DefenseMode_MoveTowardPortalBTProcessor>};
constexpr TaskKind MoveToPortalTask{Always, Make<DefenseMode_MoveTowardPortalBTProcessor>};

const TaskKind* TaskOf(ESkillKind kind)
{
    switch (kind) {
    case ESkillKind::Normal:
        return &NormalSkillTask;
    case ESkillKind::ChargeStraight:
        return &ChargeStraightSkillTask;
    case ESkillKind::Casting:
        return &CastingSkillTask;
    case ESkillKind::ChargeHoming:
        return &ChargeHomingSkillTask;
    case ESkillKind::Jump:
        return &JumpSkillTask;
    default:
        return nullptr;
    }
}

void Add(Tasks& tasks, std::initializer_list<const TaskKind*> more)
{
    tasks.insert(tasks.end(), more);
}

// The kinds of skill stand in the order in which the tuning first has them.
void AddFighting(Tasks& tasks, Monster monster)
{
    Add(tasks, {&FindTargetTask, &SelectSkillTask});
    for (const auto& skill : monster.MonsterConstants().SkillDataArray) {
        const TaskKind* task = skill != nullptr ? TaskOf(skill->Type()) : nullptr;
        if (task != nullptr && std::ranges::find(tasks, task) == tasks.end())
            tasks.push_back(task);
    }
    tasks.push_back(&KeepDistanceFromTargetTask);
}

// How every list begins; they differ in what can carry the monster off.
Tasks UrgentTasks(const TaskKind& carriedOff)
{
    return {&SpawnTask, &DeadTask, &EventStageEndTask, &carriedOff, &HitReactionTask, &AfterClearPetrificationTask};
}

}

std::unique_ptr<IAIGraph> CreateSimpleBT(Actor& actor, std::string_view graphName)
{
    const auto& monster = dynamic_cast<const MonsterActor&>(actor);
    const auto asksFor = [graphName](std::string_view list) { return graphName.find(list) != std::string_view::npos; };

    Tasks tasks = UrgentTasks(InsidePortalTask);
    if (asksFor("DefenceMode_EnableTargeting")) {
        AddFighting(tasks, monster);
        Add(tasks, {&MoveToPortalIfNotHasTargetTask});
    } else if (asksFor("DefenceMode_DisableTargeting")) {
        Add(tasks, {&MoveToPortalTask});
    } else if (asksFor("DefenceMode_PortalTargeting")) {
        Add(tasks, {&SetPortalTargetingTask, &SelectSkillTask, &PortalTargetChargeHomingSkillTask, &MoveToPortalTask});
    } else {
        tasks = UrgentTasks(SnowBallTask);
        AddFighting(tasks, monster);
        Add(tasks, {&WanderingTask, &RePositioningTask});
    }
    return std::make_unique<SimpleBT>(tasks);
}

}
