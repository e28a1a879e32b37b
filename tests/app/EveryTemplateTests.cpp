/*
 * Shows the game's templates and checks them for layout faults, missing sprites and logged
 * warnings. The first test goes through every theme part and screen at two heights and in several
 * languages, the second fills a grid and a list with data, and the third searches the interface
 * files for looks that belong in the theme. The fixture starts a whole game, and its Check method
 * does the work of showing one template and removing it again.
 */
#include "app/TemplatePreview.h"
#include "engine/Files.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/assets/Theme.h"
#include "engine/render/QuadRenderer.h"
#include "engine/render/Screen.h"
#include "engine/scene/reading/TemplatePaths.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/Image.h"
#include "engine/ui/lists/ListView.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "resources/lookups/IUtilFunction.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "server/NewPlayer.h"
#include "support/Folders.h"
#include "support/Pictures.h"
#include "support/TestLog.h"
#include "support/game/LongestTexts.h"
#include "support/game/WholeGame.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/UserHandler.h"

#include <gmock/gmock.h>

namespace {

using engine::Assets;
using Tarnwick::ELaunguageType;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// With the veteran signed in, so that views find all that they would in the game.
class EveryTemplate : public testing::Test
{
protected:
    // Declared ahead of the screen, which is built on it and has to be destroyed before it.
    const TemporaryDevice device;
    WholeGame screen{device, {.account = std::string(LocalServer::VeteranAccount)}};

    EveryTemplate()
    {
        EXPECT_TRUE(screen.Start());
        // Turned on after the start, so it applies to what the tests themselves do.
        FailOnWarnings();
    }

    void Check(const std::string& address)
    {
        SCOPED_TRACE(address);
        EXPECT_THAT(FaultsOf(address), IsEmpty());
        EXPECT_NO_FAULTS();
    }

