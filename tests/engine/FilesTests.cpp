#include "engine/Files.h"
#include "engine/Global.h"
#include "support/TemporaryDevice.h"

#include <gtest/gtest.h>

namespace {

TEST(Files, ANameAloneIsAFileOfThePresentFolder)
{
    const TemporaryDevice device;
    const std::filesystem::path former = std::filesystem::current_path();
    std::filesystem::current_path(device.Folder());
    EXPECT_NO_THROW(engine::ReplaceFile("picture", "pixels"));
    std::filesystem::current_path(former);
    EXPECT_EQ(engine::ReadTextFile(device.Folder() / "picture"), "pixels");
    engine::ResetGlobals();
}

}
