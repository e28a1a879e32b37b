/*
 * Sets up what a game mode needs when a test runs it without the whole program, and drives its
 * frames by hand. The first scene is loaded through Await; the constructor then assembles the
 * resources before it registers the sound, effects, pool and clocks that the object owns. Await
 * and TakePicture both run frames on the caller's ManualClock.
 */
#include "support/game/ModeServices.h"

#include "app/Components.h"
#include "engine/Clock.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/render/Font.h"
#include "engine/render/QuadRenderer.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "gamedesign/json/JsonDataManager.h"
#include "gamedesign/manager/GDDMLoadInfoRegister.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "resources/ConstantsManager.h"
#include "resources/ResourceHandler.h"
#include "resources/StringTableManager.h"
#include "resources/TemplateManager.h"
#include "resources/TextureAssetManager.h"
#include "services/ManagerHandler.h"
#include "support/Pictures.h"
#include "support/game/TestTexts.h"

using namespace Tarnwick;

namespace {

// Sets the flag only when the task ends without an error: a failure leaves the co_await as an
// exception and skips the second line. So a coroutine that is done while the flag is still false
// has failed.
engine::Task<> Observe(engine::Task<> task, bool* isDone)
{
    co_await std::move(task);
    *isDone = true;
}

}

void ModeServices::LoadFirstScene(ManualClock& clock)
{
    app::RegisterComponents();
    engine::LoadScenesFromAssets();
    Await(clock, engine::SceneManager::Load("Scenes/First"));
}

std::shared_ptr<StandInScreens> ModeServices::AssembleResources(const std::set<UIManager::EUIType>& realScreens)
{
    auto screens = std::make_shared<StandInScreens>(realScreens);
    ResourceHandlerSource source;
    source.gameDesign = std::make_shared<CorvexSDK::GameDesignDataManager>();
    CorvexSDK::GDDMLoadInfoRegister tables;
    source.gameDesign->Init(tables);
    source.json = std::make_shared<JsonDataManager>();
    source.json->Init();
    if (realScreens.empty()) {
        source.text = std::make_shared<TestTexts>();
    } else {
        engine::Font::SetDefault(engine::Assets::Load<engine::Font>("Fonts/Round"));
        source.text = std::make_shared<StringTableManager>();
        source.text->Init(AppMode::OnGame);
    }
    // The resources and the caller share one StandInScreens, so a test can ask the very object
    // that serves the program.
    source.UIAsset = screens;
    source.constants = std::make_shared<ConstantsManager>();
    source.sprite = std::make_shared<TextureAssetManager>();
    source.templates = std::make_shared<TemplateManager>();
    ResourceHandler::Assembly(std::move(source));
    return screens;
}

// Members are initialised in the order of their declaration, screens first, so the resources stand
// before clocks, sound, pool, effects and logic are constructed.
ModeServices::ModeServices(const std::set<UIManager::EUIType>& realScreens) : screens(AssembleResources(realScreens))
{
    ManagerHandler::Register(&sound, &effects, &pool, &clocks);
}

void Await(ManualClock& clock, engine::Task<> task, double frameSeconds)
{
    bool isDone = false;
    const engine::Task<> observed = Observe(std::move(task), &isDone);
    for (int frame = 0; !observed.IsDone() && frame < 100; ++frame)
        clock.RunFrame(frameSeconds);
    if (!isDone)
        throw engine::Error("The task that the test waits for failed or never ended");
}

void TakePicture(ManualClock& clock, std::string_view name)
{
    const engine::Vector2 size = engine::Screen::Size();
    // The renderer is there for this one frame, and KeepPicture has to run before it is taken away
    // again.
    engine::IRenderer::SetInstance(std::make_unique<engine::QuadRenderer>(
        engine::Vector2Int{static_cast<std::int32_t>(size.x), static_cast<std::int32_t>(size.y)}));
    engine::Time::OverrideSmoothed(0);
    clock.RunFrame(0);
    KeepPicture(name);
    engine::IRenderer::SetInstance(nullptr);
}
