#include "engine/Device.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "support/TemporaryDevice.h"

#include <gtest/gtest.h>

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

TEST_F(DeviceTest, IdIsMadeOnceAndKept)
{
    const std::string id = Device::Id();
    EXPECT_EQ(id.size(), 32u);
    engine::ResetGlobals();
    device.Use();
    EXPECT_EQ(Device::Id(), id);
}

TEST_F(DeviceTest, AddressesReachTheOpenerAsOneArgument)
{
    const std::filesystem::path opener = device.Folder() / "opener";
    const std::filesystem::path opened = device.Folder() / "opened";
    engine::ReplaceFile(opener, "#!/bin/sh\nprintf '%s|%s' \"$#\" \"$1\" > " + opened.string() + ".new\nmv " +
                                    opened.string() + ".new " + opened.string() + "\n");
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
