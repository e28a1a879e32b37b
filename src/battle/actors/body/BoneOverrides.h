#pragma once

#include "engine/Math.h"
#include "engine/scene/Transform.h"
#include "kit/pools/PooledObject.h"

#include <optional>

class BoneModifier;

// Takes something of one bone out of its animation's hands. Its user calls Set, and at the end Restore and Release; it
// also ends with its actor, so hold it by an engine::Ref.
class BoneOverrideBase : public CorvexSDK::PooledObject
{
public:
    void Init(BoneModifier& modifier);
    virtual void CustomUpdate(float dt) = 0;
    virtual void Restore() = 0;
    // It goes back to its pool.
    void Release();

protected:
    virtual void Init() = 0;
    engine::Transform& Bone() const;

private:
    BoneModifier* m_boneModifier = nullptr;
};

// Of one local value of the bone.
template <class Value, Value (engine::Transform::*Read)() const, void (engine::Transform::*Write)(Value)>
class LocalBoneOverride : public BoneOverrideBase
{
public:
    void Set(Value value)
    {
        if (!m_origin)
            m_origin = (Bone().*Read)();
        m_value = value;
    }
    void CustomUpdate(float) override
    {
        if (m_value)
            (Bone().*Write)(*m_value);
    }
    void Restore() override
    {
        if (m_origin)
            (Bone().*Write)(*m_origin);
        Init();
    }

private:
    void Init() override { m_origin = m_value = std::nullopt; }

    std::optional<Value> m_origin;
    std::optional<Value> m_value;
};

class LocalPositionBoneOverride final
    : public LocalBoneOverride<engine::Vector3, &engine::Transform::LocalPosition, &engine::Transform::SetLocalPosition>
{
};

class LocalRotationBoneOverride final : public LocalBoneOverride<engine::Quaternion, &engine::Transform::LocalRotation,
                                                                 &engine::Transform::SetLocalRotation>
{
};

class LocalScaleBoneOverride final
    : public LocalBoneOverride<engine::Vector3, &engine::Transform::LocalScale, &engine::Transform::SetLocalScale>
{
};

// Keeps the bone turned and placed as it was, however the root turns.
class FixedBoneOverride final : public BoneOverrideBase
{
public:
    void Set(engine::Quaternion rotation, engine::Transform& root);
    void CustomUpdate(float dt) override;
    void Restore() override;

private:
    void Init() override { m_root = nullptr; }
    void UndoRootTurn() const;
    void RememberPlace();

    engine::Transform* m_root = nullptr; // null until it is set
    engine::Quaternion m_originLocalRotation;
    engine::Quaternion m_fixedWorldRotation;
    engine::Quaternion m_originRootRotation;
    engine::Vector3 m_prevWorldPosition;
    engine::Vector3 m_prevLocalPosition;
};
