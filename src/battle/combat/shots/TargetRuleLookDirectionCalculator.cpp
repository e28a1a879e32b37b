/*
 * Works out the direction in which a new shot looks, from the target rule in its data. A rule can
 * point at the caster's target, the caster or the parent shot, or take over the parent's movement
 * or bone direction. When what a rule needs is absent, the choice falls through to a default made
 * from the launch angles and the shot's type.
 */
#include "battle/combat/shots/TargetRuleLookDirectionCalculator.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "engine/scene/Transform.h"

using engine::Quaternion;
using engine::Vector3;
using EType = ProjectileData::EType;

Vector3 TargetRuleLookDirectionCalculator::CalculateTargetRuleLookDir() const
{
    using ERule = ProjectileData::TargetRule::ERule;
    const ProjectileData::TargetRule& rule = shot.projectileData->targetRule;
    const ProjectileBase* parent = shot.parentProjectile;
    // An aim rule without a target matches none of the later tests and ends at the default
    // direction.
    if (rule.ruleType == ERule::AimTarget && shot.caster->HasTarget())
        return rule.useGroundPos ? ToTarget().Flat() : ToTarget();
    if (rule.ruleType == ERule::Caster)
        return shot.caster->MC().CenterPosition() - position;
    if (rule.ruleType == ERule::ParentProjectile && parent != nullptr)
        return parent->Position() - position;
    if (rule.ruleType == ERule::ParentProjectileDirection && parent != nullptr)
        return parent->MoveDirection();
    if (rule.ruleType == ERule::ParentBoneDirection && parent != nullptr)
        return BoneDirection();
    return DefaultDirection();
}

Vector3 TargetRuleLookDirectionCalculator::ToTarget() const
{
    const MovingController& target = shot.caster->TargetActor()->MC();
    // Normal shots aim at the middle of the target's body, other types at its position.
    return (shot.projectileData->Type() == EType::Normal ? target.CenterPosition() : target.Position()) - position;
}

Vector3 TargetRuleLookDirectionCalculator::BoneDirection() const
{
    const auto* parent = dynamic_cast<const NormalProjectileData*>(&shot.parentProjectile->BaseData());
    // The bone counts only if the parent is a normal shot attached to a named bone; the new shot
    // must be normal too. The bone is sought on the parent's caster, and any failure gives the
    // default direction.
    const bool isOnBone =
        parent != nullptr && parent->moveType == NormalProjectileData::EMoveType::Attach && !parent->boneName.empty();
    const engine::Transform* bone = isOnBone && shot.projectileData->Type() == EType::Normal
                                        ? shot.parentProjectile->Caster()->FindBone(parent->boneName)
                                        : nullptr;
    return bone != nullptr ? Quaternion::FromEuler(launchAngles) * bone->Forward() : DefaultDirection();
}

Vector3 TargetRuleLookDirectionCalculator::DefaultDirection() const
{
    const MovingController& caster = shot.caster->MC();
    const Quaternion yaw = Quaternion::FromEuler(0, launchAngles.y, 0);
    // Here a positive pitch looks up, unlike that of Euler angles.
    const auto raised = [&](Vector3 forward) {
        // The pitch axis is built from the given forward, so it tilts relative to where the caster
        // faces. Yaw comes afterwards: with pitch 30 and yaw 90, the forward rises by 30 degrees
        // and then turns by 90 about the vertical.
        return yaw * Quaternion::AngleAxis(launchAngles.x, Cross(forward, Vector3::Up())) * forward;
    };
    switch (shot.projectileData->Type()) {
    case EType::Normal:
        return raised(caster.Forward2D());
    case EType::Homing:
        // This type takes the angles from the world's forward, so the caster's facing has no part
        // in it.
        return Quaternion::FromEuler(launchAngles) * Vector3::Forward();
    case EType::Howitzer:
        return yaw * caster.Forward();
    case EType::Physics:
        return raised(caster.Forward());
    default:
        return {};
    }
}
