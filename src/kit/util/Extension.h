#pragma once

#include "engine/FunctionRef.h"
#include "engine/formats/Nrbf.h"

#include <string_view>
#include <vector>

namespace engine {
class LayoutRect;
class SceneObject;
class Transform;
}

namespace Extension {

inline bool IsEmpty(std::string_view text)
{
    return text.empty();
}

using BonePredicate = engine::FunctionRef<bool(const engine::SceneObject&)>;

// The object itself or the first one below it, depth-first; null when there is none.
engine::SceneObject* SearchHierarchyForBone(engine::SceneObject& top, std::string_view name);
engine::SceneObject* SearchHierarchyForBone(engine::SceneObject& top, BonePredicate matches);
// Appends all of them, in that order.
void SearchHierarchyForBoneAll(engine::SceneObject& top, BonePredicate matches,
                               std::vector<engine::SceneObject*>& bones);

// Makes it the last child, at its anchors and in the parent's size.
void ChangeParent(engine::LayoutRect& rect, engine::SceneObject& parent);
// Puts it where its parent is, unturned and in its size.
void Initialize(engine::Transform& transform);

// What a described value is after it was written and read again.
template <class T>
T DeepClone(const T& value)
{
    T clone{};
    const engine::ValueType& type = engine::ValueTypeOf<T>();
    engine::ReadNrbfValue(engine::WriteNrbfValue(type, &value), type, &clone);
    return clone;
}

}

namespace CorvexSDK {

namespace Extension = ::Extension;

}
