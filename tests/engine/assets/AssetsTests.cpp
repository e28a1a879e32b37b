#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Catalogue.h"
#include "engine/assets/ContentBuild.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"

#include <gmock/gmock.h>

namespace {

using engine::Assets;
using testing::ElementsAre;
using testing::HasSubstr;

struct WeaponConstants
{
    virtual ~WeaponConstants() = default;
    std::int32_t damage = 0;
};
ENGINE_RECORD(WeaponConstants);

struct BowConstants : WeaponConstants
{
    float range = 0;
};
ENGINE_RECORD(BowConstants);

struct PlayerConstants
{
    virtual ~PlayerConstants() = default;
    std::int32_t health = 0;
};
ENGINE_RECORD(PlayerConstants);

ENGINE_DESCRIBE(WeaponConstants, "Test.WeaponConstants")
{
    record.Derived<BowConstants>();
    ENGINE_MEMBERS(damage);
}

ENGINE_DESCRIBE(BowConstants, "Test.BowConstants")
{
    record.Base<WeaponConstants>();
    ENGINE_MEMBERS(range);
}

ENGINE_DESCRIBE(PlayerConstants, "Test.PlayerConstants")
{
    ENGINE_MEMBERS(health);
}

struct Knot
{
    std::shared_ptr<const Knot> other;
};
ENGINE_ASSET(Knot);
ENGINE_LOAD_ASSET(Knot, "knot")
{
    return std::make_shared<Knot>(Assets::Load<Knot>(file.Text()));
}

constexpr const char* Rules = R"({"rules":[
    {"files":"sources/*"},
    {"files":"tables/*.csv","kind":"text","address":"Assets/Tables/{path}.csv","labels":["Tables","All"]},
    {"files":"tables/*.bytes","kind":"bytes","address":"Assets/Tables/{path}.bytes","labels":["All"]},
    {"files":"tuning/*.json","kind":"tuning","address":"{name}"},
    {"files":"knots/*","kind":"knot","address":"{name}"}
]})";

class AssetsTest : public testing::Test
{
protected:
    void Build() const { engine::BuildContent(device.ContentFolder(), device.Folder() / "server"); }

    template <class Call>
    static std::string ErrorOf(Call call)
    {
        try {
            call();
        } catch (const engine::Error& error) {
            return error.what();
        }
        return "no error";
    }

    ManualClock clock;
    TemporaryDevice device;
};

TEST_F(AssetsTest, LoadsByAddressAndType)
{
    device.WriteContent("assets.json", Rules);
    device.WriteContent("tables/b/Quest.csv", "\xEF\xBB\xBFID\n1");
    device.WriteContent("tables/a.csv", "ID");
    device.WriteContent("tables/Quest.bytes", "\x01\xFF");
    device.WriteContent("sources/notes.txt", "nothing for the program");
    device.WriteContent("tuning/weapons/Bow.json",
                        R"({"__type__":"Test.BowConstants","__value__":{"damage":5,"range":2.5}})");
    device.WriteContent("assets.json", Rules);
    device.WriteContent("tuning/Plain.json", R"({"damage":3})");
    device.WriteContent("builtin/Localization/Start.txt", "hello");
    EXPECT_EQ(*Assets::LoadBuiltIn<std::string>("Localization/Start"), "hello");
    EXPECT_EQ(Assets::LoadBuiltIn<std::string>("Localization/Other"), nullptr);
    EXPECT_EQ(Assets::LoadBuiltIn<std::string>("Elsewhere/Start"), nullptr);
    engine::ResetGlobals();
    device.Use();
    Build();

    EXPECT_EQ(*Assets::Load<std::string>("Assets/Tables/b/Quest.csv"), "ID\n1");
    EXPECT_EQ(*Assets::Load<engine::Bytes>("Assets/Tables/Quest.bytes"), (engine::Bytes{1, 0xFF}));
    const auto bow = Assets::Load<WeaponConstants>("Bow");
    EXPECT_EQ(dynamic_cast<const BowConstants&>(*bow).range, 2.5f);
    EXPECT_EQ(Assets::Load<WeaponConstants>("Bow"), bow) << "one object for all";
    EXPECT_EQ(Assets::Load<WeaponConstants>("Plain")->damage, 3);

    EXPECT_TRUE(Assets::Knows<WeaponConstants>("Bow"));
    EXPECT_FALSE(Assets::Knows<PlayerConstants>("Bow"));
    EXPECT_FALSE(Assets::Knows<std::string>("Bow"));
    EXPECT_TRUE(Assets::Knows("Tables"));
    EXPECT_FALSE(Assets::Knows("Elsewhere"));
    EXPECT_THAT(Assets::FindByLabel<std::string>("All"),
                ElementsAre("Assets/Tables/a.csv", "Assets/Tables/b/Quest.csv"));
    EXPECT_THAT(ErrorOf([] { Assets::Load<PlayerConstants>("Bow"); }), HasSubstr("\"Bow\""));
}

