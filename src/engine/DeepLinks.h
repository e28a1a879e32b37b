#pragma once

#include <string>

namespace engine {

// The system opens a link into the program by starting it with the address. When it runs already, the new process
// brings the address to that one, which raises Application::DeepLinkActivated among its next window events.
class DeepLinks
{
public:
    // False when no program runs on this data folder.
    static bool SendToRunning(const std::string& address);
    // For the process that holds the DataFolderLock: from now on links come here.
    static void Receive();
};

}
