#pragma once

#include "battle/actors/body/BoneOverrides.h"
#include "kit/pools/NativeObjectPool.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Actor;

enum class EBoneOverrideType : std::int32_t
{
    LocalPosition,
    LocalRotation,
    LocalScale,
    Fixed,
};

// The overrides of one bone; the later of two has the last word.
class BoneModifier
{
public:
    explicit BoneModifier(engine::Transform& bone) : m_bone(bone) {}

    engine::Transform& Bone() const { return m_bone; }
    // Null while no mode runs.
    template <std::derived_from<BoneOverrideBase> T>
    T* CreateOverride()
    {
        T* created = CorvexSDK::NativeObjectPool<T>::Instance().Spawn();
        Add(created);
        return created;
    }
    // Null for an unknown kind.
    BoneOverrideBase* CreateOverride(EBoneOverrideType kind);
    void ReleaseOverride(BoneOverrideBase& boneOverride);

    void CustomUpdate(float dt);
    void CleanUp();

private:
    void Add(BoneOverrideBase* boneOverride);

    engine::Transform& m_bone;
    std::vector<engine::Ref<BoneOverrideBase>> m_overrides;
};

// Lets the events of an actor's actions take over bones of its model. The actor steps it after animation and movement.
class BoneController
{
public:
    using BoneModifier = ::BoneModifier;
    using EBoneOverrideType = ::EBoneOverrideType;

    // Fixes the bone that the actor's tuning names.
    void Init(Actor& actor);
    void CustomUpdate(float dt);
    // Restores all bones.
    void CleanUp();

    // The empty name is the actor itself. Null, with an error, when there is no such bone.
    BoneModifier* GetModifier(std::string_view name);

private:
    struct Entry
    {
        std::string name;
        std::unique_ptr<BoneModifier> modifier;
    };

    Actor* m_actor = nullptr;
    std::vector<Entry> m_modifiers; // in the order of their first use
};
