#include "engine/assets/TemplateAssets.h"

#include "engine/Global.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Theme.h"
#include "engine/scene/SceneManager.h"

#include <unordered_set>

namespace engine {

namespace {

Global<std::unordered_set<std::int32_t>> instances; // IDs of what Instantiate made

template <class T>
std::shared_ptr<const T> ReadTemplate(const AssetFile& file)
{
    return std::make_shared<T>(file.Text(), std::string(file.address), LoadPartOrTemplate);
}

}

ENGINE_LOAD_ASSET(Template, "template")
{
    return ReadTemplate<Template>(file);
}

ENGINE_LOAD_ASSET(SceneTemplate, "scene")
{
    return ReadTemplate<SceneTemplate>(file);
}

void LoadScenesFromAssets()
{
    SceneManager::SetLoader([](const std::string& address) { return Assets::Load<SceneTemplate>(address); });
}

SceneObject& Assets::Instantiate(std::string_view address, SceneObject* parent)
{
    SceneObject& object = Load<Template>(address)->Instantiate(parent);
    instances->insert(object.InstanceID());
    return object;
}

Task<Ref<SceneObject>> Assets::InstantiateAsync(std::string address)
{
    co_await NextFrame();
    co_return Instantiate(address);
}

bool Assets::ReleaseInstance(SceneObject& object)
{
    if (instances->erase(object.InstanceID()) == 0)
        return false;
    object.Destroy();
    return true;
}

}
