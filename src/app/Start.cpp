#include "app/Start.h"

#include "engine/assets/Assets.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/render/Font.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/UiComponents.h"
#include "resources/StringTableManager.h"
#include "resources/title/TitleScreen.h"
#include "resources/title/TitleUI.h"

namespace app {

engine::Task<> Start(std::string contentServer)
{
    engine::RegisterUiComponents();
    Tarnwick::TitleScreen::RegisterComponents();
    engine::Font::SetDefault(engine::Assets::Load<engine::Font>("Fonts/Default"));
    engine::LoadScenesFromAssets();
    engine::SceneManager::SetScenes({"Scenes/Title"});
    co_await engine::SceneManager::Load(0);

    Tarnwick::StringTableManager texts;
    texts.Init(Tarnwick::AppMode::PreGame);
    const engine::Ref<Tarnwick::UI::TitleUI> title = Tarnwick::TitleScreen::Show();
    const std::string address = contentServer + "/Assets/Release/1/8";
    if (!co_await Tarnwick::TitleScreen::UpdateContent(title, texts, address, nullptr))
        co_return;
    texts.Init(Tarnwick::AppMode::OnGame);
    title->SetRatio(1);
    title->SetText(texts.GetText("[UI_LOBBY_WELCOME_TEXT]"));
}

}