TEST_F(AssetsTest, AwaitedLoadEndsInALaterFrame)
{
    device.WriteContent("assets.json", Rules);
    device.WriteContent("tables/a.csv", "ID");
    Build();
    const auto load = Assets::LoadAsync<std::string>("Assets/Tables/a.csv");
    EXPECT_FALSE(load.IsDone());
    clock.RunFrame();
    EXPECT_TRUE(load.IsDone());
}

TEST_F(AssetsTest, BadFilesNameTheirAddressAndLeaveNothing)
{
    device.WriteContent("assets.json", Rules);
    device.WriteContent("tuning/Bow.json", R"({"damage":1})");
    device.WriteContent("knots/A", "B");
    device.WriteContent("knots/B", "A");
    Build();
    device.WriteContent("tuning/Bow.json", R"({"damage":)");
    EXPECT_THAT(ErrorOf([] { Assets::Load<WeaponConstants>("Bow"); }), HasSubstr("Bow"));
    device.WriteContent("tuning/Bow.json", R"({"damage":2})");
    EXPECT_EQ(Assets::Load<WeaponConstants>("Bow")->damage, 2);
    EXPECT_THAT(ErrorOf([] { Assets::Load<Knot>("A"); }), HasSubstr("A needs itself"));
    EXPECT_THAT(ErrorOf([] { Assets::Load<Knot>("A"); }), HasSubstr("A needs itself"));
}

TEST_F(AssetsTest, AStandInServesTheAddressesListedForIt)
{
    device.WriteContent("assets.json", Rules);
    device.WriteContent("tuning/Plain.json", R"({"damage":7})");
    device.WriteContent("standins.json", R"({"tuning/Plain.json": ["Axe", "Spear*"]})");
    EXPECT_EQ(engine::BuildContent(device.ContentFolder(), device.Folder() / "server").standIns, 2);
    EXPECT_EQ(Assets::Load<WeaponConstants>("Axe")->damage, 7);
    EXPECT_FALSE(Assets::Knows("Spear1"));
}

TEST_F(AssetsTest, ContentThatCannotBeRightIsRefused)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"music/Title.ogg", "", "music/Title.ogg: no rule"},
        {"tuning/other/Bow.json", "{}", "another file is \"Bow\" already"},
        {"tuning/Broken.json", "{", "tuning/Broken.json"},
        {"standins.json", R"({"tuning/Bow.json": ["Bow"]})", "standins.json: \"Bow\" has a file"},
        {"standins.json", R"({"tuning/Bow.json": ["Axe", "Axe"]})", "standins.json: \"Axe\" has"},
        {"standins.json", R"({"tuning/Axe.json": []})", "standins.json: tuning/Axe.json is no asset"},
    };
    for (const auto& [file, text, message] : cases) {
        const TemporaryDevice other;
        other.WriteContent("assets.json", Rules);
        other.WriteContent("tuning/Bow.json", "{}");
        other.WriteContent(file, text);
        EXPECT_THAT(ErrorOf([&] { engine::BuildContent(other.ContentFolder(), other.Folder() / "server"); }),
                    HasSubstr(message));
        EXPECT_EQ(engine::ReadTextFile(other.ContentFolder() / engine::ShippedCatalogueFile), "{}") << "unchanged";
    }
}

TEST_F(AssetsTest, CatalogueNamesStayInTheirFolders)
{
    const std::string hash(64, 'a');
    const std::pair<const char*, std::string> cases[] = {
        {"tables/a..b", ""}, {"../secret", ""}, {"/etc/passwd", ""}, {"", ""},
        {"a\\b", ""},        {"file", "../x"},  {"file", "AA"},
    };
    for (const auto& [file, sha256] : cases) {
        const std::string entry = std::string(R"({"assets":[{"address":"A","kind":"text","file":")") +
                                  (file == std::string("a\\b") ? "a\\\\b" : file) + R"(","sha256":")" + sha256 +
                                  "\"}]}";
        EXPECT_THROW(engine::ReadCatalogue(entry, "test"), engine::Error) << entry;
    }
    EXPECT_EQ(engine::ReadCatalogue(
                  R"({"assets":[{"address":"A","kind":"text","file":"x/y","sha256":")" + hash + R"("}]})", "test")
                  .assets.size(),
              1u);
}

}
