/*
 * Tests how the text manager chooses a language, looks up texts after Init and passes a change of
 * language on to labels. The first two tests use the shipped content through a game screen. The
 * last two write a small catalogue, texts and templates to the temporary device, so that they
 * decide which languages have texts. Faults that a test provokes are taken from the log and
 * counted or matched.
 */
#include "app/Components.h"
#include "engine/assets/Catalogue.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiComponents.h"
#include "resources/FontUpdater.h"
#include "resources/StringTableManager.h"
#include "support/Folders.h"
#include "support/TestLog.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

namespace {

using engine::ESystemLanguage;
using Tarnwick::AppMode;
using Tarnwick::ELaunguageType;
using Tarnwick::StringTableManager;
using testing::HasSubstr;
using testing::SizeIs;

TEST(StringTableManager, TheFirstLanguageIsThatOfTheDeviceAndStays)
{
    const TemporaryDevice device;
    {
        // The first start settles on Korean. The block ends it, so that what follows is a second
        // start on the same device.
        const GameScreen start(device, ESystemLanguage::Korean);
        StringTableManager texts;
        EXPECT_EQ(StringTableManager::GetCurLocale(), ELaunguageType::KR);
        EXPECT_EQ(texts.GetLocale(), ELaunguageType::KR);
    }
    const GameScreen start(device, ESystemLanguage::French);
    StringTableManager texts;
    EXPECT_EQ(StringTableManager::GetCurLocale(), ELaunguageType::KR);
    // The texts follow the language that was kept, not the French of this start.
    texts.Init(AppMode::PreGame);
    EXPECT_EQ(texts.GetText("[UI_BUTTON_OK_TEXT]"), "확인");
}

TEST(StringTableManager, OnlyKnownKeysInBracketsAreTranslated)
{
    const TemporaryDevice device;
    GameScreen start(device, ESystemLanguage::French);
    StringTableManager texts;
    texts.Init(AppMode::PreGame);
    EXPECT_EQ(texts.GetText("[UI_BUTTON_OK_TEXT]"), "OK");
    // An unknown key, a missing opening bracket, a missing closing bracket and an empty key each
    // come back unchanged, and none of them counts as a fault.
    for (const std::string key : {"[NO_SUCH_TEXT]", "UI_BUTTON_OK_TEXT]", "[UI_BUTTON_OK_TEXT", ""})
        EXPECT_EQ(texts.GetText(key), key);
    EXPECT_NO_FAULTS();

    // This language is refused with two faults, and the locale stays English.
    texts.SetLocale(ELaunguageType::TH);
    EXPECT_THAT(TakeFaults(), SizeIs(2));
    EXPECT_EQ(texts.GetLocale(), ELaunguageType::EN);

    texts.Init(AppMode::OnGame); // not downloaded
    EXPECT_THAT(TakeFaults(), testing::Contains(HasSubstr("texts are missing")));
    // The texts of the earlier mode no longer answer after this Init, so a key that was translated
    // above now comes back as it is.
    EXPECT_EQ(texts.GetText("[UI_BUTTON_OK_TEXT]"), "[UI_BUTTON_OK_TEXT]");
}

TEST(StringTableManager, ALanguageWithoutTextsShowsEnglish)
{
    const ManualClock clock;
    const TemporaryDevice device;
    device.WriteContent("builtin/Localization/PreGameLocalization.json",
                        R"({"components": [{"engine.Phrases": {"tables": "Texts", "fallback": "English"}}]})");
    device.WriteContent("english.json", R"({"[OK]": "OK"})");
    // There is an address English/Texts but none for Japanese, so only the fallback named in the
    // template can supply the text.
    device.WriteContent(engine::ShippedCatalogueFile, R"({"assets": [
        {"address": "English/Texts", "kind": "phrases", "file": "english.json", "labels": ["Texts"]}]})");
    // The facts are set by hand here, without a game screen, to pair a Japanese system with the
    // content written above.
    engine::DeviceFacts facts;
    facts.systemLanguage = ESystemLanguage::Japanese;
    facts.dataFolder = device.DataFolder();
    facts.contentFolder = device.ContentFolder();
    engine::Device::SetFacts(std::move(facts));
    app::RegisterComponents();

    StringTableManager texts;
    texts.Init(AppMode::PreGame);
    EXPECT_EQ(texts.GetText("[OK]"), "OK");
    // The locale stays Japanese although the text shown is English, and the lack is reported once.
    EXPECT_EQ(texts.GetLocale(), ELaunguageType::JP);
    EXPECT_THAT(TakeFaults("Japanese"), SizeIs(1));
}

