/*
 * Checks how assets are found by address and what is reported when one is missing, and that
 * clearing a folder spares folders and the targets of links. The asset tests put entries into a
 * content source in memory, deliver them, and then ask the managers. Each test settles the
 * expected faults in order, so that an additional message fails it too.
 */
#include "engine/assets/TemplateAssets.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "gamedesign/tuning/GameConstants.h"
#include "gamedesign/tuning/PlayerConstants.h"
#include "kit/util/FolderUtil.h"
#include "resources/ConstantsManager.h"
#include "resources/TemplateManager.h"
#include "resources/TextureAssetManager.h"
#include "support/ManualClock.h"
#include "support/MemoryContent.h"
#include "support/SampleAssets.h"
#include "support/TestLog.h"
#include "support/game/DesignContent.h"

#include <gmock/gmock.h>

#include <fstream>

namespace {

using namespace Tarnwick;
using testing::ElementsAre;
using testing::HasSubstr;

// Serves assets from memory. Entries are first added and become available by Update, so a test
// calls it before it asks a manager.
class AssetServices : public testing::Test
{
protected:
    ManualClock clock;
    DesignContent content;
    std::shared_ptr<MemoryContent> remote = std::make_shared<MemoryContent>();

    // Members are built before this body runs, so the remote exists when it is handed over.
    AssetServices() { engine::ContentUpdate::SetRemote(remote); }

    void Add(const std::string& address, const std::string& kind, const std::string& text)
    {
        // The label has to be the one that Update delivers.
        remote->Add({address, kind, "", {"Wanted"}}, text);
    }
    void Update() { remote->Deliver("Wanted"); }
};

TEST_F(AssetServices, AnImageKeepsItsSpriteWhenTheNewOneIsMissing)
{
    Add("Sheet", "picture", SamplePng());
    Add("OnGameCurrencyIcon", "atlas", R"({"picture": "Sheet", "sprites": [{"name": "Gold"}, {"name": "Gem"}]})");
    Add("Single", "sprite", R"({"picture": "Sheet"})");
    Update();

    TextureAssetManager sprites;
    engine::Image& image = engine::SceneObject::Create("Icon").AddComponent<engine::Image>();
    sprites.AdjustSprite2Image(AtlasTarget::CurrencyIcon, "Gold", &image);
    const auto gold = image.GetSprite();
    ASSERT_EQ(gold, sprites.GetSprite(AtlasTarget::CurrencyIcon, "Gold"));
    // A plain question for a missing sprite gives null and logs nothing, unlike the calls below
    // that are to change an image.
    EXPECT_EQ(sprites.GetSprite(AtlasTarget::CurrencyIcon, "Wood"), nullptr);
    EXPECT_EQ(sprites.GetSprite(AtlasTarget::Core, "Gold"), nullptr);
    EXPECT_NO_FAULTS();

    // Four ways to miss: an unknown name in a known atlas, a number without an atlas, an unknown
    // address, and no image at all.
    sprites.AdjustSprite2Image(AtlasTarget::CurrencyIcon, "Wood", &image);
    sprites.AdjustSprite2Image(static_cast<AtlasTarget>(21), "Gold", &image);
    sprites.AdjustSprite2Image("Nowhere", &image);
    sprites.AdjustSprite2Image("Single", nullptr);
    EXPECT_EQ(image.GetSprite(), gold);
    // Four calls leave five faults, because an address that cannot be loaded logs an exception
    // before the manager's own message.
    EXPECT_THAT(TakeFaults(), ElementsAre("OnGameCurrencyIcon에서 Wood을 찾을 수 없습니다.",
                                          "21는 Locate를 가지고 있지 않습니다.", HasSubstr("Unhandled exception: "),
                                          "Nowhere을 찾을 수 없습니다.", "AdjustSprite2Image => image null "));
    // Shows that the image does take a new sprite, so it kept the old one above because of the
    // misses.
    sprites.AdjustSprite2Image("Single", &image);
    EXPECT_NE(image.GetSprite(), gold);
}

TEST_F(AssetServices, TuningAssetsAndTemplatesAreFoundByName)
{
    Add("Assets/AddressableResources/ScriptableObject/GameConstants.asset", "tuning",
        R"({"EnoughTextColor": {"r": 1}, "NotEnoughTextColor": {"g": 1}})");
    Add("Assets/AddressableResources/ScriptableObject/Player/Hero.asset", "tuning", "{}");
    Add("Tree", "template", "{}");
    Update();
    ConstantsManager constants;
    EXPECT_EQ(constants.GetEnoughColor().r, 1);
    EXPECT_EQ(constants.GetNotEnoughColor().g, 1);
    EXPECT_NE(constants.FindConstants<PlayerConstants>("Hero"), nullptr);
    EXPECT_NE(TemplateManager().FindTemplate("Tree"), nullptr);
    EXPECT_NO_FAULTS();
    // The class decides the folder: Hero lies under Player, but as GameConstants it is sought in
    // the folder above, as the message below shows.
    EXPECT_EQ(constants.FindConstants<GameConstants>("Hero"), nullptr);
    EXPECT_EQ(TemplateManager().FindTemplate("Bush"), nullptr);
    EXPECT_THAT(TakeFaults(), ElementsAre(HasSubstr("Unhandled"),
                                          "not found prefab - Assets/AddressableResources/ScriptableObject/Hero.asset",
                                          HasSubstr("Unhandled"), "not found prefab - Bush"));
}

TEST(FolderUtil, FoldersAndWhatLinksLeadToStay)
{
    const TemporaryDevice device;
    device.WriteContent("keep/file", "x");
    device.WriteContent("tree/a", "x");
    device.WriteContent("tree/below/b", "x");
    const std::filesystem::path tree = device.ContentFolder() / "tree";
    std::filesystem::create_directory_symlink(device.ContentFolder() / "keep", tree / "link");
    CorvexSDK::FolderUtil::DeleteAllFilesInDirectory(tree);
    // A folder that does not exist must be passed over without an exception.
    CorvexSDK::FolderUtil::DeleteAllFilesInDirectory(tree / "nowhere");
    // Proves two things, since is_empty throws for a missing path: the folder is still there, and
    // the file in it is gone.
    EXPECT_TRUE(std::filesystem::is_empty(tree / "below"));
    EXPECT_FALSE(std::filesystem::exists(tree / "a"));
    // Would be gone if the deletion had followed the link out of the tree.
    EXPECT_TRUE(std::filesystem::exists(device.ContentFolder() / "keep/file"));
}

}
