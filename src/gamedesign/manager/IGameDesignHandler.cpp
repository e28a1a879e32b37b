#include "gamedesign/manager/IGameDesignHandler.h"

#include "engine/Global.h"

#include <atomic>

namespace CorvexSDK {

// Identities, not state: they stay when the process is put back to its first moment.
std::size_t RowClass::NextIndex()
{
    static std::atomic<std::size_t> next = 0;
    return next++;
}

IGameDesignHandler*& IGameDesignHandler::Current()
{
    static engine::Global<IGameDesignHandler*> current;
    return *current;
}

}
