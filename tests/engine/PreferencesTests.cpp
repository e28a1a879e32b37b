#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Preferences.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>
#include <sys/stat.h>

namespace {

using engine::Preferences;
using OptionalText = std::optional<std::string>;

class PreferencesTest : public testing::Test
{
protected:
    ~PreferencesTest() override { engine::ResetGlobals(); }

    TemporaryDevice device;
    std::filesystem::path file = device.DataFolder() / "store";
    std::filesystem::path keyFile = device.Folder() / "secret" / "key";
};

TEST_F(PreferencesTest, ValuesOfAllKindsSurviveARestart)
{
    const std::string notUtf8 = "caf\xE9";
    for (const std::filesystem::path& key : {std::filesystem::path(), keyFile}) {
        std::filesystem::remove(file);
        Preferences written(file, key);
        written.Set("bool", true);
        written.Set("int", -5);
        written.Set("long", std::int64_t(1) << 62);
        written.Set("float", 0.1f);
        written.Set("time", engine::DateTime(2024, 2, 29));
        written.SetText("text", notUtf8);
        written.SetText("empty", "");
        written.Set("none", OptionalText());
        written.Set("gone", 1);
        written.Delete("gone");
        written.Save();

        const Preferences read(file, key);
        EXPECT_TRUE(read.Get("bool", false));
        EXPECT_EQ(read.Get("int", 0), -5);
        EXPECT_EQ(read.Get("long", std::int64_t(0)), std::int64_t(1) << 62);
        EXPECT_EQ(read.Get("float", 0.0f), 0.1f);
        EXPECT_EQ(read.Get("time", engine::DateTime()), engine::DateTime(2024, 2, 29));
        EXPECT_EQ(read.GetText("text"), notUtf8);
        EXPECT_EQ(read.Get("empty", OptionalText("x")), "");
        EXPECT_EQ(read.Get("none", OptionalText("x")), std::nullopt);
        EXPECT_TRUE(read.Has("none"));
        EXPECT_FALSE(read.Has("gone"));
        EXPECT_EQ(read.Get("int", std::int64_t(7)), 7) << "a value of another kind reads as the default";
    }
}

TEST_F(PreferencesTest, EncryptedFilesTellNothingAndNeedTheirKey)
{
    Preferences written(file, keyFile);
    written.SetText("account", "player-one");
    written.Save();
    const std::string stored = engine::ReadTextFile(file);
    EXPECT_THAT(stored, testing::Not(testing::HasSubstr("player-one")));
    struct stat status{};
    ASSERT_EQ(::stat(keyFile.c_str(), &status), 0);
    EXPECT_EQ(status.st_mode & 0777, 0600u);

    engine::ReplaceFile(keyFile, "no key");
    Preferences fresh(file, keyFile);
    EXPECT_FALSE(fresh.Has("account"));
    fresh.Set("a", 1);
    fresh.Save();
    EXPECT_TRUE(Preferences(file, keyFile).Has("a"));

    fresh.DeleteAll();
    fresh.Save();
    EXPECT_FALSE(Preferences(file, keyFile).Has("a"));
    EXPECT_TRUE(std::filesystem::exists(file)) << "an empty store is not a damaged one";
    EXPECT_THAT(TakeFaults("is no key"), testing::SizeIs(2));
}

TEST_F(PreferencesTest, UnreadableFileIsKeptAsideAndReportedOnce)
{
    Preferences written(file, keyFile);
    written.Set("a", 1);
    written.Save();
    std::string damaged = engine::ReadTextFile(file);
    damaged[damaged.size() / 2] ^= 1;
    engine::ReplaceFile(file, damaged);

    Preferences fresh(file, keyFile);
    EXPECT_FALSE(fresh.Has("a"));
    fresh.Set("a", 2);
    fresh.Save();
    EXPECT_EQ(Preferences(file, keyFile).Get("a", 0), 2);
    EXPECT_EQ(TakeFaults().size(), 1u);
    EXPECT_EQ(engine::ReadTextFile(file.string() + ".unreadable"), damaged);
}

TEST_F(PreferencesTest, FailedSaveLeavesWhatWasStored)
{
    Preferences preferences(file);
    preferences.Set("a", 1);
    preferences.Save();
    std::filesystem::create_directory(file.string() + ".new"); // where the new file would be written
    preferences.Set("a", 2);
    preferences.Save();
    EXPECT_EQ(Preferences(file).Get("a", 0), 1);
    std::filesystem::remove(file.string() + ".new");
    preferences.Save();
    EXPECT_EQ(Preferences(file).Get("a", 0), 2);
    EXPECT_FAULTS("Preferences are not saved");
}

TEST_F(PreferencesTest, WorksInMemoryWhereItsFilesCannotBeReached)
{
    const std::filesystem::path circle = device.Folder() / "circle";
    std::filesystem::create_symlink(circle, circle);
    Preferences preferences(circle / "store", circle / "key");
    preferences.Set("a", 1);
    preferences.Save();
    EXPECT_EQ(preferences.Get("a", 0), 1);
    EXPECT_THAT(TakeFaults("Preferences are not saved"), testing::SizeIs(1));
}

}
