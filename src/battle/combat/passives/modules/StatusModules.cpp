/*
 * Changes status values while a passive runs and takes the changes back at its end. Stat modules
 * keep a layer of additional values under a generated key, and rebuild it whole when the stack
 * grows or a total it depends on moves. Others add to named sub-status values, which have no such
 * key, so they must later remove exactly what they added. The module for weapon types keeps one
 * key for each type it has met.
 */
#include "battle/combat/passives/modules/StatusModules.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/functions/StatusAmounts.h"
#include "battle/combat/hits/SubStatusKeys.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/Log.h"
#include "engine/text/Format.h"

#include <algorithm>

namespace {

using SubTypeModuleData::ReduceStatusData;
using SubTypeModuleData::StatusUpData;

// The two records name this field and its type differently; the overloads let AmountOf serve both.
bool ReadsCaster(const StatusUpData::Status& entry)
{
    return entry.eCalculationTarget == StatusUpData::ECalculationTarget::Caster;
}

bool ReadsCaster(const ReduceStatusData::Status& entry)
{
    return entry.calculationTarget == ReduceStatusData::CalculationTarget::Caster;
}

template <class Entry>
bool FollowsTotal(const Entry& entry)
{
    return entry.calculationType == decltype(entry.calculationType)::CalculateTotal;
}

template <class Entry>
float AmountOf(const Entry& entry, EActorStatusDataType status, const Actor& owner, const Actor& caster)
{
    using ECalculation = decltype(entry.calculationType);
    const Actor& source = ReadsCaster(entry) ? caster : owner;
    // Rate takes the owner's base of the very status being changed, whatever the calculation
    // target says. The next two take the entry's baseStatus from the chosen actor, as a base or as
    // its present value. Otherwise the value is a flat amount. A Rate of 0.2 on a base of 500
    // gives 100.
    switch (entry.calculationType) {
    case ECalculation::Rate:
        return entry.value * StatusAmounts::Base(owner, status);
    case ECalculation::Calculate:
        return entry.value * StatusAmounts::Base(source, entry.baseStatus);
    case ECalculation::CalculateTotal:
        return entry.value *
               static_cast<float>(source.Status().GetValue(ActorStatus::ConvertStatusType(entry.baseStatus)));
    default:
        return entry.value;
    }
}

}

template <class Record, int Sign>
void StatusLayerModule<Record, Sign>::Start()
{
    // ReplaceLayer starts by removing whatever this key names, so one from an earlier run must not
    // linger.
    m_statusKey = 0;
    OnStackUp(1);

    const auto& entries = this->Data().status;
    // Only CalculateTotal entries depend on values that move while the passive runs; without one,
    // no subscription is needed.
    if (std::ranges::none_of(entries, FollowsTotal<typename Record::Status>))
        return;
    // The handler holds the entries by reference, so the record has to outlive the subscription.
    this->Keep(this->Owner().SkillEventHandler().StatusChangeEvent.Subscribe(
        [this, &entries](Actor&, ActorStatus::EType changed) {
            const auto follows = [changed](const auto& entry) {
                return FollowsTotal(entry) && ActorStatus::ConvertStatusType(entry.baseStatus) == changed;
            };
            // Without events, so that two such modules cannot drive each other.
            if (!m_isChanging && !this->IsPaused() && std::ranges::any_of(entries, follows))
                ReplaceLayer(false);
        }));
}

template <class Record, int Sign>
void StatusLayerModule<Record, Sign>::OnStackUp(std::uint8_t stack)
{
    m_stack = stack;
    this->Effects().Play(this->Owner(), this->Data().effectSetting);
    ReplaceLayer(true);
}

template <class Record, int Sign>
void StatusLayerModule<Record, Sign>::ReplaceLayer(bool invokeEvent)
{
    ActorStatus& values = this->Owner().Status();
    // While this is set the handler from Start stands back, so the layer's own changes cannot set
    // off another replacement.
    m_isChanging = true;
    // The old layer must go before the amounts are worked out, or a total would include it: 0.1 of
    // 1000 gives 100, but with that layer still in, the next would be 110.
    values.RemoveAdditionalValue(m_statusKey, invokeEvent);
    m_statusKey = ActorStatus::GenerateAttributeKey();
    for (const auto& entry : this->Data().status) {
        for (const EActorStatusDataType status : entry.status) {
            // A shorter cooldown is the gain, so its sign is turned round: at stack 2 a StatusUp
            // record multiplies by 2, but by -2 for Cooldown, and a ReduceStatus record does the
            // reverse.
            const int times = (status == EActorStatusDataType::Cooldown ? -Sign : Sign) * m_stack;
            const float amount = AmountOf(entry, status, this->Owner(), this->Caster()) * static_cast<float>(times);
            values.AppendAdditionalValue(m_statusKey, ActorStatus::ConvertStatusType(status), amount, false,
                                         invokeEvent);
        }
    }
    m_isChanging = false;
}

