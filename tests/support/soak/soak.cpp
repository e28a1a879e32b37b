// soak FIRST LAST [STAGE [HERO WEAPON [OTHERS]]]: plays one battle of the program's own content for each seed, by turns
// on every stage (or on that one; 0: all) with both heroes and weapons, each fifth on a weak device. The player is new,
// or has a hero of that level, a weapon of that GRADE/LEVEL and the other pieces of such a one. It fails when a battle
// logs a fault, does not end once, or goes differently a second time.
#include "battle/flow/clocks/ClockManager.h"
#include "engine/Log.h"
#include "support/game/battle/ShippedBattle.h"

#include <cstdio>

namespace {

using Tarnwick::EQualityType;

constexpr std::int32_t RepeatEvery = 7; // seeds, as the next
constexpr std::int32_t ReviveEvery = 5;
constexpr std::int32_t WeakDeviceEvery = 5;

// "2/7"
ShippedBattle::Gear GearOf(const std::string& text)
{
    ShippedBattle::Gear gear;
    if (std::sscanf(text.c_str(), "%d/%d", &gear.grade, &gear.level) != 2)
        throw engine::Error(text + " is no GRADE/LEVEL");
    return gear;
}

// The player is that of the pattern.
ShippedBattle::Match MatchOf(std::int32_t seed, const std::vector<std::int32_t>& stages,
                             const ShippedBattle::Match& pattern)
{
    const auto number = static_cast<std::size_t>(seed);
    const std::size_t round = number / stages.size();
    return {.stageID = stages[number % stages.size()],
            .heroID = round / 2 % 2 == 0 ? 1 : 2,
            .weaponID = round % 2 == 0 ? ShippedBattle::Sword : ShippedBattle::Bow,
            .seed = seed,
            .revivesOnce = seed % ReviveEvery == 0,
            .picksWithAim = round % 3 == 0,
            .quality = seed % WeakDeviceEvery == 1 ? EQualityType::Low : EQualityType::High,
            .heroLevel = pattern.heroLevel,
            .weapon = pattern.weapon,
            .otherPieces = pattern.otherPieces};
}

// The number of faults.
int Soak(std::int32_t first, std::int32_t last, const ShippedBattle::Match& pattern)
{
    ShippedBattle battle;
    int faults = 0;
    int wins = 0;
    const engine::Subscription listening = engine::Log::Written().Subscribe(
        [&faults](const engine::LogLine& line) { faults += line.level != engine::ELogLevel::Information ? 1 : 0; });
    const std::vector<std::int32_t> stages = pattern.stageID != 0 ? std::vector{pattern.stageID} : battle.StageIDs();
    for (std::int64_t seed = first; seed <= last; ++seed) {
        const ShippedBattle::Match match = MatchOf(static_cast<std::int32_t>(seed), stages, pattern);
        const bool isWeak = match.quality == EQualityType::Low;
        battle.frameSeconds = isWeak ? 1.0 / 30 : Tarnwick::ClockManager::FrameTime;
        const ShippedBattle::Outcome outcome = battle.Play(match);
        std::printf(
            "seed %d: stage %d, hero %d, weapon %4d%s: %s in wave %d after %3.0f s, level %2d, life %3d%%, %016llx\n",
            match.seed, match.stageID, match.heroID, match.weaponID, isWeak ? ", weak device" : "",
            outcome.report.result ? "won " : "lost", outcome.report.waveStep, outcome.seconds, outcome.level,
            outcome.report.countRemainHPPercent, static_cast<unsigned long long>(outcome.hash));
        std::fflush(stdout);
        wins += outcome.report.result ? 1 : 0;
        if (seed % RepeatEvery == 0 && battle.Play(match).hash != outcome.hash)
            engine::Log::Error("That battle went differently the second time");
    }
    for (const std::string& kind : battle.KindsNeverMet())
        std::printf("never met: %s\n", kind.c_str());
    std::printf("%d of %d won\n", wins, last - first + 1);
    return faults;
}

}

int main(int count, char** arguments)
{
    if (count < 3 || count > 7 || count == 5) {
        std::fputs("Usage: soak FIRST LAST [STAGE [HERO WEAPON [OTHERS]]]\n", stderr);
        return 2;
    }
    try {
        ShippedBattle::Match pattern{.stageID = count > 3 ? std::stoi(arguments[3]) : 0};
        if (count > 5) {
            pattern.heroLevel = std::stoi(arguments[4]);
            pattern.weapon = GearOf(arguments[5]);
        }
        if (count > 6)
            pattern.otherPieces = GearOf(arguments[6]);
        const int faults = Soak(std::stoi(arguments[1]), std::stoi(arguments[2]), pattern);
        std::printf("%d faults\n", faults);
        return faults == 0 ? 0 : 1;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "soak: %s\n", failure.what());
        return 1;
    }
}
