#include "engine/DataFolderLock.h"
#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/FileLock.h"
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

TEST(FileLock, IsForOneProgramAndForNoOtherUser)
{
    using std::filesystem::perms;
    const TemporaryDevice device;
    const std::filesystem::path file = device.Folder() / "folder" / "lock";
    engine::ReplaceFile(file, "");
    std::filesystem::permissions(file, perms::owner_read | perms::others_read); // as some copies are
    {
        engine::FileLock lock(file);
        EXPECT_TRUE(lock.TryTake());
        EXPECT_TRUE(lock.TryTake());
        EXPECT_FALSE(engine::FileLock(file).TryTake());
    }
    EXPECT_TRUE(engine::FileLock(file).TryTake());
    EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write);
    std::filesystem::create_symlink(file, device.Folder() / "link");
    EXPECT_THROW(engine::FileLock(device.Folder() / "link"), engine::Error);
    engine::ResetGlobals();
}

TEST(DataFolderLock, IsNoReasonNotToPlayWhereItsFileCannotBeOpened)
{
    const TemporaryDevice device;
    engine::MakeFolder(engine::Device::Facts().dataFolder / "program.lock");
    EXPECT_TRUE(engine::DataFolderLock::TryTake());
    EXPECT_FAULTS("program.lock");
    engine::ResetGlobals();
}

}
