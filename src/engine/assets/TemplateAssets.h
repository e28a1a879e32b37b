#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/scene/Template.h"

namespace engine {

// Templates are assets of kind "template", scenes of kind "scene". Templates within them are found by address.
ENGINE_ASSET(Template);

struct SceneTemplate : Template
{
    using Template::Template;
};
ENGINE_ASSET(SceneTemplate);

// The scene manager takes scenes by their addresses from now on, until ResetGlobals.
void LoadScenesFromAssets();

}
