/*
 * Prepares content, tables and a blank screen for each widget test, and lets tests fill that
 * screen and read it back. The order of the setup matters: files are put in place and published
 * before the scenes are prepared, then the resource handler is assembled, and the screen is
 * instantiated last. Widgets go under the screen's "Body" unless a parent is given, and the
 * readers find objects by name in a widget.
 */
#include "screens/widgets/WidgetTest.h"

#include "app/Components.h"
#include "engine/assets/Theme.h"
#include "engine/scene/Template.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "gamedesign/manager/GDDMLoadInfoRegister.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "resources/ResourceHandler.h"
#include "resources/StringTableManager.h"
#include "resources/TemplateManager.h"
#include "resources/TextureAssetManager.h"
#include "resources/items/ItemInfo.h"
#include "support/Folders.h"
#include "support/LinkFiles.h"
#include "support/ScreenParts.h"
#include "support/game/ModeServices.h"

using namespace Tarnwick;

WidgetTest::WidgetTest(std::string_view decorations)
{
    FailOnWarnings();
    content.UseShippedRules();
    for (const char* name : {"animations/Widgets", "builtin", "fonts", "generated/atlases", "generated/fonts",
                             "generated/pictures", "generated/tables", "texts", "ui"})
        LinkFiles(ContentFolder() / name, content.Device().ContentFolder() / name);
    content.Write("ui/gif_star.json", R"({"Busy": "", "sprite": "Theme:Exp", "size": [60, 60]})");
    // Written after the links and before Publish, so that a test's own rows are in what is
    // published. An empty argument leaves the linked table in place.
    if (!decorations.empty())
        content.WriteTable("ItemTable/ItemProfileTable", decorations);
    content.Publish();
    app::PrepareScenes();

    ResourceHandlerSource source{.gameDesign = std::make_shared<CorvexSDK::GameDesignDataManager>(),
                                 .text = std::make_shared<StringTableManager>(),
                                 .sprite = std::make_shared<TextureAssetManager>(),
                                 .templates = std::make_shared<TemplateManager>()};
    CorvexSDK::GDDMLoadInfoRegister tables;
    source.gameDesign->Init(tables);
    source.text->Init(AppMode::OnGame);
    // This gives source away, so both Init calls have to come before it.
    ResourceHandler::Assembly(std::move(source));
    m_screen = &engine::LoadPartOrTemplate("Preview")->Instantiate();
}

engine::SceneObject& WidgetTest::Add(const std::string& part, engine::SceneObject* parent)
{
    parent = parent != nullptr ? parent : m_screen->FindBelow("Body");
    // A leading brace marks JSON, which is made into a template on the spot. Other text, such as
    // "Preview", is the name of something to load.
    if (part.starts_with('{'))
        return engine::Template(part, "Test", engine::LoadPartOrTemplate).Instantiate(parent);
    return engine::LoadPartOrTemplate(part)->Instantiate(parent);
}

void WidgetTest::TakePicture(const std::string& name, const engine::SceneObject* screen)
{
    // The widgets get 0.3 seconds to settle before the check. A failed check does not end the
    // test, so the picture is still taken.
    clock.RunFrames(3, 0.1);
    EXPECT_THAT(engine::CheckScreen(screen != nullptr ? *screen : *m_screen), testing::IsEmpty()) << name;
    ::TakePicture(clock, "widgets/" + name);
}

std::shared_ptr<ItemInfo> WidgetTest::Item(EItemType type, std::int32_t id, std::int32_t count, std::int32_t grade)
{
    std::shared_ptr<ItemInfo> item;
    // Equipment has its own call, which takes the grade before the count, while the other takes
    // the count first. Both are integers, so a swap would compile.
    if (type == EItemType::Equip)
        ResourceHandler::Instance()->TryBuildItemEquipInfo(id, grade, count, item);
    else
        ResourceHandler::Instance()->TryBuildItemInfo(type, id, count, grade, item);
    // Throwing ends the test at the wrong id instead of handing a null pointer to its later lines.
    if (item == nullptr)
        throw engine::Error("There is no item " + std::to_string(id));
    return item;
}

engine::SceneObject& WidgetTest::Part(const engine::Component& widget, std::string_view name)
{
    return PartOf(widget.Object(), name);
}

std::string WidgetTest::Text(const engine::Component& widget, std::string_view name)
{
    return TextOf(widget.Object(), name);
}

std::string WidgetTest::Sprite(const engine::Component& widget, std::string_view name)
{
    const auto sprite = Part(widget, name).GetComponent<engine::Image>()->GetSprite();
    return sprite != nullptr ? sprite->name : "";
}

bool WidgetTest::Shows(const engine::Component& widget, std::string_view name)
{
    return IsShown(widget.Object(), name);
}

int WidgetTest::CountShown(const engine::Component& widget, std::string_view name)
{
    int count = 0;
    // Inactive objects are left out, and each exact match adds 1, so three active objects of that
    // name give 3.
    widget.Object().Visit(engine::ESearch::Active, [&](engine::SceneObject& object) {
        count += object.Name() == name;
        return true;
    });
    return count;
}
