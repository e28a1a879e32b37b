/*
 * Creates the option that fits an entry and runs its timing. Start picks the kind, takes an object
 * from that kind's pool and initializes it. From then on the shot's events reach Act through ActOn
 * when the condition matches, while delays count down in CustomUpdate.
 */
#include "battle/combat/shots/options/ProjectileOptionBase.h"

#include "battle/combat/shots/ProjectileBase.h"
#include "battle/combat/shots/options/ChainDispatchOption.h"
#include "battle/combat/shots/options/CreateProjectileOption.h"
#include "battle/combat/shots/options/ExplosionOption.h"
#include "battle/combat/shots/options/SummonOption.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "kit/pools/NativeObjectPool.h"

#include <algorithm>

namespace {

template <class... Options>
ProjectileOptionBase* SpawnFor(const ProjectileOptionBase::Entry& entry)
{
    ProjectileOptionBase* option = nullptr;
    const auto offer = [&]<class Option>(std::type_identity<Option>) {
        // The types must match exactly; an entry of a class derived from Data would not be taken.
        // This is what makes the cast in EntryAs valid.
        if (typeid(entry) == typeid(typename Option::Data))
            option = CorvexSDK::NativeObjectPool<Option>::Instance().Spawn();
    };
    (offer(std::type_identity<Options>()), ...);
    return option;
}

}

ProjectileOptionBase* ProjectileOptionBase::Start(const Entry& entry, ProjectileBase& shot)
{
    auto* option = SpawnFor<ExplosionOption, SummonOption, CreateProjectileOption, ChainDispatchOption>(entry);
    if (option != nullptr)
        option->Init(entry, shot);
    else
        engine::Log::WarningOnce(engine::Format("{0}를 {1}로 변환할 수 없습니다.", "ProjectileOptionData",
                                                engine::EnumerationText(entry.optionType()) + "OptionData"));
    return option;
}

void ProjectileOptionBase::Init(const Entry& entry, ProjectileBase& shot)
{
    m_entry = &entry;
    m_shot = &shot;
    m_timer.reset();
    m_repeatsLeft = 0;
    if (entry.optionCondition == ECondition::Delay) {
        // The cap lets a delay longer than the shot still run out: a delay of 5 on a duration of 3
        // becomes 3.
        m_timer = std::min(entry.delay, shot.BaseData().duration);
    } else if (entry.optionCondition == ECondition::RepeatAfterDelay && CanRepeat()) {
        m_timer = entry.delay;
        // The first act is not a repeat, so a count of 3 leaves 2, and a count of 0 still acts
        // once.
        m_repeatsLeft = std::max(entry.repeatCount, 1) - 1;
    }
    // Comes last because the derived kinds read the entry and the shot here.
    OnInit();
}

void ProjectileOptionBase::CustomUpdate(float dt)
{
    if (!m_timer || (*m_timer -= dt) > 0)
        return;
    // Time beyond zero is not carried over: a timer at 0.1 after a step of 0.3 restarts with the
    // full span. One step therefore acts at most once.
    m_timer = m_repeatsLeft-- > 0 ? std::optional(m_entry->repeatSpan) : std::nullopt;
    Act();
}

void ProjectileOptionBase::ActOn(ECondition condition)
{
    if (Condition() == condition)
        Act();
}