    // Returns the faults instead of failing, so that the language test can also use it as a
    // filter.
    std::vector<std::string> FaultsOf(const std::string& address)
    {
        engine::SceneObject& root = app::ShowTemplate(address);
        // Gives the layout some frames to settle before it is measured.
        screen.clock.RunFrames(3);
        std::vector<std::string> faults = engine::CheckScreen(root);
        for (engine::Image* image : root.GetComponentsInChildren<engine::Image>(engine::ESearch::All))
            image->GetSprite(); // logs one that does not exist
        // Removed at once, so that the next template is not shown on top of this one.
        root.DestroyNow();
        return faults;
    }
};

TEST_F(EveryTemplate, IsFaultlessInEveryLanguageAndShape)
{
    const std::vector<std::string> screens = Assets::FindByLabel<engine::Template>("Screens");
    // Guards against an empty search, with which the loops below would pass without checking a
    // screen.
    ASSERT_THAT(screens, testing::Contains("ToastUI"));
    for (const std::string& part : Assets::Load<engine::Theme>(engine::Theme::Address)->Names())
        Check(part);
    Tarnwick::ITextHandler& texts = Tarnwick::ResourceHandler::Instance()->Text();
    for (const float height : {1280.0f, 960.0f}) {
        engine::Screen::SetWindow({720, height});
        for (const std::string& address : screens)
            Check(address);

        texts.SetLocale(ELaunguageType::JP);
        std::vector<std::string> crowded = screens;
        {
            const LongestTexts longest;
            // Full checks in every language would repeat a lot of work, so this keeps only the
            // screens that show faults while LongestTexts is alive. A screen that holds up under
            // those is not shown again for each language.
            std::erase_if(crowded, [this](const std::string& address) { return FaultsOf(address).empty(); });
        }
        // The inner block has ended LongestTexts by now, so the languages are checked with their
        // own texts, and a fault here is a real failure.
        for (const ELaunguageType language : LongestTexts::Languages) {
            SCOPED_TRACE(engine::EnumerationText(language) + ", height " + std::to_string(height));
            texts.SetLocale(language);
            std::ranges::for_each(crowded, [this](const std::string& address) { Check(address); });
        }
        // Without this, the full pass at the next height would run in the last language of the
        // list.
        texts.SetLocale(ELaunguageType::EN);
    }
}

TEST_F(EveryTemplate, FilledListsAndGridsAreFaultless)
{
    using CorvexSDK::Legacy::UI::OxButton;
    const engine::Template popup(R"({"Popup": "", "title": "Patrol rewards", "children": [
      {"Row": [{"Tab": "", "text": "Today"}, {"Tab": "Disabled", "text": "History"}]},
      {"Row": [{"Stat": "", "icon": "Theme:Gold", "text": "720/h"}, {"Stat": "", "icon": "Theme:Exp", "text": "180/h"}]},
      {"Card": [{"Grid": "", "cell": "ItemSlotUI", "size": [-1, 212]}]},
      {"List": "", "size": [-1, 270]},
      {"Row": [{"SecondButton": "Lacking", "text": "Quick patrol"}, {"Button": "", "text": "Claim"}]}]})",
                                 "Popup", engine::LoadPartOrTemplate);
    engine::SceneObject& root = popup.Instantiate();
    // The names in quotes above serve as paths here, so a renamed part in the template must be
    // renamed in these searches too.
    const auto find = [&root](std::string_view name) { return engine::FindByPath(root, name); };
    find("Disabled")->GetComponent<OxButton>()->SetMode(Tarnwick::EUIDisplayState::Disable);
    find("Lacking")->GetComponent<OxButton>()->SetMode(Tarnwick::EUIDisplayState::NonCondition);

    const auto items = Tarnwick::UserHandler::Instance()->User()->GetItemEquipList();
    engine::ListView& grid = *find("Grid")->GetComponent<engine::ListView>();
    // Subscribed before SetCount, so that no cell is filled unheard, and kept in a variable so
    // that it lasts while the frames run.
    const engine::Subscription filling = grid.Filled().Subscribe([&items](engine::ListHolder& cell) {
        // Repeats the owned pieces when there are fewer than cells: with 5 pieces, entry 7 shows
        // the one at index 2. The player must own at least one, as the remainder by zero is
        // undefined.
        const auto& item = *std::next(items->begin(), cell.Entry() % std::ssize(*items))->second;
        std::shared_ptr<Tarnwick::ItemInfo> info;
        ASSERT_TRUE(Tarnwick::ResourceHandler::Instance()->UtilFunction().TryBuildItemEquipInfo(
            item.ItemEquipID, item.Grade, item.Level, info));
        cell.Root().GetComponent<Tarnwick::UI::ItemSlotUI>()->UpdateView(*info);
    });
    grid.SetCount(18);
    engine::ListView& list = *find("List")->GetComponent<engine::ListView>();
    // The rows' template is set before the count, so the list knows what to build for its 100
    // entries.
    list.SetRows(std::make_shared<engine::Template>(R"({"Card": [{"Row": [
      {"Icon": "", "sprite": "Theme:Fox"}, {"Text": "", "text": "Juniper 올빼미", "align": "Left", "grow": [1, 0]},
      {"Price": "", "icon": "Theme:Gem", "text": "120"}, {"IconButton": "", "icon": "Theme:Gear"}]}]})",
                                                    "Row", engine::LoadPartOrTemplate));
    list.SetCount(100);

    engine::IRenderer::SetInstance(std::make_unique<engine::QuadRenderer>(engine::Vector2Int{720, 1280}));
    screen.clock.RunFrames(3);
    EXPECT_THAT(engine::CheckScreen(root), IsEmpty());
    // The fifth cell has to share the first one's row, and the next check keeps its right edge
    // inside the grid. Together they demand at least five full columns.
    EXPECT_EQ(grid.Visible(4)->GetRect().WorldBounds().y, grid.Visible(0)->GetRect().WorldBounds().y);
    EXPECT_LE(grid.Visible(4)->GetRect().WorldBounds().XMax(), grid.GetRect().WorldBounds().XMax());
    KeepPicture("widgets/lists-and-grids");
}

// So one colour changed there changes every screen.
TEST(Theme, AloneHasColoursAndFontSizes)
{
    for (const auto& file : std::filesystem::recursive_directory_iterator(ContentFolder() / "ui")) {
        if (!file.is_regular_file() || file.path().filename() == "theme.json")
            continue;
        const std::string text = engine::ReadTextFile(file.path());
        // Plain text searches, case included: a string that starts with # such as a hex colour,
        // and keys that end in color or fontSize.
        for (const char* look : {"\"#", "color\"", "fontSize\""})
            EXPECT_THAT(text, Not(HasSubstr(look))) << file.path() << ": make that look a part of the theme";
    }
}

}
