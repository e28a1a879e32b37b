#include "engine/assets/Assets.h"
#include "engine/assets/ContentBuild.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Phrases.h"
#include "engine/ui/Image.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

namespace {

using engine::Assets;
using engine::Phrases;
using engine::SceneObject;

class TemplateAssetsTest : public testing::Test
{
protected:
    TemplateAssetsTest()
    {
        engine::ComponentRegister::Add<Phrases>();
        device.WriteContent("assets.json", R"({"rules":[
            {"files":"ui/theme.json","kind":"theme","address":"Theme"},
            {"files":"ui/*.json","kind":"template","address":"{name}"},
            {"files":"scenes/*.json","kind":"scene","address":"{name}"},
            {"files":"phrases/*.json","kind":"phrases","address":"Texts/{path}","labels":["AllTexts"]}
        ]})");
        device.WriteContent("ui/Button.json", R"({"children":[{"name":"Caption"}]})");
        device.WriteContent("ui/popups/Popup.json", R"({"children":[{"name":"OK","template":"Button"}]})");
        device.WriteContent("scenes/Title.json", R"({"children":[{"name":"View","template":"Popup"}]})");
        device.WriteContent("phrases/English/Menu.json", R"({"[OK]":"OK","[NO]":"No"})");
        device.WriteContent("phrases/Korean/Menu.json", R"({"[OK]":"확인"})");
        device.WriteContent("phrases/English/Shop.json", R"({"[BUY]":"Buy"})");
        device.WriteContent("builtin/Texts.json",
                            R"({"components":[{"engine.Phrases":{"tables":"AllTexts","fallback":"English"}}]})");
        engine::BuildContent(device.ContentFolder(), device.Folder() / "server");
    }

    ManualClock clock;
    TemporaryDevice device;
};

TEST_F(TemplateAssetsTest, InstancesAreMadeByAddressAndReleasedOnce)
{
    SceneObject& parent = SceneObject::Create("Parent");
    const engine::Ref<SceneObject> popup = Assets::Instantiate("Popup", &parent);
    EXPECT_EQ(popup->Name(), "Popup(Clone)");
    EXPECT_EQ(popup->Parent(), &parent);
    EXPECT_NE(popup->FindBelow("OK/Caption"), nullptr);
    EXPECT_FALSE(Assets::ReleaseInstance(parent));
    EXPECT_TRUE(Assets::ReleaseInstance(*popup));
    EXPECT_FALSE(Assets::ReleaseInstance(*popup));
    clock.RunFrame();
    EXPECT_EQ(popup, nullptr);
    EXPECT_EQ(parent.ChildCount(), 0u);
}

TEST_F(TemplateAssetsTest, TheThemeColoursEveryScreenAndNamesItsOwnFaults)
{
    engine::ComponentRegister::Add<engine::Image>();
    device.WriteContent("ui/theme.json", R"({"Plate": {"components": [{"engine.Image": {"color": "#00ff00"}}]},
                                             "Card": {"Plate": ""},
                                             "Broken": {"Card": "", "engine.Image/color": "green"}})");
    device.WriteContent("ui/Mail.json", R"({"Card": [{"Button": ""}]})");
    device.WriteContent("ui/Shop.json", R"({"children": [{"Plate": ""}]})");
    device.WriteContent("ui/Bad.json", R"({"Broken": ""})");
    engine::BuildContent(device.ContentFolder(), device.Folder() / "server");
    for (const char* screen : {"Mail", "Shop"})
        EXPECT_EQ(Assets::Instantiate(screen).GetComponentInChildren<engine::Image>()->GetColor(),
                  (engine::Color{0, 1, 0, 1}));
    EXPECT_THAT([] { Assets::Instantiate("Bad"); },
                testing::ThrowsMessage<engine::Error>(testing::ContainsRegex("Bad.*Theme/Broken.*line 3")));
}

TEST_F(TemplateAssetsTest, PhraseTablesOfOneLabelShareNoKey)
{
    device.WriteContent("phrases/English/Shop.json", R"({"[BUY]":"Buy","[OK]":"Fine"})");
    engine::BuildContent(device.ContentFolder(), device.Folder() / "server");
    Phrases::SetCurrentLanguage("English");
    Assets::LoadBuiltIn<engine::Template>("Texts")->Instantiate();
    EXPECT_FAULTS("[OK] is in both Texts/English/Menu and Texts/English/Shop");
    EXPECT_EQ(Phrases::TranslateByAny("[BUY]", "") + Phrases::TranslateByAny("[NO]", ""), "BuyNo");
}

TEST_F(TemplateAssetsTest, ScenesAreFoundByAddress)
{
    engine::LoadScenesFromAssets();
    engine::SceneManager::SetScenes({"Title"});
    engine::SceneManager::Load(0).Forget();
    clock.RunFrames(2);
    SceneObject* view = engine::SceneManager::Find("View");
    ASSERT_NE(view, nullptr);
    EXPECT_NE(view->FindBelow("OK/Caption"), nullptr);
}

TEST_F(TemplateAssetsTest, PhrasesAreTranslatedAsSoonAsTheyAreInstantiated)
{
    SceneObject& object = Assets::LoadBuiltIn<engine::Template>("Texts")->Instantiate();
    const Phrases* phrases = object.GetComponent<Phrases>();
    ASSERT_NE(phrases, nullptr);
    EXPECT_THAT(Phrases::Languages(), testing::ElementsAre("English", "Korean"));
    Phrases::SetCurrentLanguage("Korean");
    EXPECT_EQ(phrases->Translate("[OK]", "-"), "확인");
    EXPECT_EQ(phrases->Translate("[NO]", "-"), "-");
    EXPECT_EQ(phrases->Translate("[BUY]", "-"), "Buy") << "a table that the language lacks is read in English";
    EXPECT_EQ(phrases->Translate("[MAYBE]", "-"), "-");
    object.DestroyNow();
    EXPECT_THAT(Phrases::Languages(), testing::IsEmpty());
}

}
