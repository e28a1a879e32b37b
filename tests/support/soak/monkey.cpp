// monkey FIRST LAST [PRESSES]: rough hands on the whole program, 1,000 presses for each seed unless given. It prints
// the faults, and at the end how often each control was pressed and which screens never showed.
#include "support/game/Monkey.h"

#include "engine/Log.h"

#include <cstdio>

int main(int count, char** arguments)
{
    if (count != 3 && count != 4) {
        std::fputs("Usage: monkey FIRST LAST [PRESSES]\n", stderr);
        return 2;
    }
    try {
        std::size_t faults = 0;
        std::map<std::string, int> pressed;
        std::set<Tarnwick::UIManager::EUIType> seen;
        for (std::int32_t seed = std::stoi(arguments[1]); seed <= std::stoi(arguments[2]); ++seed) {
            Monkey monkey(seed);
            const std::vector<std::string> found = monkey.Play(count == 4 ? std::stoi(arguments[3]) : 1000);
            for (const std::string& fault : found)
                std::printf("fault of seed %d: %s\n", seed, fault.c_str());
            std::printf("seed %d: %zu faults\n", seed, found.size());
            std::fflush(stdout);
            faults += found.size();
            for (const auto& [control, presses] : monkey.Pressed())
                pressed[control] += presses;
            seen.insert(monkey.Seen().begin(), monkey.Seen().end());
        }
        for (const auto& [control, presses] : pressed)
            std::printf("pressed %6d  %s\n", presses, control.c_str());
        for (const engine::Enumerator& screen : engine::EnumerationOf<Tarnwick::UIManager::EUIType>().Enumerators()) {
            if (!seen.contains(static_cast<Tarnwick::UIManager::EUIType>(screen.value)))
                std::printf("never seen: %s\n", std::string(screen.name).c_str());
        }
        return faults == 0 ? 0 : 1;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "monkey: %s\n", failure.what());
        return 1;
    }
}
