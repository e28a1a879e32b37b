#include "gamedesign/manager/IGameDesignHandler.h"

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
    static IGameDesignHandler* current = nullptr;
    return current;
}

}
