/*
 * Runs sox as a child process and turns its failure into an Error with the first line that it
 * wrote. Its error stream comes through a pipe, which is read to the end before the wait, so that
 * sox cannot get stuck on a full one. WordsOf splits only at white space: quotes do not hold words
 * together.
 */
#include "media/Sox.h"

#include "engine/Error.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <iterator>
#include <sstream>

namespace media {

namespace {

std::string ReadToEnd(int descriptor)
{
    std::string text;
    char buffer[512];
    for (ssize_t count = 0; (count = read(descriptor, buffer, sizeof(buffer))) > 0;)
        text.append(buffer, static_cast<std::size_t>(count));
    return text;
}

}

void RunSox(const std::vector<std::string>& arguments)
{
    std::vector<const char*> command{"sox", "-R", "-D", "-V1"}; // repeatable, no dither, errors only
    for (const std::string& argument : arguments)
        command.push_back(argument.c_str());
    command.push_back(nullptr);

    int errors[2];
    if (pipe2(errors, O_CLOEXEC) != 0)
        throw engine::Error("Cannot make a pipe to sox");
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, errors[1], STDERR_FILENO);
    pid_t process = 0;
    const int failure = posix_spawnp(&process, "sox", &actions, nullptr, const_cast<char**>(command.data()), environ);
    posix_spawn_file_actions_destroy(&actions);
    // This process must close its own writing end first, or ReadToEnd would never meet the end of
    // the pipe.
    close(errors[1]);
    const std::string said = ReadToEnd(errors[0]);
    close(errors[0]);

    int status = 0;
    if (failure != 0 || waitpid(process, &status, 0) != process)
        throw engine::Error("Cannot run sox");
    // This is the raw status of the wait, which is not 0 after a signal either.
    if (status != 0)
        throw engine::Error(said.empty() ? "sox has failed" : said.substr(0, said.find('\n')));
}

std::vector<std::string> WordsOf(std::string_view text)
{
    std::istringstream stream{std::string(text)};
    return {std::istream_iterator<std::string>(stream), {}};
}

}
