#pragma once

#include <signal.h>

namespace engine {

// Keeps the calling thread from ending the process when it writes to a connection that the other side has closed.
inline void BlockBrokenPipeSignal()
{
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGPIPE);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);
}

}
