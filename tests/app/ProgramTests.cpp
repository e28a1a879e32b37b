/*
 * Runs the built client as a real child process and judges it from outside: by its exit status, by
 * what it writes to standard error and by the files in its data folder. A Program spawns its
 * command in the constructor and kills the whole process group in the destructor. Waiting is done
 * by polling through Eventually. Programs started on the same TemporaryDevice share one data
 * folder, and that is how a second one can notice the first.
 */
#include "engine/Files.h"
#include "support/Folders.h"
#include "support/TemporaryDevice.h"

#include <fcntl.h>
#include <gmock/gmock.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <functional>
#include <thread>

using testing::HasSubstr;

namespace {

// Other processes keep their own time.
bool Eventually(const std::function<bool()>& condition)
{
    // The steady clock ignores changes of the system time. The condition is tried before the first
    // sleep, so one that already holds costs no delay.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end)
            return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    return true;
}

// The built program in a process group of its own, started as ./run does: behind its servers, unless a front end is
// named first.
class Program
{
public:
    Program(const TemporaryDevice& device, const std::string& name, const std::vector<std::string>& options = {})
        : m_errors(device.Folder() / name)
    {
        const std::filesystem::path built = BuildFolder();
        const std::filesystem::path content = ContentFolder();
        // Children inherit ignored signals, so env puts them back to their defaults; otherwise
        // SIGINT or SIGHUP might never reach a handler. It then replaces itself with the command,
        // which keeps the process ID that Spawn stored.
        std::vector<std::string> command{"env", "--default-signal", "LC_ALL=C",
                                         "XDG_DATA_HOME=" + device.DataFolder().string()};
        // The client's command line follows that of serve as its last arguments. The test for
        // empty options must come first, because front() needs an element.
        if (options.empty() || options.front() != "--front-end") {
            command.insert(command.end(), {built / "bin/serve", "--tables", content / "generated/tables", "--content",
                                           built / "server"});
        }
        command.insert(command.end(), {built / "bin/client", "--headless", "--content", content});
        command.insert(command.end(), options.begin(), options.end());
        Spawn(command);
    }
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;
    // The negative number addresses the whole group, so servers and client go together, and
    // waitpid then reaps the leader. A failed spawn throws out of the constructor and never gets
    // here, where an ID of 0 would mean the test's own group.
    ~Program()
    {
        ::kill(-m_process, SIGKILL);
        ::waitpid(m_process, nullptr, 0);
    }

    // Reaches the first process alone, not its group. TheClientEndsWithItsKilledServers depends on
    // that.
    void Signal(int signal) const { ::kill(m_process, signal); }
    // Waits for the end. Negative when a signal killed it, or when it goes on.
    int Status() const
    {
        // Zeroed, because WNOHANG without a finished child must leave si_pid at 0. WNOWAIT leaves
        // the child unreaped, so its ID cannot be given to another process before the destructor
        // uses it.
        siginfo_t end{};
        Eventually(
            [&] { return ::waitid(P_PID, m_process, &end, WEXITED | WNOHANG | WNOWAIT) != 0 || end.si_pid != 0; });
        return end.si_code == CLD_EXITED ? end.si_status : -1;
    }
    std::string Errors() const { return engine::ReadTextFile(m_errors); }

private:
    void Spawn(std::vector<std::string>& command)
    {
        // These pointers lead into the strings of the command, which must stay unchanged until the
        // spawn. A null pointer has to end the list.
        std::vector<char*> arguments;
        for (std::string& argument : command)
            arguments.push_back(argument.data());
        arguments.push_back(nullptr);
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_addopen(&files, STDERR_FILENO, m_errors.c_str(), O_WRONLY | O_CREAT, 0600);
        posix_spawnattr_t attributes;
        posix_spawnattr_init(&attributes);
        // With no group named, the child leads a new group whose ID is its own process ID, the one
        // the destructor negates.
        posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETPGROUP);
        const int failure = ::posix_spawnp(&m_process, arguments[0], &files, &attributes, arguments.data(), environ);
        posix_spawnattr_destroy(&attributes);
        posix_spawn_file_actions_destroy(&files);
        // posix_spawnp returns its error number instead of setting errno. Both helper objects are
        // destroyed before this can throw.
        if (failure != 0)
            throw std::system_error(failure, std::generic_category());
    }

    std::filesystem::path m_errors;
    pid_t m_process = 0;
};

struct ProgramTest : testing::Test
{
    TemporaryDevice device;

    // The socket for links is there from the start until an end in order.
    bool IsListening() const { return std::filesystem::exists(device.DataFolder() / "client/links"); }
    bool BeginsToListen() const
    {
        return Eventually([this] { return IsListening(); });
    }
};

TEST_F(ProgramTest, ASecondOneHandsOverItsLinkOrSaysThatTheFirstRuns)
{
    const Program first(device, "first");
    ASSERT_TRUE(BeginsToListen()) << first.Errors();
    const Program second(device, "second");
    const Program linked(device, "linked", {"app://link"});
    EXPECT_EQ(second.Status(), 1);
    EXPECT_THAT(second.Errors(), HasSubstr("running already"));
    EXPECT_EQ(linked.Status(), 0);
    EXPECT_THAT(linked.Errors(), HasSubstr("opens the link"));
    // The two later programs have ended by now and must not have taken the first one's socket with
    // them.
    EXPECT_TRUE(IsListening());
}

TEST_F(ProgramTest, AFailedStartEndsWithItsReason)
{
    // The option's name also names the file for the errors. Only the first case runs without
    // servers.
    for (const char* server : {"--front-end", "--content-server"}) {
        const Program program(device, server, {server, "http://127.0.0.1:1/CheckClient"});
        EXPECT_EQ(program.Status(), 1);
        // The reason starts with a capital letter and has no "<" up to the end of the output,
        // which rules out a page of markup.
        EXPECT_THAT(program.Errors(), testing::ContainsRegex("The start has failed: [A-Z][^<]*$"));
    }
}

TEST_F(ProgramTest, ANewPlayerReachesTheFirstModeUnattendedAndTheLogIsKept)
{
    const Program program(device, "errors", {"--frames", "5"});
    EXPECT_EQ(program.Status(), 0);
    // The line about the first mode belongs in the log file alone, hence its absence here and its
    // presence below.
    EXPECT_THAT(program.Errors(), testing::Not(testing::ContainsRegex("Start Google|mode after|Error: |Exception: ")));
    EXPECT_THAT(engine::ReadTextFile(device.DataFolder() / "client/client.log"), HasSubstr("The first mode after"));
}

TEST_F(ProgramTest, SignalsQuitInOrder)
{
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) {
        const Program program(device, std::to_string(signal));
        ASSERT_TRUE(BeginsToListen()) << program.Errors();
        program.Signal(signal);
        EXPECT_EQ(program.Status(), 0) << program.Errors();
        // The next round uses the same device, where a socket left behind would make
        // BeginsToListen succeed too early.
        ASSERT_FALSE(IsListening()) << signal;
    }
}

TEST_F(ProgramTest, TheClientEndsWithItsKilledServers)
{
    const Program program(device, "errors");
    ASSERT_TRUE(BeginsToListen()) << program.Errors();
    // SIGKILL cannot be handled, so the servers have no chance to tell the client, which must
    // notice by itself.
    program.Signal(SIGKILL);
    EXPECT_TRUE(Eventually([this] { return !IsListening(); }));
}

}
