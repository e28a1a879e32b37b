#pragma once

namespace engine {

// One program at a time uses the device's data folder: two would delete each other's files in the making. The program
// takes the lock before it touches the folder, and holds it until ResetGlobals or its death.
class DataFolderLock
{
public:
    // False while another program has it. Throws Error when the folder cannot be made.
    static bool TryTake();
};

}
