/*
 * Ties overrides to their modifier, and holds a bone at a world rotation while its root turns. Set
 * records where things stood, CustomUpdate compares with what the last step left, and Restore
 * gives the local rotation back.
 */
#include "battle/actors/body/BoneOverrides.h"

#include "battle/actors/body/BoneController.h"

void BoneOverrideBase::Init(BoneModifier& modifier)
{
    m_boneModifier = &modifier;
    Init();
}

void BoneOverrideBase::Release()
{
    m_boneModifier->ReleaseOverride(*this);
}

engine::Transform& BoneOverrideBase::Bone() const
{
    return m_boneModifier->Bone();
}

void FixedBoneOverride::Set(engine::Quaternion rotation, engine::Transform& root)
{
    m_root = &root;
    m_originRootRotation = root.Rotation();
    m_originLocalRotation = Bone().LocalRotation();
    m_fixedWorldRotation = rotation;
    RememberPlace();
}

void FixedBoneOverride::CustomUpdate(float)
{
    if (m_root == nullptr)
        return;
    Bone().SetRotation(m_fixedWorldRotation);
    // An unchanged local position means that nothing has rewritten it since, so it still holds the
    // last correction, and a second would add up.
    if (Bone().Position() != m_prevWorldPosition && Bone().LocalPosition() != m_prevLocalPosition)
        UndoRootTurn();
    RememberPlace();
}

void FixedBoneOverride::Restore()
{
    if (m_root == nullptr)
        return;
    Bone().SetLocalRotation(m_originLocalRotation);
    UndoRootTurn();
}

void FixedBoneOverride::UndoRootTurn() const
{
    // When the yaw goes from 30 to 75 this gives -45, which swings the bone back around the root.
    // Crossing zero works too: 350 to 10 gives 340, the same turn as -20.
    const float degrees = m_originRootRotation.ToEuler().y - m_root->EulerAngles().y;
    const engine::Vector3 offset = Bone().Position() - m_root->Position();
    Bone().SetPosition(m_root->Position() + engine::Quaternion::AngleAxis(degrees, engine::Vector3::Up()) * offset);
}

void FixedBoneOverride::RememberPlace()
{
    m_prevWorldPosition = Bone().Position();
    m_prevLocalPosition = Bone().LocalPosition();
}
