/*
 * Passes link addresses between processes as datagrams on a Unix socket in the data folder. A
 * sender makes a short-lived Inbox that connects and sends; the receiver binds the name once and
 * empties the queue in the window-events phase. Receive belongs in the process that holds the
 * folder's lock, since opening removes the socket file already there.
 */
#include "engine/DeepLinks.h"

#include "engine/Application.h"
#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/Loop.h"

#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <array>
#include <cerrno>
#include <cstring>

namespace engine {

namespace {

constexpr std::size_t LongestAddress = 8192; // bytes

// A socket in the data folder, where only the player's own programs can reach it.
class Inbox
{
public:
    Inbox() : m_path((Device::Facts().dataFolder / "links").string())
    {
        m_name.sun_family = AF_UNIX;
        // Strictly shorter, so at least one zero byte of the cleared array ends the path.
        if (m_path.size() < sizeof(m_name.sun_path)) // else the name stays empty
            std::memcpy(m_name.sun_path, m_path.c_str(), m_path.size());
        m_socket = ::socket(AF_UNIX, SOCK_DGRAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
    }
    Inbox(const Inbox&) = delete;
    Inbox& operator=(const Inbox&) = delete;
    ~Inbox()
    {
        if (m_isOwner)
            ::unlink(m_path.c_str());
        ::close(m_socket);
    }

    bool Send(const std::string& address) const
    {
        // Connecting fails when no process has the name bound, which is how a sender learns that
        // nothing is running.
        return HasName() && ::connect(m_socket, Name(), sizeof(m_name)) == 0 &&
               ::send(m_socket, address.data(), address.size(), MSG_NOSIGNAL) >= 0;
    }

    void Open()
    {
        if (!HasName())
            throw Error(m_path + " is too long a name for a socket");
        MakeFolder(Device::Facts().dataFolder);
        ::unlink(m_path.c_str()); // left behind by a crash
        if (::bind(m_socket, Name(), sizeof(m_name)) != 0)
            throw Error("Cannot open " + m_path + ": " + std::strerror(errno));
        // Set after bind has succeeded, so that a sender's Inbox leaves the receiver's file alone
        // when it is destroyed.
        m_isOwner = true;
    }

    void TakeAll() const
    {
        std::array<char, LongestAddress> address;
        // One recv takes one datagram, hence one address. The socket does not block, so an empty
        // queue gives -1 and ends the loop.
        for (ssize_t size = 0; (size = ::recv(m_socket, address.data(), address.size(), 0)) > 0;)
            Application::OpenDeepLink({address.data(), static_cast<std::size_t>(size)});
    }

private:
    // An empty name is no file's: any user of the machine could listen there.
    bool HasName() const { return m_name.sun_path[0] != '\0'; }
    const sockaddr* Name() const { return reinterpret_cast<const sockaddr*>(&m_name); }

    std::string m_path;
    sockaddr_un m_name{};
    int m_socket;
    bool m_isOwner = false;
};

Global<Inbox> s_inbox;

}

bool DeepLinks::SendToRunning(const std::string& address)
{
    // The receiver's buffer would cut off a longer address, so it is refused here.
    return address.size() <= LongestAddress && Inbox().Send(address);
}

void DeepLinks::Receive()
{
    try {
        s_inbox->Open();
        Loop::Instance().AddPhaseStep(EPhase::WindowEvents, [] { s_inbox->TakeAll(); });
    } catch (const Error& error) {
        Log::Exception("Links will not reach this program while it runs", error);
    }
}

}
