// The content server for one machine: gives out a folder that make_catalogue wrote, until it is interrupted.

#include "engine/net/FolderHandler.h"

#include <csignal>
#include <cstdio>
#include <exception>

int main(int count, char** arguments)
{
    if (count != 2) {
        std::fputs("serve_content SERVER_FOLDER\nPrints its address and serves until SIGINT or SIGTERM.\n", stderr);
        return 2;
    }
    // Blocked before the server's threads begin, which inherit it, so that the signals wait for sigwait.
    sigset_t ending;
    sigemptyset(&ending);
    sigaddset(&ending, SIGINT);
    sigaddset(&ending, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ending, nullptr);
    try {
        const engine::HttpServer server(engine::ServeFolder(arguments[1], "/Assets/Release/1/8"));
        std::printf("%s\n", server.Address().c_str());
        std::fflush(stdout);
        int signal = 0;
        sigwait(&ending, &signal);
        return 0;
    } catch (const std::exception& exception) {
        std::fprintf(stderr, "%s\n", exception.what());
        return 1;
    }
}
