// storm FIRST LAST [ROUNDS]: a player who pays in every feature while the network loses, delays, doubles, reorders and
// cuts messages and the server fails, 300 rounds for each seed unless given. It prints what happened twice and where
// the device and the server differ, and at the end how often the server has carried out each request.
#include "support/game/Storm.h"

#include <malloc.h>

#include <cstdio>

int main(int count, char** arguments)
{
    if (count != 3 && count != 4) {
        std::fputs("Usage: storm FIRST LAST [ROUNDS]\n", stderr);
        return 2;
    }
    mallopt(M_ARENA_MAX, 2); // client, servers and network share one process, whose many heaps would fill up to 1 GB
    try {
        std::size_t faults = 0;
        std::map<std::string, int> done;
        for (std::int32_t seed = std::stoi(arguments[1]); seed <= std::stoi(arguments[2]); ++seed) {
            Storm storm(seed);
            const std::vector<std::string> found = storm.Play(count == 4 ? std::stoi(arguments[3]) : 300);
            for (const std::string& fault : found)
                std::printf("fault of %s\n", fault.c_str());
            std::printf("seed %d: %zu faults\n", seed, found.size());
            std::fflush(stdout);
            faults += found.size();
            for (const auto& [request, times] : storm.Done())
                done[request] += times;
        }
        for (const auto& [request, times] : done)
            std::printf("done %6d  %s\n", times, request.c_str());
        return faults == 0 ? 0 : 1;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "storm: %s\n", failure.what());
        return 1;
    }
}
