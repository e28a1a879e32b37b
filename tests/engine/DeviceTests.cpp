#include "engine/Device.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

#include <thread>

namespace {

using engine::Device;
using engine::ESystemLanguage;

class DeviceTest : public testing::Test
{
protected:
    ~DeviceTest() override { engine::ResetGlobals(); }

    TemporaryDevice device;
};

TEST(SystemLanguage, FollowsTheCulture)
{
    const std::pair<const char*, ESystemLanguage> cases[] = {
        {"ko-KR", ESystemLanguage::Korean},
        {"hi", ESystemLanguage::Hindi},
        {"zh-CN", ESystemLanguage::ChineseSimplified},
        {"zh-Hant-HK", ESystemLanguage::ChineseTraditional},
        {"zh", ESystemLanguage::Chinese},
        {"en-US", ESystemLanguage::Other},
        {"", ESystemLanguage::Other},
    };
    for (const auto& [culture, language] : cases)
        EXPECT_EQ(engine::SystemLanguageOf(culture), language) << culture;
}

TEST_F(DeviceTest, IdIsMadeOnceAndKeptFromOthers)
{
    using std::filesystem::perms;
    const std::filesystem::path file = device.DataFolder() / "device-id";
    const std::string id = Device::Id();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write);

    engine::ReplaceFile(file, id + "\n"); // as an editor would put it back
    engine::ResetGlobals();
    device.Use();
    EXPECT_EQ(Device::Id(), id);
    EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write);
}

TEST(DeviceId, ADamagedOneIsSetAsideAndReported)
{
    for (const std::string& damaged : {std::string(), std::string(31, 'a'), std::string(32, '\0')}) {
        engine::ResetGlobals();
        const TemporaryDevice device;
        std::vector<std::string> errors;
        const engine::Subscription listening =
            engine::Log::Written().Subscribe([&](const engine::LogLine& line) { errors.emplace_back(line.text); });
        const std::filesystem::path file = device.DataFolder() / "device-id";
        engine::ReplaceFile(file, damaged);
        EXPECT_THAT(Device::Id(), testing::MatchesRegex("[0-9a-f]{32}"));
        EXPECT_EQ(engine::ReadTextFile(file), Device::Id());
        EXPECT_EQ(engine::ReadTextFile(file.string() + ".unreadable"), damaged);
        EXPECT_THAT(errors, testing::ElementsAre(testing::HasSubstr("device-id.unreadable")));
    }
    EXPECT_THAT(TakeFaults("device-id.unreadable"), testing::SizeIs(3));
}

TEST_F(DeviceTest, AddressesReachTheOpenerAsOneArgument)
{
    const std::filesystem::path opener = device.Folder() / "opener";
    const std::filesystem::path opened = device.Folder() / "opened";
    engine::ReplaceFile(opener, "#!/bin/sh\n"
                                "cd \"${0%/*}\"\n"
                                "printf '%s|%s' \"$#\" \"$1\" > opened.new\n"
                                "mv opened.new opened\n");
    std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
    engine::DeviceFacts facts = Device::Facts();
    facts.addressOpener = opener;
    Device::SetFacts(facts);

    EXPECT_FALSE(Device::OpenAddress("file:///etc/passwd"));
    EXPECT_FALSE(Device::OpenAddress("--help"));
    EXPECT_TRUE(Device::OpenAddress("mailto:a@b.example?body=$(id)\r\nOS-x; `id`"));
    EXPECT_EQ(Device::Requests().openedAddress, "mailto:a@b.example?body=$(id)\r\nOS-x; `id`");
    while (!std::filesystem::exists(opened))
        std::this_thread::yield();
    EXPECT_EQ(engine::ReadTextFile(opened), "1|mailto:a@b.example?body=$(id)%0d%0aOS-x;%20`id`");
}

}
