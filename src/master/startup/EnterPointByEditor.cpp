#include "master/startup/EnterPointByEditor.h"

#include "engine/scene/SceneManager.h"

namespace Tarnwick {

ENGINE_DESCRIBE(EnterPointByEditor, "Tarnwick.EnterPointByEditor")
{
    record.Base<engine::Component>();
}

void EnterPointByEditor::OnCreated()
{
    for (engine::SceneObject* root : engine::SceneManager::Roots()) {
        if (!Object().IsBelow(*root))
            root->Destroy();
    }
    engine::SceneManager::Load(0).Forget();
}

}
