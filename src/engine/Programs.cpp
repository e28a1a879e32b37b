#include "engine/Programs.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

namespace engine {

bool StartProgram(const std::filesystem::path& program, std::vector<std::string> arguments)
{
    std::string name = program.string();
    std::vector<char*> list{name.data()};
    for (std::string& argument : arguments)
        list.push_back(argument.data());
    list.push_back(nullptr);

    pid_t process = 0;
    if (::posix_spawnp(&process, name.c_str(), nullptr, nullptr, list.data(), environ) != 0)
        return false;
    std::thread([process] { ::waitpid(process, nullptr, 0); }).detach();
    return true;
}

}