TEST(StringTableManager, LabelsFollowTheLanguage)
{
    ManualClock clock;
    const TemporaryDevice device;
    device.WriteContent("builtin/Localization/PreGameLocalization.json",
                        R"({"components": [{"engine.Phrases": {"tables": "Texts"}}]})");
    device.WriteContent("english.json", R"({"[OK]": "OK"})");
    device.WriteContent("korean.json", R"({"[OK]": "확인"})");
    // One font type has an entry for each language, so a change of language shows as a change of
    // both font and material.
    device.WriteContent("builtin/Localization/FontData.json", R"({"fontEntries": {
        "EN": {"Outline_1": {"fontAsset": "Latin", "fontMat": "Thin"}},
        "KR": {"Outline_1": {"fontAsset": "Hangul", "fontMat": "Thick"}}}})");
    device.WriteContent("font.json", R"({"faces": ["Face"]})");
    device.WriteContent("face.json", R"({"file": "File"})");
    std::filesystem::copy_file(ContentFolder() / "generated/fonts/NotoSansThaiUI-Regular.ttf",
                               device.ContentFolder() / "face.ttf");
    device.WriteContent("material.json", R"({"outlineWidth": 2})");
    // Latin and Hangul share one file, as Thin and Thick do. The checks below therefore tell the
    // loaded objects apart, not their contents.
    device.WriteContent(engine::ShippedCatalogueFile, R"({"assets": [
        {"address": "English/Texts", "kind": "phrases", "file": "english.json", "labels": ["Texts"]},
        {"address": "Korean/Texts", "kind": "phrases", "file": "korean.json", "labels": ["Texts"]},
        {"address": "File", "kind": "bytes", "file": "face.ttf"},
        {"address": "Face", "kind": "face", "file": "face.json"},
        {"address": "Latin", "kind": "font", "file": "font.json"},
        {"address": "Hangul", "kind": "font", "file": "font.json"},
        {"address": "Thin", "kind": "tuning", "file": "material.json"},
        {"address": "Thick", "kind": "tuning", "file": "material.json"}]})");
    // The templates name their components by strings, so these are registered before anything is
    // built from them.
    app::RegisterComponents();
    StringTableManager texts;
    texts.Init(AppMode::PreGame);

    const engine::Template screen(R"({"components": [{"engine.Label": {}}, {"engine.PhraseLabel": {"phrase": "[OK]"}},
                                                     {"Tarnwick.FontUpdater": {"fontType": "Outline_1"}}]})",
                                  "Screen");
    engine::Label& label = *screen.Instantiate().GetComponent<engine::Label>();
    clock.RunFrame();
    const auto latin = label.OwnFont();
    ASSERT_NE(latin, nullptr);
    EXPECT_EQ(label.Text(), "OK");

    // The font of an inactive label changes at once with the language. Its text is only looked at
    // after the label is active again.
    label.Object().SetActive(false);
    texts.SetLocale(ELaunguageType::KR);
    EXPECT_NE(label.OwnFont(), latin);
    const auto thick = label.Material();
    label.Object().SetActive(true);
    EXPECT_EQ(label.Text(), "확인");

    // A label that has the font already keeps what it is painted with.
    label.SetMaterial(nullptr);
    // Sets the language that is already in use, with the null material as a marker: painting the
    // label anew would replace it.
    texts.SetLocale(ELaunguageType::KR);
    EXPECT_EQ(label.Material(), nullptr);
    // Without this the check above would prove nothing, because null could be what the Korean
    // entry gives anyway.
    EXPECT_NE(thick, nullptr);
}

}
