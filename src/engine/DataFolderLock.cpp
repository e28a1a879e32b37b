#include "engine/DataFolderLock.h"

#include "engine/Device.h"
#include "engine/FileLock.h"
#include "engine/Global.h"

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
    return s_lock->TryTake();
}

}
