#pragma once

#include "engine/FunctionRef.h"

#include <string>
#include <string_view>

namespace engine {

class SceneObject;

// The least deep object below another that fits, the first of equally deep ones. Null when there is none.
SceneObject* FindNearest(const SceneObject& above, FunctionRef<bool(const SceneObject&)> fits);
// By names joined with "/", each of which may lie at any depth below the one before; "." is the root itself.
SceneObject* FindByPath(SceneObject& root, std::string_view path);
// For messages; empty for a root.
std::string PathBelowRoot(const SceneObject& object);

}
