/*
 * Gives each bone that is asked for one modifier, which holds its overrides and steps them in the
 * order they were added. Overrides come from a pool, are tied to their modifier, and go back when
 * released or cleaned up. Init first undoes earlier use, then fixes one bone if the actor's tuning
 * wants it.
 */
#include "battle/actors/body/BoneController.h"

#include "battle/actors/core/Actor.h"
#include "engine/Log.h"
#include "gamedesign/tuning/ActorConstants.h"

#include <ranges>

BoneOverrideBase* BoneModifier::CreateOverride(EBoneOverrideType kind)
{
    switch (kind) {
    case EBoneOverrideType::LocalPosition:
        return CreateOverride<LocalPositionBoneOverride>();
    case EBoneOverrideType::LocalRotation:
        return CreateOverride<LocalRotationBoneOverride>();
    case EBoneOverrideType::LocalScale:
        return CreateOverride<LocalScaleBoneOverride>();
    case EBoneOverrideType::Fixed:
        return CreateOverride<FixedBoneOverride>();
    }
    return nullptr;
}

void BoneModifier::Add(BoneOverrideBase* boneOverride)
{
    if (boneOverride == nullptr)
        return;
    // Ties it to the bone first, for Set reads the bone through the modifier.
    boneOverride->Init(*this);
    m_overrides.emplace_back(boneOverride);
}

void BoneModifier::ReleaseOverride(BoneOverrideBase& boneOverride)
{
    // Does not restore the bone; that is left to the user. Not to be called from an override's
    // CustomUpdate, because the loop there walks this same vector.
    std::erase(m_overrides, &boneOverride);
    boneOverride.Despawn();
}

void BoneModifier::CustomUpdate(float dt)
{
    for (const engine::Ref<BoneOverrideBase>& each : m_overrides)
        each->CustomUpdate(dt);
}

void BoneModifier::CleanUp()
{
    // The last first, for it remembers what the one before made of the bone.
    for (const engine::Ref<BoneOverrideBase>& each : m_overrides | std::views::reverse) {
        if (BoneOverrideBase* boneOverride = each.Get()) {
            // Say the bone's scale is 1, one override makes it 2, and another, set after that,
            // makes it 3. The later one writes back 2, then the earlier one 1.
            boneOverride->Restore();
            boneOverride->Despawn();
        }
    }
    m_overrides.clear();
}

void BoneController::Init(Actor& actor)
{
    // Comes before the rotation is read below, so that earlier overrides no longer affect it.
    CleanUp();
    m_actor = &actor;
    const ActorConstants& tuning = actor.ActorConstants();
    BoneModifier* modifier = tuning.UseFixedBone ? GetModifier(tuning.FixedBoneName) : nullptr;
    if (modifier == nullptr)
        return;
    if (auto* fixed = modifier->CreateOverride<FixedBoneOverride>())
        fixed->Set(modifier->Bone().Rotation(), actor.GetTransform());
}

void BoneController::CustomUpdate(float dt)
{
    for (const Entry& entry : m_modifiers)
        entry.modifier->CustomUpdate(dt);
}

void BoneController::CleanUp()
{
    for (const Entry& entry : m_modifiers)
        entry.modifier->CleanUp();
    // Pointers that GetModifier gave out end here.
    m_modifiers.clear();
}

BoneModifier* BoneController::GetModifier(std::string_view name)
{
    for (const Entry& entry : m_modifiers) {
        if (entry.name == name)
            return entry.modifier.get();
    }
    engine::Transform* bone = m_actor->FindBone(name);
    if (bone == nullptr) {
        engine::Log::Error(std::string(name) + "이 올바르지 않습니다.");
        return nullptr;
    }
    // The unique_ptr keeps a modifier's address when the vector grows, so pointers given out
    // earlier stay valid.
    m_modifiers.push_back({std::string(name), std::make_unique<BoneModifier>(*bone)});
    return m_modifiers.back().modifier.get();
}
