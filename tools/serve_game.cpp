// The game server for one machine, which serves until it is interrupted.

#include "engine/Error.h"
#include "server/GameServer.h"

#include <charconv>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <optional>
#include <string_view>

namespace {

constexpr char usage[] = "serve_game [--port NUMBER] [--tables FOLDER]\n"
                         "Prints the address for the client and serves until SIGINT or SIGTERM.\n"
                         "  --port NUMBER    of 127.0.0.1; any free one without it\n"
                         "  --tables FOLDER  row files of the design tables; content/generated/tables without it\n";

// Takes the options in pairs of name and value and gives nullopt for the first pair it can't use,
// so that main prints the usage and ends with 2. An option given twice keeps its last value.
std::optional<LocalServer::GameServerSettings> ReadSettings(int count, char** arguments)
{
    LocalServer::GameServerSettings settings{.tables = "content/generated/tables"};
    for (int index = 1; index < count; index += 2) {
        const std::string_view option = arguments[index];
        // With "--port" alone, count is 2 and index is 1: there is no value, and arguments[2] is
        // the null pointer that ends the list, which must not become a string_view.
        if (index + 1 == count)
            return std::nullopt;
        const std::string_view value = arguments[index + 1];
        if (option == "--tables") {
            settings.tables = value;
        } else if (option == "--port") {
            // from_chars stops at the first character that is no digit, so end has to be compared
            // too: "80x" reads as 80 with end at the x and is refused. 70000 is read whole and
            // fails the range check.
            const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), settings.port);
            if (error != std::errc() || end != value.data() + value.size() || settings.port < 0 ||
                settings.port > 65535)
                return std::nullopt;
        } else {
            return std::nullopt;
        }
    }
    return settings;
}

}

int main(int count, char** arguments)
{
    const std::optional<LocalServer::GameServerSettings> settings = ReadSettings(count, arguments);
    if (!settings) {
        std::fputs(usage, stderr);
        return 2;
    }
    // Blocked before the server's threads begin, which inherit it, so that the signals wait for sigwait.
    sigset_t ending;
    sigemptyset(&ending);
    sigaddset(&ending, SIGINT);
    sigaddset(&ending, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ending, nullptr);
    try {
        const LocalServer::GameServer server(*settings);
        std::printf("%s\n", server.FrontEndAddress().c_str());
        // Output to a pipe is held in a buffer, so without the flush a program that reads the
        // address would wait while this one sleeps in sigwait.
        std::fflush(stdout);
        int signal = 0;
        sigwait(&ending, &signal);
        return EXIT_SUCCESS;
    } catch (const std::exception& exception) {
        std::fprintf(stderr, "%s\n", exception.what());
        return EXIT_FAILURE;
    }
}
