/*
 * Makes the data folder, then tries the file lock in it; an error while locking counts as success,
 * a lock held elsewhere gives false.
 */
#include "engine/DataFolderLock.h"

#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/FileLock.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Log.h"

namespace engine {

namespace {

struct ProgramLock : FileLock
{
    ProgramLock() : FileLock(Device::Facts().dataFolder / "program.lock") {}
};

Global<ProgramLock> s_lock;

}

bool DataFolderLock::TryTake()
{
    // Stays outside the try, so its Error reaches the caller.
    MakeFolder(Device::Facts().dataFolder);
    try {
        return s_lock->TryTake();
    } catch (const Error& failure) {
        Log::Exception("The data folder is not locked", failure); // on a full disk one can play, too
        return true;
    }
}

}
