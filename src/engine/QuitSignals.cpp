#include "engine/QuitSignals.h"

#include "engine/Application.h"
#include "engine/Loop.h"

#include <atomic>
#include <csignal>

namespace engine {

namespace {

// No Global: a signal may come on any thread, also while those end.
std::atomic<bool> s_hasCome = false;

}

void QuitOnSignals()
{
    struct sigaction noting{};
    noting.sa_handler = [](int) { s_hasCome = true; };
    noting.sa_flags = SA_RESTART;
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) {
        struct sigaction former{};
        if (::sigaction(signal, nullptr, &former) == 0 && former.sa_handler != SIG_IGN)
            ::sigaction(signal, &noting, nullptr);
    }
    Loop::Instance().AddPhaseStep(EPhase::WindowEvents, [] {
        if (s_hasCome.exchange(false))
            Application::Quit();
    });
}

}
