#include "engine/FileLock.h"

#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Log.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

namespace engine {

FileLock::FileLock(const std::filesystem::path& file) : m_file(file)
{
    constexpr mode_t OwnerOnly = S_IRUSR | S_IWUSR;
    MakeFolder(file.parent_path());
    const auto open = [&file](int access) {
        return ::open(file.c_str(), access | O_CREAT | O_NOFOLLOW | O_CLOEXEC, OwnerOnly);
    };
    m_descriptor = open(O_RDWR);             // for writing, or network file systems would not lock it
    if (m_descriptor < 0 && errno == EACCES) // copied from where nobody may write
        m_descriptor = open(O_RDONLY);
    if (m_descriptor < 0)
        throw Error("Cannot open " + file.string() + ": " + std::strerror(errno));
    ::fchmod(m_descriptor, OwnerOnly); // a copied folder may have lost that
}

FileLock::~FileLock()
{
    ::close(m_descriptor);
}

bool FileLock::TryTake()
{
    if (::flock(m_descriptor, LOCK_EX | LOCK_NB) == 0)
        return true;
    if (errno == EWOULDBLOCK)
        return false;
    // Some network file systems have no locks; that is no reason not to play.
    Log::WarningOnce("Cannot lock " + m_file.string() + ": " + std::strerror(errno));
    return true;
}

}
