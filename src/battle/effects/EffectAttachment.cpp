/*
 * Places a started effect on an actor, either as a child of a bone or at a spot worked out once in
 * world space. The description is first resolved to a bone, an offset, a rotation and a scale, and
 * the way of attaching then decides how these are applied. An effect that follows without turning
 * is handed the bone and keeps up with it in its own later steps.
 */
#include "battle/effects/EffectAttachment.h"

#include "battle/actors/core/Actor.h"
#include "battle/effects/EffectBehaviour.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/battle/actors/VirtualBoneInfo.h"

namespace CorvexSDK::Legacy::Game {

using engine::Quaternion;
using engine::Vector3;

namespace {

engine::Transform& FindBone(Actor& actor, std::string_view name)
{
    if (engine::Transform* bone = actor.FindBone(name))
        return *bone;
    engine::Log::WarningOnce(actor.Object().Name() + " has no bone " + std::string(name) + " for an effect");
    return actor.GetTransform();
}

}

void AdjustAsAttachType(EffectBehaviour& effect, Actor& actor, const AttachDesc& desc)
{
    const bool isReal = desc.boneType == EBoneType::Real;
    const VirtualBoneInfo* point = isReal ? nullptr : actor.GetVirtualBone(desc.bonePositionType);
    const bool isOnOrigin = !isReal && point == nullptr;
    engine::Transform& bone = FindBone(actor, isReal ? desc.realBoneName : point ? point->boneT : std::string_view());
    const Vector3 offset = point ? point->offsetPosition : desc.positionOffset;
    const Quaternion rotation = point ? point->offsetRotation : Quaternion::FromEuler(desc.rotationOffset);
    const Vector3 scale = point ? point->offsetScale : Vector3::One() * desc.scale;

    engine::Transform& transform = effect.GetTransform();
    if (desc.attachType == EAttachType::Attach) {
        effect.Object().SetParent(&bone.Object(), false);
        transform.SetLocalPosition(offset);
        transform.SetLocalRotation(rotation);
        transform.SetLocalScale(scale);
        return;
    }
    // On the origin the offset turns with the actor; on a bone it does not, but the effect takes the bone's scale.
    transform.SetLocalScale(isOnOrigin ? scale : Scale(bone.Scale(), scale));
    // With the bone at (5, 0, 0) and turned half round about the vertical axis, an offset of (1,
    // 0, 0) gives (4, 0, 0) on the origin but (6, 0, 0) on a bone.
    transform.SetPosition(bone.Position() + (isOnOrigin ? bone.Rotation() * offset : offset));
    if (desc.attachType == EAttachType::AttachButNotRotate) {
        transform.SetRotation(isReal ? rotation : Quaternion());
        effect.AttachButNotRotate(bone, isReal ? Vector3() : offset);
    } else {
        transform.SetRotation(bone.Rotation() * rotation);
    }
}

}
