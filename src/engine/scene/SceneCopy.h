#pragma once

#include "engine/Record.h"

#include <memory>
#include <utility>
#include <vector>

namespace engine {

class Component;
class SceneNode;
class SceneObject;

// Copies trees of scene objects without running a hook: clones and template instances begin here.
class SceneCopy
{
public:
    // The copy belongs to no scene yet. Its components have the described members of the originals.
    SceneObject* Copy(const SceneObject& original);

    static std::unique_ptr<Component> NewComponent(const RecordType& type);

private:
    // From each original to its copy: all, sorted by the original once they are complete, and the components in order.
    std::vector<std::pair<const SceneNode*, SceneNode*>> m_copies;
    std::vector<std::pair<const Component*, Component*>> m_components;

    SceneObject* CopyObjects(const SceneObject& original);
    void CopyMembers(const RecordType& type, const void* from, void* to) const;
    void CopyValue(const ValueType& type, const void* from, void* to) const;
    SceneNode* CounterpartOf(SceneNode* node) const;
};

}
