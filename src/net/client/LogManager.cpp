/*
 * Sends a log packet up to three times and stops at the first result other than NoAnswer, since
 * the server has then acted.
 */
#include "net/client/LogManager.h"

#include "net/client/CNetworkManager.h"

namespace Tarnwick {

using Ostrafell::Wirestead::NetworkCommon::ESendResult;

// The coroutine's own share of the packet keeps the record alive through all tries.
engine::Task<> LogManager::Send(CNetworkManager& serverNet, const engine::RecordType& type,
                                std::shared_ptr<const void> packet)
{
    for (int sends = 0; sends < 3; ++sends) {
        if (co_await serverNet.SendPacketAsync({type, packet.get()}) != ESendResult::NoAnswer)
            co_return;
    }
}

}
