/*
 * Finds objects below another by a condition or by a path of names, and builds the path of a given
 * object. Each name of a path is searched at any depth below the object found before, so levels
 * may be left out.
 */
#include "engine/scene/reading/TemplatePaths.h"

#include "engine/scene/SceneObject.h"

#include <vector>

namespace engine {

SceneObject* FindNearest(const SceneObject& above, FunctionRef<bool(const SceneObject&)> fits)
{
    // The list serves as a queue, so objects nearer to the start come first, and the start itself
    // is not tested.
    std::vector<SceneObject*> waiting = above.Children();
    for (std::size_t next = 0; next < waiting.size(); ++next) {
        SceneObject& object = *waiting[next];
        if (fits(object))
            return &object;
        for (std::size_t index = 0; index < object.ChildCount(); ++index)
            waiting.push_back(&object.Child(index));
    }
    return nullptr;
}

SceneObject* FindByPath(SceneObject& root, std::string_view path)
{
    if (path == ".")
        return &root;
    SceneObject* found = &root;
    while (found != nullptr) {
        const std::size_t slash = path.find('/');
        const std::string_view name = path.substr(0, slash);
        // Each step settles on one object: if the nearest "Panel" has no "Button" below,
        // "Panel/Button" gives null even when another "Panel" has one.
        found = FindNearest(*found, [name](const SceneObject& object) { return object.Name() == name; });
        if (slash == std::string_view::npos)
            break;
        path.remove_prefix(slash + 1);
    }
    return found;
}

std::string PathBelowRoot(const SceneObject& object)
{
    std::string path;
    // Goes upwards and puts names in front, "Button" and then "Panel/Button". The root's name is
    // left out, so the root itself gives an empty path.
    for (const SceneObject* step = &object; step->Parent() != nullptr; step = step->Parent())
        path = path.empty() ? step->Name() : step->Name() + "/" + path;
    return path;
}

}
