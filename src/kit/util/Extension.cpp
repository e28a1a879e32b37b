/*
 * Finds objects in a hierarchy by name or by a predicate, and resets transforms and rectangles to
 * a neutral state. The search by name wraps the name in a predicate and leaves the walk to the
 * other overload.
 */
#include "kit/util/Extension.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutRect.h"

namespace Extension {

engine::SceneObject* SearchHierarchyForBone(engine::SceneObject& top, std::string_view name)
{
    return SearchHierarchyForBone(top, [name](const engine::SceneObject& bone) { return bone.Name() == name; });
}

engine::SceneObject* SearchHierarchyForBone(engine::SceneObject& top, BonePredicate matches)
{
    engine::SceneObject* found = nullptr;
    top.Visit(engine::ESearch::All, [&](engine::SceneObject& bone) {
        // Returning false ends the visit at the first match; going on would overwrite it with
        // null. Without a match the result stays null.
        found = matches(bone) ? &bone : nullptr;
        return found == nullptr;
    });
    return found;
}

void SearchHierarchyForBoneAll(engine::SceneObject& top, BonePredicate matches,
                               std::vector<engine::SceneObject*>& bones)
{
    top.Visit(engine::ESearch::All, [&](engine::SceneObject& bone) {
        // Matches are appended, so what the caller already has in the list stays.
        if (matches(bone))
            bones.push_back(&bone);
        return true;
    });
}

void ChangeParent(engine::LayoutRect& rect, engine::SceneObject& parent)
{
    rect.Object().SetParent(&parent, false);
    rect.SetAnchoredPosition({});
    rect.SetLocalScale(engine::Vector3::One());
}

void Initialize(engine::Transform& transform)
{
    transform.SetLocalPosition({});
    transform.SetLocalRotation({});
    transform.SetLocalScale(engine::Vector3::One());
}

}
