#pragma once

#include "engine/Ref.h"

#include <cstdint>

namespace engine {

class SceneObject;

enum class ESearch : std::uint8_t
{
    Active, // only objects that are active in the hierarchy
    All,
};

// What scene objects and components have in common. The scene owns them all; hold them by Ref.
class SceneNode : public Referable
{
public:
    virtual ~SceneNode() = default;
    SceneNode(const SceneNode&) = delete;
    SceneNode& operator=(const SceneNode&) = delete;

    // Unique while the process runs, and never reused.
    std::int32_t InstanceID() const { return m_instanceID; }

    // Takes effect at the end of the frame; until then references hold and hooks are called.
    virtual void Destroy() = 0;
    // Takes effect within the call. The memory stays until the end of the frame, so an object may end itself inside its
    // own hook.
    virtual void DestroyNow() = 0;
    // Whether DestroyNow was called or the end of the frame came.
    bool IsDestroyed() const { return m_isDestroyed; }

protected:
    SceneNode();

private:
    friend class SceneObject;
    friend class Component;
    friend class SceneUpdates;

    std::int32_t m_instanceID;
    bool m_isDestroyed = false;
    bool m_isMarked = false; // by Destroy
};

}
