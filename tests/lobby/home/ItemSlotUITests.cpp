/*
 * Fills an item slot from a table row and checks the picture, frame, grade badge and count that it
 * shows. The sprites come from small atlases in memory, which are delivered before the slot is
 * made, and the expected ones are fetched through the same sprite handler that the game's
 * resources provide.
 */
#include "engine/Files.h"
#include "engine/assets/TemplateAssets.h"
#include "lobby/home/ItemSlotUI.h"
#include "resources/ResourceHandler.h"
#include "resources/TemplateManager.h"
#include "resources/TextureAssetManager.h"
#include "resources/items/ItemInfo.h"
#include "support/MemoryContent.h"
#include "support/SampleAssets.h"
#include "support/TestLog.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

namespace {

using namespace Tarnwick;

TEST(ItemSlotUI, ShowsPictureGradeAndCount)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    const auto remote = std::make_shared<MemoryContent>();
    engine::ContentUpdate::SetRemote(remote);
    const auto add = [&remote](const std::string& address, const std::string& kind, const std::string& content) {
        remote->Add({address, kind, "", {"Icons"}}, content);
    };
    // One sample picture serves both atlases, whose sprites are told apart by name.
    add("Sheet", "picture", SamplePng());
    add("OnGameStackItemIcon", "atlas", R"({"picture": "Sheet", "sprites": [{"name": "ore"}]})");
    add("OnGameItemSlotUI", "atlas", R"({"picture": "Sheet", "sprites": [
        {"name": "frame_item_1"}, {"name": "frame_item_6"}, {"name": "icon_item_grade_level_2"}]})");
    remote->Deliver("Icons");
    ResourceHandler::Assembly({.sprite = std::make_shared<TextureAssetManager>()});

    const engine::SceneObject& object = TemplateManager().FindTemplate("ItemSlotUI")->Instantiate();
    // An empty path stands for the slot object itself, which carries the frame.
    const auto spriteOf = [&object](const std::string& path) {
        const engine::SceneObject& part = path.empty() ? object : *object.FindBelow(path);
        return part.GetComponent<engine::Image>()->GetSprite();
    };
    ISpriteHandler& sprites = ResourceHandler::Instance()->Sprite();
    ItemMatTable row;
    row.icon = "ore";
    // Grade 8 is shown as frame 6 with the level 2 badge, while grade 1 further down has frame 1
    // and no badge.
    row.grade = 8;
    ItemMatInfo ore;
    // The info only points to the row, so the row must outlive it, and the later change of grade
    // is seen without setting it again.
    ore.matTable = &row;
    ore.count = 12345;
    auto& slot = *object.GetComponent<UI::ItemSlotUI>();
    slot.UpdateView(ore);
    EXPECT_EQ(spriteOf("imgIconEquip"), sprites.GetSprite(AtlasTarget::StackItemIcon, "ore"));
    EXPECT_EQ(spriteOf(""), sprites.GetSprite(AtlasTarget::ItemSlot, "frame_item_6"));
    EXPECT_EQ(spriteOf("imgGradeBg/imgGrade"), sprites.GetSprite(AtlasTarget::ItemSlot, "icon_item_grade_level_2"));
    EXPECT_EQ(object.FindBelow("textLevel")->GetComponent<engine::Label>()->Text(), "12,345");

    row.grade = 1;
    // The same slot is filled a second time, so the badge left from grade 8 has to be hidden.
    slot.UpdateView(ore);
    EXPECT_EQ(spriteOf(""), sprites.GetSprite(AtlasTarget::ItemSlot, "frame_item_1"));
    EXPECT_FALSE(object.FindBelow("imgGradeBg")->IsActive());
    EXPECT_NO_FAULTS();
}

}
