#include "net/packets/EventPackets.h"
#include "server/Operation.h"

namespace LocalServer {

std::span<const Operation> EventOperations()
{
    static constexpr Operation operations[] = {
        Agree<Request::CCheckEventEndStateRequest, Answer::CCheckEventEndStateResponse>(),
    };
    return operations;
}

}
