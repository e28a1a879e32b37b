/*
 * Watches the course of a run: cleared waves, the weapon held, resurrections, movement and
 * level-ups. Most of these concern the player as a whole, so they skip the target test and report
 * the owner as the victim; the level-up condition tests the actor and reports it as the attacker.
 */
#include "battle/combat/passives/conditions/RunConditions.h"

#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "gamedesign/tables/ItemEquipTable.h"

void CheckWaveClearCondition::Start()
{
    m_waveCount = 0;
    Keep(BattleHub().WaveClearEvent.Subscribe([this] {
        // A wave counts only if the gate lets it through. With a waveCount of 3 it is met at the
        // third and sixth counted wave.
        if (CheckConditionBase() && ++m_waveCount == Data().waveCount) {
            m_waveCount = 0;
            OnSatisfied(nullptr, &Owner());
        }
    }));
}

// Looks once and subscribes to nothing, so a later change of weapon goes unnoticed.
void CheckWeaponCondition::Start()
{
    const auto* player = dynamic_cast<const PlayerActor*>(&Owner());
    if (player == nullptr || !CheckConditionBase() || player->EquipWeaponData() == nullptr)
        return;
    // Both number the weapons alike; the items' kinds go on with what is no weapon.
    const auto held = static_cast<PassiveData::CheckWeapon::EEquipType>(player->EquipWeaponData()->equipType);
    // The upper bound keeps out item kinds past Staff, even when the record holds the same number.
    if (held == Data().equipType && held <= PassiveData::CheckWeapon::EEquipType::Staff)
        OnSatisfied(nullptr, &Owner());
}

void CheckResurrectionCondition::Start()
{
    Keep(BattleHub().PlayerResurrectionEvent.Subscribe([this](bool isAd) {
        if (CheckConditionBase() && (!isAd || Data().checkADResurrection))
            OnSatisfied(nullptr, &Owner());
    }));
}

void CheckPlayerMoveCondition::Start()
{
    m_isMoving = false;
    m_moveDuration = 0;
    Keep(BattleHub().PlayerMoveInputEvent.Subscribe([this](bool isMoving) {
        m_isMoving = isMoving;
        // With Each a stop starts the time over; otherwise it adds up. For a duration of 3, moving
        // 2 seconds, stopping and moving 1 more is enough only without Each.
        if (!isMoving && Data().durationCheckType == PassiveData::ECountCheckType::Each)
            m_moveDuration = 0;
    }));
}

void CheckPlayerMoveCondition::Update(float deltaTime)
{
    if (!m_isMoving)
        return;
    m_moveDuration += deltaTime;
    if (m_moveDuration >= Data().duration) {
        // Time beyond the duration is dropped: with a duration of 1 and steps of 0.4 it is met at
        // 1.2 and starts again from 0.
        m_moveDuration = 0;
        OnSatisfied(nullptr, &Owner());
    }
}

void CheckPlayerLevelUpCondition::Start()
{
    m_accLevelUp = 0;
    Keep(Caster().SkillEventHandler().LevelUpEvent.Subscribe([this](Actor& actor) {
        // Counted before the gate, unlike the waves, so level-ups during a cool-down still add up.
        // That is why the test is "at least": with a value of 3, a chance that fails at the third
        // is drawn again at the fourth.
        ++m_accLevelUp;
        if (Accepts(&actor) && m_accLevelUp >= Data().value) {
            m_accLevelUp = 0;
            OnSatisfied(&actor, nullptr);
        }
    }));
}
