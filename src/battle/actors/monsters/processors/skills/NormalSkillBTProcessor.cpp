/*
 * Plays one action and ends the run when its time is up. If the data asks for a warning, Begin has
 * the action's events searched for an attack or a projectile, and ShowIndicator ties the resulting
 * description to the monster or places it in the world. Advance moves action and warning by the
 * same scaled step, so they keep pace at any speed. A warning left from an earlier run is removed
 * before a new one starts.
 */
#include "battle/actors/monsters/processors/skills/NormalSkillBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/Log.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "resources/ResourceHandler.h"

#include <optional>

namespace Tarnwick::BTProcessor {

namespace {

using namespace CorvexSDK::Legacy::Action::GameDesign;
using engine::Quaternion;

constexpr float IndicatorLift = 0.1f; // over the ground

// These place the warning relative to the monster's position; the facing turns its offset, but not itself.
IndicatorGenerator::Desc WarningOf(const AttackEventData& attack, Quaternion facing)
{
    const CollisionInfo& collision = attack.collision;
    // The duration is the event's time, so an attack at 0.8 gets 0.8 seconds of warning. The
    // offset's own height is replaced by the lift.
    return {.shape = collision.shape,
            .radius = collision.range,
            .boxSize = collision.size,
            .duration = attack.time,
            .position = (facing * collision.offset).WithY(IndicatorLift),
            .rotation = Quaternion::FromEuler(0, collision.rotationAngle, 0),
            .arcAngle = collision.angle};
}

IndicatorGenerator::Desc WarningOf(const NormalProjectileEventData& event, Quaternion facing)
{
    const ProjectileData& shot = event.projectile;
    const float yaw = shot.useTargetRule ? shot.targetRule.rotationYAngle : shot.rotationYAngle;
    // What is not a box is drawn as a fan, and its arc of 360 degrees makes that a full circle.
    return {.shape =
                shot.shape == ProjectileData::EShape::Box ? CollisionInfo::EShape::Box : CollisionInfo::EShape::Fan,
            .radius = shot.radius,
            .boxSize = shot.size,
            .duration = event.time,
            .position = facing * shot.positionOffset,
            .rotation = Quaternion::FromEuler(0, yaw, 0),
            .arcAngle = 360};
}

// The first fitting entry in the array wins, whichever of the two kinds it is; times are not
// compared. The result is empty when the action is unknown or has no such event.
std::optional<IndicatorGenerator::Desc> FindWarning(std::string_view actionID, Quaternion facing)
{
    const GameDesignActionData* action = GameLogicHandler::Resource().Json().FindGameDesignActionData(actionID);
    if (action == nullptr)
        return std::nullopt;
    for (const auto& event : action->eventDataArray) {
        if (const auto* attack = dynamic_cast<const AttackEventData*>(event.get()))
            return WarningOf(*attack, facing);
        if (const auto* shot = dynamic_cast<const NormalProjectileEventData*>(event.get()))
            return WarningOf(*shot, facing);
    }
    return std::nullopt;
}

}

std::string_view NormalSkillBTProcessor::TaskName() const
{
    return BaseAI::SKILL;
}

bool NormalSkillBTProcessor::Begin(const MonsterSkillData& data)
{
    m_indicatorGenerator.CleanUp();
    const auto* normal = dynamic_cast<const MonsterNormalSkillData*>(&data);
    if (normal == nullptr) {
        engine::Log::WarningOnce(data.skillKey + "를 NormalSkillData으로 변환할 수 없습니다.");
        return false;
    }
    m_timer = Play({.key = data.actionID, .speed = m_speedMultiplier, .offset = m_startOffset, .skill = m_skillInfo});
    if (normal->useAttackIndicator)
        ShowIndicator(*normal);
    Aim();
    m_actor.MC().MoveStop();
    return true;
}

void NormalSkillBTProcessor::ShowIndicator(const MonsterNormalSkillData& data)
{
    const MovingController& movement = m_actor.MC();
    // An attached one is turned by its parent.
    const Quaternion facing = data.attach ? Quaternion::Identity() : movement.Rotation();
    std::optional<IndicatorGenerator::Desc> warning = FindWarning(ActionID(data.actionID), facing);
    // A missing warning is logged but does not stop the skill.
    if (!warning) {
        engine::Log::WarningOnce("인디케이터를 그리기 위한 이벤트 데이터를 찾지 못했습니다. " +
                                 ActionID(data.actionID));
        return;
    }
    if (data.attach) {
        warning->parent = &m_actor.GetTransform();
    } else {
        // The offset has already been turned by the facing, so only the monster's position is
        // added. The rotation has not: a heading of 90 degrees and an event angle of 30 give 120.
        // An attached warning skips both, since its values stay relative to the parent.
        warning->position += movement.Position();
        warning->rotation = Quaternion::LookRotation(movement.Forward2D()) * warning->rotation;
    }
    m_indicatorGenerator.Play(*warning);
}

void NormalSkillBTProcessor::Advance()
{
    AimUntilFirstAttack();
    // An action of 2 seconds at a multiplier of 2 ends after 1. The warning needs the same step
    // because its duration is a time within the action.
    const float step = StepTime() * m_speedMultiplier;
    m_timer -= step;
    if (m_timer <= 0)
        EndAction(false);
    else
        m_indicatorGenerator.CustomUpdate(step);
}

}
