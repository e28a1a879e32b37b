// The actions that run a behaviour processor, as the tasks of the built-in lists do.
#include "battle/actors/graph/ListedTasks.h"
#include "battle/actors/monsters/graph/MonsterActionTask.h"
#include "battle/actors/monsters/processors/AllProcessors.h"

namespace GraphTasks::Monster {

namespace {

using namespace Tarnwick::BTProcessor;

// Holds one processor for the life of the action and passes the graph's hooks on to it. A derived
// class supplies only Make and its summary; the hooks are final, so the order of calls is the same
// for each of them.
class ProcessorAction : public MonsterActionTask
{
private:
    virtual std::unique_ptr<BaseBTProcessor> Make(BaseBTProcessor::EndCallback endAction) const = 0;

    // The processor is built here and not in a constructor because Make is virtual: while this
    // base class is being constructed, the derived override cannot be reached yet.
    void OnInit() final
    {
        MonsterActionTask::OnInit();
        // The callback captures this, which holds because the task owns the processor. The success
        // flag passes through unchanged.
        m_btProcessor = Make([this](bool success) { EndAction(success); });
    }
    void OnBegin() final { m_btProcessor->OnStart(); }
    void OnCustomUpdate() final { m_btProcessor->OnUpdate(); }
    void OnStop() final { m_btProcessor->OnStop(); }
    void OnAbandon() final
    {
        // Abandoning is the one hook that allows for a missing processor, so it also works on an
        // action that was never initialised. Begin, update and stop rely on OnInit having run.
        if (m_btProcessor != nullptr)
            m_btProcessor->OnAbandon();
    }

    std::unique_ptr<BaseBTProcessor> m_btProcessor;
};

// One row of the table below, and with its nested Task also the action that runs it. The row is
// constant data; the state of a run lives in the Task and its processor.
struct ListedAction
{
    class Task : public ProcessorAction
    {
    public:
        using Described = MonsterActionTask;

        explicit Task(const ListedAction& row) : m_row(row) {}
        std::string Info() const final { return m_row.isPlain ? std::string(m_row.info) : Colored(m_row.info); }

    private:
        std::unique_ptr<BaseBTProcessor> Make(BaseBTProcessor::EndCallback endAction) const final
        {
            return m_row.makeProcessor(*m_actor, std::move(endAction));
        }

        // Kept by reference, so a row must outlive its tasks; those of Actions have static
        // storage.
        const ListedAction& m_row;
    };

    std::string_view name;
    std::string_view info;
    ProcessorMaker makeProcessor;
    bool isPlain = false; // its summary has no colour
};

// Lets a row end in a readable word instead of a bare true. Rows without it keep the coloured
// summary.
constexpr bool Plain = true;
// Fits only processors that are built from the actor and the callback alone, as makeProcessor
// takes nothing else.
constexpr ListedAction Actions[] = {
    {"GraphTasks.Monster.AfterClearPetrificationAction", "석화 풀린 직후",
     MakeProcessor<AfterClearPetrificationBTProcessor>},
    {"GraphTasks.Monster.CastingSkillAction", "캐스팅 스킬", MakeProcessor<CastingSkillBTProcessor>},
    {"GraphTasks.Monster.ChargeHomingSkillAction", "돌진 스킬(호밍)", MakeProcessor<ChargeHomingSkillBTProcessor>},
    {"GraphTasks.Monster.ChargeStraightSkillAction", "돌진 스킬(직선이동)",
     MakeProcessor<ChargeStraightSkillBTProcessor>},
    {"GraphTasks.Monster.DeadAction", "<b>주금</b>", MakeProcessor<DeadBTProcessor>},
    {"GraphTasks.Monster.DefenseMode_InsidePortalAction", "<b>포탈로 들어감</b>",
     MakeProcessor<DefenseMode_InsidePortalBTProcessor>},
    {"GraphTasks.Monster.DefenseMode_MoveTowardPortalAction", "포탈을 향해 이동",
     MakeProcessor<DefenseMode_MoveTowardPortalBTProcessor>, Plain},
    {"GraphTasks.Monster.EventStageEndAction", "스테이지 종료", MakeProcessor<EventStageEndBTProcessor>},
    {"GraphTasks.Monster.FindTargetAction", "타겟을 찾음", MakeProcessor<FindTargetBTProcessor>},
    {"GraphTasks.Monster.GroggyAction", "그로기", MakeProcessor<GroggyBTProcessor>},
    {"GraphTasks.Monster.HitReactionAction", "맞는 리액션", MakeProcessor<HitReactionBTProcessor>},
    {"GraphTasks.Monster.JumpSkillAction", "점프 스킬", MakeProcessor<JumpSkillBTProcessor>},
    {"GraphTasks.Monster.KeepDistanceFromTargetAction", "타겟과의 거리를 유지",
     MakeProcessor<KeepDistanceFromTargetBTProcessor>},
    {"GraphTasks.Monster.NormalSkillAction", "일반스킬", MakeProcessor<NormalSkillBTProcessor>},
    {"GraphTasks.Monster.PortalTargetChargeHomingSkillAction", "포탈 타겟 돌진 스킬(호밍)",
     MakeProcessor<PortalTargetChargeHomingSkillBTProcessor>, Plain},
    {"GraphTasks.Monster.RePositioningAction", "위치 재배치", MakeProcessor<RePositioningBTProcessor>, Plain},
    {"GraphTasks.Monster.SelectSkillAction", "스킬 선택", MakeProcessor<SelectSkillBTProcessor>},
    {"GraphTasks.Monster.SetPortalTargetAction", "포탈 타겟팅", MakeProcessor<SetPortalTagetingBTProcessor>, Plain},
    {"GraphTasks.SnowBallAction", "스노우볼", MakeProcessor<SnowBallBTProcessor>},
    {"GraphTasks.Monster.SpawnAction", "스폰", MakeProcessor<SpawnBTProcessor>},
};

// Has its own class because WanderingTime belongs to the single action in a graph, which a shared
// constant row cannot hold. Make reads it during OnInit.
struct WanderingAction final : ProcessorAction
{
    float WanderingTime = 0; // seconds

    std::string Info() const override { return Colored("방황"); }
    std::unique_ptr<BaseBTProcessor> Make(BaseBTProcessor::EndCallback endAction) const override
    {
        return std::make_unique<WanderingBTProcessor>(*m_actor, std::move(endAction), WanderingTime);
    }
};
ENGINE_RECORD(WanderingAction);

ENGINE_DESCRIBE(WanderingAction, "GraphTasks.Monster.WanderingAction")
{
    record.Base<MonsterActionTask>();
    ENGINE_MEMBERS(WanderingTime);
}

}

void RegisterProcessorActions()
{
    // The table is a template argument, so it has to stay a constexpr object with static storage.
    // WanderingAction is not in it and is added separately.
    AddListedTasks<Actions>();
    engine::GraphRegister::Add<WanderingAction>();
}

}
