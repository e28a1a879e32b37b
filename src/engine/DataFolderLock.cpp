#include "engine/DataFolderLock.h"

#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Log.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

namespace engine {

namespace {

class OpenFolder
{
public:
    OpenFolder()
    {
        const std::filesystem::path& folder = Device::Facts().dataFolder;
        MakeFolder(folder);
        m_descriptor = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
        if (m_descriptor < 0)
            throw Error("Cannot open " + folder.string() + ": " + std::strerror(errno));
    }
    OpenFolder(const OpenFolder&) = delete;
    OpenFolder& operator=(const OpenFolder&) = delete;
    ~OpenFolder() { ::close(m_descriptor); }

    int Descriptor() const { return m_descriptor; }

private:
    int m_descriptor = -1;
};

Global<OpenFolder> s_folder;

}

bool DataFolderLock::TryTake()
{
    if (::flock(s_folder->Descriptor(), LOCK_EX | LOCK_NB) == 0)
        return true;
    if (errno == EWOULDBLOCK)
        return false;
    // Some network file systems have no locks; that is no reason not to play.
    Log::Warning(std::string("The data folder cannot be locked: ") + std::strerror(errno));
    return true;
}

}
