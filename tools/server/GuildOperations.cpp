#include "net/packets/GuildPackets.h"
#include "server/Operation.h"

namespace LocalServer {

std::span<const Operation> GuildOperations()
{
    static constexpr Operation operations[] = {
        Agree<Request::CGetGuildInfoRequest, Answer::CGetGuildInfoResponse>(), // nobody is in a guild
    };
    return operations;
}

}
