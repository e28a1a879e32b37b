#include "engine/assets/Assets.h"
#include "gamedesign/tables/GuildEmblemTable.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/GuildEmblemUI.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

namespace {

using namespace Tarnwick;

struct AskedSprites : ISpriteHandler
{
    std::vector<std::string> asked;

    void AdjustSprite2Image(AtlasTarget, std::string_view name, engine::Image* image) override
    {
        // The atlas is dropped, so requests with and without one land in the same list.
        AdjustSprite2Image(name, image);
    }
    void AdjustSprite2Image(std::string_view name, engine::Image* image) override
    {
        // The image's object name goes in front, to tell the emblem from its background.
        asked.push_back(image->Object().Name() + " " + std::string(name));
    }
    std::shared_ptr<const engine::Sprite> GetSprite(AtlasTarget, std::string_view) override { return nullptr; }
};

TEST(GuildEmblemUI, ShowsTheRowsThatItGetsAndNoLevelZero)
{
    const TemporaryDevice device;
    const GameScreen screen(device);
    const auto sprites = std::make_shared<AskedSprites>();
    ResourceHandler::Assembly({.sprite = sprites});
    const engine::SceneObject& object = engine::Assets::Instantiate("GuildEmblemUI");
    auto& emblem = *object.GetComponent<UI::GuildEmblemUI>();
    const auto& level = *object.GetComponentInChildren<engine::Label>();
    GuildEmblemTable row;
    row.icon = "owl";

    emblem.SetEmblemUI(&row, nullptr, 12);
    EXPECT_EQ(level.Text(), "Lv.12");
    // A null row leaves its image alone, so each call adds a single request. Level 0 also has to
    // clear the earlier "Lv.12".
    emblem.SetEmblemUI(nullptr, &row, 0);
    EXPECT_EQ(level.Text(), "");
    EXPECT_THAT(sprites->asked, testing::ElementsAre("m_imgEmblem owl", "m_imgEmblemBack owl"));
}

}
