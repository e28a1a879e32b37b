#include "app/Start.h"

#include "app/TitleView.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/render/Font.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/UiComponents.h"

namespace app {

engine::Task<> Start()
{
    engine::RegisterUiComponents();
    engine::ComponentRegister::Add<TitleView>();
    engine::Font::SetDefault(engine::Assets::Load<engine::Font>("Fonts/Default"));
    engine::LoadScenesFromAssets();
    engine::SceneManager::SetScenes({"Scenes/Title"});
    co_await engine::SceneManager::Load(0);
}

}
