/*
 * Builds the task lists that SimpleBT steps for monsters. Each TaskKind pairs a condition with a
 * processor, and the order in a list is the priority, since a step stops at the first task that
 * runs or succeeds. A running task is resumed without a look at those above it, so death or a hit
 * gets its turn only once the running processor has ended. The kinds are shared constants; the
 * lists hold pointers to them.
 */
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

// Handed over as a template argument, so it must stay a compile-time constant.
constexpr float WanderingTime = 5; // seconds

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

// Needs a target besides the AI's consent, so a skill selected earlier does not start after the
// target is gone.
template <ESkillKind Kind>
bool CanUse(Monster monster)
{
    return monster.HasTarget() && monster.MonsterAI().CanStartSkill(Kind);
}

// Asks for a portal instead of a target, which is what sets this charge apart from
// ChargeHomingSkillTask.
bool CanChargeAtPortal(Monster monster)
{
    return monster.HasTargetPortal() && monster.MonsterAI().CanStartSkill(ESkillKind::ChargeHoming);
}

// The 1 is AccessedMaxCount: the first start raises the task's count to 1, and from then on the
// condition Always no longer helps it until the next Init.
constexpr TaskKind SpawnTask{Always, MakeProcessor<SpawnBTProcessor>, 1};
constexpr TaskKind DeadTask{[](Monster monster) { return monster.IsDead(); }, MakeProcessor<DeadBTProcessor>};
constexpr TaskKind EventStageEndTask{HasStageEnded, MakeProcessor<EventStageEndBTProcessor>};
constexpr TaskKind SnowBallTask{
    [](Monster monster) { return monster.CurrentImmobilized().state == EImmobilizedState::SnowBall; },
    MakeProcessor<SnowBallBTProcessor>};
constexpr TaskKind InsidePortalTask{[](Monster monster) { return monster.IsInsidePortal(); },
                                    MakeProcessor<DefenseMode_InsidePortalBTProcessor>};
constexpr TaskKind HitReactionTask{MustReact, MakeProcessor<HitReactionBTProcessor>};
constexpr TaskKind AfterClearPetrificationTask{[](Monster monster) { return monster.ClearAfterPetrification(); },
                                               MakeProcessor<AfterClearPetrificationBTProcessor>};
constexpr TaskKind FindTargetTask{MayRetarget, MakeProcessor<FindTargetBTProcessor>};
constexpr TaskKind SetPortalTargetingTask{MayRetarget, MakeProcessor<SetPortalTagetingBTProcessor>};
// Passed over while a skill is selected, so the choice stands until it is released and the skill
// tasks below can act on it.
constexpr TaskKind SelectSkillTask{[](Monster monster) { return monster.MonsterAI().SelectedSkillInfo() == nullptr; },
                                   MakeProcessor<SelectSkillBTProcessor>};
constexpr TaskKind NormalSkillTask{CanUse<ESkillKind::Normal>, MakeProcessor<NormalSkillBTProcessor>};
constexpr TaskKind ChargeStraightSkillTask{CanUse<ESkillKind::ChargeStraight>,
                                           MakeProcessor<ChargeStraightSkillBTProcessor>};
constexpr TaskKind CastingSkillTask{CanUse<ESkillKind::Casting>, MakeProcessor<CastingSkillBTProcessor>};
constexpr TaskKind ChargeHomingSkillTask{CanUse<ESkillKind::ChargeHoming>, MakeProcessor<ChargeHomingSkillBTProcessor>};
constexpr TaskKind JumpSkillTask{CanUse<ESkillKind::Jump>, MakeProcessor<JumpSkillBTProcessor>};
constexpr TaskKind PortalTargetChargeHomingSkillTask{CanChargeAtPortal,
                                                     MakeProcessor<PortalTargetChargeHomingSkillBTProcessor>};
// Always starts when its turn comes, so tasks placed behind it are reached from the top only when
// it fails.
constexpr TaskKind KeepDistanceFromTargetTask{Always, MakeProcessor<KeepDistanceFromTargetBTProcessor>};
constexpr TaskKind WanderingTask{[](Monster monster) { return !monster.HasTarget() && monster.Data().roaming; },
                                 MakeProcessor<WanderingBTProcessor, WanderingTime>};
constexpr TaskKind RePositioningTask{[](Monster monster) { return monster.IsLeftBehind(); },
                                     MakeProcessor<RePositioningBTProcessor>};
constexpr TaskKind MoveToPortalIfNotHasTargetTask{[](Monster monster) { return !monster.HasTarget(); },
                                                  MakeProcessor<DefenseMode_MoveTowardPortalBTProcessor>};
constexpr TaskKind MoveToPortalTask{Always, MakeProcessor<DefenseMode_MoveTowardPortalBTProcessor>};

// Null for a kind without a task here; AddFighting then leaves that skill out.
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
        // Compares pointers, which works because each kind has a single constant. Tuning with
        // Jump, Normal and Jump again adds the jump task, then the normal one, and nothing for the
        // third.
        if (task != nullptr && std::ranges::find(tasks, task) == tasks.end())
            tasks.push_back(task);
    }
    // Behind the skills, so that the monster minds its distance only when none of them takes the
    // step.
    tasks.push_back(&KeepDistanceFromTargetTask);
}

// How every list begins; they differ in what can carry the monster off.
Tasks UrgentTasks(const TaskKind& carriedOff)
{
    // Spawning stands first, so even death waits for it. The reaction to hits comes before all
    // fighting and walking.
    return {&SpawnTask, &DeadTask, &EventStageEndTask, &carriedOff, &HitReactionTask, &AfterClearPetrificationTask};
}

}

std::unique_ptr<IAIGraph> CreateSimpleBT(Actor& actor, std::string_view graphName)
{
    const auto& monster = dynamic_cast<const MonsterActor&>(actor);
    // A part of the name is enough: "Boss_DefenceMode_PortalTargeting" gets the portal list. The
    // search minds upper and lower case, and a name with none of the three parts gets the ordinary
    // list.
    const auto asksFor = [graphName](std::string_view list) { return graphName.find(list) != std::string_view::npos; };

    Tasks tasks = UrgentTasks(InsidePortalTask);
    if (asksFor("DefenceMode_EnableTargeting")) {
        AddFighting(tasks, monster);
        Add(tasks, {&MoveToPortalIfNotHasTargetTask});
    } else if (asksFor("DefenceMode_DisableTargeting")) {
        Add(tasks, {&MoveToPortalTask});
    } else if (asksFor("DefenceMode_PortalTargeting")) {
        // The charge comes before the walk, which is always willing and would otherwise leave it
        // no turn.
        Add(tasks, {&SetPortalTargetingTask, &SelectSkillTask, &PortalTargetChargeHomingSkillTask, &MoveToPortalTask});
    } else {
        // Starts afresh, because outside the defence modes a snowball carries the monster off and
        // not a portal.
        tasks = UrgentTasks(SnowBallTask);
        AddFighting(tasks, monster);
        Add(tasks, {&WanderingTask, &RePositioningTask});
    }
    // The vector may go after this: SimpleBT makes its own tasks and keeps pointers to the
    // constants only.
    return std::make_unique<SimpleBT>(tasks);
}

}
