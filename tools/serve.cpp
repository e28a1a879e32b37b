// The servers for one machine: content, front end and game server.

#include "engine/Error.h"
#include "engine/net/FolderHandler.h"
#include "server/GameServer.h"

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <charconv>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <initializer_list>
#include <optional>
#include <random>
#include <string>
#include <string_view>
#include <vector>

namespace {

constexpr char usage[] = "serve [OPTION]... [COMMAND [ARGUMENT]...]\n"
                         "Prints the addresses that a client takes and serves until SIGINT or SIGTERM. With a command, "
                         "runs that with them and ends together with it.\n"
                         "  --port NUMBER     of the game server on 127.0.0.1; any free one without it\n"
                         "  --tables FOLDER   row files of the design tables; content/generated/tables without it\n"
                         "  --players FILE    keeps the players; without it they end with the server\n"
                         "  --content FOLDER  what make_catalogue wrote for players; build/release/server without it\n";

struct Settings
{
    LocalServer::GameServerSettings game{.tables = "content/generated/tables"};
    std::string content = "build/release/server";
    std::vector<std::string> command;
};

// The whole text must be the number: "80x" stops early and "70000" is too large. The port may be
// written even when the answer is false, so the caller must then drop it.
bool TryReadPort(std::string_view text, int& port)
{
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
    return error == std::errc() && end == text.data() + text.size() && port >= 0 && port <= 65535;
}

// Gives nothing when the usage should be shown. A seed is drawn only if players are kept; the
// shift and the 1 added put it between 1 and 2^30, so it is never 0 or negative.
std::optional<Settings> ReadSettings(int count, char** arguments)
{
    Settings settings;
    int index = 1;
    // Options come in pairs with their values. The first word in an option's place without "--"
    // begins the command, whose own options are left alone: "--port 8080 client --fast" leaves
    // "client --fast".
    for (; index < count && std::string_view(arguments[index]).starts_with("--"); index += 2) {
        const std::string_view option = arguments[index];
        if (index + 1 == count)
            return std::nullopt;
        // The last branch catches an unknown option as well as a port that cannot be read.
        if (option == "--tables")
            settings.game.tables = arguments[index + 1];
        else if (option == "--players")
            settings.game.players = arguments[index + 1];
        else if (option == "--content")
            settings.content = arguments[index + 1];
        else if (option != "--port" || !TryReadPort(arguments[index + 1], settings.game.port))
            return std::nullopt;
    }
    // Players who stay must not meet the same tokens and loot at every start.
    if (!settings.game.players.empty())
        settings.game.seed = static_cast<std::int32_t>(std::random_device()() >> 2) + 1;
    settings.command.assign(arguments + index, arguments + count);
    return settings;
}

// They are blocked before the servers' threads begin, which inherit that, so that they wait for sigwait.
sigset_t BlockSignals()
{
    sigset_t signals;
    sigemptyset(&signals);
    // A blocked signal stays pending, so a command that ends before WaitFor begins to wait is not
    // missed: its SIGCHLD is still there.
    for (const int signal : {SIGINT, SIGTERM, SIGHUP, SIGCHLD})
        sigaddset(&signals, signal);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);
    return signals;
}

// The process gets SIGTERM when this one dies, however that comes about.
pid_t Start(std::vector<std::string>& command)
{
    // Built before the fork, as the child must not allocate. The pointers lead into the command's
    // own strings, which must stay unchanged until then.
    std::vector<char*> arguments;
    for (std::string& argument : command)
        arguments.push_back(argument.data());
    arguments.push_back(nullptr);
    const std::string failure = "Cannot start " + command.front();

    // Taken before the fork for the child to compare. If this process died before prctl took
    // effect, no signal would come; the child then has another parent and does not start the
    // command.
    const pid_t parent = getpid();
    const pid_t process = fork();
    if (process < 0)
        throw engine::Error(failure);
    if (process > 0)
        return process;

    // The servers' threads may have held any lock: nothing here allocates.
    sigset_t none;
    // The mask outlasts execvp. Left as it is, the command would begin with SIGTERM blocked and
    // would not end with this process.
    sigemptyset(&none);
    sigprocmask(SIG_SETMASK, &none, nullptr);
    if (prctl(PR_SET_PDEATHSIG, SIGTERM) == 0 && getppid() == parent)
        execvp(arguments[0], arguments.data());
    // Reached only when the command was not started, since execvp does not return on success.
    write(STDERR_FILENO, failure.data(), failure.size());
    write(STDERR_FILENO, "\n", 1);
    // Unlike exit, this runs no exit handlers and does not flush output buffers copied from the
    // parent.
    _exit(EXIT_FAILURE);
}

// Hands signals on to the process, whose end ends the wait. The answer is its result, as a shell would say it.
int WaitFor(pid_t process, const sigset_t& signals)
{
    constexpr int KilledBy = 128;
    while (true) {
        int signal = 0;
        sigwait(&signals, &signal);
        int status = 0;
        // A signal handed on does not end the loop: the servers stay up until the command has
        // really ended. SIGCHLD also comes when it is merely stopped; waitpid then gives 0 and the
        // wait goes on. An end by SIGTERM, number 15, gives 128 + 15 = 143.
        if (signal != SIGCHLD)
            kill(process, signal);
        else if (waitpid(process, &status, WNOHANG) == process)
            return WIFEXITED(status) ? WEXITSTATUS(status) : KilledBy + WTERMSIG(status);
    }
}

int Serve(Settings settings)
{
    // Must stay ahead of the two servers, whose threads take over the mask.
    const sigset_t signals = BlockSignals();
    const engine::HttpServer content(engine::ServeFolder(settings.content, "/Assets/Release/1/8"));
    LocalServer::GameServer game(settings.game);
    const std::initializer_list<std::string> addresses{"--front-end", game.FrontEndAddress(), "--content-server",
                                                       content.Address()};
    if (!settings.command.empty()) {
        // The addresses go right after the program's name, before the arguments it was given:
        // "client --fast" becomes "client --front-end ... --content-server ... --fast".
        settings.command.insert(settings.command.begin() + 1, addresses);
        return WaitFor(Start(settings.command), signals);
    }
    game.TakePlayers();
    for (const std::string& part : addresses)
        std::printf("%s ", part.c_str());
    std::puts("");
    // Output to a pipe or file is held back in a buffer; a program waiting for the addresses would
    // otherwise see nothing while this one serves.
    std::fflush(stdout);
    int signal = 0;
    sigwait(&signals, &signal);
    return EXIT_SUCCESS;
}

}

// The status is 2 for wrong options and 1 for an error here; with a command, it is the command's
// own result.
int main(int count, char** arguments)
{
    std::optional<Settings> settings = ReadSettings(count, arguments);
    if (!settings) {
        std::fputs(usage, stderr);
        return 2;
    }
    try {
        return Serve(std::move(*settings));
    } catch (const std::exception& exception) {
        std::fprintf(stderr, "%s\n", exception.what());
        return EXIT_FAILURE;
    }
}
