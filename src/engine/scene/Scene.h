#pragma once

#include <string>
#include <vector>

namespace engine {

class SceneObject;

// A loaded scene; it owns its roots.
struct Scene
{
    std::string name;
    std::vector<SceneObject*> roots;
};

}
