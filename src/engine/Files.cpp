/*
 * Reads and replaces whole files through POSIX descriptors, and reports failed reads and writes as
 * Error with the path and the system's reason. Both read functions share ReadWhole, which differs
 * only in the container it fills. New content goes to a file beside the target, is synced and only
 * then renamed over it; renaming first could leave the target's name on incomplete content after a
 * crash.
 */
#include "engine/Files.h"

#include "engine/Error.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>

namespace engine {

namespace {

[[noreturn]] void Fail(const char* what, const std::filesystem::path& path)
{
    // Taken first, since building the message may itself change errno.
    const int reason = errno;
    throw Error(std::string(what) + " " + path.string() + ": " + std::strerror(reason));
}

// Owns an open descriptor and closes it at its end. It keeps only a reference to the path, for its
// messages, so the path must outlive it.
class Descriptor
{
public:
    Descriptor(const std::filesystem::path& path, int flags, mode_t mode = 0)
        : m_path(path), m_descriptor(::open(path.c_str(), flags | O_CLOEXEC, mode))
    {
        // Throwing from the constructor skips the destructor, so an invalid descriptor is never
        // closed.
        if (m_descriptor < 0)
            Fail("Cannot open", path);
    }
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;
    ~Descriptor() { ::close(m_descriptor); }

    std::size_t Read(std::span<char> buffer)
    {
        // May return less than the buffer holds; 0 means the end of the file, provided the buffer
        // is not empty.
        const ssize_t count = ::read(m_descriptor, buffer.data(), buffer.size());
        if (count < 0)
            Fail("Cannot read", m_path);
        return static_cast<std::size_t>(count);
    }

    void Write(std::span<const std::uint8_t> bytes)
    {
        // One write may take only a part: of 10 bytes with 4 written, the next round offers the
        // other 6.
        while (!bytes.empty()) {
            const ssize_t count = ::write(m_descriptor, bytes.data(), bytes.size());
            if (count < 0)
                Fail("Cannot write", m_path);
            bytes = bytes.subspan(static_cast<std::size_t>(count));
        }
    }

    void Sync()
    {
        if (::fsync(m_descriptor) != 0)
            Fail("Cannot write", m_path);
    }

    std::size_t Size() const
    {
        struct stat status{};
        if (::fstat(m_descriptor, &status) != 0)
            Fail("Cannot read", m_path);
        return static_cast<std::size_t>(status.st_size);
    }

private:
    const std::filesystem::path& m_path;
    int m_descriptor;
};

template <class Container>
Container ReadWhole(const std::filesystem::path& path)
{
    Descriptor file(path, O_RDONLY);
    Container content;
    std::size_t used = 0;
    // For 100 bytes the buffer has 101: the first read can fill 100, the next finds the end in the
    // spare byte, and the last resize cuts back to 100. The size is only a first guess, as the
    // file may grow meanwhile.
    content.resize(file.Size() + 1); // one more, to see the end without growing
    while (const std::size_t count =
               file.Read({reinterpret_cast<char*>(content.data()) + used, content.size() - used})) {
        used += count;
        // A full buffer would make the next read ask for 0 bytes, and its answer of 0 would pass
        // for the end of the file.
        if (used == content.size())
            content.resize(2 * used);
    }
    content.resize(used);
    return content;
}

void Rename(const std::filesystem::path& from, const std::filesystem::path& to)
{
    if (std::rename(from.c_str(), to.c_str()) != 0)
        Fail("Cannot replace", to);
}

}

std::vector<std::uint8_t> ReadFile(const std::filesystem::path& path)
{
    return ReadWhole<std::vector<std::uint8_t>>(path);
}

std::string ReadTextFile(const std::filesystem::path& path)
{
    return ReadWhole<std::string>(path);
}

bool FileExists(const std::filesystem::path& file)
{
    std::error_code failure;
    return std::filesystem::exists(file, failure);
}

std::filesystem::path SetFileAside(const std::filesystem::path& file)
{
    std::filesystem::path name = file.string() + ".unreadable";
    // Tries ".unreadable", then ".unreadable2", ".unreadable3" and so on until a name is free, so
    // files set aside earlier are kept.
    for (int number = 2; FileExists(name); ++number)
        name = file.string() + ".unreadable" + std::to_string(number);
    std::error_code failure;
    std::filesystem::rename(file, name, failure);
    return name;
}

void MakeFolder(const std::filesystem::path& folder)
{
    std::error_code failure;
    std::filesystem::create_directories(folder, failure);
    if (failure)
        throw Error("Cannot make the folder " + folder.string() + ": " + failure.message());
}

void ReplaceFile(const std::filesystem::path& path, std::span<const std::uint8_t> bytes, EFileReader reader)
{
    // A bare file name has no parent, and there is no folder to make.
    if (path.has_parent_path())
        MakeFolder(path.parent_path());
    // In the same folder, thus normally in the same file system, which rename needs.
    const std::filesystem::path aside = path.string() + ".new";
    ::unlink(aside.c_str()); // a leftover may have other permissions
    try {
        // The mode counts only for a file that open creates; O_EXCL makes it fail rather than
        // reuse one that is there.
        Descriptor file(aside, O_WRONLY | O_CREAT | O_EXCL, reader == EFileReader::Owner ? 0600 : 0644);
        file.Write(bytes);
        file.Sync();
    } catch (const Error&) {
        ::unlink(aside.c_str());
        // The descriptor is closed by now and the target still has its old content.
        throw;
    }
    Rename(aside, path);
}

void ReplaceFile(const std::filesystem::path& path, std::string_view text, EFileReader reader)
{
    ReplaceFile(path, {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()}, reader);
}

void MoveFileInPlace(const std::filesystem::path& complete, const std::filesystem::path& target)
{
    // The temporary syncs and closes before the next statement, so the content is on disk before
    // it takes the target's name.
    Descriptor(complete, O_RDONLY).Sync();
    Rename(complete, target);
}

bool IsSafeFileName(std::string_view name)
{
    // Subfolders pass, as in "a/b.txt", but two dots in a row are refused anywhere, even in
    // "a..b".
    return !name.empty() && name.front() != '/' && name.find("..") == std::string_view::npos &&
           std::ranges::none_of(name, [](char character) {
               // Where char is signed, bytes of UTF-8 above 0x7f are negative; without the cast
               // they would count as control characters.
               return character == '\\' || static_cast<unsigned char>(character) < 0x20 || character == 0x7f;
           });
}

}
