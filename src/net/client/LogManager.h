#pragma once

#include "engine/Record.h"
#include "engine/Task.h"
#include "net/orders/ILogHandler.h"

#include <memory>
#include <utility>

namespace Tarnwick {

class CNetworkManager;

// Sends log packets, and forgets them after three sends without an answer.
class LogManager : public Network::ILogHandler
{
public:
    explicit LogManager(CNetworkManager& serverNet) : m_serverNet(serverNet) {}

    template <class T>
    void ProcessSendLog(T packet)
    {
        Send(m_serverNet, engine::RecordOf<T>(), std::make_shared<const T>(std::move(packet))).Forget();
    }

private:
    // Goes on when the log manager has ended.
    static engine::Task<> Send(CNetworkManager& serverNet, const engine::RecordType& type,
                               std::shared_ptr<const void> packet);

    CNetworkManager& m_serverNet;
};

}