template <class Record, int Sign>
void StatusLayerModule<Record, Sign>::CleanUpInternal()
{
    // Removing the one key takes back the amounts of all entries together.
    this->Owner().Status().RemoveAdditionalValue(m_statusKey, true);
}

template class StatusLayerModule<StatusUpData, 1>;
template class StatusLayerModule<ReduceStatusData, -1>;

void SkillValueUpModule::Start()
{
    m_bonus = 0;
    OnStackUp(1);
}

void SkillValueUpModule::OnStackUp(std::uint8_t stack)
{
    // The bonus is worked out for the whole stack and only the difference is added: with an
    // IntValue of 5, going from stack 1 to 3 moves it from 5 to 15 and appends 10. Multiplying as
    // double and then saturating avoids integer overflow.
    const std::int32_t before = std::exchange(m_bonus, engine::SaturateToInt32(double{1} * Data().IntValue() * stack));
    if (const std::string_view key = Key(); !key.empty())
        Owner().Status().AppendSubStatusValue(key, m_bonus - before);
}

void SkillValueUpModule::CleanUpInternal()
{
    // m_bonus is the sum of all the differences appended, so one removal settles them.
    if (const std::string_view key = Key(); !key.empty())
        Owner().Status().RemoveSubStatusValue(key, m_bonus);
}

std::string_view SkillValueUpModule::Key() const
{
    // A key for the slot wins over one for the skill ID. If both are empty, the callers change
    // nothing.
    const std::string_view ofSlot = SubStatusKeys::SkillValueUp(Data().checkBySkillSlot);
    return ofSlot.empty() ? SubStatusKeys::SkillValueUp(Data().checkBySkillID) : ofSlot;
}

void SkillValueUpPerWeaponTypeModule::Start()
{
    engine::Log::Information("SkillValueUpPerWeaponType 초기화");
    m_statusKeyList.clear();
    m_currentEquipments.clear();
    // Apply dereferences the PlayerAI unchecked and relies on this test. Both lists are already
    // empty, so clean-up then has nothing to remove.
    if (Owner().GetAI<PlayerAI>() == nullptr)
        return;
    Apply();
    // A new skill can bring a new weapon type, so the slots are gone through again; types already
    // met are passed over.
    Keep(Owner().SkillEventHandler().NewSkillAcquiredEvent.Subscribe([this](Actor&) {
        if (!IsPaused())
            Apply();
    }));
}

void SkillValueUpPerWeaponTypeModule::Apply()
{
    const PlayerAI& player = *Owner().GetAI<PlayerAI>();
    for (const ESkillSlot slot : {ESkillSlot::Skill1, ESkillSlot::Skill2, ESkillSlot::Skill3, ESkillSlot::Skill4}) {
        const PlayerSkillInfo* skill =
            GameLogicHandler::Logic().Cache().GetPlayerSkillInfo(player.GetSlotSkillID(slot));
        if (skill == nullptr || skill->weaponData == nullptr)
            continue;
        const Tarnwick::EEquipType weaponType = skill->weaponData->equipType;
        // Each type pays once: two skills with the same weapon type give one bonus. A type stays
        // in the list until the next Start, even if its skill leaves the slots.
        if (std::ranges::find(m_currentEquipments, weaponType) != m_currentEquipments.end())
            continue;

        m_currentEquipments.push_back(weaponType);
        engine::Log::Information(engine::Format("추가됨 :  {0}", engine::EnumerationText(weaponType)));
        m_statusKeyList.push_back(ActorStatus::GenerateAttributeKey());
        Owner().Status().AppendAdditionalValue(m_statusKeyList.back(), ActorStatus::EType::SkillValue, Bonus(), false,
                                               true);
    }
}

float SkillValueUpPerWeaponTypeModule::Bonus() const
{
    if (Data().calculationType == Record::EStatusCalculationType::None)
        return Data().value;
    // Only Calculate can read the caster; other calculated types use the owner's base, whatever
    // target the record names.
    const bool readsCaster = Data().calculationType == Record::EStatusCalculationType::Calculate &&
                             Data().calculationTarget == Record::ECalculationTarget::Caster;
    return Data().value * StatusAmounts::Base(readsCaster ? Caster() : Owner(), EActorStatusDataType::SkillValue);
}

void SkillValueUpPerWeaponTypeModule::CleanUpInternal()
{
    for (const std::uint32_t key : m_statusKeyList)
        Owner().Status().RemoveAdditionalValue(key, true);
}

void ForceCriticalModule::Start()
{
    // Written to the caster, not the owner, so clean-up must take the same 1 from the caster under
    // the same key.
    Caster().Status().AppendSubStatusValue(SubStatusKeys::ForceCritical(Data().checkBySkillType), 1);
}

void ForceCriticalModule::CleanUpInternal()
{
    Caster().Status().RemoveSubStatusValue(SubStatusKeys::ForceCritical(Data().checkBySkillType), 1);
}
