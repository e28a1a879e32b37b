// What a monster's graph can ask about it.
#include "battle/actors/graph/ActorConditionTask.h"
#include "battle/actors/graph/ListedTasks.h"
#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/monsters/graph/MonsterActionTask.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/text/Format.h"

namespace GraphTasks::Monster {

namespace {

using CorvexSDK::Legacy::Game::BT::ListedCondition;
using MonsterConditionTask = CorvexSDK::Legacy::Game::BT::ActorConditionTask<MonsterActor>;

// Conditions without settings: each row holds the name that graphs use, the summary and the test.
// The last one holds when no skill is selected, not when one is.
constexpr ListedCondition<MonsterActor> PlainConditions[] = {
    {"GraphTasks.Monster.CheckGroggy", "<color=purple>그로기 상태에 빠지면</color>",
     [](const MonsterActor& monster) { return monster.UseGroggy() && monster.IsGroggy(); }},
    {"GraphTasks.Monster.CheckIsRePositioningDistance", "이속이 0이 아니고 위치 재배치 거리라면",
     [](const MonsterActor& monster) { return monster.IsLeftBehind(); }},
    {"GraphTasks.Monster.CheckRoaming", "<color=purple>로밍옵션이 True라면</color>",
     [](const MonsterActor& monster) { return monster.Data().roaming; }},
    {"GraphTasks.Monster.CheckSelectedSkill", "<color=purple>선택 된 스킬이 없으면</color>",
     [](const MonsterActor& monster) { return monster.MonsterAI().SelectedSkillInfo() == nullptr; }},
};

// Null unless it also has a target.
const MonsterSkillData* AimedSkill(const MonsterActor& monster)
{
    // Both reasons for null look the same to the callers, which then answer false. The target is
    // asked for here so that no range is compared without one.
    const MonsterSkillInfo* skill = monster.MonsterAI().SelectedSkillInfo();
    return skill != nullptr && monster.HasTarget() ? skill->skillData : nullptr;
}

// Base of the conditions that are set to one kind of skill. The kind is described here once, and
// the derived records take it over through their base.
struct SkillKindCondition : MonsterConditionTask
{
    MonsterSkillData::EType m_type{};

    std::string WithKind(std::string_view info) const { return engine::Format(info, engine::EnumerationText(m_type)); }
};
ENGINE_RECORD(SkillKindCondition);

ENGINE_DESCRIBE(SkillKindCondition, "GraphTasks.Monster.SkillKindCondition")
{
    record.Base<engine::ConditionTask>();
    ENGINE_MEMBERS(m_type);
}

// Asks for a portal as target, where CheckSkillAvailable asks for an ordinary target; the test of
// the skill itself is the same.
struct CheckPortalTargetSkillAvailable final : SkillKindCondition
{
    std::string Info() const override { return WithKind("{0}스킬 사용 가능하면"); }
    bool Holds(const MonsterActor& monster) override
    {
        return monster.HasTargetPortal() && monster.MonsterAI().CanStartSkill(m_type);
    }
};
ENGINE_RECORD(CheckPortalTargetSkillAvailable);

ENGINE_DESCRIBE(CheckPortalTargetSkillAvailable, "GraphTasks.Monster.CheckPortalTargetSkillAvailable")
{
    record.Base<SkillKindCondition>();
}

// Asks the AI whether a skill of this kind could start now, and does not look at the selected
// skill.
struct CheckSkillAvailable final : SkillKindCondition
{
    std::string Info() const override { return Colored(WithKind("{0}스킬 사용 가능하면")); }
    bool Holds(const MonsterActor& monster) override
    {
        return monster.HasTarget() && monster.MonsterAI().CanStartSkill(m_type);
    }
};
ENGINE_RECORD(CheckSkillAvailable);

ENGINE_DESCRIBE(CheckSkillAvailable, "GraphTasks.Monster.CheckSkillAvailable")
{
    record.Base<SkillKindCondition>();
}

// Looks at the skill already selected. False can also mean that there is no skill or no target, so
// it does not prove that the skill is of another kind.
struct CheckSkillType final : SkillKindCondition
{
    std::string Info() const override { return Colored(WithKind("선택 스킬이 {0} 타입이면")); }
    bool Holds(const MonsterActor& monster) override
    {
        const MonsterSkillData* skill = AimedSkill(monster);
        return skill != nullptr && skill->Type() == m_type;
    }
};
ENGINE_RECORD(CheckSkillType);

ENGINE_DESCRIBE(CheckSkillType, "GraphTasks.Monster.CheckSkillType")
{
    record.Base<SkillKindCondition>();
}

struct CheckSkillRange final : MonsterConditionTask
{
    // The side of the range that the condition asks for: true for within, false for beyond.
    bool m_inRange = false;

    std::string Info() const override
    {
        return Colored(m_inRange ? "스킬 사용 가능한 거리면" : "스킬 사용 불가능한 거리면");
    }
    bool Holds(const MonsterActor& monster) override
    {
        const MonsterSkillData* skill = AimedSkill(monster);
        // The border counts as within. With range 5, a distance of 5 holds only for m_inRange
        // true, and a distance of 6 only for false. Without a skill or target neither setting
        // holds, so the two are not exact opposites.
        return skill != nullptr && (monster.DistanceToTarget() <= skill->range) == m_inRange;
    }
};
ENGINE_RECORD(CheckSkillRange);

ENGINE_DESCRIBE(CheckSkillRange, "GraphTasks.Monster.CheckSkillRange")
{
    record.Base<engine::ConditionTask>();
    ENGINE_MEMBERS(m_inRange);
}

}

void RegisterConditions()
{
    // The rows of the table and the condition classes are added separately; a new class has to be
    // named in the second call before graphs can use it.
    AddListedTasks<PlainConditions>();
    engine::GraphRegister::Add<CheckPortalTargetSkillAvailable, CheckSkillAvailable, CheckSkillType, CheckSkillRange>();
}

}
